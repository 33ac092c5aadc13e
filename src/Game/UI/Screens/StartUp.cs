using System.Diagnostics;

namespace ZyQ;

/// <summary>The first picture. Behind it the game is built up piece by piece, and its bar shows how much of it stands.</summary>
public class StartUp : Component
{
    private const string Path = "Prefab/UI/Screens/Start";
    private const float BarSpeed = 12;

    /// <summary>Milliseconds behind which no further step begins.</summary>
    private const double LongestFrame = 12;

    [Authored] public Image bar;

    private readonly List<Action> steps = new();
    private int done;
    private Action ready;

    /// <summary>Puts up the picture. Once the game stands, the picture goes and the given action runs.</summary>
    public static void Show(Action ready)
    {
        var picture = Assets.Instantiate(Assets.Load<Template>(Path)).Get<StartUp>();
        picture.ready = ready;
    }

    protected override void OnStart()
    {
        steps.Add(static () => GameScene.Build());
        steps.Add(static () => GameScene.BuildScreens());
        steps.Add(() =>
        {
            Languages.Apply(GameManager.Ins.language);
            Settings.Apply();
            foreach (var hero in DataManager.EnableSelectHeros)
                WarmUp<ClipSet>("Anim/" + hero.ResId);
        });
        foreach (string screen in new[] { "Menu", "Match", "Settlement" })
            steps.Add(() => Assets.Load<Template>("Prefab/UI/Screens/" + screen));
    }

    protected override void OnUpdate()
    {
        // The first frame belongs to the picture itself.
        if (Clock.FrameCount < 2)
            return;
        long begun = Stopwatch.GetTimestamp();
        while (done < steps.Count && Stopwatch.GetElapsedTime(begun).TotalMilliseconds < LongestFrame)
            steps[done++]();
        float share = steps.Count > 0 ? (float)done / steps.Count : 0;
        // New steps may turn up on the way; the bar waits for them, but nobody waits for the bar.
        if (share > bar.Fill)
            bar.Fill = share == 1 ? 1 : Scalar.Lerp(bar.Fill, share, Scalar.Clamp01(Clock.FrameTime * BarSpeed));
        if (bar.Fill < 1)
            return;
        Object.Destroy();
        ready();
    }

    /// <summary>Steps that the tables ask for are known only when those are read.</summary>
    private void WarmUp<T>(string path) where T : EngineObject => steps.Insert(done, () => Assets.Load<T>(path));
}
