namespace Server;

/// <summary>What a player has chosen and drawn in the two pools.</summary>
[Stored("draws")]
internal sealed class DrawLog
{
    public const int GoldPool = 1, ForcePool = 2;

    public DrawPool Gold { get; } = new();
    public DrawPool Force { get; } = new();

    public DrawPool this[int pool] => pool == GoldPool ? Gold : Force;

    public void Reset() => Gold.Draws = Force.Draws = 0;
}

internal sealed class DrawPool
{
    /// <summary>For each grid the place of its candidate; the first one where nothing stands.</summary>
    public Dictionary<int, int> Choices { get; } = [];

    /// <summary>In this season.</summary>
    public int Draws { get; set; }

    /// <summary>The advert that was ordered last; 0 when none is under way.</summary>
    public long Advert { get; set; }

    /// <summary>It was seen to its end: five draws are free.</summary>
    public bool IsFree { get; set; }

    /// <summary>Adverts that led to a draw today.</summary>
    public int AdvertsToday { get; set; }

    /// <summary>When the next one may be ordered.</summary>
    public int NextAdvert { get; set; }

    public bool IsHiddenToday { get; set; }
}
