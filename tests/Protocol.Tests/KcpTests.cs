namespace Protocol.Tests;

public class KcpTests
{
    private static readonly KcpSettings plain = new() { ParityShards = 0 };

    [Fact]
    public void Frames_come_whole_in_order_and_soon_over_a_bad_line()
    {
        var ways = KcpRun.Battle(new KcpRun(new KcpSettings(), 0.1, 50, 20), 600);

        Assert.Equal(9000, ways.Length);
        Assert.InRange(ways.Count(way => way > 250), 0, 90);
    }

    [Theory]
    [InlineData(0.0, 0, 0, true)]
    [InlineData(0.3, 80, 80, true)]
    [InlineData(0.3, 80, 80, false)]
    [InlineData(0.05, 5, 300, true)]
    public void A_long_stream_arrives_unchanged(double loss, int delay, int jitter, bool corrected)
    {
        var run = new KcpRun(corrected ? new KcpSettings() : plain, loss, delay, jitter);
        var sent = new byte[400_000];
        new Random(3).NextBytes(sent);
        run.Client.Send(sent.AsSpan(0, 1));
        run.Client.Send(sent.AsSpan(1));
        var received = new MemoryStream();
        var buffer = new byte[2048];
        for (int ms = 0; ms < 400_000 && received.Length < sent.Length; ms++)
        {
            run.Step();
            // A reader that stops at times: the sender must wait for it.
            if (ms / 3000 % 2 == 0)
                received.Write(buffer, 0, run.Server.Receive(buffer));
        }
        Assert.Equal(sent, received.ToArray());
        for (int ms = 0; ms < 3000; ms++)
            run.Step();
        Assert.Equal(0, run.Client.Unsent);
        Assert.False(run.Client.IsLost);
    }

    [Fact]
    public void Without_stream_mode_messages_keep_their_borders()
    {
        var run = new KcpRun(new KcpSettings { StreamMode = false }, 0.2, 10, 30);
        var sizes = new[] { 1, 5000, 0, 1269, 3, 90_000 };
        foreach (int size in sizes)
            Assert.True(run.Client.Send(new byte[size]));
        Assert.False(run.Client.Send(new byte[200_000]));
        var got = new List<int>();
        var buffer = new byte[100_000];
        for (int ms = 0; ms < 30_000 && got.Count < 5; ms++)
        {
            run.Step();
            if (run.Server.Receive(buffer) is > 0 and var size)
                got.Add(size);
        }
        Assert.Equal(sizes.Where(s => s > 0), got);
    }

    [Fact]
    public void An_end_that_falls_silent_is_given_up()
    {
        var run = new KcpRun(new KcpSettings(), 1, 10, 0);
        run.Client.Send([1]);
        for (int ms = 0; ms < 30_000 && !run.Client.IsLost; ms++)
            run.Step();
        Assert.True(run.Client.IsLost);
    }

    [Fact]
    public void Any_three_lost_pieces_of_a_group_come_back()
    {
        for (int first = 0; first < 8; first++)
        {
            var arrived = new List<byte[]>();
            var receiver = new ShardReceiver(new KcpSettings());
            int count = 0;
            var sender = new ShardSender(9, new KcpSettings(), d =>
            {
                int place = count++;
                if (place < first || place > first + 2)
                    receiver.Input(d.ToArray(), piece => arrived.Add(piece.ToArray()));
            });
            for (int i = 0; i < 10; i++)
                sender.Send(Enumerable.Repeat((byte)i, i * 100 + 1).ToArray(), 0);

            Assert.Equal(13, count);
            Assert.Equal(Enumerable.Range(0, 10), arrived.Select(piece => (int)piece[0]).Order());
            Assert.All(arrived, piece => Assert.Equal(piece[0] * 100 + 1, piece.Length));
        }
    }

    [Fact]
    public void Datagrams_from_anyone_do_no_harm()
    {
        var random = new Random(5);
        var run = new KcpRun(new KcpSettings(), 0, 5, 5);
        var caught = new List<byte[]>();
        var spy = new KcpChannel(77, new KcpSettings(), d => caught.Add(d.ToArray()));
        for (int i = 0; i < 200; i++)
        {
            spy.Send(new byte[random.Next(1, 3000)]);
            for (uint ms = 0; ms < 20; ms++)
                spy.Update((uint)i * 20 + ms);
        }
        for (int i = 0; i < 200_000; i++)
        {
            var datagram = (byte[])caught[random.Next(caught.Count)].Clone();
            for (int changes = random.Next(4); changes > 0; changes--)
                datagram[random.Next(Math.Min(40, datagram.Length))] = (byte)random.Next(256);
            run.Server.Input(datagram.AsSpan(0, random.Next(datagram.Length + 1)), run.Now);
            if (i % 100 == 0)
                run.Step();
        }
    }

    /// <summary>Whoever walks from number to number up to one of these needs seconds for each datagram, and all battles wait.</summary>
    [Theory]
    [InlineData(KcpSegment.Ack, 0x80000000u, 0u)]
    [InlineData(KcpSegment.Ack, uint.MaxValue, 0x80000000u)]
    [InlineData(KcpSegment.Push, 0x7FFFFFFFu, 0x7FFFFFFFu)]
    [InlineData(KcpSegment.AskWindow, 0x80000001u, 0x80000000u)]
    public void A_number_far_ahead_costs_nothing(byte command, uint next, uint number)
    {
        var run = new KcpRun(plain, 0, 1, 0);
        var forged = new byte[KcpSegment.HeaderLength];
        var buffer = new byte[2048];
        var clock = System.Diagnostics.Stopwatch.StartNew();
        for (int i = 0; i < 50; i++)
        {
            KcpSegment.WriteHeader(forged, 77, command, 0, 128, run.Now, number, next, 0);
            run.Server.Input(forged, run.Now);
            run.Client.Input(forged, run.Now);
            run.Server.Send([1]);
            for (int ms = 0; ms < 40; ms++)
                run.Step();
            Assert.Equal(1, run.Client.Receive(buffer));
        }
        Assert.InRange(clock.ElapsedMilliseconds, 0, 1000);
    }
}
