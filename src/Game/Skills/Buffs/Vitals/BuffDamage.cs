namespace ZyQ;

/// <summary>Damages the host.</summary>
public class BuffDamage : BuffBase
{
    [Authored] public BuffDamageEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffDamageEntity : BuffBaseEntity
{
    public enum DamageType
    {
        DT_Absolute = 0,
        DT_MaxHp = 1,
        DT_CurHp = 2,
        DT_LostHp = 3,
    }

    /// <summary>Points, or a share of his full, present or lost hit points.</summary>
    [Authored] public DamageType damageType;
    /// <summary>0.1 is 10 % where it is a share.</summary>
    [Authored] public float damage;
    /// <summary>No rate, shield or dodge changes it.</summary>
    [Authored] public bool anywayDamage;
    /// <summary>The effect is shown at the first hit only.</summary>
    [Authored] public bool isDamageEffectPlayOnce;
    [NoState] public bool hasPlayEffect;

    protected override bool ApplyImpl()
    {
        hasPlayEffect = false;
        return true;
    }

    protected override void ExecuteImpl()
    {
        if (Attacker is not { } attacker)
        {
            RemoveSelf();
            return;
        }
        var target = hostActorBase;
        var kind = AppliedBy.SkillAttackType;
        target.CurAttackActor = AppliedBy;
        int amount = Scalar.ToInt(damageType switch
        {
            DamageType.DT_Absolute => damage,
            DamageType.DT_MaxHp => target.curMaxHP * damage,
            DamageType.DT_CurHp => target.CurHP * damage,
            DamageType.DT_LostHp => damage * (target.curMaxHP - target.CurHP),
            _ => 0,
        });
        if (anywayDamage)
            target.DecreaseHPIgonreBuff(amount, attacker, kind, true);
        else
            target.DecreaseHP(attacker, target.CaclDamageValue(amount, attacker.AttackPowerRate), kind);
        ShowHit();
    }

    private void ShowHit()
    {
        if (hostActorBase.Alive() is not { Visible: true } shown || (isDamageEffectPlayOnce && hasPlayEffect))
            return;
        hasPlayEffect = isDamageEffectPlayOnce;
        if (!CarriesEffect)
            ObjectPool.CreateParticleEffectInMainPlayerView(effectName, shown.LogicPos.ToVector2);
    }
}
