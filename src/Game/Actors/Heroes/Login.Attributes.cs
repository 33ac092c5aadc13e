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
    {
        if (DataManager.GameData.GetHeroInfoById(heroId) is not { } hero)
            return;
        var values = HeroValues.Of(hero, DataManager.GameData.GetHeroQualityConfigByHeroId(heroId), heroQuality);
        (attack, hp, moveSpeed, criticalStrike, criticalDamage) = values;
    }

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

    public static bool GetSkillAttribut(int heroId, int quality, int skillId, ref int skillHurt, ref float skillCD)
    {
        var skill = DataManager.GameData.GetSkillInfoById(skillId);
        var steps = DataManager.GameData.GetHeroQualityConfigByHeroId(heroId);
        if (skill is null || steps is null)
            return false;
        int index = Math.Max(1, quality) - 1;
        if (index >= DataManager.Constant.HeroHighestQuality)
            Log.Error($"heroId:{heroId}quality:{index + 1}");
        // Each form starts from the plain values, so only the last one counts.
        foreach (var form in skill.SkillUpForm)
        {
            skillHurt = skill.SkillHarm;
            skillCD = skill.SkillCd;
            if (form == SkillUpForm.CD && index < steps.AdditionSkillCD.Count)
                skillCD = (float)Math.Round((double)(skill.SkillCd * steps.AdditionSkillCD[index]), 1);
            else if (form == SkillUpForm.Harm && index < steps.AdditionSkillHarm.Count)
                skillHurt = (int)(skill.SkillHarm * steps.AdditionSkillHarm[index]);
        }
        return true;
    }

    public static void GetStarsSegment(int stars, out string rankIcon, out int rankStars, out int rankShowStars, out int rankTitle)
    {
        var rank = HeroRank.Of(DataManager.GameData, stars);
        (rankIcon, rankStars, rankShowStars, rankTitle) = (rank.Icon, rank.Needed, rank.Stars, rank.Title);
    }

    /// <summary>Writes the rank of so many stars into the hero's record.</summary>
    public static void GetStarsSegment(Hero hero, int stars) =>
        GetStarsSegment(stars, out hero.RankIcon, out hero.RankStars, out hero.RankShowStars, out hero.RankDescribe);
}
