/*
 * Runs the client's NetConnector against a KcpListener on the loopback address, over a clean line
 * and over one that loses and delays datagrams. The tests turn the server themselves: Serve is its
 * one step, and they put it into the condition of Rig.Until, so that a single wait moves both
 * ends. Serve leaves what it finds in session and atServer, which the tests read. The handshake
 * tests do without the connector and write raw datagrams, so that they can send a late hello or a
 * made-up number at will.
 */
using System.Net;
using System.Threading;
using Protocol;
using ZyQ;

namespace Game.Tests.Net;

public sealed class KcpClientTests : IDisposable
{
    private readonly KcpListener listener = new(new IPEndPoint(IPAddress.Loopback, 0), new KcpSettings { SendWindow = 128 });
    private readonly FrameBuffer received = new();
    private readonly List<IMessage> atServer = new();
    private KcpSession session;

    public void Dispose() => listener.Dispose();

    /// <summary>
    /// The row without loss is the only one that goes on to the farewell, as the test returns early
    /// when loss is above zero.
    /// </summary>
    public static TheoryData<bool, double, int> Lines => new() { { true, 0.1, 20 }, { true, 0, 0 }, { false, 0.1, 20 } };

    [Theory]
    [MemberData(nameof(Lines))]
    public void Messages_arrive_in_order_over_a_bad_line_until_the_server_says_farewell(bool corrected, double loss, int delay)
    {
        using var relay = new UdpRelay(listener.Port, loss, delay);
        var rig = new Rig(corrected ? new SocketClientFec() : new SocketClientEx());
        rig.Connector.Connect("127.0.0.1", relay.Port);
        // Count only tells that OnConnect came, with whatever code; the assertion below tells that
        // it was a success.
        rig.Until(() => Serve() && rig.Connects.Count > 0, 8000);
        Assert.True(rig.Connector.Connected);

        rig.Connector.Send(new game.BattleLoginReq { userId = 1, token = new string('t', 100) });
        // One message at the server also means that session is set, which the loop needs.
        rig.Until(() => Serve() && atServer.Count == 1);
        for (int i = 0; i < 200; i++)
        {
            session.Send(Frame.Write(new game.GameFrameNtf { frameCount = i, gCmds = { new game.GameCmdReq { data = new byte[i * 5] } } }));
            rig.Connector.Send(new game.LoadProcessReq { process = i });
        }
        // 201 is the login and the 200 that follow; Skip(1) below leaves the login out again.
        rig.Until(() => Serve() && rig.Messages.Count >= 200 && atServer.Count >= 201, 20_000);
        Assert.Equal(Enumerable.Range(0, 200), rig.Messages.Select(m => ((game.GameFrameNtf)m).frameCount));
        Assert.Equal(Enumerable.Range(0, 200), atServer.Skip(1).Select(m => ((game.LoadProcessReq)m).process));
        Assert.Empty(rig.Errors);

        if (loss > 0)
            return;
        session.Close();
        rig.Until(() => Serve() && rig.Errors.Count > 0);
        // Exactly one error is expected, so a second one gets time to turn up.
        rig.Settle();
        Assert.Equal([SocketError.TimedOut], rig.Errors);
        rig.Connector.ReConnect();
        rig.Until(() => Serve() && rig.Connects.Count == 2);
    }

    [Fact]
    public void A_port_where_nobody_listens_is_reported_once_so_that_the_client_can_turn_to_tcp()
    {
        int port = listener.Port;
        // The number was in use until now, so afterwards nobody is behind it. Dispose runs a
        // second time at the end of the test.
        listener.Dispose();
        var rig = new Rig(new SocketClientFec());
        rig.Connector.Connect("127.0.0.1", port);
        rig.Until(() => rig.Errors.Count > 0, 8000);
        rig.Settle();
        Assert.Equal([SocketError.TimedOut], rig.Errors);
    }

    [Fact]
    public void A_client_that_leaves_is_gone_at_once()
    {
        var rig = new Rig(new SocketClientFec());
        rig.Connector.Connect("127.0.0.1", listener.Port);
        rig.Until(() => Serve() && rig.Connects.Count > 0);
        // Connecting alone gives the server no session; the first message does.
        rig.Connector.Send(new game.BattlePingReq());
        rig.Until(() => Serve() && session != null);
        rig.Connector.Close();
        rig.Until(() => Serve() && !session.IsOpen);
        rig.Settle();
        Assert.Empty(rig.Errors);
    }

    /// <summary>On a slow line a client says hello more than once, and the last one may come behind his first words.</summary>
    [Fact]
    public void A_hello_that_was_overtaken_ends_nothing()
    {
        using var client = new System.Net.Sockets.UdpClient();
        client.Connect(IPAddress.Loopback, listener.Port);
        byte[] hello = Handshake.Write(Handshake.ClientNumber, Handshake.Hello);
        Say(hello);
        SayAnything();
        var first = session;
        Say(hello);
        Assert.True(first.IsOpen);

        // The same port may begin anew, once its old channel is silent.
        Thread.Sleep(1100);
        Say(hello);
        Assert.False(first.IsOpen);
        SayAnything();
        Assert.NotSame(first, session);
        Assert.True(session.IsOpen);

        // Under the number of his greeting, which is the last one that came.
        void SayAnything()
        {
            // Replies pile up between calls, so all are read and the last number stays.
            uint number = 0;
            IPEndPoint from = null;
            while (client.Available > 0)
                Handshake.TryRead(client.Receive(ref from), out number, out _);
            Say([.. BitConverter.GetBytes(number), .. new byte[20]]);
        }

        void Say(byte[] datagram)
        {
            client.Send(datagram);
            for (int i = 0; i < 20; i++)
            {
                Serve();
                Thread.Sleep(1);
            }
        }
    }

    /// <summary>Anybody can say hello in the name of others: only his first words under the number that he was told make somebody a client.</summary>
    [Fact]
    public void Who_only_says_hello_or_guesses_his_number_is_nobody()
    {
        using var client = new System.Net.Sockets.UdpClient();
        client.Connect(IPAddress.Loopback, listener.Port);
        client.Send(Handshake.Write(Handshake.ClientNumber, Handshake.Hello));
        client.Send([1, 2, 3, 4, .. new byte[20]]);
        for (int i = 0; i < 20; i++)
        {
            Serve();
            Thread.Sleep(1);
        }
        Assert.Null(session);
    }

    /// <summary>
    /// Always true, so that it can stand before &amp;&amp; in a condition: the server moves on
    /// first, and only then is the rest checked.
    /// </summary>
    private bool Serve()
    {
        listener.Update();
        if (listener.TryAccept(out var next))
            session = next;
        if (session == null)
            return true;
        var buffer = new byte[2048];
        for (int count; (count = session.Receive(buffer)) > 0;)
            received.Append(buffer.AsSpan(0, count));
        // One read may hold several frames or part of one, so received keeps the rest for the next
        // call.
        while (received.TryTake(out var frame))
            atServer.Add(Frame.Read(frame));
        return true;
    }
}
