namespace ZyQ;

public enum KillType
{
    KT_HeroKillHero = 0,
    KT_DefenseTower = 1,
    KT_Altar = 2,
}

/// <summary>A banner that waits for its turn.</summary>
public struct KillInfo
{
    public int killCount;
    public Sprite killerIcon;
    public string killerName;
    public Sprite deadIcon;
    public string deadName;

    /// <summary>On the own side.</summary>
    public bool isSelf;

    public KillType killType;
    public bool allDead;
    public bool terminator;
    public bool isAltarOccupy;
}
