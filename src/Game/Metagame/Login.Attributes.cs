using ZyQBase;

namespace ZyQ;

/// <summary>What quality and stars make of a hero. Values that the tables don't know stay as the caller set them.</summary>
public static partial class Login
{
    public static void GetHeroAttribut(
        int heroId,
        int heroQuality,
        ref int attack,
        ref int hp,
        ref int moveSpeed,
        ref int criticalStrike,
        ref int criticalDamage)
    { /*shape*/ }

    /// <summary>Weapons add nothing of their own.</summary>
    public static void GetWeaponAttribut(
        int weaponId,
        int weaponQuality,
        ref int attack,
        ref int hp,
        ref int moveSpeed,
        ref int criticalStrike,
        ref int criticalDamage)
    { }

    public static bool GetSkillAttribut(int heroId, int quality, int skillId, ref int skillHurt, ref float skillCD) => default /*shape*/;

    public static void GetStarsSegment(int stars, out string rankIcon, out int rankStars, out int rankShowStars, out int rankTitle)
    {
        rankIcon = "";
        rankStars = rankShowStars = rankTitle = 0 /*shape*/;
    }

    /// <summary>Writes the rank of so many stars into the hero's record.</summary>
    public static void GetStarsSegment(Hero hero, int stars) { /*shape*/ }
}
