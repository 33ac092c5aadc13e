using System.Diagnostics;
using System.Globalization;
using Desktop.Scenes;
using Engine;
using Engine.Window;
using ZyQ;

namespace Desktop;

/// <summary>Goes the way of somebody who can't wait, from the program's start to a hero that walks, and says when he was where.</summary>
internal static class Beginnings
{
    private const double Patience = 60;

    public static int Run(WindowHost window)
    {
        bool isMenuOpen = false;
        Updates.Begin(() => StartUp.Show(() =>
        {
            UIManager.Ins.ShowLoginUI();
            isMenuOpen = true;
        }));
        window.Frame();
        Print("first picture", SinceStart());
        if (!Until(window, () => isMenuOpen))
            return 1;
        Print("menu", SinceStart());
        LocalBattle.Start(GameModeType.MOBA, DataManager.EnableSelectHeros[0].Id, AIDifficultyLevel.Master);
        if (!Until(window, static () => LocalBattle.IsRunning))
            return 1;
        Print("battle", SinceStart());
        var me = GameManager.Ins.mainPlayer;
        var stood = me.Transform.Position.XY;
        window.Input.Enqueue(new InputEvent(InputKind.KeyDown, 0, 0, 0, Key.W));
        if (!Until(window, () => (me.Transform.Position.XY - stood).Length > 1))
            return 1;
        Print("hero answers", SinceStart());
        if (Launcher() is { } launcher)
            Print("before all that, dotnet run", (Process.GetCurrentProcess().StartTime - launcher.StartTime).TotalSeconds);
        return 0;
    }

    private static bool Until(WindowHost window, Func<bool> isReached)
    {
        double begun = window.RealTime;
        while (!isReached())
        {
            if (!window.Frame() || window.RealTime - begun > Patience)
                return false;
        }
        return true;
    }

    private static double SinceStart() => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;

    /// <summary>The build tool, when it was what started the program.</summary>
    private static Process? Launcher()
    {
        if (!OperatingSystem.IsLinux())
            return null;
        string line = File.ReadAllText("/proc/self/stat");
        string[] words = line[(line.LastIndexOf(')') + 2)..].Split(' ');
        var parent = Process.GetProcessById(int.Parse(words[1], CultureInfo.InvariantCulture));
        return parent.ProcessName == "dotnet" ? parent : null;
    }

    private static void Print(string name, double seconds) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name}: {seconds:0.00} s"));
}
