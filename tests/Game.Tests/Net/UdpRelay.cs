/*
 * Stands between one client and the server with two sockets: near faces the client, far the
 * server. One thread does all the traffic: it takes what has come, lets Carry drop it or give it a
 * due time, and sends what is due. Its user only needs Port to connect to and Dispose to end it.
 */
using System.Net;
using System.Net.Sockets;
using System.Threading;

namespace Game.Tests.Net;

/// <summary>A bad line between one client and a server on this machine: it loses, delays and so reorders datagrams.</summary>
public sealed class UdpRelay : IDisposable
{
    private readonly Socket near = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
    private readonly Socket far = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
    private readonly PriorityQueue<(bool Up, byte[] Datagram), long> line = new();
    private readonly Random random = new(1);
    private readonly Thread thread;
    private readonly double loss;
    private readonly int delay;
    private volatile bool ended;
    private EndPoint client;

    public UdpRelay(int serverPort, double loss, int delay)
    {
        this.loss = loss;
        this.delay = delay;
        near.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        far.Connect(IPAddress.Loopback, serverPort);
        thread = new Thread(Run);
        thread.Start();
    }

    public int Port => ((IPEndPoint)near.LocalEndPoint).Port;

    public void Dispose()
    {
        ended = true;
        // The thread still uses both sockets, so it must have ended before they are closed.
        thread.Join();
        near.Dispose();
        far.Dispose();
    }

    private void Run()
    {
        var buffer = new byte[2048];
        while (!ended)
        {
            while (near.Poll(0, SelectMode.SelectRead))
            {
                // ReceiveFrom puts the sender in here, and answers go to whoever sent last.
                client ??= new IPEndPoint(IPAddress.Any, 0);
                Carry(true, buffer.AsSpan(0, near.ReceiveFrom(buffer, ref client)));
            }
            while (far.Poll(0, SelectMode.SelectRead))
                Carry(false, buffer.AsSpan(0, far.Receive(buffer)));
            while (line.TryPeek(out var next, out long due) && due <= Environment.TickCount64)
            {
                line.Dequeue();
                if (next.Up)
                    far.Send(next.Datagram);
                else
                    near.SendTo(next.Datagram, client);
            }
            Thread.Sleep(1);
        }
    }

    private void Carry(bool up, Span<byte> datagram)
    {
        // NextDouble stays below 1 and may be 0, so a loss of 0 drops nothing. A delay of 20 gives
        // 0 to 20 ms, so a later datagram can overtake. The copy is needed as buffer is used
        // again.
        if (random.NextDouble() >= loss)
            line.Enqueue((up, datagram.ToArray()), Environment.TickCount64 + random.Next(delay + 1));
    }
}
