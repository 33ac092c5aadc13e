/*
 * Keeps the charge between 0 and maxXP and decides whether a skill that needs it may be used.
 * Charge enters and leaves through ChangeXP, which also mirrors the share into the battle
 * statistics; starting the cooldown of a charged skill spends it.
 */
namespace ZyQ;

/// <summary>The charge of the ultimate skill.</summary>
public partial class Player
{
    public int maxXP = 100;

    /// <summary>Gained per second of life, and per damaging hit.</summary>
    public int recoverXP, hitRecoverXP;

    protected Fix64 fAutoIncreaseXPTime;

    public int CurXP { get; set; }
    public float CurXPPercent => maxXP == 0 ? 0 : (float)CurXP / maxXP;

    /// <summary>
    /// The exact comparison holds because CurXP is clamped to maxXP, and a number divided by itself
    /// gives exactly 1. With maxXP 0 the share is 0, so he is never ready.
    /// </summary>
    public bool IsSuperUltraReady() => CurXPPercent == 1;

    public void ChangeXP(int deltaXP)
    {
        // At 95 of 100, a gain of 10 ends at 100. Another gain changes nothing and writes no
        // statistic.
        int value = Math.Clamp(CurXP + deltaXP, 0, maxXP);
        if (value == CurXP)
            return;
        CurXP = value;
        BettleField.StatSetValue(Object, (int)StatField.XP, CurXPPercent);
    }

    public override bool CanUseSkillImpl(string skillId) => !NeedsCharge(skillId) || IsSuperUltraReady();

    public override void OnStartSkillCD(string skillId)
    {
        if (!NeedsCharge(skillId) || GameManager.Ins.Alive() is { EnableUnLimitMasterSkill: true })
            return;
        // While a linked follow-up is still open, the charge is kept, so the rest of the chain can
        // be used.
        if (IsSkillInLinkedCD(skillId) && SkillManager.GetSkillPrefab(skillId).Alive()?.HasLinkedSkill() == true)
            return;
        // Empties the charge completely, whatever it was.
        ChangeXP(-CurXP);
    }

    public override void OnUseSkillFinished(string skillId)
    {
        if (DataManager.GameData?.GetSkillInfoByResId(skillId) is { } info)
            BettleField.StatAddValue(Object, info.Id, 1);
        ClearSkillCard(skillId);
        if (IsMe())
            UIBattle.Ins.Alive()?.GetFixedSkillButton(skillId).Alive()?.OnUseSkillFinished();
    }

    private static bool NeedsCharge(string skillId) => DataManager.GameData?.GetSkillInfoByResId(skillId) is { SkillXP: true };
}
