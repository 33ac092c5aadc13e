using ZyQBase;

namespace ZyQ;

/// <summary>Commands as the bytes that travel inside a frame.</summary>
public static class GameCmdSerializer
{
    public static byte[] Serialize(game.GameCmd cmd) => default /*shape*/;

    public static game.GameCmd Deserialize(byte[] data) => default /*shape*/;

    public static game.GameCmd Clone(game.GameCmd cmd) => default /*shape*/;
}
