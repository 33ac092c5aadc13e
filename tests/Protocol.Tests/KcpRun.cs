using System.Buffers.Binary;

namespace Protocol.Tests;

/// <summary>Two ends of a channel with a bad line between them, on a clock of their own.</summary>
public sealed class KcpRun
{
    private readonly Random random;
    private readonly double loss;
    private readonly int delay;
    private readonly int jitter;
    private readonly PriorityQueue<(KcpChannel To, byte[] Datagram), (uint Time, long Order)> line = new();
    private long order;

    public KcpRun(KcpSettings settings, double loss, int delay, int jitter, int seed = 1)
    {
        random = new Random(seed);
        this.loss = loss;
        this.delay = delay;
        this.jitter = jitter;
        Client = new KcpChannel(77, settings, d => Carry(Server!, d));
        Server = new KcpChannel(77, settings, d => Carry(Client, d), speaksFirst: false);
    }

    public KcpChannel Client { get; }
    public KcpChannel Server { get; }
    public uint Now { get; private set; } = uint.MaxValue - 5000;
    public int Datagrams { get; private set; }
    public long Bytes { get; private set; }

    public void Step()
    {
        Now++;
        while (line.TryPeek(out var next, out var due) && (int)(due.Time - Now) <= 0)
        {
            line.Dequeue();
            next.To.Input(next.Datagram, Now);
        }
        Client.Update(Now);
        Server.Update(Now);
    }

    /// <summary>
    /// A battle: frames of 40 to 240 bytes fifteen times a second down, commands up. Gives each frame's way in
    /// milliseconds; a frame that is lost, doubled, changed or out of order ends it.
    /// </summary>
    public static int[] Battle(KcpRun run, int seconds)
    {
        var arrivals = new List<int>();
        var sentAt = new List<uint>();
        var sizes = new Random(2);
        var received = new FrameBuffer();
        var buffer = new byte[2048];
        var command = Frame.Write(new game.GameCmdReq { data = new byte[30] });
        int frames = seconds * 15;
        run.Client.Send(command);
        for (int ms = 0; arrivals.Count < frames; ms++)
        {
            if (ms > seconds * 1000 + 30_000)
                throw new InvalidOperationException($"only {arrivals.Count} of {frames} frames arrived");
            if (sentAt.Count < frames && ms >= 500 + sentAt.Count * 1000 / 15)
            {
                var frame = new byte[sizes.Next(40, 240)];
                BinaryPrimitives.WriteInt32BigEndian(frame, frame.Length);
                BinaryPrimitives.WriteInt32BigEndian(frame.AsSpan(7), sentAt.Count);
                frame.AsSpan(11).Fill((byte)sentAt.Count);
                run.Server.Send(frame);
                run.Client.Send(command);
                sentAt.Add(run.Now);
            }
            run.Step();
            for (int count; (count = run.Client.Receive(buffer)) > 0;)
                received.Append(buffer.AsSpan(0, count));
            while (run.Server.Receive(buffer) > 0)
            {
            }
            while (received.TryTake(out var frame))
            {
                int number = BinaryPrimitives.ReadInt32BigEndian(frame.AsSpan(7));
                if (number != arrivals.Count || frame.AsSpan(11).ContainsAnyExcept((byte)number))
                    throw new InvalidOperationException($"frame {number} came in the place of {arrivals.Count}, or changed");
                arrivals.Add((int)(run.Now - sentAt[number]));
            }
            if (received.IsBroken)
                throw new InvalidOperationException("the stream is broken");
        }
        return [.. arrivals];
    }

    private void Carry(KcpChannel to, ReadOnlySpan<byte> datagram)
    {
        Datagrams++;
        Bytes += datagram.Length;
        if (random.NextDouble() >= loss)
            line.Enqueue((to, datagram.ToArray()), (Now + (uint)(delay + random.Next(jitter + 1)), order++));
    }
}
