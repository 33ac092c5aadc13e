namespace ZyQ;

/// <summary>What a hero is worth in battle at some quality.</summary>
public readonly record struct HeroValues(int Attack, int HP, int MoveSpeed, int CriticalStrike, int CriticalDamage)
{
    /// <summary>Each quality up to this one adds its step.</summary>
    public static HeroValues Of(HeroInfo hero, HeroQualityConfig? steps, int quality) => new(
        hero.Attack + SumOf(steps?.AttackDamage, quality),
        hero.HP + SumOf(steps?.HealthPoint, quality),
        hero.MoveSpeed + SumOf(steps?.AdditionSpeed, quality),
        hero.CriticalStrike + SumOf(steps?.AdditionCriticalStrike, quality),
        hero.CriticalDamage + SumOf(steps?.AdditionCriticalDamage, quality));

    private static int SumOf(List<int>? steps, int quality)
    {
        int sum = 0;
        for (int i = 0; steps is not null && i < quality && i < steps.Count; i++)
            sum += steps[i];
        return sum;
    }
}
