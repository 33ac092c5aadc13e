using System.Diagnostics;
using Protocol;
using Server;

namespace Bench;

/// <summary>Somebody who only plays: he asks for what his menu needs, and fights beside others over datagrams. He remembers how long he waited.</summary>
internal sealed class Honest : IDisposable
{
    private const string Battle = "honest";
    private const int Fighter = 1;

    private readonly BareClient menu;
    private readonly KcpClient line = new();
    private readonly FrameBuffer received = new();
    private readonly byte[] buffer = new byte[65536];
    private readonly List<double> answers = [], pings = [], frames = [];
    private long lastFrame;

    /// <param name="menu">Logged in.</param>
    public Honest(BareClient menu, BattleServer battles, IReadOnlyList<BareClient> comrades)
    {
        this.menu = menu;
        var room = new game.StartRoomNtf { frameTime = 67, uploadCrc = 15, gameMode = game.GameMode.MOBA };
        var tokens = Enumerable.Range(Fighter, comrades.Count + 1).ToDictionary(static id => id, TokenOf);
        foreach (int id in tokens.Keys)
            (id % 2 == 0 ? room.rcRed : room.rcBlue).Add(new game.UserGameInfo { userId = id });
        battles.Order(new BattleOrder(Battle, room, tokens));
        line.DoConnecting("127.0.0.1", battles.Port, new KcpSettings());
        Until(_ => line.Connected());
        for (int i = 0; i < comrades.Count; i++)
            comrades[i].Send(new game.BattleLoginReq { userId = Fighter + 1 + i, token = TokenOf(Fighter + 1 + i) });
        Say(new game.BattleLoginReq { userId = Fighter, token = TokenOf(Fighter) });
        Until(static heard => heard is game.StartRoomNtf);
        foreach (var comrade in comrades)
            comrade.Send(new game.LoadFinishReq());
        Say(new game.LoadFinishReq());
    }

    /// <summary>Forgets how long he has waited so far.</summary>
    public void Begin()
    {
        Until(static heard => heard is game.GameFrameNtf);
        frames.Clear();
    }

    /// <summary>By which somebody comes to his battle.</summary>
    public static string TokenOf(int userId) => $"{Battle}/{userId}";

    /// <summary>A moment of his evening.</summary>
    public void Play()
    {
        long start = Stopwatch.GetTimestamp();
        menu.Send(new game.TaskReq());
        menu.Until<game.TaskAck>(() => Listen());
        answers.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        start = Stopwatch.GetTimestamp();
        Say(new game.BattlePingReq());
        Until(static heard => heard is game.BattlePingAck);
        pings.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        for (int i = 0; i < 50; i++)
            Listen();
    }

    public void Tell(Report report, string name, double mostMedian)
    {
        report.Limit($"{name}: his menu waits, ms, in the median", At(answers, 50), mostMedian);
        report.Value($"{name}: one time in a hundred", Math.Round(At(answers, 99), 1));
        report.Limit($"{name}: his battle answers after, ms, in the median", At(pings, 50), mostMedian);
        report.Value($"{name}: longest wait for a frame, ms", Math.Round(At(frames, 100), 1));
    }

    public void Dispose() => line.Close();

    private static double At(List<double> all, int hundredth) => all.Order().ElementAt(Math.Min(all.Count - 1, all.Count * hundredth / 100));

    private void Say(IMessage message) => line.SendData(Frame.Write(message));

    private void Until(Func<IMessage?, bool> isDone)
    {
        var clock = Stopwatch.StartNew();
        while (!isDone(null) && !Listen().Exists(heard => isDone(heard)))
        {
            if (clock.Elapsed.TotalSeconds > 60 || line.Status() == KcpStatus.Lost)
                throw new TimeoutException($"his battle is {line.Status()}");
        }
    }

    private List<IMessage> Listen()
    {
        Thread.Sleep(1);
        line.Update();
        for (int count; (count = line.ReceiveData(buffer)) > 0;)
            received.Append(buffer.AsSpan(0, count));
        var heard = new List<IMessage>();
        while (received.TryTake(out var frame))
            heard.Add(Frame.Read(frame));
        long now = Stopwatch.GetTimestamp();
        if (heard.Exists(static message => message is game.GameFrameNtf))
        {
            frames.Add(Stopwatch.GetElapsedTime(lastFrame, now).TotalMilliseconds);
            lastFrame = now;
        }
        return heard;
    }
}
