namespace Server;

/// <summary>How a player shows himself, and what the host has to say about him.</summary>
[Stored("identity")]
internal sealed class Identity
{
    public int Created { get; set; }
    public int Icon { get; set; }
    public int IconFrame { get; set; }
    public int ChatBubble { get; set; }
    public int Country { get; set; }
    public int RenameTimes { get; set; }

    /// <summary>Of the last token that let him in. Those of later ones are greater.</summary>
    public long TokenNumber { get; set; }

    /// <summary>Icons, frames and bubbles that are his, as <c>AccountImageConfig</c> numbers them.</summary>
    public List<int> Images { get; } = [];

    public int BarredUntil { get; set; }
    public string BarredFor { get; set; } = "";
    public int MutedUntil { get; set; }
    public string MutedFor { get; set; } = "";
}
