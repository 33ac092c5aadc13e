using System.Net.Sockets;

namespace Server;

/// <summary>Lets a thread sleep until somebody says something, or until something else is due.</summary>
internal sealed class Ears
{
    private readonly List<Socket> sockets = [];

    public void Wait(int milliseconds, Socket door, Socket? otherDoor, IEnumerable<Socket?> clients)
    {
        sockets.Clear();
        sockets.Add(door);
        foreach (var socket in clients.Append(otherDoor))
        {
            if (socket is not null)
                sockets.Add(socket);
        }
        Socket.Select(sockets, null, null, milliseconds * 1000);
    }
}
