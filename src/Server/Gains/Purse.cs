using System.Text.Json.Serialization;

namespace Server;

/// <summary>What a player owns as mere numbers. Only <see cref="Gains"/> changes them.</summary>
[Stored("purse")]
internal sealed class Purse
{
    // Fields, so that one method can change each of them.
    [JsonInclude] internal int gold;
    [JsonInclude] internal int diamond;
    [JsonInclude] internal int ruby;
    [JsonInclude] internal int original;
    [JsonInclude] internal int tickets;
    [JsonInclude] internal int abyssScore;
    [JsonInclude] internal int honour;

    public int Gold => gold;
    public int Diamond => diamond;
    public int Ruby => ruby;
    public int Original => original;
    public int Tickets => tickets;
    public int AbyssScore => abyssScore;
    public int Honour => honour;

    public int Level { get; set; } = 1;

    /// <summary>All of it, since the first level.</summary>
    public int Experience { get; set; }
}
