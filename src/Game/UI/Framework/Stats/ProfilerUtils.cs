using System.Globalization;
using System.IO;

namespace ZyQ;

/// <summary>Two buttons over the game: one begins to write down what each drawn frame takes, the other ends it.</summary>
public static class ProfilerUtils
{
    private const string ObjectName = "#Profiler#";

    public static int startProfilerTime = 5;
    public static int endProfilerTime = 10;

    public static void BeginRecord(int startTime)
    {
        startProfilerTime = startTime;
        var holder = Scene.Find(ObjectName).Alive();
        if (holder is null)
        {
            holder = new SceneObject(ObjectName);
            Scene.Keep(holder);
        }
        if (holder.Get<FrameRecorder>().Alive() is null)
            holder.Add<FrameRecorder>();
    }
}

/// <summary>Marks a stretch of code for a profiler that isn't there.</summary>
public readonly struct AutoProfiler(string label) : IDisposable
{
    public string Label => label;

    public void Dispose()
    {
    }
}

/// <summary>Writes each frame's seconds as a 32-bit number.</summary>
public sealed class FrameRecorder : Component
{
    private const string ButtonsTemplate = "Prefab/UI/Screens/Profiler";

    /// <summary>Where the current one goes.</summary>
    public static string file = "";

    /// <summary>Whatever is worth seeing over the game while it is measured.</summary>
    public string m_DebugInfo = "";

    private SceneObject buttons;
    private Text label;
    private string shown = "";
    private BinaryWriter writer;

    protected override void OnStart()
    {
        if (UIManager.Ins.Alive() is not { } screens || Assets.Load<Template>(ButtonsTemplate) is not { } template)
            return;
        buttons = Assets.Instantiate(template, screens.Object);
        label = buttons.Child("Info").Get<Text>();
        buttons.Child("StartProfiler").Get<Button>().Clicked.Add(Begin);
        buttons.Child("SaveProfiler").Get<Button>().Clicked.Add(End);
    }

    protected override void OnUpdate()
    {
        writer?.Write(Clock.FrameTime);
        if (label.Alive() is not null && m_DebugInfo != shown)
            label.Value = $"<size=50>{shown = m_DebugInfo}</size>";
    }

    protected override void OnDestroyed()
    {
        writer?.Dispose();
        buttons.Alive()?.Destroy();
    }

    private void Begin()
    {
        writer?.Dispose();
        if (Folders.Writable.Length == 0)
        {
            Log.Error("there is no folder to write a profile to");
            return;
        }
        string folder = Path.Combine(Folders.Writable, "Profilers");
        Directory.CreateDirectory(folder);
        file = Path.Combine(folder, $"profiler_{LocalTime.Now.ToString("yyyyMMddhhmmss", CultureInfo.InvariantCulture)}.log");
        writer = new BinaryWriter(File.Create(file));
    }

    private void End() => Destroy();
}
