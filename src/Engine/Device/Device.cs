namespace Engine;

public static class Screen
{
    public static int Width => App.Host?.ScreenWidth ?? 1334;
    public static int Height => App.Host?.ScreenHeight ?? 750;
    public static int TargetFps { get; set; } = 60;
    public static bool NeverSleep { get; set; }

    public static void SetResolution(int width, int height) => App.Host?.SetResolution(width, height);
}

public enum DevicePlatform
{
    Android,
}

/// <summary>What the game asks of the machine that it runs on.</summary>
public static class Device
{
    public static DevicePlatform Platform => DevicePlatform.Android;

    /// <summary>Random, and the same for as long as the program stays installed.</summary>
    public static string Id => "" /*shape*/;
    public static string OsText => Environment.OSVersion.VersionString;
    public static string Language => "" /*shape*/;

    /// <summary>0..1; 1 where there is none.</summary>
    public static float Battery { get; set; } = 1;

    /// <summary>0 none, 1 carrier, 2 local.</summary>
    public static int Network { get; set; } = 2;
}

/// <summary>Small values that outlive the program. Reads and writes are in memory; the file is swapped at the end of a frame.</summary>
public static class Prefs
{
    /// <summary>Null keeps them in memory only.</summary>
    public static string? File { get; set; }

    public static int GetInt(string key, int otherwise = 0) => otherwise /*shape*/;
    public static float GetFloat(string key, float otherwise = 0) => otherwise /*shape*/;
    public static string GetText(string key, string otherwise = "") => otherwise /*shape*/;
    public static void SetInt(string key, int value) { /*shape*/ }
    public static void SetFloat(string key, float value) { /*shape*/ }
    public static void SetText(string key, string value) { /*shape*/ }
    public static bool Has(string key) => default /*shape*/;
    public static void Delete(string key) { /*shape*/ }

    internal static void Flush(bool force = false) { /*shape*/ }
}

public static class Folders
{
    /// <summary>What came with the program. No separator at the end.</summary>
    public static string Packaged { get; set; } = AppContext.BaseDirectory.TrimEnd('/', '\\');

    /// <summary>Where the program may write.</summary>
    public static string Writable { get; set; } = "";
}
