using Engine;
using ZyQ;

namespace Bench;

/// <summary>
/// Somebody who can't sit still plays the whole program: `restless --minutes 60 --seed 1`. He taps, drags, presses keys and
/// turns the window about, anywhere and at any moment. No line of error may come of it, and no screen may hold him for long.
/// </summary>
public static class Restless
{
    private const float Frame = 1f / 20;

    /// <summary>The longest match, with its loading and its settlement.</summary>
    private const double Patience = 20 * 60;

    private static readonly Key[] keys =
    [
        Key.W, Key.A, Key.S, Key.D, Key.Up, Key.Left, Key.Right, Key.Down, Key.Space, Key.Space, Key.Q, Key.E, Key.R, Key.F, Key.D1, Key.D2,
        Key.V, Key.Z, Key.X, Key.C, Key.B, Key.J, Key.Enter, Key.Escape, Key.Tab,
    ];

    private static readonly (int Width, int Height)[] windows = [(1334, 750), (1024, 768), (1920, 1080), (2560, 1080), (750, 1334), (640, 360)];

    public static void Run(Report report, string[] words)
    {
        double minutes = double.Parse(Matches.Word(words, "--minutes", "60"));
        var random = new Random(int.Parse(Matches.Word(words, "--seed", "1")));
        Log.Output = null;
        Log.Kept = true;
        var host = Begin();
        var seconds = new SortedDictionary<string, double>(StringComparer.Ordinal);
        var errors = new SortedDictionary<string, int>(StringComparer.Ordinal);
        string state = "";
        double since = 0, longest = 0;
        double unrest = 0.2;
        int changes = 0;
        for (double now = 0; now < minutes * 60; now += Frame)
        {
            // Now and then he watches for minutes, so that battles come to their ends.
            if (random.NextDouble() < 0.001)
                unrest = random.Next(2) == 0 ? 0.2 : 0.001;
            if (random.NextDouble() < unrest)
                Act(host, random);
            host.Frame(Frame);
            string at = Machine.Find(UIManager.Ins.Alive()?.Object, UIManager.MainMachine).Alive()?.ActiveState is { Length: > 0 } shown ? shown : "Start";
            seconds[at] = seconds.GetValueOrDefault(at) + Frame;
            if (at != state)
            {
                (state, since) = (at, now);
                changes++;
            }
            longest = Math.Max(longest, now - since);
            foreach (string line in Log.Take(LogLevel.Error))
                errors[$"{at}: {line}"] = errors.GetValueOrDefault($"{at}: {line}") + 1;
            if (!App.QuitRequested)
                continue;
            Matches.End();
            host = Begin();
        }
        foreach (var (name, spent) in seconds)
            report.Value("seconds in " + name, Math.Round(spent));
        report.Value("changes of screen", changes);
        foreach (var (line, times) in errors)
            report.Value($"{times} x", line);
        report.Limit("longest stay in one screen, seconds", longest, Patience);
        report.Limit("errors", errors.Values.Sum() + StepFaults.Count, 0);
    }

    private static HeadlessHost Begin()
    {
        var host = new HeadlessHost();
        GameContent.Register();
        if (!Content.MountDefault())
            throw new InvalidOperationException("build the bench with its content first");
        StartUp.Show(static () =>
        {
            UIManager.Ins.ShowLoginUI();
        });
        return host;
    }

    private static void Act(HeadlessHost host, Random random)
    {
        float x = random.NextSingle() * host.Width, y = random.NextSingle() * host.Height;
        int finger = random.Next(3);
        switch (random.Next(20))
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
