
namespace ZyQ;

/// <summary>A server's clock, carried on by the local one, and how long the server takes to answer.</summary>
public sealed class ServerTime
{
    private const double PingInterval = 3;
    private const double MostPing = 460;

    /// <summary>When any server answered a ping last, in local milliseconds.</summary>
    public static double lastRecvPingAckTime;

    private readonly INetOwner net;
    private double localTime;
    private double syncTime;
    private double pingStart;
    private double clientPingTime;
    private bool startPing;

    public ServerTime(INetOwner owner) => net = owner;

    /// <summary>The game server's clock as the account client keeps it: 0 while there is no connection.</summary>
    public static Func<int> GameServerSeconds { get; set; } = static () => 0;

    public bool IsRun => startPing;

    public double NowMileSeconds => LocalTime.NowMilliseconds;

    public int Now => (int)((int)syncTime + (NowMileSeconds - localTime) / 1000);

    public int ZeroTime => (int)LocalTime.ToUnix(Date(Now, 0).Date.AddDays(1));

    public int NowToTomorrowZeroSeconds => ZeroTime - Now;

    public int NowToTomorrowZeroMinutes => NowToTomorrowZeroSeconds / 60;

    public void Init(int serverSeconds)
    {
        localTime = NowMileSeconds;
        syncTime = serverSeconds;
        pingStart = 0;
        startPing = true;
        clientPingTime = Clock.RealTime;
    }

    public void Unint() => startPing = false;

    /// <summary>Once per drawn frame. An answer that is still missing after the interval counts as the longest ping.</summary>
    public void PingReq()
    {
        if (!startPing || Clock.RealTime - clientPingTime < PingInterval)
            return;
        if (pingStart != 0)
        {
            SetGamePing(9999);
            return;
        }
        // The answer may come before the call returns.
        pingStart = NowMileSeconds;
        clientPingTime = Clock.RealTime;
        net.PingServer();
    }

    /// <summary>Receiving thread.</summary>
    public void OnPingAck()
    {
        double now = NowMileSeconds;
        SetGamePing(now - pingStart);
        lastRecvPingAckTime = now;
    }

    public void SetGamePing(double milliseconds)
    {
        // A device whose clock was set back in between would measure less than nothing.
        net.Ping = Math.Clamp(milliseconds, 0, MostPing);
        pingStart = 0;
    }

    public void ResetPing()
    {
        pingStart = 0;
        clientPingTime = Clock.RealTime;
    }

    public void OnReconnect() => ResetPing();

    /// <summary>A server time given at the last synchronisation, carried on to now.</summary>
    public int ServerSeconds(int serverSeconds) => (int)(serverSeconds + (NowMileSeconds - localTime) / 1000);

    public DateTime Date(int seconds, int addDays) => LocalTime.FromUnix(seconds).AddDays(addDays);

    /// <summary>Seconds to the start of the hour that lies so many hours ahead.</summary>
    public int NextHourSeconds(int hours)
    {
        var now = Date(Now, 0);
        return (int)(now.AddHours(hours).AddMinutes(-now.Minute).AddSeconds(-now.Second) - now).TotalSeconds;
    }

    /// <summary>Whether the game server's clock has reached this local date and time. No text: always open.</summary>
    public bool IsOPen(string start)
    {
        if (string.IsNullOrEmpty(start))
            return true;
        return GameServerSeconds() >= LocalTime.ToUnix(Dates.Read(start));
    }
}
