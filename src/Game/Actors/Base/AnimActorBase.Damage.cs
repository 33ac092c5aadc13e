using ZyQBase;

namespace ZyQ;

/// <summary>The way from a hit to lost hit points, and back.</summary>
public partial class AnimActorBase
{
    [Authored] public string criticalEffect = "Blood_001";

    public bool IsBehitValid { get; set; } = true;

    /// <summary>Set when a building has done damage. Never cleared here; the bots clear it.</summary>
    public bool IsBehitByMainTower { get; set; }

    /// <summary>The skill that hit this actor last; none once that life of the pooled skill has ended.</summary>
    public SkillBase CurAttackActor { get; protected set; /*shape*/ }

    protected Vec2 curAttackActorPos;
    protected Rot curAttackActorRotation = Rot.Identity;

    /// <summary>Shields that absorb damage now, oldest first.</summary>
    public List<BuffDefenseEntity> BuffDefenses { get; } = new();

    /// <summary>The only writer of <see cref="hp"/> after the spawn; death runs when it falls from above 0 to 0.</summary>
    public int CurHP { get => hp; set { /*shape*/ } }

    public bool Behit(SkillBase skill) => default /*shape*/;

    public virtual void BehitImpl(SkillBase skill) { /*shape*/ }

    public int CaclDamageValue(int atkPower, Fix64 attackPowerRate) => default /*shape*/;

    public void DecreaseHP(AnimActorBase attacker, int deltaHP, AttackType attackType) { /*shape*/ }

    public virtual void DecreaseHPIgonreBuff(int deltaHP, AnimActorBase attacker, AttackType attackType, bool dispatchBehitEvent) { /*shape*/ }

    /// <summary>Called on the attacker when its hit took hit points from <paramref name="behiter"/>.</summary>
    public virtual void OnAttackDecreaseHP(int deltaHP, AnimActorBase behiter, AttackType attackType) { }

    public void IncreaseHP(int deltaHP, bool showIncreaseHPText) { /*shape*/ }
}
