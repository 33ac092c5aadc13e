namespace ZyQ;

/// <summary>The numbers that stand for message names in packet headers, both ways.</summary>
public sealed class MsgIdMap
{
    public readonly Dictionary<short, string> MsgItoa = new();
    public readonly Dictionary<string, short> MsgAtoi = new(StringComparer.Ordinal);
}
