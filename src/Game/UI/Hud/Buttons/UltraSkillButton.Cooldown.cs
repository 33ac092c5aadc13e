/*
 * Shows how far the bound skill is from being usable. Each Tick reads the cooldown from the hero,
 * lets EnableUltraSkillButton switch the cover and play the ready effect, and lets
 * UpdateUltraSkillButtonCD write the seconds. The shown fields remember the last output so that
 * equal values aren't written again, and InnerInit resets them for a new skill. Apart from that,
 * linkedAt holds the timer of an open follow-up window, which runs out by itself or is closed by
 * BreakLinkedProcess.
 */
using System.Globalization;

namespace ZyQ;

/// <summary>Cooldowns, stacked charges and the windows of follow-up skills.</summary>
public partial class UltraSkillButton
{
    private const int NothingShown = -1;

    /// <summary>A cooldown began; the ready effect is due when it ends.</summary>
    public bool isCDStarted;

    /// <summary>Waits for the skill's condition to come true.</summary>
    public bool triggerStarted;

    protected AutoTick linkedAt;

    /// <summary>What the texts show now: the rest of the cooldown in tenths, and the stacked charges.</summary>
    private int shownTenths = NothingShown, shownCharges = NothingShown;

    /// <summary>
    /// Null equals neither state, so the next call of EnableUltraSkillButton draws the button anew.
    /// </summary>
    private bool? shownEnabled;

    /// <summary>Once for each logic step.</summary>
    public void Tick()
    {
        if (Me.Alive() is not { } me)
            return;
        EndIdleCharge();
        if (IsSuperSkill)
            superSkillProgress.Fill = me.CurXPPercent;
        if (IsAttack || !enableSkill)
            return;
        float rate = me.GetSkillCDRate(skillResId, out float curCD);
        if (isSkillAccum)
        {
            int charges = me.GetSkillAccumCount(skillResId);
            EnableUltraSkillButton(charges > 0 && rate == 0);
            // The call above may turn the text on just because no charge is left; without a
            // running cooldown there is nothing to count.
            DC_Text_CountDown.SetActive(rate != 0);
            accumSkillMask.Fill = me.GetSkillAccumCDRate(skillResId);
            if (charges != shownCharges)
                DC_Text_Accum.Value = (shownCharges = charges).ToString(CultureInfo.InvariantCulture);
        }
        else
        {
            EnableUltraSkillButton(rate == 0);
        }
        UpdateUltraSkillButtonCD(curCD);
    }

    public void StartCD() => isCDStarted = true;

    public void OnUseSkillFinished()
    {
        if (SkillManager.GetSkillPrefab(skillResId).Alive() is not { } skill)
            return;
        if (skill.HasLinkedSkill() && Me.Alive() is { } me && me.IsSkillInLinkedCD(skillResId))
        {
            // A further call while the window is open must not start its time again.
            if (linkedAt is null)
                StartWindow(skill.duration);
        }
        else if (skill.HasLinkedSkill() || skill.HasConditionTriggerSkill())
        {
            BreakLinkedProcess();
        }
    }

    /// <summary>Whole seconds, rounded up, and tenths in the last one.</summary>
    public void UpdateUltraSkillButtonCD(float curCD)
    {
        if (curCD <= 0)
            return;
        // 3.2 seconds become 40 and read 4; 0.34 becomes 3 and reads 0.3. One number thus serves
        // both formats when looking for a change.
        int tenths = curCD >= 1 ? (int)MathF.Ceiling(curCD) * 10 : (int)MathF.Round(curCD * 10);
        if (tenths != shownTenths)
        {
            shownTenths = tenths;
            DC_Text_CountDown.Value = curCD >= 1
                ? (tenths / 10).ToString(CultureInfo.InvariantCulture)
                : (tenths * 0.1f).ToString("F1", CultureInfo.InvariantCulture);
        }
        // Reached only with time left on the cooldown, which also closes an open follow-up window.
        BreakLinkedProcess();
    }

    public void EnableUltraSkillButton(bool enable)
    {
        // Stands before the comparison below, so a cooldown that began and ended between two ticks
        // still gets its sound. Clearing the flag first keeps it to one play.
        if (enable && isCDStarted)
        {
            isCDStarted = false;
            BattleSounds.Ins.Alive()?.Ready();
            if (avalibleEffect.Alive() is { } ready)
            {
                ready.Restart();
                CloseTips();
            }
        }
        if (shownEnabled == enable)
            return;
        shownEnabled = enable;
        ShowPart(avalibleEffect, enable);
        DC_Text_CountDown.SetActive(!enable);
        ultraSkillMask.Fill = enable ? 0 : 1;
    }

    public void BreakLinkedProcess()
    {
        if (linkedAt is null)
            return;
        // The timer has to go before EndWindow clears the reference to it.
        DisplayTimers.Remove(linkedAt);
        EndWindow();
    }

    private void StartWindow(float seconds)
    {
        ShowPart(linkedProgress, true);
        // The ring empties: 2 seconds into a window of 5 it is filled to 0.6.
        linkedAt = DisplayTimers.Run(seconds, passed => linkedProgress.Fill = 1 - passed / seconds, EndWindow);
    }

    private void EndWindow()
    {
        ShowPart(linkedProgress, false);
        linkedAt = null;
    }
}
