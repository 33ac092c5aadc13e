namespace ZyQ;

/// <summary>
/// Everything that screens know about the account between battles. Each family of it has a folder beside this one: its requests with
/// their answers, its notices and its order. Its fields are forgotten with each login, but for those that say what they outlive.
/// </summary>
[Lasts(Until.Login)]
public static partial class Login
{
    private static readonly StaticState state;

    /// <summary>Behind the initialisers of all fields, whichever file they stand in.</summary>
    static Login() => state = StaticState.Of(typeof(Login));

    public static void Init()
    {
        ServerTime.GameServerSeconds = static () => GameServerSeconds;
        ScreenEvents.Connect();
    }

    /// <summary>Once a drawn frame, before messages are handled.</summary>
    public static void Tick()
    {
        if (gameServerNet is null)
            return;
        gameServerNet.Tick();
        // A lost line is noticed in there, and takes the source away.
        if (gameServerNet is not null)
            BettleField.StatSetValue((int)StatField.GameServerNetDelay, (int)gameServerNet.Ping);
        if (GameManager.Ins.Alive() is not { isBattleRunning: false })
            return;
        int seconds = (int)((float)Clock.RealTime - lastUpateTaskTime);
        if (seconds < 1)
            return;
        lastUpateTaskTime = (float)Clock.RealTime;
        TaskTimesCountDown(seconds);
    }

    /// <summary>Something is over: all that doesn't outlive it is as in a fresh process, here, in other classes and in the tables.</summary>
    public static void Begin(Until end)
    {
        StaticState.End(end);
        DataManager.GameData.End(end);
    }

    /// <summary>Puts all state back to that of a fresh process.</summary>
    public static partial void Reset()
    {
        StopGameServerConnect();
        state.Restore(Until.Exit);
    }

    // What the families above fill in.
    static partial void TaskTimesCountDown(int seconds);

    public static partial void OnAdvertPlayReq(int pool);
}
