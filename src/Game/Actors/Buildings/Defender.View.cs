/*
 * Gives the guard its warning for enemy main players. ShowWarning, called by Tick while the guard
 * lives, creates the warning on first need and refreshes it, and UpdateRender makes the rings
 * follow, since this building walks.
 */
namespace ZyQ;

public partial class Defender
{
    /// <summary>Distance from the main player within which the warning shows.</summary>
    [Authored] public float alertDistanse;
    [Authored] public float firePointHeight;
    [Authored, TemplateName] public string alertEffectId, safeEffectId, attackEffectId, chainLineId;

    protected AttackWarning warning;

    public override void UpdateRender()
    {
        base.UpdateRender();
        warning?.Follow(this);
    }

    public override bool InMapDisplayRange(ActorBase actor) => IsWithin(actor, DataManager.Constant.Moba_Tower_MapDisplayRange);

    private void ShowWarning()
    {
        // Returns before a warning is created, so the field can stay null and its users must check
        // it.
        if (GameManager.Ins.IsMainPlayerCamp(camp))
            return;
        warning ??= new AttackWarning(alertEffectId, safeEffectId, attackEffectId, chainLineId, firePointHeight);
        warning.Refresh(this, alertDistanse);
    }
}
