using System.Threading;
using Protocol;
using ZyQ;

namespace Game.Tests.Net;

public sealed class ConnectorTests : IDisposable
{
    private readonly LoopbackPeer peer = new();
    private readonly Rig rig = new();

    public void Dispose()
    {
        rig.Connector.Close();
        peer.Dispose();
        Clock.Wall = new WallClock();
    }

    private PeerLink Connect()
    {
        rig.Connector.Connect("127.0.0.1", peer.Port);
        var link = peer.Accept();
        int before = rig.Connects.Count;
        rig.Until(() => rig.Connects.Count > before);
        return link;
    }

    [Fact]
    public void Messages_go_both_ways_and_pings_are_answered_at_once()
    {
        using var link = Connect();
        Assert.Equal([0], rig.Connects);
        rig.Connector.Send(new game.LoadProcessReq { process = 40 });
        rig.PingServer();
        Assert.Equal(40, ((game.LoadProcessReq)link.Read()).process);
        Assert.IsType<game.GamePingReq>(link.Read());

        link.Send(new game.GamePingAck());
        SpinWait.SpinUntil(() => rig.PingAcks == 1, 5000);
        Assert.Equal(1, rig.PingAcks);
        link.Send(new game.LoadingNtf { process = 41 });
        rig.Until(() => rig.Messages.Count == 1);
        Assert.Equal(41, ((game.LoadingNtf)rig.Messages[0]).process);
    }

    [Fact]
    public void A_connection_lost_at_any_moment_is_reported_once_and_made_anew()
    {
        var random = new Random(4);
        var link = Connect();
        for (int round = 0; round < 60; round++)
        {
            var big = new game.BattleLoginReq { token = new string((char)('a' + round % 26), random.Next(3000)) };
            for (int i = random.Next(30); i > 0; i--)
                rig.Connector.Send(big);
            var frame = Frame.Write(new game.LoadingNtf { process = 1000 });
            for (int i = random.Next(5); i > 0; i--)
                link.Send(frame);
            link.Send(frame[..random.Next(frame.Length)]);
            if (random.Next(2) == 0)
                rig.Settle(random.Next(4));
            if (random.Next(2) == 0)
                link.Reset();
            else
                link.Dispose();
            for (int i = random.Next(30); i > 0; i--)
                rig.Connector.Send(big);

            rig.Until(() => rig.Errors.Count > 0);
            rig.Settle(3);
            Assert.Single(rig.Errors);
            rig.Errors.Clear();
            rig.Messages.Clear();

            int connects = rig.Connects.Count;
            rig.Connector.ReConnect();
            link = peer.Accept();
            rig.Until(() => rig.Connects.Count > connects);
            link.Send(new game.LoadingNtf { process = round });
            rig.Until(() => rig.Messages.Count > 0);
            Assert.Equal(round, ((game.LoadingNtf)Assert.Single(rig.Messages)).process);
        }
        link.Dispose();
    }

    [Fact]
    public void The_error_callback_may_wait_for_the_network_thread()
    {
        using var link = Connect();
        bool running = true;
        bool emptied = false;
        var network = new Thread(() =>
        {
            while (Volatile.Read(ref running))
            {
                if (!rig.Connector.DispactchMessage())
                    Thread.Sleep(1);
            }
        });
        rig.Connector.OnSocketError = (_, _) =>
        {
            for (int i = 0; i < 50; i++)
                rig.Connector.AddMsg(NetMsgType.MsgType_Error, null, null);
            emptied = SpinWait.SpinUntil(rig.Connector.IsMsgQueueEmpty, 3000);
        };
        network.Start();
        rig.Connector.FireSocketError();
        for (int i = 0; i < 3000 && !emptied; i++)
        {
            rig.Connector.ProcessEvent();
            Thread.Sleep(1);
        }
        Volatile.Write(ref running, false);
        network.Join();
        Assert.True(emptied);
    }

    [Fact]
    public void What_the_owner_ends_is_no_error_but_a_silent_server_is()
    {
        using var link = Connect();
        rig.Connector.FireSocketError();
        rig.Settle();
        Assert.Equal([SocketError.Silence], rig.Errors);
        Assert.False(rig.Connector.Connected);

        rig.Connector.ReConnect();
        using var next = peer.Accept();
        rig.Until(() => rig.Connects.Count == 2);
        rig.Connector.Close();
        rig.Settle();
        Assert.Single(rig.Errors);
    }

    [Fact]
    public void A_closed_connector_drops_what_waits_and_takes_nothing_more()
    {
        var frame = Frame.Write(new game.LoadingNtf());
        rig.Connector.OnClientReceiveEvent(frame, frame.Length);
        rig.Connector.AddMsg(NetMsgType.MsgType_Error, null, new SocketError(1));
        rig.Connector.Close();
        rig.Connector.OnClientReceiveEvent(frame, frame.Length);
        rig.Settle(5);
        Assert.Empty(rig.Messages);
        Assert.Empty(rig.Errors);
    }

    [Fact]
    public void The_server_closing_gives_code_0_and_after_a_minute_of_silence_minus_1_before_it()
    {
        Connect().Dispose();
        rig.Until(() => rig.Errors.Count > 0);
        rig.Settle();
        Assert.Equal([0], rig.Errors);

        rig.Connector.ReConnect();
        var link = peer.Accept();
        rig.Until(() => rig.Connects.Count == 2);
        Clock.Wall = new FixedClock { Now = DateTime.UtcNow.AddSeconds(62) };
        link.Dispose();
        rig.Until(() => rig.Errors.Count > 2);
        Assert.Equal([0, SocketError.Silence, 0], rig.Errors);
    }

    [Fact]
    public void Failed_connects_are_reported_and_unknown_hosts_lead_nowhere()
    {
        int port = peer.Port;
        rig.Connector.Connect("no-such-host.invalid", port);
        rig.Until(() => rig.Errors.Count > 0, 20_000);
        Assert.Equal([SocketError.HostNotFound], rig.Errors);
        foreach (var (host, wrong) in new[] { ("0.0.0.0", port), ("::", port), ("127.0.0.1", 70_000), ("localhost", -1) })
        {
            rig.Errors.Clear();
            rig.Connector.Connect(host, wrong);
            rig.Until(() => rig.Errors.Count > 0);
            Assert.Equal([SocketError.HostNotFound], rig.Errors);
        }

        peer.Dispose();
        rig.Errors.Clear();
        rig.Connector.Connect("127.0.0.1", port);
        rig.Until(() => rig.Errors.Count > 0);
        rig.Settle();
        Assert.Equal([10061], rig.Errors);
        Assert.Empty(rig.Connects);
    }
}

public sealed class FixedClock : WallClock
{
    public DateTime Now;
    public TimeZoneInfo Place = TimeZoneInfo.Utc;

    public override DateTime UtcNow => Now;
    public override TimeZoneInfo Zone => Place;
}
