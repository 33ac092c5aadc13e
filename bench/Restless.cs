using System.Net;
using Engine;
using Server;
using ZyQ;
using ZyQBase;

namespace Bench;

/// <summary>
/// Somebody who can't sit still plays the whole program: `restless --minutes 60 --seed 1`. He taps, drags, presses keys, writes
/// and turns the window about, anywhere and at any moment, with a server that has moods and a pal who wants to play with him. No
/// line of error may come of it, and no screen may hold him for long. `--alone` leaves the server out.
/// </summary>
public static class Restless
{
    private const float Frame = 1f / 20;

    /// <summary>The longest match, with its loading and its settlement.</summary>
    private const double Patience = 20 * 60;

    /// <summary>How long the server answers, before it refuses or is gone for a while.</summary>
    private const double LongestMood = 15 * 60;

    private const double BetweenAudits = 4 * 60;

    private static readonly Key[] keys =
    [
        Key.W, Key.A, Key.S, Key.D, Key.Up, Key.Left, Key.Right, Key.Down, Key.Space, Key.Space, Key.Q, Key.E, Key.R, Key.F, Key.D1, Key.D2,
        Key.V, Key.Z, Key.X, Key.C, Key.B, Key.J, Key.Enter, Key.Escape, Key.Tab, Key.F, Key.G, Key.H, Key.L, Key.M, Key.N, Key.O, Key.P, Key.T, Key.D3, Key.K,
    ];

    private static readonly string[] words = ["Pip", "100001", "100002", "ดวงดาว 星星", "<b>", "-3", "                "];

    private static readonly (int Width, int Height)[] windows = [(1334, 750), (1024, 768), (1920, 1080), (2560, 1080), (750, 1334), (640, 360)];

    public static void Run(Report report, string[] words)
    {
        double minutes = double.Parse(Matches.Word(words, "--minutes", "60"));
        var random = new Random(int.Parse(Matches.Word(words, "--seed", "1")));
        Log.Output = null;
        Log.Kept = true;
        using var server = words.Contains("--alone") ? null : new MoodyServer(random);
        // No other server is found, neither on the network nor in another program of this machine.
        using var beacon = new Beacon(new IPEndPoint(IPAddress.Loopback, 0), server?.Port ?? 1);
        ServerSearch.Everybody = new IPEndPoint(IPAddress.Loopback, beacon.Port);
        using var pal = new Pal(random);
        var host = Begin(server);
        var seen = new Sightings();
        double unrest = 0.2;
        double moodUntil = LongestMood;
        double auditAt = BetweenAudits;
        for (double now = 0; now < minutes * 60; now += Frame)
        {
            // Now and then he watches for minutes, so that battles come to their ends.
            if (random.NextDouble() < 0.001)
                unrest = random.Next(2) == 0 ? 0.2 : 0.001;
            if (random.NextDouble() < unrest)
                Act(host, random);
            if (server is not null)
            {
                if (now > auditAt)
                {
                    seen.Audit(host, server);
                    auditAt = now + BetweenAudits;
                }
                if (now > moodUntil)
                {
                    server.Turn(server.Mood == Mood.Answers ? (Mood)random.Next(1, 3) : Mood.Answers);
                    moodUntil = now + (server.Mood == Mood.Answers ? LongestMood : LongestMood / 5);
                }
                server.Update(Frame);
                beacon.Update();
                pal.Update(Frame, server.InnerPort, Login.IsConnectedGameServer() ? GameManager.Ins.loginServerID : 0);
                // The lines have threads of their own, and a battle's has little patience.
                Thread.Sleep(GameLogicProcess.foker is null ? 0 : 1);
            }
            host.Frame(Frame);
            seen.Look(now, Frame, server);
            if (!App.QuitRequested)
                continue;
            GameScene.Reset();
            host = Begin(server);
        }
        seen.Tell(report, Patience);
    }

    private static HeadlessHost Begin(MoodyServer? server)
    {
        var host = new HeadlessHost();
        GameContent.Register();
        if (!Content.MountDefault())
            throw new InvalidOperationException("build the bench with its content first");
        StartUp.Show(() =>
        {
            UIManager.Ins.ShowLoginUI();
            if (server is not null)
                UIEventSystem.DispachEvent(ZyQUIEvent.LoginGameServer, "127.0.0.1", server.Port, 10);
        });
        return host;
    }

    private static void Act(HeadlessHost host, Random random)
    {
        float x = random.NextSingle() * host.Width, y = random.NextSingle() * host.Height;
        int finger = random.Next(3);
        switch (random.Next(21))
        {
            case < 6:
                Tap(host, random);
                break;
            case < 8:
                host.Press(finger, x, y);
                break;
            case < 10:
                host.Move(finger, x, y);
                break;
            case < 12:
                host.Release(finger, x, y);
                break;
            case < 16:
                host.KeyDown(keys[random.Next(keys.Length)]);
                break;
            case < 19:
                foreach (var key in keys)
                {
                    if (Keys.IsHeld(key) && random.Next(2) == 0)
                        host.KeyUp(key);
                }
                break;
            case 19:
                host.Input.Enqueue(new InputEvent(InputKind.Text, 0, 0, 0, Key.None, words[random.Next(words.Length)]));
                break;
            default:
                (host.Width, host.Height) = windows[random.Next(windows.Length)];
                break;
        }
    }

    /// <summary>Something that can be tapped; blind taps seldom find a way.</summary>
    private static void Tap(HeadlessHost host, Random random)
    {
        var buttons = new List<Button>();
        UIManager.Ins.Alive()?.Object.GetAllInChildren(buttons);
        if (buttons.Count == 0)
            return;
        if (buttons[random.Next(buttons.Count)].Object.Rect is not { } rect)
            return;
        var middle = rect.ToWorld((Vec3)rect.Rect.Centre);
        host.Press(0, middle.X, middle.Y);
        host.Release(0, middle.X, middle.Y);
    }
}
