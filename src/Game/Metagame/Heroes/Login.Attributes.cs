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
        var steps = DataManager.GameData.GetHeroQualityConfigByHeroId(heroId);
        attack = hero.Attack + SumOf(steps?.AttackDamage, heroQuality);
        hp = hero.HP + SumOf(steps?.HealthPoint, heroQuality);
        moveSpeed = hero.MoveSpeed + SumOf(steps?.AdditionSpeed, heroQuality);
        criticalStrike = hero.CriticalStrike + SumOf(steps?.AdditionCriticalStrike, heroQuality);
        criticalDamage = hero.CriticalDamage + SumOf(steps?.AdditionCriticalDamage, heroQuality);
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
        var data = DataManager.GameData;
        int ranks = data.HeroRankConfig.Count;
        int left = stars;
        for (int rank = 1; rank < ranks; rank++)
        {
            if (data.GetHeroRankConfigByRank(rank) is not { } row)
                continue;
            for (int i = 0; i < row.RankStars.Count; i++)
            {
                if (left <= row.RankStars[i])
                {
                    Show(row, i, out rankIcon, out rankStars, out rankTitle);
                    rankShowStars = left;
                    return;
                }
                left -= row.RankStars[i];
            }
        }
        Show(data.GetHeroRankConfigByRank(ranks), 0, out rankIcon, out rankStars, out rankTitle);
        rankShowStars = left;
    }

    /// <summary>Writes the rank of so many stars into the hero's record.</summary>
    public static void GetStarsSegment(Hero hero, int stars)
    {
        GetStarsSegment(stars, out string icon, out int needed, out int shown, out int title);
        hero.RankIcon = icon;
        hero.RankStars = needed;
        hero.RankShowStars = shown;
        hero.RankDescribe = title;
    }

    private static void Show(HeroRankConfig row, int at, out string icon, out int stars, out int title)
    {
        icon = row is not null && at < row.RankIcon.Count ? row.RankIcon[at] : "";
        stars = row is not null && at < row.RankStars.Count ? row.RankStars[at] : 0;
        title = row is not null && at < row.RankDescribe.Count ? row.RankDescribe[at] : 0;
    }

    private static int SumOf(List<int> steps, int quality)
    {
        int sum = 0;
        for (int i = 0; steps is not null && i < quality && i < steps.Count; i++)
            sum += steps[i];
        return sum;
    }
}
