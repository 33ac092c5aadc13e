using Protocol;

namespace ZyQ;

/// <summary>Commands as the bytes that travel inside a frame.</summary>
public static class GameCmdSerializer
{
    public static byte[] Serialize(game.GameCmd cmd) => Messages.Encode(cmd);

    public static game.GameCmd Deserialize(byte[] data) => Messages.Decode<game.GameCmd>(data);

    public static game.GameCmd Clone(game.GameCmd cmd) => cmd.Clone();
}
