/*
 * Runs the hold-to-charge part of a button. OnButtonPress calls StartCharge, which copies the
 * skill's charge settings and sends the charge skill; while the button stays pressed, OnUpdate
 * calls ShowCharge to grow the aiming marks. OnButtonUp ends the hold and, after a shot, sets
 * shotWait, which EndIdleCharge counts down from Tick. The flag isPressCharging ties these
 * together: a release that finds it cleared launches nothing for such a skill.
 */
namespace ZyQ;

/// <summary>Skills that charge while the button is held.</summary>
public partial class UltraSkillButton
{
    /// <summary>Steps after which a shot has left, if it ever will.</summary>
    private const int LongestWait = 8;

    public bool isPressCharging;
    public SkillBase.CastType skillCastType;

    /// <summary>Seconds charged, and seconds to the full charge.</summary>
    public float pressChargeTickTime, pressChargeDuration;

    public bool isChargeRange, isChargeFlyDuration;

    /// <summary>X the least, Y the most.</summary>
    public Vec2 chargeRange, chargeFlyDuration;

    public Vec2 selectDirectionRangeSize;
    public float selectRange;

    /// <summary>
    /// Calls of EndIdleCharge left until it checks for a leftover charge; zero means no check is
    /// due.
    /// </summary>
    private int shotWait;

    /// <summary>The battle ended the charge while the button was held.</summary>
    public void PressChargeOver()
    {
        pressed = false;
        // A release that still comes finds the flag cleared, so OnButtonUp returns before Launch.
        isPressCharging = false;
        Slot.OnResetSkillButton();
    }

    private void StartCharge(SkillBase skill)
    {
        isPressCharging = true;
        pressChargeTickTime = selectRange = 0;
        // The loop below sets just what the skill lists, so leftovers of the skill charged before
        // would steer ShowCharge.
        isChargeRange = isChargeFlyDuration = false;
        chargeRange = chargeFlyDuration = Vec2.Zero;
        skillCastType = skill.castType;
        pressChargeDuration = skill.pressChargeDuration;
        foreach (var param in skill.pressChargeParamList.chargeParams ?? [])
        {
            switch (param.type)
            {
                case SkillBase.ChargeParamType.FlyDuration:
                    isChargeFlyDuration = true;
                    chargeFlyDuration = new Vec2(param.min, param.max);
                    selectDirectionRangeSize = skill.selectDirectionRangeSize;
                    selectRange = skill.selectedRadius;
                    break;
                case SkillBase.ChargeParamType.Range:
                    isChargeRange = true;
                    chargeRange = new Vec2(param.min, param.max);
                    break;
            }
        }
        if (DataManager.GameData.GetSkillInfoByResId(skill.pressChargeSkillResId) is { } charge)
            GameLogicProcess.UseSkill(charge.Id, Me.LogicPos.ToVector2, Vec2.Zero);
    }

    /// <summary>A shot that was refused, or for which another skill went out, would leave the hero charging with nobody at the button.</summary>
    private void EndIdleCharge()
    {
        // Set to 8, seven calls return here and the eighth goes on to the check. A new press at
        // that moment drops the check for good, as the count is zero by then.
        if (shotWait == 0 || --shotWait > 0 || pressed)
            return;
        if (SkillManager.skills.Exists(static skill => skill is SkillPressCharge charge && charge.playerHolder == Me))
            GameLogicProcess.CancelPressChargeSkill();
    }

    private void ShowCharge()
    {
        // Counted before the test below, so the marks have the right size when this button gets
        // them back.
        pressChargeTickTime += Clock.FrameTime;
        // Another finger aims something else meanwhile.
        if (Slot.aimedSkill != skillResId)
            return;
        float share = Math.Min(1, pressChargeTickTime / pressChargeDuration);
        if (isChargeRange)
        {
            // With a range of 100 to 300, half the charge gives 200, which is divided by the
            // mark's radius to get a scale.
            float size = Scalar.Lerp(chargeRange.X, chargeRange.Y, share) / SkillSlot.MarkRadius;
            Scale(Slot.curCircleRange, new Vec3(size, size, size));
            Scale(Slot.curSkillIndicator, new Vec3(size, size, size));
        }
        else if (isChargeFlyDuration)
        {
            // The reach grows with the flight time: from 0.4 to 1 the full factor is 2.5, and half
            // the charge gives 1.75, so a radius of 100 is drawn as 175.
            float growth = Scalar.Lerp(1, chargeFlyDuration.Y / chargeFlyDuration.X, share);
            float size = selectRange * growth / SkillSlot.MarkRadius;
            Scale(Slot.curCircleRange, new Vec3(size, size, size));
            if (skillCastType is SkillBase.CastType.SelectDirection or SkillBase.CastType.SelectDirectionRange)
                Scale(Slot.curSkillIndicator, new Vec3(selectDirectionRangeSize.X * growth / SkillSlot.MarkRadius, selectDirectionRangeSize.Y / SkillSlot.MarkRadius, 1));
            else if (skillCastType == SkillBase.CastType.SelectDirectionFan)
                Scale(Slot.curSkillIndicator, new Vec3(size, size, size));
        }
    }

    private static void Scale(SceneObject mark, Vec3 scale)
    {
        if (mark.Alive() is not null)
            mark.Transform.LocalScale = scale;
    }
}
