using ZyQ;

namespace ZyQBase;

// What a skill chains into, and what a charge does to it.
public abstract partial class SkillBase
{
    public bool HasLinkedSkill() => !string.IsNullOrEmpty(linkedSkill);
    public bool HasLinkedSkillNotCharge() => HasLinkedSkill() && !isChargeLinked;
    public bool HasPressChargeSkill() => !string.IsNullOrEmpty(pressChargeSkillResId);
    public bool HasConditionTriggerSkill() => !string.IsNullOrEmpty(triggerSkillResId);
    public bool IsCommonSkill() => !HasLinkedSkill() && !HasConditionTriggerSkill() && !HasPressChargeSkill();

    protected void SpawnEndSkill() { /*shape*/ }

    /// <summary>Whether the holder cast the linked skill.</summary>
    public bool SpawnLinkedSkill() => default /*shape*/;

    internal void TriggerConditionSkill() { /*shape*/ }
    public void TriggerConditionSkill(PlayerBase actor) { /*shape*/ }

    public void ApplyChargeParams(Fix64 t, ChargeParam[] chargeParams) { /*shape*/ }
    public void ApplyPressChargeParams(Fix64 t) => ApplyChargeParams(t, pressChargeParamList.chargeParams);

    /// <summary>The follow-up of the highest rate reached, or null.</summary>
    public string GetChargeSkill(Fix64 chargeRate) => default /*shape*/;
}
