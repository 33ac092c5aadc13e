namespace ZyQ;

/// <summary>
/// The way from a hit to lost hit points, and back. On it damage is changed by, in this order: the attacker's
/// <see cref="AttackPowerRate"/>, <see cref="DefenseRate"/>, the attacker's <see cref="DamageRate"/>, <see cref="DamageAvoidRate"/>,
/// <see cref="RetaliationDamageRate"/> (what goes back), <see cref="RateMissAllDamage"/>, <see cref="BuffDefenses"/>; and by
/// <see cref="SkillBase.curAtkPower"/> before all of them.
/// </summary>
public partial class AnimActorBase
{
    [Authored, TemplateName] public string criticalEffect = "Blood_001";

    public bool IsBehitValid { get; set; } = true;

    /// <summary>Set when a building has done damage. Never cleared here; the bots clear it.</summary>
    public bool IsBehitByMainTower { get; set; }

    private SkillBase _curAttackSkill;
    private int curAttackSkillLife;

    /// <summary>The skill that hit this actor last; none once that life of the pooled skill has ended.</summary>
    public SkillBase CurAttackActor
    {
        get => _curAttackSkill.Alive() is { } skill && skill.IsSameLife(curAttackSkillLife) ? skill : null;
        internal set
        {
            _curAttackSkill = value;
            curAttackSkillLife = value.Alive()?.lifeNumber ?? 0;
        }
    }

    protected Vec2 curAttackActorPos;
    protected Rot curAttackActorRotation = Rot.Identity;

    /// <summary>Shields that absorb damage now, oldest first.</summary>
    public List<BuffDefenseEntity> BuffDefenses { get; } = new();

    /// <summary>The only writer of <see cref="hp"/> after the spawn; death runs when it falls from above 0 to 0.</summary>
    public int CurHP
    {
        get => hp;
        set
        {
            if (LockBlood && value < hp)
                return;
            bool wasAlive = hp > 0;
            hp = Math.Clamp(value, 0, Math.Max(0, curMaxHP));
            StatHP();
            if (wasAlive && hp == 0)
                DeathImpl();
        }
    }

    public bool Behit(SkillBase skill)
    {
        if (!IsBehitValid)
            return false;
        CurAttackActor = skill;
        curAttackActorPos = skill.LogicPos.ToVector2;
        curAttackActorRotation = skill.LogicRotation;
        skill.ApplyAllEnemyBuffs(this);
        BehitImpl(skill);
        return true;
    }

    public virtual void BehitImpl(SkillBase skill)
    {
        var attacker = skill.holder;
        if (skill.hitFlash)
            Flash();
        if (attacker.Alive() is null)
            return;
        if (skill.SkillAttackType != AttackType.Common)
        {
            DecreaseHP(attacker, CaclDamageValue(skill.curAtkPower, attacker.AttackPowerRate), skill.SkillAttackType);
            return;
        }
        ApplyCommonAttackBuffs(attacker as Player);
        var kind = AttackType.Common;
        int power = skill.curAtkPower;
        if (GameLogicProcess.RandomProbability((Fix64)attacker.CurCriticalRate, lessThan: true, equal: false))
        {
            ShowCriticalEffect(attacker);
            kind = AttackType.Critical;
            power = attacker.curCriticalPower;
        }
        DecreaseHP(attacker, CaclDamageValue(power, attacker.AttackPowerRate), kind);
    }

    public int CaclDamageValue(int atkPower, Fix64 attackPowerRate) =>
        Math.Max(0, (int)(atkPower * attackPowerRate - pyDef * DefenseRate));

    public void DecreaseHP(AnimActorBase attacker, int deltaHP, AttackType attackType)
    {
        if (hp <= 0 || attacker.Alive() is null)
            return;
        if (attacker.actorType == ActorType.Building)
        {
            IsBehitByMainTower = true;
            Raise(ZyQEvent.EVENT_MAIN_TOWER_ATTACK, this);
        }
        if (attackType is AttackType.Common or AttackType.Critical)
            Raise(ZyQEvent.EVENT_COMMON_ATTACK, attacker);

        int damage = (int)(deltaHP * attacker.DamageRate);
        damage -= (int)(damage * DamageAvoidRate);
        if (RetaliationType != AttackType.None && attacker.actorType != ActorType.Building && attacker != this)
        {
            int returned = Covers(RetaliationType, attackType) ? damage : 0;
            attacker.DecreaseHPIgonreBuff((int)(returned * RetaliationDamageRate), this, attackType, false);
        }
        if (RateMissAllDamage != BuffBaseEntity.rateMissAllDamageDefault && GameLogicProcess.RandomProbability(RateMissAllDamage))
            return;

        damage = AbsorbByShields(damage);
        DecreaseHPIgonreBuff(damage, attacker, attackType, true);
        if (!Covers(attacker.VampireAttackType, attackType))
            return;
        attacker.HealBy(attacker as Player, (int)(damage * attacker.VampireRate));
        Raise(ZyQEvent.EVENT_VAMPIRE_ATTACK, attacker);
    }

    public virtual void DecreaseHPIgonreBuff(int deltaHP, AnimActorBase attacker, AttackType attackType, bool dispatchBehitEvent)
    {
        attacker.OnAttackDecreaseHP(deltaHP, this, attackType);
        if (dispatchBehitEvent && BattleEventSystem.HasEventListen(ZyQEvent.EVENT_BEHIT))
            BattleEventSystem.DispachEvent(ZyQEvent.EVENT_BEHIT, this, deltaHP, attacker);
        CurHP = hp - deltaHP;
    }

    /// <summary>Called on the attacker when its hit took hit points from <paramref name="behiter"/>.</summary>
    public virtual void OnAttackDecreaseHP(int deltaHP, AnimActorBase behiter, AttackType attackType)
    {
    }

    public void IncreaseHP(int deltaHP, bool showIncreaseHPText)
    {
        if (showIncreaseHPText && deltaHP > 0 && hp < maxHP && IsMe())
            HurtTextManager.CreateBloodFlowText(Math.Min(deltaHP, maxHP - hp), LogicPos.ToVector3);
        CurHP = hp + deltaHP;
        if (deltaHP > 0)
            BettleField.StatAddValue(Object, (int)StatField.AddHPCount, deltaHP);
    }

    /// <param name="healer">Whose deed it is; may be null.</param>
    public void HealBy(Player healer, int deltaHP)
    {
        int before = hp;
        IncreaseHP(deltaHP, true);
        if (healer.Alive() is not null && hp > before)
            BettleField.StatAddValue(healer.Object, (int)StatField.SkillHealing, hp - before);
    }

    /// <summary>For buildings, which hear of every hit in the battle: marks their own, and their side's minimap shows it.</summary>
    protected void NoticeHit(object[] hit, ref bool isBeHit)
    {
        if (!ReferenceEquals(hit[0], this))
            return;
        isBeHit = true;
        if (GameManager.Ins.IsMainPlayerCamp(camp))
            PlayMiniMapHit();
    }

    protected void ForgetHitter()
    {
        CurAttackActor = null;
        curAttackActorPos = default;
        curAttackActorRotation = Rot.Identity;
    }

    protected static void Raise(int key, AnimActorBase actor)
    {
        if (BattleEventSystem.HasEventListen(key))
            BattleEventSystem.DispachEvent(key, actor);
    }

    private void StatHP()
    {
        if (statHP)
            BettleField.StatSetValue(Object, (int)StatField.HP, (float)CurHPPercent);
    }

    private void ApplyCommonAttackBuffs(Player attacker)
    {
        if (attacker.Alive() is null)
            return;
        var skills = attacker.commonAttackBuffSkills;
        for (int i = 0; i < skills.Count; i++)
        {
            var buffs = skills[i].commonAttackBuffs;
            for (int k = 0; k < (buffs?.Count ?? 0); k++)
            {
                // It counts the blow that killed, too.
                if (buffs[k].CanApplyCommonAttackTarget() && IsAlive)
                    ApplyBuff(buffs[k], buffs[k].skillOwner);
            }
        }
    }

    private int AbsorbByShields(int damage)
    {
        for (int i = 0; i < BuffDefenses.Count; i++)
        {
            var shield = BuffDefenses[i];
            if (shield.curDefenseHP <= 0)
                continue;
            int left = shield.curDefenseHP - damage;
            shield.curDefenseHP = Math.Max(0, left);
            if (left >= 0)
                return 0;
            damage = -left;
        }
        return damage;
    }

    private static bool Covers(AttackType scope, AttackType hit) => scope switch
    {
        AttackType.All => true,
        AttackType.Skill => hit == AttackType.Skill,
        AttackType.Common => hit is AttackType.Common or AttackType.Critical,
        _ => false,
    };
}
