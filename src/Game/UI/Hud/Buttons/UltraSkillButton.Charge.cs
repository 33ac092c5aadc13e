using ZyQBase;

namespace ZyQ;

/// <summary>Skills that charge while the button is held.</summary>
public partial class UltraSkillButton
{
    public bool isPressCharging;
    public SkillBase.CastType skillCastType;

    /// <summary>Seconds charged, and seconds to the full charge.</summary>
    public float pressChargeTickTime, pressChargeDuration;

    public bool isChargeRange, isChargeFlyDuration;

    /// <summary>X the least, Y the most.</summary>
    public Vec2 chargeRange, chargeFlyDuration;

    public Vec2 selectDirectionRangeSize;
    public float selectRange;

    /// <summary>The battle ended the charge while the button was held.</summary>
    public void PressChargeOver() { /*shape*/ }
}
