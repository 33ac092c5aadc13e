namespace Server;

/// <summary>A player's heroes and all that they can wear, by the ids of the tables.</summary>
[Stored("wardrobe")]
internal sealed class Wardrobe
{
    public Dictionary<int, OwnedHero> Heroes { get; } = [];
    public Dictionary<int, OwnedWeapon> Weapons { get; } = [];
    public List<int> Skins { get; } = [];
    public List<int> HeadWears { get; } = [];
    public List<int> Forces { get; } = [];

    /// <summary>The hero of his last battle. New rooms begin with him.</summary>
    public int LastHero { get; set; }

    /// <summary>Another one of these comes as cards.</summary>
    public bool HasCardsOf(int id) => Weapons.ContainsKey(id) || Heroes.GetValueOrDefault(id) is { Until: 0 };

    public bool Has(int piece) => Weapons.ContainsKey(piece) || Skins.Contains(piece) || HeadWears.Contains(piece) || Forces.Contains(piece);
}

internal sealed class OwnedHero
{
    public int Quality { get; set; } = 1;
    public int Stars { get; set; } = 1;

    /// <summary>The highest one that he was congratulated on.</summary>
    public int HighestRank { get; set; }

    public int Cards { get; set; }
    public int Skin { get; set; }
    public int Weapon { get; set; }
    public int HeadWear { get; set; }
    public int Force { get; set; }

    /// <summary>When he goes home again; 0 for one who stays.</summary>
    public int Until { get; set; }
}

internal sealed class OwnedWeapon
{
    public int Quality { get; set; } = 1;
    public int Cards { get; set; }
}
