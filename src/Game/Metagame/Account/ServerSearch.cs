using System.Net;
using System.Net.Sockets;
using System.Text;
using Protocol;

namespace ZyQ;

/// <summary>Asks the network every few seconds which servers are open to friends. What answers is only offered, never joined by itself.</summary>
public sealed class ServerSearch : IDisposable
{
    /// <summary>Who is asked, unless somebody else is named.</summary>
    public static IPEndPoint Everybody { get; set; } = new(IPAddress.Broadcast, Discovery.UsualPort);

    private const double Interval = 3;
    private const int Most = 3;

    private static readonly byte[] question = Encoding.UTF8.GetBytes(Discovery.Question);

    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { Blocking = false, EnableBroadcast = true };
    private readonly byte[] buffer = new byte[256];
    private readonly IPEndPoint everybody;
    private double nextQuestion;

    public ServerSearch(IPEndPoint everybody = null) => this.everybody = everybody ?? Everybody;

    /// <summary>Each with what its machine is called and how it is reached.</summary>
    public List<(string Name, string Address)> Found { get; } = new();

    public void Update()
    {
        try
        {
            if (Clock.RealTime >= nextQuestion)
            {
                nextQuestion = Clock.RealTime + Interval;
                socket.SendTo(question, everybody);
            }
            while (socket.Available > 0)
            {
                EndPoint from = new IPEndPoint(IPAddress.Any, 0);
                int count = socket.ReceiveFrom(buffer, ref from);
                if (Discovery.TryRead(Encoding.UTF8.GetString(buffer, 0, count), out int port, out string machine))
                    Take(machine, ((IPEndPoint)from).Address, port);
            }
        }
        catch (System.Net.Sockets.SocketException)
        {
            // Without a network there is nobody to be found.
        }
    }

    public void Dispose() => socket.Dispose();

    private void Take(string name, IPAddress from, int port)
    {
        string address = ServerAddress.Write(from.ToString(), port, Discovery.UsualPort);
        if (Found.Count < Most && !Found.Exists(known => known.Address == address))
            Found.Add((name.Length > 24 ? name[..24] : name, address));
    }
}
