using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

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
    IPhone,
    Windows,
    Mac,
    Web,
    Linux,
}

/// <summary>What the game asks of the machine that it runs on.</summary>
public static class Device
{
    /// <summary>Whatever machine it is: releases are made once, under this name, and nothing in them differs.</summary>
    public static DevicePlatform Platform => DevicePlatform.Android;

    /// <summary>Random, and the same for as long as the program stays installed.</summary>
    public static string Id
    {
        get
        {
            const string key = "Device.Id";
            if (!Prefs.Has(key))
                Prefs.SetText(key, Guid.NewGuid().ToString("N"));
            return Prefs.GetText(key);
        }
    }

    public static string OsText => Environment.OSVersion.VersionString;

    /// <summary>The English name of the system's language, or "English" for one that nobody knows.</summary>
    public static string Language { get; set; } = NameOf(SystemLocale());

    /// <summary>0..1; 1 where there is none.</summary>
    public static float Battery { get; set; } = 1;

    /// <summary>0 none, 1 carrier, 2 local.</summary>
    public static int Network { get; set; } = 2;

    /// <summary>The player lets the program read files. Only some machines ask him.</summary>
    public static bool MayReadFiles { get; set; } = true;

    /// <summary>What the machine does when the program asks for that; nothing where nobody has to be asked.</summary>
    public static Action AskForFiles { get; set; } = static () => { };

    /// <summary>Opens the machine's own page of the program's rights.</summary>
    public static Action OpenRights { get; set; } = static () => { };

    /// <summary>The program runs without the tables of cultures, so the system's own setting is read: "zh_TW.UTF-8".</summary>
    internal static string NameOf(string? locale)
    {
        string[] parts = (locale ?? "").Split('_', '-', '.', '@');
        return parts[0] switch
        {
            "zh" when parts.Any(static p => p is "Hant" or "TW" or "HK" or "MO") => "ChineseTraditional",
            "zh" => parts.Length == 1 ? "Chinese" : "ChineseSimplified",
            "" => "English",
            var code => Array.Find(KnownLanguages, language => language.StartsWith(code + " ", StringComparison.Ordinal))?[(code.Length + 1)..] ?? "English",
        };
    }

    /// <summary>More than any game has: one that learns another language need not come here.</summary>
    private static string[] KnownLanguages =>
    [
        "ar Arabic", "bg Bulgarian", "bn Bengali", "ca Catalan", "cs Czech", "da Danish", "de German", "el Greek", "es Spanish", "et Estonian",
        "fa Persian", "fi Finnish", "fil Filipino", "fr French", "he Hebrew", "hi Hindi", "hr Croatian", "hu Hungarian", "id Indonesian", "it Italian",
        "ja Japanese", "km Khmer", "ko Korean", "lo Lao", "lt Lithuanian", "lv Latvian", "ms Malay", "my Burmese", "nb Norwegian", "nl Dutch",
        "pl Polish", "pt Portuguese", "ro Romanian", "ru Russian", "sk Slovak", "sl Slovenian", "sr Serbian", "sv Swedish", "th Thai", "tr Turkish",
        "uk Ukrainian", "ur Urdu", "vi Vietnamese",
    ];

    private static string? SystemLocale()
    {
        foreach (string name in new[] { "LC_ALL", "LC_MESSAGES", "LANG" })
        {
            if (Environment.GetEnvironmentVariable(name) is { Length: > 0 } value)
                return value;
        }
        return OperatingSystem.IsWindows() ? WindowsLocale() : OperatingSystem.IsMacOS() ? MacLocale() : null;
    }

    private static unsafe string? WindowsLocale()
    {
        const int most = 85;
        char* name = stackalloc char[most];
        int length = GetUserDefaultLocaleName(name, most);
        return length > 1 ? new string(name, 0, length - 1) : null;
    }

    /// <summary>Programs that aren't started from a terminal have no such variables there.</summary>
    private static string? MacLocale()
    {
        try
        {
            using var asked = Process.Start(new ProcessStartInfo("/usr/bin/defaults", ["read", "-g", "AppleLocale"]) { RedirectStandardOutput = true });
            return asked?.StandardOutput.ReadToEnd().Trim();
        }
        catch (Win32Exception)
        {
            return null;
        }
    }

    [DllImport("kernel32")]
    private static extern unsafe int GetUserDefaultLocaleName(char* name, int size);
}

public static class Folders
{
    /// <summary>What came with the program. No separator at the end.</summary>
    public static string Packaged { get; set; } = AppContext.BaseDirectory.TrimEnd('/', '\\');

    /// <summary>Where the program may write.</summary>
    public static string Writable { get; set; } = "";
}
