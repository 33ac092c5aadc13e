/*
 * Keeps the records that decide whether a skill can be cast, and counts them down once per logic
 * step. StartSkillCD opens or restarts a cooldown, and UpdateSkillCD, called from Tick, advances
 * cooldowns, then charges, then trigger skills. A trigger skill that runs out hands its button
 * back and starts the cooldown of the skill it stood in for. A linked skill likewise starts its
 * cooldown only when it is removed. The local player's buttons are updated along the way; other
 * units have none.
 */
namespace ZyQ;

/// <summary>What gates the next cast: cooldowns, charges, trigger skills that stand in for others, linked skills that wait.</summary>
public partial class PlayerBase
{
    /// <summary>Cooldown reduction that buffs gathered since the last step: seconds, or a fraction with the flag.</summary>
    public float decreaseSkillCDValue;
    public bool isDecreaseSkillRate;

    public readonly List<SkillCD> skillsCD = new();
    public readonly List<TriggerSkillCD> triggerSkillCDList = new();
    public readonly List<SkillAccumulate> skillAccumulateList = new();

    /// <summary>Live skills whose follow-up is pending, by skill id.</summary>
    public readonly Dictionary<string, SkillBase> linkedSkills = new();

    /// <summary>
    /// A finished record stays in the list at 0, so the remaining time decides, not whether a
    /// record exists.
    /// </summary>
    public bool IsSkillInCD(string skillId) => GetSkillCD(skillId) is { curCD: > 0 };

    public SkillCD GetSkillCD(string skillId)
    {
        for (int i = 0; i < skillsCD.Count; i++)
        {
            if (skillsCD[i].skillId == skillId)
                return skillsCD[i];
        }
        return null;
    }

    /// <summary>Remaining share and remaining seconds.</summary>
    public float GetSkillCDRate(string skillId, out float curCD)
    {
        var record = GetSkillCD(skillId);
        curCD = record?.curCD ?? 0;
        return record is null or { CD: 0 } ? 0 : record.curCD / record.CD;
    }

    public void StartSkillCD(string skillId)
    {
        // The hook runs even when cooldowns are switched off, because the check comes after it.
        OnStartSkillCD(skillId);
        if (GameManager.Ins.Alive() is { enableSkillNoCD: true })
            return;
        // The prefab's cooldown is the starting value; for a skill with a data row,
        // GetSkillAttribut can change it through the ref argument.
        float cd = SkillManager.GetSkillPrefab(skillId).Alive()?.CD ?? 0;
        int power = 0;
        if (DataManager.GameData?.GetSkillInfoByResId(skillId) is { } info)
            Login.GetSkillAttribut(heroId, heroQuality, info.Id, ref power, ref cd);
        // Of 10 seconds, a rate of 0.2 leaves 8 and a flat 3 leaves 7; the result stops at 0. Tick
        // zeroes the value near its end, so it touches only cooldowns started before that.
        if (decreaseSkillCDValue != 0)
            cd = Math.Max(cd - (isDecreaseSkillRate ? decreaseSkillCDValue * cd : decreaseSkillCDValue), 0);
        // The record is reused, which keeps one entry per skill; the lookups stop at the first
        // match.
        var record = GetSkillCD(skillId);
        if (record is null)
        {
            record = new SkillCD { skillId = skillId, CD = cd };
            skillsCD.Add(record);
        }
        record.curCD = cd;
        FixedButton(skillId).Alive()?.StartCD();
    }

    public virtual void OnStartSkillCD(string skillId)
    {
    }

    public void UpdateSkillCD()
    {
        // Cooldowns go before trigger skills: one started by a restore below is first counted down
        // in the next step.
        for (int i = 0; i < skillsCD.Count; i++)
            CountDown(skillsCD[i]);
        for (int i = 0; i < skillAccumulateList.Count; i++)
            Recharge(skillAccumulateList[i]);
        // Records still running slide down over the ended ones, and the tail is cut afterwards.
        // With B ended, A B C becomes A C, kept is 2 and one entry is cut. The restore must not
        // remove its record itself, as that would shift the list under this loop.
        int kept = 0;
        for (int i = 0; i < triggerSkillCDList.Count; i++)
        {
            var record = triggerSkillCDList[i];
            if (CountDown(record))
                RestoreOrigSkillByTriggerSkill(record, false);
            else
                triggerSkillCDList[kept++] = record;
        }
        triggerSkillCDList.RemoveRange(kept, triggerSkillCDList.Count - kept);
    }

    public void ClearAllSkillCD() => skillsCD.Clear();

    /// <summary>Of the named skills, or of all when none is named.</summary>
    public void DecreaseSkillCD(float decrease, string[] skillName, bool isRate)
    {
        if (skillName is null || skillName.Length == 0)
        {
            for (int i = 0; i < skillsCD.Count; i++)
                Reduce(skillsCD[i], decrease, isRate);
            return;
        }
        // Names without a running cooldown are passed over, and a name given twice is reduced
        // twice.
        foreach (string name in skillName)
        {
            for (int i = 0; i < skillsCD.Count; i++)
            {
                if (skillsCD[i].curCD > 0 && skillsCD[i].skillId == name)
                {
                    Reduce(skillsCD[i], decrease, isRate);
                    break;
                }
            }
        }
    }

    public int GetSkillAccumCount(string skillId) => GetSkillAccumulate(skillId)?.count ?? 0;

    public bool IsSkillAccumCanUse(string skillId) => GetSkillAccumCount(skillId) > 0;

    public float GetSkillAccumCDRate(string skillId) =>
        GetSkillAccumulate(skillId) is { CD: not 0 } record ? record.curCD / record.CD : 0;

    public void OnUseSkillAccum(string skillId)
    {
        for (int i = 0; i < skillAccumulateList.Count; i++)
        {
            var record = skillAccumulateList[i];
            if (record.skillId != skillId)
                continue;
            record.count = Math.Max(record.count - 1, 0);
            // A recharge already running goes on, so using a second charge doesn't reset the time
            // won so far.
            if (record.curCD == 0)
                record.curCD = record.CD;
        }
    }

    public bool IsTriggerSkill(string skillId, out TriggerSkillCD triggerSkillCD)
    {
        triggerSkillCD = null;
        for (int i = 0; i < triggerSkillCDList.Count && triggerSkillCD is null; i++)
        {
            if (triggerSkillCDList[i].skillId == skillId)
                triggerSkillCD = triggerSkillCDList[i];
        }
        return triggerSkillCD is not null;
    }

    public void AddTriggerSkillCD(string origSkillId, string skillId, float useCD) =>
        triggerSkillCDList.Add(new TriggerSkillCD { origSkillId = origSkillId, skillId = skillId, CD = useCD, curCD = useCD });

    /// <summary>
    /// Pass true for remove only outside a loop over the list. UpdateSkillCD and SpawnImpl pass
    /// false because they drop the records themselves.
    /// </summary>
    public void RestoreOrigSkillByTriggerSkill(TriggerSkillCD triggerSkillCD, bool remove)
    {
        StartSkillCD(triggerSkillCD.origSkillId);
        if (IsMe())
            RestoreButton(triggerSkillCD, remove);
        if (remove)
            triggerSkillCDList.Remove(triggerSkillCD);
    }

    public bool IsSkillInLinkedCD(string skillResId) => linkedSkills.ContainsKey(skillResId);

    public void AddLinkedSkill(SkillBase skill)
    {
        // Add throws if the id is already there, so a linked skill must be removed before it is
        // added again.
        linkedSkills.Add(skill.skillResId, skill);
        FixedButton(skill.skillResId).Alive()?.ShowIndicator(false);
    }

    public void RemoveLinkedSkill(SkillBase skill)
    {
        linkedSkills.Remove(skill.skillResId);
        StartSkillCD(skill.skillResId);
        if (FixedButton(skill.skillResId).Alive() is not { } button)
            return;
        button.ShowIndicator(true);
        button.OnUseSkillFinished();
    }

    private SkillAccumulate GetSkillAccumulate(string skillId)
    {
        for (int i = 0; i < skillAccumulateList.Count; i++)
        {
            if (skillAccumulateList[i].skillId == skillId)
                return skillAccumulateList[i];
        }
        return null;
    }

    /// <summary>The local player's own button of a skill, none for anybody else.</summary>
    private UltraSkillButton FixedButton(string skillId) => IsMe() ? UIBattle.Ins.Alive()?.GetFixedSkillButton(skillId) : null;

    private static void RestoreButton(TriggerSkillCD record, bool remove)
    {
        if (UIBattle.Ins.Alive() is not { } hud)
            return;
        // A button that is still held is reset before Init gives it another skill.
        if (hud.IsPressedFixedSkillButton(record.skillId))
            hud.skillSlot.Alive()?.OnResetSkillButton();
        var button = hud.GetFixedSkillButton(record.skillId);
        string state = record.skillId + "triggerSkillCD.origSkillId:" + record.origSkillId + "skillBtn:" + button.Alive()?.Name + "remove:" + remove;
        // This check and the next only log; the restore goes on either way.
        if (button.Alive() is null)
            Log.Error("是否二段技能，是,即忽略该日志-111triggerSkillCD.skillId" + state);
        if (string.IsNullOrEmpty(record.origSkillId))
            Log.Error("是否二段技能，是,即忽略该日志-222triggerSkillCD.skillId" + state);
        button.Alive()?.Init(record.origSkillId);
    }

    /// <summary>One step, through fixed point so that a cooldown ends at exactly 0. True when it ended now.</summary>
    private static bool CountDown(SkillCD record)
    {
        // A record already at 0 reports false, so the end is announced just once. With 0.02 left
        // and a step of 0.05 it becomes 0 and returns true, and the next step returns false.
        if (record.curCD <= 0)
            return false;
        record.curCD = Math.Max(0, (float)((Fix64)record.curCD - GameTime.deltaTime));
        return record.curCD == 0;
    }

    private static void Recharge(SkillAccumulate record)
    {
        if (record.count >= record.maxCount)
            return;
        CountDown(record);
        // The time left is tested rather than CountDown's result, so a record below its maximum
        // with no timer running gains a charge at once.
        if (record.curCD > 0)
            return;
        record.count = Math.Min(record.count + 1, record.maxCount);
        // The timer restarts only while there is room. With a maximum of 3, going from 1 to 2
        // restarts it; going from 2 to 3 leaves it at 0, and the next use starts a whole recharge.
        if (record.count < record.maxCount)
            record.curCD = record.CD;
    }

    /// <summary>
    /// A rate is taken from the time left, not the full cooldown: with 6 of 10 seconds left, 0.5
    /// leaves 3. Finished records are untouched.
    /// </summary>
    private static void Reduce(SkillCD record, float decrease, bool isRate)
    {
        if (record.curCD > 0)
            record.curCD = Math.Max(record.curCD - (isRate ? record.curCD * decrease : decrease), 0);
    }
}
