using System.Net;
using System.Net.Sockets;
using System.Text;
using Protocol;

namespace Server;

/// <summary>Answers those on the network who ask whether a server is open. What they ask and hear is as public as the port itself.</summary>
internal sealed class Beacon : IDisposable
{
    private const int MostAnswers = 20;

    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { Blocking = false };
    private readonly byte[] buffer = new byte[64];
    private readonly byte[] answer;

    /// <summary>An exception if another server of this machine answers there already.</summary>
    public Beacon(IPEndPoint place, int port)
    {
        try
        {
            socket.Bind(place);
        }
        catch (SocketException)
        {
            socket.Dispose();
            throw;
        }
        answer = Encoding.UTF8.GetBytes(Discovery.Answer(port, Environment.MachineName));
    }

    public int Port => ((IPEndPoint)socket.LocalEndPoint!).Port;

    public void Update()
    {
        try
        {
            for (int i = 0; i < MostAnswers && socket.Available > 0; i++)
            {
                EndPoint from = new IPEndPoint(IPAddress.Any, 0);
                int count = socket.ReceiveFrom(buffer, ref from);
                if (Encoding.UTF8.GetString(buffer, 0, count) == Discovery.Question)
                    socket.SendTo(answer, from);
            }
        }
        catch (SocketException)
        {
            // A question that was too long, or somebody who has left: he asks again.
        }
    }

    public void Dispose() => socket.Dispose();
}
