namespace ZyQ;

/// <summary>Hit points, attack values, and the rates that buffs set anew in every step.</summary>
public partial class AnimActorBase
{
    [Authored] public int maxHP = 100;
    /// <summary>What a plain strike takes away.</summary>
    [Authored] public int pyAtk = 10;
    /// <summary>Armour. It protects nobody yet.</summary>
    [Authored] public int pyDef = 3;
    /// <summary>The chance of a critical hit.</summary>
    [Authored, Share] public float criticalRate = 0.2f;
    /// <summary>What a critical hit takes away instead.</summary>
    [Authored] public int criticalPower = 20;
    /// <summary>How far its plain strikes reach.</summary>
    [Authored] public float attackRange = 10;
    /// <summary>How far from its middle it can be struck.</summary>
    [Authored] public float beAttackRadius;
    /// <summary>How near a tap has to be to mean it.</summary>
    [Authored] public float lockedRange = 30;

    /// <summary>While set, hit points never go down.</summary>
    [Authored] public bool LockBlood;
    [Authored] public bool MaxAttack;

    public int maxHPAdditive;
    public int curMaxHP;
    public int curPyAtk;
    public int curCriticalPower;

    /// <summary>Hit point changes go to the stat board.</summary>
    public bool statHP;

    private Fix64 curAttackRange;
    private Fix64 damageAvoidRate;

    public int hp { get; protected set; }

    public bool IsDead => hp <= 0;
    public bool IsAlive => hp > 0;
    public bool IsFullHP => hp == curMaxHP;
    public Fix64 CurHPPercent => curMaxHP <= 0 ? Fix64.Zero : (Fix64)hp / (Fix64)curMaxHP;

    public float CurCriticalRate { get; set; } = 0.2f;

    public Fix64 CurAttackRange
    {
        get => curAttackRange;
        set
        {
            curAttackRange = value;
            curAttackSqrRange = value * value;
        }
    }

    public Fix64 curAttackSqrRange { get; protected set; }
    public Fix64 SqrBeAttackRadius { get; protected set; }

    /// <summary>Not reset by the step, as is <see cref="DefenseRate"/>.</summary>
    public Fix64 AttackPowerRate { get; set; } = Fix64.One;

    /// <summary>How much armour counts. Nothing raises it yet, so <c>pyDef</c> protects nobody.</summary>
    public Fix64 DefenseRate { get; set; } = Fix64.Zero;

    public Fix64 IncreaseHPRate { get; set; } = Fix64.One;
    public Fix64 DamageRate { get; set; } = Fix64.One;

    /// <summary>At most 1.</summary>
    public Fix64 DamageAvoidRate
    {
        get => damageAvoidRate;
        set => damageAvoidRate = Fix64Tools.Min(Fix64.One, value);
    }

    public AttackType RetaliationType { get; set; }
    public Fix64 RetaliationDamageRate { get; set; } = Fix64.One;
    public AttackType VampireAttackType { get; set; }
    public Fix64 VampireRate { get; set; } = Fix64.Zero;
    public Fix64 RateMissAllDamage { get; set; } = Fix64.Zero;
}
