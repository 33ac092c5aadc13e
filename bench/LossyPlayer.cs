using System.Diagnostics;
using System.Globalization;
using Engine;
using Game.Tests.Online;
using Protocol;
using ZyQ;
using ZyQBase;

namespace Bench;

/// <summary>One of the players of <see cref="Lossy"/>: a whole client in a process of its own, behind a bad line. It tells what it lives through on its output.</summary>
internal sealed class LossyPlayer
{
    private const double Frame = 1.0 / 60;

    /// <summary>
    /// Seconds behind the beginning of a battle, the first, and behind the line's return, the others: these meet a player who is just asking
    /// for what he missed, or computing it.
    /// </summary>
    private static readonly double[] losses = [40, 0.3, 0.8, 30];

    /// <summary>Seconds for the longest battle and everything around it.</summary>
    private const double Patience = 20 * 60;

    private static readonly Key[] keys = [Key.W, Key.A, Key.S, Key.D, Key.Space, Key.Q, Key.E, Key.R, Key.F, Key.D1, Key.D2, Key.B];

    private readonly BadLine line;
    private readonly Battles.LiveHost host;
    private readonly Random random;
    private readonly double speed;
    private readonly double outage;
    private readonly List<long> arrivals = [];
    private readonly string traces;
    private int frameOfLoss;
    private int loss;
    private double turnsAt, freeSince;
    private double back;

    private LossyPlayer(string[] words)
    {
        string name = Matches.Word(words, "--name", "Player");
        speed = Number(words, "--speed", 1);
        outage = Number(words, "--outage", 0);
        traces = Path.Combine(Matches.Word(words, "--traces", Path.GetTempPath()), name);
        random = new Random((int)Number(words, "--seed", 1));
        KcpClock.Speed = speed;
        line = new BadLine((int)Number(words, "--port", 0), speed, random.Next())
        {
            Loss = Number(words, "--loss", 0.1),
            Delay = Number(words, "--delay", 50),
            Jitter = Number(words, "--jitter", 20),
        };
        host = new Battles.LiveHost { Speed = speed };
        GameContent.Register();
        if (!Content.MountDefault())
            throw new InvalidDataException("there is no content");
        GameScene.Build();
        GameScene.BuildScreens();
        Pass(0.2);
        UIEventSystem.DispachEvent(ZyQUIEvent.LoginGameServer, "127.0.0.1", line.Port, 10);
        Until(Login.IsConnectedGameServer, "connect");
        Pass(1);
        UIEventSystem.DispachEvent(ZyQUIEvent.CreateRole, name, 10);
        Until(static () => Screen == "Home", "come home");
    }

    private static string Screen => UIManager.Ins.Get<Machine>()?.ActiveState ?? "";

    public static void Run(string[] words)
    {
        Log.Output = null;
        Log.Kept = true;
        var player = new LossyPlayer(words);
        try
        {
            player.Play(words);
        }
        catch (TimeoutException e)
        {
            Console.WriteLine($"{Matches.Word(words, "--name", "Player")}, {e.Message}");
            Console.WriteLine(string.Join('\n', Log.Take().TakeLast(10)));
            Environment.ExitCode = 1;
        }
        player.line.Dispose();
    }

    private static double Number(string[] words, string name, double otherwise) =>
        double.Parse(Matches.Word(words, name, otherwise.ToString(CultureInfo.InvariantCulture)), CultureInfo.InvariantCulture);

    private void Play(string[] words)
    {
        int people = (int)Number(words, "--people", 2);
        if (outage > 0)
            LoseLineInTown();
        if (Matches.Word(words, "--room", "") is { Length: > 0 } room)
        {
            UIEventSystem.DispachEvent(ZyQUIEvent.RoomJoin, room, 10);
            Until(Login.InRoom, "join");
        }
        else
        {
            var mode = (game.GameMode)(int)Number(words, "--game", 1);
            UIEventSystem.DispachEvent(ZyQUIEvent.RoomCreate, game.RoomType.rt_user, mode, 10);
            Until(Login.InRoom, "open a room");
            Console.WriteLine($"room {Login.roomId}");
        }
        Until(() => DataManager.GameData.MatchRoom.Count == people, "gather");
        for (int i = 0; i < (int)Number(words, "--matches", 1); i++)
        {
            string trace = $"{traces}.{i}";
            using (var steps = new DigestTrace(File.Create(trace)))
            {
                BattleDigests.Trace = steps;
                Fight();
                BattleDigests.Trace = null;
            }
            Console.WriteLine(Tell(trace));
            Until(static () => GameManager.Ins.gameMode is null && Login.InRoom(), "come back to the room", "Menu");
        }
    }

    /// <summary>He is home again without doing more than read of it.</summary>
    private void LoseLineInTown()
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.EnterLobby, 10);
        Until(static () => Screen == "Town", "come to the town");
        host.Input.Enqueue(new InputEvent(InputKind.KeyDown, 0, 0, 0, Key.D));
        Pass(2);
        host.Input.Enqueue(new InputEvent(InputKind.KeyUp, 0, 0, 0, Key.D));
        line.Breaks = true;
        Until(static () => !Login.IsConnectedGameServer(), "lose the line");
        Until(static () => Screen == "Home" && Login.IsConnectedGameServer(), "come home from the town", "Got it");
    }

    private void Fight()
    {
        arrivals.Clear();
        back = 0;
        Until(static () => GameManager.Ins.Stage == BattleStage.Playing, "begin", "Ready!", Patience);
        double begun = host.RealTime;
        (loss, frameOfLoss, turnsAt) = (0, -1, begun + losses[0]);
        while (!GameManager.Ins.isRoundEnding)
        {
            if (GameManager.Ins.gameMode is null)
                throw new TimeoutException($"thrown out at frame {BattleDigests.LastFrame}");
            if (host.RealTime - begun > Patience)
                throw new TimeoutException($"no end at frame {BattleDigests.LastFrame}");
            Step();
            Listen();
            LoseLine();
            if (random.Next(10) == 0)
                host.Input.Enqueue(new InputEvent(random.Next(3) == 0 ? InputKind.KeyUp : InputKind.KeyDown, 0, 0, 0, keys[random.Next(keys.Length)]));
        }
        foreach (var key in keys)
            host.Input.Enqueue(new InputEvent(InputKind.KeyUp, 0, 0, 0, key));
    }

    /// <summary>Notes when each frame came, and the steps until his own end.</summary>
    private void Listen()
    {
        while (arrivals.Count < GameLogicProcess.ServerFrameCount)
            arrivals.Add(Stopwatch.GetTimestamp());
        // Until the server has answered he computes on, but in the dungeon without himself.
        if (GameLogicProcess.hasSendGameOverRequest)
            BattleDigests.Trace = null;
    }

    /// <summary>Several times in a battle nothing gets through for a while. What counts is the longest way back from where the line stays free.</summary>
    private void LoseLine()
    {
        if (outage == 0)
            return;
        if (host.RealTime > turnsAt)
        {
            line.IsDown = !line.IsDown && loss < losses.Length;
            if (line.IsDown)
                loss++;
            turnsAt = line.IsDown ? host.RealTime + outage : loss < losses.Length ? host.RealTime + losses[loss] : double.MaxValue;
            frameOfLoss = GameLogicProcess.ServerFrameCount;
            freeSince = host.RealTime;
        }
        if (line.IsDown || frameOfLoss < 0 || GameLogicProcess.ServerFrameCount <= frameOfLoss)
            return;
        back = Math.Max(back, host.RealTime - freeSince);
        frameOfLoss = -1;
    }

    /// <summary>Which battle it was, the seconds from the free line to the next frame, when each frame came, and where its steps are written.</summary>
    private string Tell(string trace) => string.Create(CultureInfo.InvariantCulture,
        $"match {Login.userBattleId} {back:0.0} {string.Join(',', arrivals)} {trace}");

    /// <param name="patience">Seconds; who waits for a friend that still fights in the ruins needs many.</param>
    private void Until(Func<bool> condition, string what, string button = "", double patience = 120)
    {
        double begun = host.RealTime, pressed = begun;
        for (; !condition(); Step())
        {
            if (host.RealTime - begun > patience)
                throw new TimeoutException($"in {Screen}: can't {what}; {string.Join(" ", DataManager.GameData.MatchRoom.Select(static seat => $"{seat.UserId} {seat.Ready}"))}");
            if (button.Length == 0 || host.RealTime - pressed < 1)
                continue;
            pressed = host.RealTime;
            Buttons.Press(button);
        }
    }

    private void Pass(double seconds)
    {
        for (double end = host.RealTime + seconds; host.RealTime < end;)
            Step();
    }

    private void Step()
    {
        double begun = host.RealTime;
        host.Frame();
        double left = (Frame - (host.RealTime - begun)) / speed;
        if (left > 0)
            Thread.Sleep(TimeSpan.FromSeconds(left));
    }
}
