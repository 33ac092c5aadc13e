using Protocol;

namespace Server;

/// <summary>
/// One battle: it waits for its players, then gathers their commands into numbered frames until they have computed the end. Who
/// comes late or comes back gets the frames that he missed.
/// </summary>
internal sealed partial class Battle
{
    // Seconds.
    private const double Gathering = 30;
    private const double Loading = 60;
    private const double Remembered = 300;
    private const double Deserted = 300;
    private const double Longest = 3600;

    /// <summary>A longer gap of the clock isn't made up for.</summary>
    private const double LongestGap = 1;

    private const int MostCommands = 12;

    /// <summary>
    /// Bytes of a player's commands, on average of all frames: several times what hands can give. Whoever comes back gets them all,
    /// and all other battles wait while that is written.
    /// </summary>
    private const int MostBytesOfFrame = 300;
    private const int MostFramesAhead = 30;

    private enum Stage
    {
        Gathering,
        Loading,
        Running,
        Over,
    }

    private readonly BattleOrder order;
    private readonly game.StartRoomNtf room;
    private readonly Action<BattleOutcome> tell;
    private readonly Action<string> log;
    private readonly SyncReports reports;
    private readonly List<game.GameFrameNtf> frames = [];
    private readonly List<game.GameCmdReq> pending = [];
    private Stage stage;
    private double clock;
    private double age;
    private double sinceFrame;

    /// <summary>Seconds since somebody was there for whom it goes on.</summary>
    private double alone;

    public Battle(BattleOrder order, Action<BattleOutcome> tell, Action<string> log)
    {
        this.order = order;
        this.tell = tell;
        this.log = line => log($"battle {order.Id}: {line}");
        room = order.Room;
        Seats = [.. order.Tokens.Select(entry => new Seat(this, entry.Key, entry.Value))];
        reports = new SyncReports(Seats, this.log, seat => tell(new BattleOutcome(order.Id) { UserId = seat.UserId, IsDifferent = true }));
    }

    public string Id => order.Id;

    public IReadOnlyList<Seat> Seats { get; }

    /// <summary>The number of the last frame.</summary>
    public int FrameCount { get; private set; }

    public bool IsOver => stage == Stage.Over;

    public bool IsForgotten { get; private set; }

    /// <summary>Frames that clients computed alike, or not.</summary>
    public SyncReports Reports => reports;

    private IEnumerable<List<game.UserGameInfo>> Teams => [room.rcRed, room.rcBlue, room.rcPink, room.rcGreen];

    public void Update(double seconds)
    {
        clock += seconds;
        age += seconds;
        switch (stage)
        {
            case Stage.Gathering when age > Gathering || Seats.All(static seat => seat.IsHere):
                SendRoom();
                break;
            case Stage.Loading when age > Loading || Seats.All(static seat => seat.HasLoaded || !seat.IsHere):
                Enter(Stage.Running);
                break;
            case Stage.Running:
                Run(Math.Min(seconds, LongestGap));
                break;
            case Stage.Over when age > Remembered:
                IsForgotten = true;
                break;
        }
    }

    public void Admit(Seat seat, Visitor visitor)
    {
        var refusal = stage switch
        {
            Stage.Gathering => game.ErrorCode.ec_none,
            Stage.Loading => game.ErrorCode.ec_battleloading,
            _ => game.ErrorCode.ec_battlestarting,
        };
        visitor.Link.Send(new game.BattleLoginAck { ec = refusal, battleId = order.Id });
        if (refusal != game.ErrorCode.ec_none)
            return;
        Gather(seat, visitor, isBack: false);
    }

    /// <summary>No frame goes to him before this answer, and the next one behind it follows on.</summary>
    public void Return(Seat seat, Visitor visitor, int firstFrame)
    {
        if (stage == Stage.Gathering)
        {
            Gather(seat, visitor, isBack: true);
            return;
        }
        // Each return costs as much as the battle is long: nobody does it all the time.
        if (clock < seat.ReturnsFrom)
        {
            visitor.Link.Close();
            return;
        }
        seat.ReturnsFrom = clock + 1;
        // Where it ended without a verdict, no frame would ever follow.
        bool isLost = stage == Stage.Over && seat.Verdict is null;
        if (isLost || firstFrame < 1 || seat.IsAstray && firstFrame > 1)
        {
            visitor.Link.Send(new game.ReBattleAck { ec = game.ErrorCode.ec_notinbattle });
            return;
        }
        seat.HasBegunAnew |= seat.IsAstray;
        seat.IsAstray = false;
        var info = new game.ReBattleInfo { roomNtf = room, frameCount = FrameCount };
        // The client fills the gaps with empty frames.
        info.reFrames.AddRange(frames.Where(frame => frame.frameCount >= firstFrame));
        visitor.Link.Send(new game.ReBattleAck { infos = info });
        Attach(seat, visitor);
        if (seat.Verdict is not null)
            visitor.Link.Send(seat.Verdict);
    }

    public void Handle(Seat seat, IMessage message)
    {
        switch (message)
        {
            case game.LoadProcessReq loading:
                Broadcast(new game.LoadingNtf { userId = seat.UserId, process = Math.Clamp(loading.process, 0, 100) });
                break;
            case game.LoadFinishReq:
                seat.HasLoaded = true;
                break;
            case game.GameCmdReq command when stage == Stage.Running && seat.Pending < MostCommands && Commands.IsSound(command, seat.UserId):
                int bytes = command.data!.Length;
                if (seat.Said + bytes > (FrameCount + MostFramesAhead) * MostBytesOfFrame)
                    break;
                seat.Pending++;
                seat.Said += bytes;
                pending.Add(command);
                break;
            case game.GameNoticeReq signal:
                seat.Link!.Send(new game.GameNoticeAck());
                Signal(seat, signal.noticeId);
                break;
            // Behind his own end a dungeon goes on without him.
            case game.UploadCrcReq report when IsReported(report.frameCount) && seat.Verdict is null:
                seat.LastFrame = Math.Max(seat.LastFrame, report.frameCount);
                reports.Add(seat, report);
                break;
            case game.GameOverReq result:
                seat.Link!.Send(new game.GameOverAck());
                if (stage == Stage.Running)
                    TakeResult(seat, result);
                break;
        }
    }

    /// <summary>Something is wrong with it: it pays nobody, and its lines are closed.</summary>
    public void Abandon()
    {
        if (!IsOver)
            tell(new BattleOutcome(order.Id) { IsOver = true });
        stage = Stage.Over;
        IsForgotten = true;
    }

    /// <param name="isBack">His line broke when the battle had been found: he waits for another answer than the others.</param>
    private void Gather(Seat seat, Visitor visitor, bool isBack)
    {
        Attach(seat, visitor);
        seat.IsBack = isBack;
        tell(new BattleOutcome(order.Id) { UserId = seat.UserId, HasCome = true });
    }

    private void Attach(Seat seat, Visitor visitor)
    {
        if (seat.Link != visitor.Link)
            seat.Link?.Close();
        seat.Link = visitor.Link;
        visitor.Seat = seat;
    }

    private void Enter(Stage next) => (stage, age) = (next, 0);

    private void SendRoom()
    {
        if (!Seats.Any(static seat => seat.IsHere))
        {
            tell(new BattleOutcome(order.Id) { IsOver = true, IsEmpty = true });
            IsForgotten = true;
            return;
        }
        Enter(Stage.Loading);
        foreach (var seat in Seats)
            seat.Link?.Send(seat.IsBack ? new game.ReBattleAck { infos = new game.ReBattleInfo { roomNtf = room } } : room);
    }

    private void Run(double seconds)
    {
        sinceFrame += seconds * 1000;
        for (; sinceFrame >= room.frameTime; sinceFrame -= room.frameTime)
            SendFrame();
        reports.Update(seconds);
        alone = Seats.Any(static seat => seat.IsHere && seat.Verdict is null) ? 0 : alone + seconds;
        JudgeResults(seconds);
        if (stage == Stage.Running && (alone > Deserted || age > Longest))
            End();
    }

    /// <summary>Also without commands: a gap would end the battle for its clients.</summary>
    private void SendFrame()
    {
        var frame = new game.GameFrameNtf { frameCount = ++FrameCount };
        frame.gCmds.AddRange(pending);
        pending.Clear();
        foreach (var seat in Seats)
            seat.Pending = 0;
        if (frame.gCmds.Count > 0)
            frames.Add(frame);
        Broadcast(frame);
    }

    /// <summary>Clients report each so many frames, and count from 0.</summary>
    private bool IsReported(int frame) => frame <= FrameCount && (frame + 1) % Math.Max(1, room.uploadCrc) == 0;

    private void Signal(Seat sender, int notice)
    {
        var team = Teams.First(team => team.Exists(user => user.userId == sender.UserId));
        byte[] frame = Frame.Write(new game.GameNoticeNtf { userId = sender.UserId, noticeId = notice });
        foreach (var seat in Seats)
        {
            if (team.Exists(user => user.userId == seat.UserId))
                seat.Link?.Send(frame);
        }
    }

    private void Broadcast(IMessage message)
    {
        byte[] frame = Frame.Write(message);
        foreach (var seat in Seats)
            seat.Link?.Send(frame);
    }

    private void End()
    {
        Enter(Stage.Over);
        tell(new BattleOutcome(order.Id) { IsOver = true });
    }
}
