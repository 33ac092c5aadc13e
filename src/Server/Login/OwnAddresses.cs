using System.Net;
using System.Net.Sockets;
using Protocol;

namespace Server;

/// <summary>
/// Where players may have called when they reach this server. A token for any other place was given to somebody else, who hands it on.
/// </summary>
internal sealed class OwnAddresses(ServerSettings settings)
{
    private const int LookUpAgain = 60;

    private Task<IPAddress[]>? lookup;
    private long lookedUpAt;
    private bool isTold;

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

    /// <summary>The address behind a name may change: who calls in vain has it looked up anew.</summary>
    private bool IsOutside(IPEndPoint called)
    {
        if (!ServerAddress.TryRead(settings.Outside, Discovery.UsualPort, out string name, out int port) || called.Port != port)
            return false;
        if (lookup is { IsCompletedSuccessfully: true } && lookup.Result.Contains(called.Address))
            return true;
        if (lookup is null || lookup.IsCompleted && Environment.TickCount64 - lookedUpAt > LookUpAgain * 1000)
        {
            lookedUpAt = Environment.TickCount64;
            lookup = Dns.GetHostAddressesAsync(name, AddressFamily.InterNetwork);
        }
        return false;
    }
}
