using Protocol;

namespace ZyQ;

/// <summary>Who a connection and its clock belong to.</summary>
public interface INetOwner
{
    /// <summary>Milliseconds from a ping to its answer, 460 at most.</summary>
    double Ping { get; set; }

    /// <summary>Sends the ping request that this server knows.</summary>
    void PingServer();

    /// <summary>Receiving thread. The message isn't decoded: it is always null.</summary>
    void OnGamePingAck(IMessage message);
    void OnBattlePingAck(IMessage message);
}
