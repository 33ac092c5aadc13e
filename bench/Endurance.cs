using System.Diagnostics;
using Engine;
using Engine.Window;
using Server;
using ZyQ;
using ZyQBase;

namespace Bench;

/// <summary>
/// Matches of all modes one after another in one process, with the display, and a look at every page behind each: `endurance
/// --minutes 5`. The memory at the end is that behind the second round of modes. `--window` draws it all, too, and looks at the
/// whole program with its pictures.
/// </summary>
public static class Endurance
{
    private const float Frame = 1f / 15;

    /// <summary>Seconds that the player waits for anything but the end of a match.</summary>
    private const double Patience = 120;

    /// <summary>Pools and tables grow to what the fullest match needs.</summary>
    private const double Growth = 1.1;


    private static readonly GameModeType[] modes = [GameModeType.MOBA, GameModeType.Dungeon, GameModeType.AbysmDungeon, GameModeType.ForceRite];

    private static string State => Machine.Find(UIManager.Ins.Object, UIManager.MainMachine)!.ActiveState;

    public static void Run(Report report, string[] words)
    {
        double minutes = double.Parse(Matches.Word(words, "--minutes", "5"));
        using var window = words.Contains("--window") ? new WindowHost("bench", waitForScreen: false) : null;
        var frame = window is null ? WithoutWindow() : In(window);
        string folder = Directory.CreateTempSubdirectory("endurance").FullName;
        using (var server = new HomeServer(new ServerSettings { Folder = folder }))
            Play(report, minutes, frame, server.Port.Result, isDrawn: window is not null);
        Directory.Delete(folder, recursive: true);
    }

    private static void Play(Report report, double minutes, Action frame, int port, bool isDrawn)
    {
        var root = GameManager.Ins;
        root.enableMainPlayerAI = true;
        int hero = DataManager.GameData.GetHeroInfoByResId("Hero_Torvin").Id;
        var watch = Stopwatch.StartNew();
        // Each mode leaves its own screens and bars behind for the next match: in the second round all of them are there.
        var early = new (double Memory, double Program, int Objects)[modes.Length];
        double last = 0, program = 0, battleMinutes = 0;
        int played = 0;
        for (int match = 0; watch.Elapsed.TotalMinutes < minutes || match < 3 * modes.Length; match++)
        {
            var mode = modes[match % modes.Length];
            root.playerCount = Matches.RoomFor(mode, 5);
            if (!LocalBattle.Start(mode, hero, AIDifficultyLevel.Master, match + 1))
                throw new InvalidOperationException("the last match is still there");
            Until(frame, static () => LocalBattle.IsRunning);
            while (root.isRoundProcessing)
                frame();
            int steps = BattleDigests.LastFrame;
            battleMinutes += steps / 15.0 / 60;
            Until(frame, static () => UIManager.Ins.Object.Child("Screens/Settlement") is { Active: true });
            LocalBattle.Leave();
            ReadPages(frame, port);
            last = Memory();
            // The pictures of the map that was left go with the next frame.
            frame();
            program = Environment.WorkingSet / 1048576.0;
            played = match % modes.Length;
            if (match < 2 * modes.Length)
                early[played] = (last, program, Objects());
            report.Value($"{match + 1} {mode}", $"{steps} steps, {last:0.0} MB held, {program:0} MB in all, {Objects()} objects, {StepFaults.Count} faults");
        }
        report.Value("minutes of battle", Math.Round(battleMinutes));
        report.Limit("memory MB", last, early[played].Memory * Growth);
        if (isDrawn)
            report.Limit("program MB", program, early[played].Program * Growth);
        report.Limit("objects", Objects(), early[played].Objects);
        report.Limit("faults", StepFaults.Count, 0);
    }

    /// <summary>Battles run as fast as they can. Pages ask a server that has a clock of its own, and hears no more than a player can say.</summary>
    private static Action In(WindowHost window)
    {
        Battles.BuildGame();
        return () =>
        {
            window.Speed = LocalBattle.IsRunning ? 15 : 3;
            window.Frame();
        };
    }

    private static Action WithoutWindow()
    {
        var host = Battles.Open();
        return () =>
        {
            bool isFighting = LocalBattle.IsRunning;
            host.Frame(isFighting ? Frame : Frame / 4);
            if (!isFighting)
                Thread.Sleep(5);
        };
    }

    /// <summary>He is only logged in meanwhile: battles outrun the server.</summary>
    private static void ReadPages(Action frame, int port)
    {
        UIManager.Ins.ShowLoginUI();
        UIEventSystem.DispachEvent(ZyQUIEvent.LoginGameServer, "127.0.0.1", port, 10);
        Until(frame, static () => State is "CreateRole" or "Home");
        if (State == "CreateRole")
            UIEventSystem.DispachEvent(ZyQUIEvent.CreateRole, "Walker", 10);
        Until(frame, static () => State == "Home");
        foreach (var page in DataManager.GameData.UIConfig)
        {
            UIManager.Ins.OpenPage(page.UI);
            double read = Clock.RealTime + 0.5;
            Until(frame, () => Clock.RealTime >= read);
            UIManager.Ins.SendEvent("ShowMainUIEvent");
            Until(frame, static () => State == "Home");
        }
        Login.StopGameServerConnect();
    }

    private static void Until(Action frame, Func<bool> isReached)
    {
        for (double begun = Clock.RealTime; !isReached(); frame())
        {
            if (Clock.RealTime - begun > Patience)
                throw new TimeoutException($"{State} keeps the player");
        }
    }

    /// <summary>What is still held, in MB.</summary>
    public static double Memory()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        return GC.GetTotalMemory(true) / 1048576.0;
    }

    private static int Objects()
    {
        static int Count(SceneObject at) => 1 + at.Children.Sum(Count);
        return Scene.TopLevel.Sum(Count);
    }
}
