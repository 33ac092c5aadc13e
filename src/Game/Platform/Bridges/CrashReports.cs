using System.IO;

namespace ZyQ;

/// <summary>Keeps what ended the program, beside the player's settings: behind a window nobody sees its last words.</summary>
public static class CrashReports
{
    public const string FileName = "Crash.txt";

    private static bool isOn;

    /// <summary>From now on, for the whole process.</summary>
    public static void Start()
    {
        if (isOn)
            return;
        isOn = true;
        AppDomain.CurrentDomain.UnhandledException += static (_, crash) => Keep(crash.ExceptionObject);
    }

    /// <summary>The program dies already: nothing here may fail aloud.</summary>
    public static void Keep(object fault)
    {
        if (Folders.Writable.Length == 0)
            return;
        try
        {
            var build = PublisherSettings.Current;
            string head = $"{build.Game} {build.Channel} {AssetBundleUtility.Version}, {Device.OsText}, {Clock.UtcNow:u}, step {GameLogicProcess.FrameCount}";
            File.WriteAllText(Path.Combine(Folders.Writable, FileName), $"{head}\n{fault}\n");
        }
        catch (Exception e)
        {
            Log.Error($"the crash can't be kept: {e.Message}");
        }
    }
}
