using System.Text;
using System.Text.Json;

namespace ZyQ;

/// <summary>What the pack named like the platform says of all others: the release, and for each pack its sum and the packs that it needs.</summary>
public sealed class ReleasePacks
{
    public const string Asset = "assetbundlemanifest";
    public const string Pictures = "art_";
    public const string Sounds = "sound_";

    public sealed class Entry
    {
        /// <summary>Of its bytes, as its own head tells it.</summary>
        public uint Sum { get; set; }

        /// <summary>Directly or through others.</summary>
        public string[] Needs { get; set; } = [];
    }

    public string Release { get; set; } = "";

    public Dictionary<string, Entry> Packs { get; set; } = new(StringComparer.Ordinal);

    /// <summary>No battle depends on what such a pack holds.</summary>
    public static bool IsForSenses(string pack) => pack.StartsWith(Pictures, StringComparison.Ordinal) || pack.StartsWith(Sounds, StringComparison.Ordinal);

    public byte[] ToBytes() => JsonSerializer.SerializeToUtf8Bytes(this);

    /// <summary>None when the pack is missing or something else.</summary>
    public static ReleasePacks Read(string file)
    {
        if (ContentPack.Open(file) is not { } pack || !pack.Contains("text", Asset))
            return null;
        try
        {
            return JsonSerializer.Deserialize<ReleasePacks>(Encoding.UTF8.GetString(pack.Read("text", Asset)));
        }
        catch (JsonException e)
        {
            Log.Error($"{file}: {e.Message}");
            return null;
        }
    }
}
