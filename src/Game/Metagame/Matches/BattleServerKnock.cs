using Protocol;

namespace ZyQ;

/// <summary>Asks a battle server that can't be reached, over and over, until it answers. It says nothing of the player.</summary>
public sealed class BattleServerKnock : INetOwner, IDisposable
{
    /// <summary>Seconds before it is asked anew, on another connection.</summary>
    private const double Patience = 2;

    /// <summary>The same where somebody is there: a slow line takes its time for the answer.</summary>
    private const double LongPatience = 6;

    private static readonly game.BattlePingReq question = new();

    private readonly string address;
    private readonly int port;
    private readonly bool kcp;
    private NetConnector connector;
    private double askedAt;
    private volatile bool isAnswered;

    public BattleServerKnock(string address, int port, bool kcp) => (this.address, this.port, this.kcp) = (address, port, kcp);

    public double Ping { get; set; }

    /// <summary>The line stands, even if the answer is still under way.</summary>
    public bool IsConnected => connector is { Connected: true };

    /// <summary>To be asked in each drawn frame.</summary>
    public bool IsAnswered()
    {
        if (connector is null || Clock.RealTime - askedAt > (IsConnected ? LongPatience : Patience))
            Begin();
        connector.DispactchMessage();
        connector.ProcessEvent();
        return isAnswered;
    }

    public void PingServer() => connector.Send(question);

    public void OnGamePingAck(IMessage message) { }

    public void OnBattlePingAck(IMessage message) => isAnswered = true;

    public void Dispose() => connector?.Close();

    private void Begin()
    {
        connector?.Close();
        askedAt = Clock.RealTime;
        connector = new NetConnector(this, 256, 2, kcp) { OnConnect = (_, _) => PingServer() };
        connector.Connect(address, port);
    }
}
