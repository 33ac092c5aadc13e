namespace ZyQ;

public partial class SkillPressCharge
{
    /// <summary>The charge as displayed, 0 to 1.</summary>
    [NoState] public float curChargeRate;

    /// <summary>The display runs a little ahead, so that it is full when the charge is.</summary>
    protected override void OnPhysicsStep()
    {
        if (playerHolder.Alive() is not { } hero)
            return;
        curChargeRate = MathF.Min(1, Scalar.Lerp(curChargeRate, nextChargeRate + 0.05f, Clock.PhysicsStep * 5));
        hero.UpdatePressChargeCD(1 - curChargeRate);
    }

    private void HideCharge(Player hero)
    {
        hero.ShowPressChargeCD(false);
        if (hero.IsMe() && UIBattle.Ins.Alive()?.GetFixedSkillButton(upChargeSkillResId).Alive() is { Pressed: true } button)
            button.PressChargeOver();
    }
}
