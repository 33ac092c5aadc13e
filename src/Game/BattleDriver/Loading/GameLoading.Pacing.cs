namespace ZyQ;

public partial class GameLoading
{
    private static double heldFrom, heldUntil;

    /// <summary>Keeps the round from starting for a while, so that whoever looks at the loading screen sees it.</summary>
    public static void Hold(double seconds)
    {
        heldFrom = Clock.RealTime;
        heldUntil = heldFrom + seconds;
    }

    /// <summary>Whoever looked has seen enough.</summary>
    public static void Release() => heldUntil = heldFrom;

    /// <summary>How much of the wait is over, 0 to 1.</summary>
    public static float HeldShare => heldUntil > heldFrom ? Scalar.Clamp01((float)((Clock.RealTime - heldFrom) / (heldUntil - heldFrom))) : 1;

    /// <summary>Clocks begin anew with each host; a wait of the one before binds nobody.</summary>
    private static bool IsHeld => Clock.RealTime >= heldFrom && Clock.RealTime < heldUntil;
}
