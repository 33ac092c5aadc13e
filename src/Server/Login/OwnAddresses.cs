using System.Net;
using System.Net.Sockets;
using Protocol;

namespace Server;

/// <summary>
/// Where players may have called when they reach this server. A token for any other place was given to somebody else, who hands it on.
/// </summary>
internal sealed class OwnAddresses(ServerSettings settings)
{
    /// <summary>Seconds.</summary>
    private const int LookUpAgain = 10;

    private Task lookup = Task.CompletedTask;
    private volatile IPAddress[] outside = [];
    private int age;
    private bool isTold;
    private bool isLost;

    /// <summary>Once a second. The address behind a name may change, and whoever calls can't wait for it.</summary>
    public void Pass()
    {
        if (age++ % LookUpAgain == 0 && lookup.IsCompleted && ServerAddress.TryRead(settings.Outside, Discovery.UsualPort, out string name, out _))
            lookup = LookUp(name);
    }

    public bool Has(IPEndPoint called, IPEndPoint here, IPAddress from)
    {
        bool isHere = called.Address.Equals(here.Address);
        // On one machine a line may begin at another port. And the same private address stands for other machines in other networks.
        if (isHere && (IPAddress.IsLoopback(here.Address) || called.Port == here.Port && (!IsPrivate(here.Address) || IsPrivate(from))) || IsOutside(called))
            return true;
        if (!isTold)
            settings.Log($"A player who called {called} came to {here}. If that leads here, say so with --address.");
        isTold = true;
        return false;
    }

    private static bool IsPrivate(IPAddress address) =>
        address.GetAddressBytes() is [10, ..] or [172, >= 16 and < 32, ..] or [192, 168, ..] or [169, 254, ..] or [100, >= 64 and < 128, ..];

    private bool IsOutside(IPEndPoint called) =>
        ServerAddress.TryRead(settings.Outside, Discovery.UsualPort, out _, out int port) && called.Port == port && outside.Contains(called.Address);

    private async Task LookUp(string name)
    {
        try
        {
            outside = await Dns.GetHostAddressesAsync(name, AddressFamily.InterNetwork);
            isLost = false;
        }
        catch (Exception e) when (e is SocketException or ArgumentException)
        {
            // The last one that was found counts on.
            if (!isLost)
                settings.Log($"Nobody knows an address for {name} at the moment. Until one is found, players who call that name may be turned away.");
            isLost = true;
        }
    }
}
