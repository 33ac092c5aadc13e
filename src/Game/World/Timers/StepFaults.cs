namespace ZyQ;

/// <summary>
/// Errors inside logic steps. One stage that fails must not keep the later ones from running: a picture that is missing
/// on one client would otherwise stop its bots and split the battle.
/// </summary>
public static class StepFaults
{
    /// <summary>Since the last round start or clearing.</summary>
    public static int Count { get; private set; }
    public static Exception First { get; private set; }

    /// <summary>The object's own step. A fault in it costs nobody else his.</summary>
    public static void Tick(ObjectBase one)
    {
        try
        {
            one.Tick();
        }
        catch (Exception e)
        {
            Report(one.Name, e);
        }
    }

    public static void Report(string stage, Exception fault)
    {
        Note(fault);
        Log.Error($"logic step {GameLogicProcess.FrameCount}, {stage}: {fault}");
    }

    /// <summary>One that is logged already.</summary>
    public static void Note(Exception fault)
    {
        if (Count++ == 0)
            First = fault;
    }

    public static void Clear()
    {
        Count = 0;
        First = null;
    }
}
