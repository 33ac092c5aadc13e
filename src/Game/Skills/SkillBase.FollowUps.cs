/*
 * Decides what follows a skill, what stops it and how a charge alters it. An end skill is spawned
 * directly, a linked skill is cast by the hero, and a trigger skill is handed to the hero together
 * with a cooldown. A charge rate sets power, radius or flight time through ApplyChargeParams and
 * picks a follow-up in GetChargeSkill. The two listeners end the skill through Break; Launch
 * registers them only when their lists have entries, and UnitSkill removes them.
 */
using ZyQ;

namespace ZyQBase;

// What a skill chains into, what cuts it short, and what a charge does to it.
public abstract partial class SkillBase
{
    public bool HasLinkedSkill() => !string.IsNullOrEmpty(linkedSkill);
    public bool HasLinkedSkillNotCharge() => HasLinkedSkill() && !isChargeLinked;
    public bool HasPressChargeSkill() => !string.IsNullOrEmpty(pressChargeSkillResId);
    public bool HasConditionTriggerSkill() => !string.IsNullOrEmpty(triggerSkillResId);
    public bool IsCommonSkill() => !HasLinkedSkill() && !HasConditionTriggerSkill() && !HasPressChargeSkill();

    protected void SpawnEndSkill()
    {
        if (!string.IsNullOrEmpty(skillEndUseSkill))
            SkillManager.SpawnSkill(skillEndUseSkill, camp, LogicPos, (FixVector2)initDir, holder, this);
    }

    /// <summary>Whether the holder cast the linked skill.</summary>
    public bool SpawnLinkedSkill() =>
        HasLinkedSkillNotCharge() && holder.Alive() is PlayerBase hero && hero.UseSkill(linkedSkill, LogicPos, (FixVector2)initDir, null);

    internal void TriggerConditionSkill()
    {
        // One trigger for each life: InitSkill clears the flag. The overload with an actor sets it
        // but doesn't ask for it.
        if (!alreadyTriggerSkill && holder.Alive() is PlayerBase hero)
            TriggerConditionSkill(hero);
    }

    /// <summary>For a while the trigger skill takes this skill's place with the hero.</summary>
    public void TriggerConditionSkill(PlayerBase actor)
    {
        if (!HasConditionTriggerSkill())
            return;
        alreadyTriggerSkill = true;
        actor.AddTriggerSkillCD(skillResId, triggerSkillResId, triggerSkillCD);
        if (actor.IsMe())
            ShowTriggerSkill(actor);
    }

    public void ApplyChargeParams(Fix64 t, ChargeParam[] chargeParams)
    {
        for (int i = 0; i < (chargeParams?.Length ?? 0); i++)
        {
            var param = chargeParams[i];
            // With min 100, max 200 and t 0.5 the value is 150.
            Fix64 value = (Fix64)Scalar.Lerp(param.min, param.max, (float)t);
            switch (param.type)
            {
                case ChargeParamType.Damage:
                    curAtkPower = (int)value;
                    break;
                case ChargeParamType.Range:
                    RangeRadius = value;
                    // The size is measured against the smallest radius: min 2 and value 3 give a
                    // scale of 1.5. A min of zero can't be divided by, so the scale is then 1.
                    Enlarge(param.min > 0 ? (float)(value / param.min) : 1);
                    break;
                case ChargeParamType.FlyDuration:
                    if (isProjectile)
                        SetDuration(value);
                    if (emmiter.Alive() is { } launcher)
                        launcher.bulletAllDuration = value;
                    break;
            }
        }
    }

    public void ApplyPressChargeParams(Fix64 t) => ApplyChargeParams(t, pressChargeParamList.chargeParams);

    /// <summary>The follow-up of the highest rate reached, or null.</summary>
    public string GetChargeSkill(Fix64 chargeRate)
    {
        if (chargeRateSkillList.chargeRateSkills is not { Length: > 0 } steps)
            return linkedSkill;
        // Searching from the back needs the steps in rising order. With 0.25, 0.5 and 1 a rate of
        // 0.75 finds the second step; a rate below 0.25 finds none.
        for (int i = steps.Length - 1; i >= 0; i--)
        {
            if ((Fix64)steps[i].chargeRate <= chargeRate)
                return steps[i].skillRes;
        }
        return null;
    }

    private void Enlarge(float scale)
    {
        logicObject.Scale = scale;
        Transform.LocalScale = new Vec3(scale, scale, scale);
        GameLogicProcess.MirrorDepth(Transform);
    }

    private void OnAddBuff(object[] p)
    {
        var buff = (BuffBaseEntity)p[0];
        // Only a listed buff on the holder counts, and one that this skill gave him itself doesn't
        // break it. The list can't be null here, because the listener is registered only for a
        // filled one.
        if (holder.Alive() is { } owner && buff.IsHost(owner) && !ReferenceEquals(buff.skillOwner, this) && Array.IndexOf(breakSkillBuff, buff.name) >= 0)
            Break();
    }

    private void OnHeroUseSkill(object[] p)
    {
        var cast = (SkillBase)p[0];
        // The holder's cast of this very skill is left out, or a skill that lists its own id would
        // break itself.
        if (holder.Alive() is { } owner && ReferenceEquals(cast.holder, owner) && !ReferenceEquals(cast, this) && Array.IndexOf(breakSkill, cast.skillResId) >= 0)
            Break();
    }
}
