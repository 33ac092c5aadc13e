namespace Engine;

/// <summary>Work for the main thread.</summary>
public static class Main
{
    private static readonly Lock Gate = new();
    private static List<Action> posted = [];
    private static List<Action> running = [];

    /// <summary>Any thread. Runs at the start of the next drawn frame, in the order of posting.</summary>
    public static void Post(Action action)
    {
        lock (Gate)
            posted.Add(action);
    }

    internal static void Run()
    {
        lock (Gate)
        {
            if (posted.Count == 0)
                return;
            (posted, running) = (running, posted);
        }
        foreach (var action in running)
            Guard.Call(action, "posted work");
        running.Clear();
    }

    internal static void Reset()
    {
        lock (Gate)
            posted.Clear();
    }
}

/// <summary>The one application of the process: its host and the order of a drawn frame.</summary>
public static class App
{
    private static double physicsDebt;

    public static Host? Host { get; private set; }
    public static bool QuitRequested { get; private set; }

    public static void Start(Host host)
    {
        Reset();
        Host = host;
    }

    /// <summary>Runs one drawn frame. Hosts call this and draw afterwards.</summary>
    public static void Frame(float dt)
    {
        // Drawn or not: what the last frame asked for is over.
        Draw.Items.Clear();
        DebugDraw.Segments.Clear();
        Clock.Latch(dt);
        Main.Run();
        Assets.Pump();
        Canvas.FitAll();
        Pointers.Dispatch(Host!);
        Lifecycle.RunStarts();
        RunPhysics();
        Lifecycle.RunUpdates();
        Routines.ResumeFrame();
        AnimationClock.Advance(Clock.FrameTime);
        Lifecycle.RunLateUpdates();
        Lifecycle.RunDestroys();
        Scene.RunChange();
        Prefs.Flush();
        Keys.EndFrame();
        Canvas.FitAll();
    }

    /// <summary>False while whoever closes the window has to be asked first. None: it closes at once.</summary>
    public static Func<bool>? MayClose { get; set; }

    /// <summary>Asks the host to end after this frame.</summary>
    public static void Quit() => QuitRequested = true;

    /// <summary>Tells every component that the program ends, then destroys all.</summary>
    public static void Shutdown()
    {
        Lifecycle.Tell(Callbacks.Quit, static component => component.OnQuit());
        Scene.DestroyAll();
        Prefs.Flush(force: true);
    }

    public static void TellPause(bool paused) => Lifecycle.Tell(Callbacks.Pause, component => component.OnPause(paused));
    public static void TellFocus(bool focused) => Lifecycle.Tell(Callbacks.Focus, component => component.OnFocus(focused));

    /// <summary>Opens a web page outside the program. Any other kind of address is refused.</summary>
    public static void OpenLink(string url)
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https")
            Host?.OpenLink(uri!.AbsoluteUri);
        else
            Log.Warn($"refused to open the link {url}");
    }

    /// <summary>Back to the state of a program that was just started. Tests call it between each other.</summary>
    public static void Reset()
    {
        Scene.DestroyAll();
        Lifecycle.Reset();
        Routines.Reset();
        AnimationClock.Reset();
        Globals.Reset();
        TreeManager.Manual = false;
        Main.Reset();
        Assets.Reset();
        Pointers.Reset();
        Keys.Reset();
        Localisation.Reset();
        Mixer.Reset();
        Prefs.Reset();
        Clock.Reset();
        EngineRandom.Seed(0);
        physicsDebt = 0;
        QuitRequested = false;
        MayClose = null;
        Host = null;
    }

    private static void RunPhysics()
    {
        physicsDebt += Clock.FrameTime;
        while (physicsDebt >= Clock.PhysicsStep)
        {
            physicsDebt -= Clock.PhysicsStep;
            Lifecycle.RunPhysicsSteps();
            Routines.ResumePhysics();
        }
    }
}

/// <summary>An error in one callback ends that call only: it is logged with its object and class, and the frame goes on.</summary>
public static class Guard
{
    public static void Call(Action action, string what)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Log.Error($"{what}: {e}");
        }
    }
}
