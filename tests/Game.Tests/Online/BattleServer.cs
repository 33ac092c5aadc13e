using System.Net;
using System.Net.Sockets;
using Protocol;

namespace Game.Tests.Online;

/// <summary>
/// One battle's server: it admits the players of its room, waits until all have loaded, and from then on gathers their
/// commands into numbered frames. It knows nothing of the game itself. The caller drives its clock.
/// </summary>
internal sealed class BattleServer : IDisposable
{
    /// <summary>Smaller user ids are bots, which every client moves by itself.</summary>
    private const int FirstHuman = 100001;

    private readonly TcpListener tcp;
    private readonly KcpListener kcp;
    private readonly game.StartRoomNtf room;
    private readonly List<Member> members = [];
    private readonly List<(ServerLink Link, Member Member)> links = [];
    private readonly List<game.GameCmdReq> pending = [];
    private readonly Dictionary<int, string> reports = [];
    private double sinceFrame;
    private bool hasDatagrams = true;

    public BattleServer(game.StartRoomNtf room)
    {
        this.room = room;
        // Clients that can't get through with datagrams come back to the same port over TCP.
        (tcp, kcp) = Listen();
        foreach (var user in room.rcRed.Concat(room.rcBlue).Concat(room.rcPink).Concat(room.rcGreen))
        {
            if (user.userId >= FirstHuman)
                members.Add(new Member(user.userId, Guid.NewGuid().ToString("N")));
        }
    }

    public int Port => ((IPEndPoint)tcp.LocalEndpoint).Port;

    /// <summary>Every frame so far; number 1 stands first.</summary>
    public List<game.GameFrameNtf> Frames { get; } = [];

    public bool HasStarted { get; private set; }

    /// <summary>Reports that differ from what another client said of the same frame.</summary>
    public int Differences { get; private set; }

    /// <summary>Reports that were compared.</summary>
    public int Compared { get; private set; }

    /// <summary>While set nobody gets in, as with a line that is down.</summary>
    public bool IsDown { get; set; }

    public int Refused { get; private set; }

    /// <summary>While set no frames are made, though all links stand.</summary>
    public bool IsSilent { get; set; }

    /// <summary>While set results are heard, but never answered.</summary>
    public bool KeepsVerdict { get; set; }

    /// <summary>Requests to come back, with the first frame wanted.</summary>
    public List<int> Returns { get; } = [];

    /// <summary>What the game server would tell this player when the match is found.</summary>
    public game.MatchOkNtf NoticeFor(int userId)
    {
        var notice = new game.MatchOkNtf { battleIP = "127.0.0.1", battlePort = Port, token = Find(userId)?.Token ?? "" };
        AddAll(room.rcRed, notice.rcRed);
        AddAll(room.rcBlue, notice.rcBlue);
        return notice;
    }

    public bool IsAdmitted(int userId) => Find(userId).Link is not null;

    public void Update(double seconds)
    {
        Accept();
        for (int i = 0; i < links.Count; i++)
        {
            while (links[i].Link.TryRead(out var message))
                Handle(i, message);
        }
        links.RemoveAll(static entry => !entry.Link.IsOpen);
        if (!HasStarted || IsSilent)
            return;
        sinceFrame += seconds * 1000;
        for (; sinceFrame >= room.frameTime; sinceFrame -= room.frameTime)
            SendFrame();
    }

    /// <summary>Tells the first player that the battle is over, as if all had reported it.</summary>
    public void EndBattle() => members[0].Link.Send(new game.GameOverNtf { battleResult = new game.GameOverReq { binfo = new game.BattleInfo() } });

    /// <summary>Breaks the player's connection off.</summary>
    public void Cut(int userId) => Find(userId).Link.Close();

    public void Kick(int userId, game.KickReason reason) => Find(userId).Link.Send(new game.BattleServerKickNtf { kr = reason });

    /// <summary>Whatever a server may say out of turn.</summary>
    public void Say(int userId, byte[] frame) => Find(userId).Link.Send(frame);

    /// <summary>From now on the port answers over TCP only.</summary>
    public void CloseDatagrams()
    {
        kcp.Dispose();
        hasDatagrams = false;
    }

    /// <summary>From now on datagrams get lost on their way.</summary>
    public void LoseDatagrams() => hasDatagrams = false;

    public void Dispose()
    {
        foreach (var (link, _) in links)
            link.Close();
        tcp.Dispose();
        kcp.Dispose();
    }

    private static (TcpListener, KcpListener) Listen()
    {
        while (true)
        {
            var tcp = new TcpListener(IPAddress.Loopback, 0);
            tcp.Start();
            try
            {
                return (tcp, new KcpListener((IPEndPoint)tcp.LocalEndpoint, new KcpSettings { SendWindow = 128 }));
            }
            catch (SocketException)
            {
                tcp.Dispose();
            }
        }
    }

    private static void AddAll(List<game.UserGameInfo> from, List<game.MatchUserInfo> to)
    {
        foreach (var user in from)
            to.Add(new game.MatchUserInfo { userId = user.userId, roleName = user.roleName, heroId = user.heroId, score = user.score });
    }

    private Member Find(int userId) => members.Find(member => member.UserId == userId);

    private void Accept()
    {
        while (tcp.Pending())
            Enter(new TcpServerLink(tcp.AcceptSocket()));
        if (!hasDatagrams)
            return;
        kcp.Update();
        while (kcp.TryAccept(out var session))
            Enter(new KcpServerLink(session));
    }

    private void Enter(ServerLink link)
    {
        if (!IsDown)
        {
            links.Add((link, null));
            return;
        }
        Refused++;
        link.Close();
    }

    private void Handle(int index, IMessage message)
    {
        var (link, member) = links[index];
        switch (message)
        {
            case game.BattlePingReq:
                link.Send(new game.BattlePingAck());
                break;
            case game.BattleLoginReq login:
                Admit(index, login);
                break;
            case game.ReBattleReq wanted:
                Return(index, wanted);
                break;
            default:
                // Nothing else is heard from those who haven't said who they are.
                if (member is not null)
                    Handle(member, message);
                break;
        }
    }

    private void Handle(Member member, IMessage message)
    {
        switch (message)
        {
            case game.LoadProcessReq loading:
                Broadcast(new game.LoadingNtf { userId = member.UserId, process = loading.process });
                break;
            case game.LoadFinishReq:
                member.HasLoaded = true;
                HasStarted |= members.TrueForAll(static each => each.HasLoaded);
                break;
            case game.GameCmdReq command when IsOwn(member, command):
                pending.Add(command);
                break;
            case game.UploadCrcReq report:
                Compare(member, report);
                break;
            case game.GameOverReq result:
                member.Link.Send(new game.GameOverAck());
                if (!KeepsVerdict)
                    Broadcast(new game.GameOverNtf { battleResult = result });
                break;
        }
    }

    private void Admit(int index, game.BattleLoginReq login)
    {
        var link = links[index].Link;
        var member = Find(login.userId);
        var refusal = member is null ? game.ErrorCode.ec_notinbattle
            : member.Token != login.token ? game.ErrorCode.ec_tokeninvalid
            : HasStarted ? game.ErrorCode.ec_battlestarting
            : member.HasRoom ? game.ErrorCode.ec_battleloading
            : game.ErrorCode.ec_none;
        link.Send(new game.BattleLoginAck { ec = refusal, battleId = "1" });
        if (refusal != game.ErrorCode.ec_none)
            return;
        Attach(index, member);
        if (members.Exists(static each => each.Link is null))
            return;
        foreach (var each in members)
            each.HasRoom = true;
        Broadcast(room);
    }

    private void Return(int index, game.ReBattleReq wanted)
    {
        var link = links[index].Link;
        var member = Find(wanted.userId);
        if (member is null || member.Token != wanted.token || wanted.frameCount < 1)
        {
            link.Send(new game.ReBattleAck { ec = game.ErrorCode.ec_notinbattle });
            return;
        }
        Returns.Add(wanted.frameCount);
        var info = new game.ReBattleInfo { roomNtf = room, frameCount = Frames.Count };
        // The client fills the gaps with empty frames.
        info.reFrames.AddRange(Frames.Skip(wanted.frameCount - 1).Where(static frame => frame.gCmds.Count > 0));
        link.Send(new game.ReBattleAck { infos = info });
        Attach(index, member);
    }

    private void Attach(int index, Member member)
    {
        if (member.Link != links[index].Link)
            member.Link?.Close();
        member.Link = links[index].Link;
        links[index] = (member.Link, member);
    }

    private void SendFrame()
    {
        var frame = new game.GameFrameNtf { frameCount = Frames.Count + 1 };
        frame.gCmds.AddRange(pending);
        pending.Clear();
        Frames.Add(frame);
        Broadcast(frame);
    }

    private void Broadcast(IMessage message)
    {
        byte[] frame = Frame.Write(message);
        foreach (var member in members)
            member.Link?.Send(frame);
    }

    /// <summary>Nobody may speak for another player, nor send what the clients can't read.</summary>
    private static bool IsOwn(Member member, game.GameCmdReq command)
    {
        try
        {
            return Messages.Decode<game.GameCmd>(command.data) is { } cmd
                && cmd.userId == member.UserId
                && cmd.ct != game.CmdType.ct_automovestart_lobby;
        }
        catch (WireException)
        {
            return false;
        }
    }

    private void Compare(Member member, game.UploadCrcReq report)
    {
        if (reports.TryAdd(report.frameCount, report.logicCrc))
            return;
        Compared++;
        if (reports[report.frameCount] == report.logicCrc)
            return;
        Differences++;
        member.Link.Send(new game.BattleServerKickNtf { kr = game.KickReason.kr_crc_err });
    }

    private sealed class Member(int userId, string token)
    {
        public int UserId => userId;
        public string Token => token;
        public ServerLink Link { get; set; }
        public bool HasRoom { get; set; }
        public bool HasLoaded { get; set; }
    }
}
