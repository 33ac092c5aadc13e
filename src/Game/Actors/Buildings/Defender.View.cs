using ZyQBase;

namespace ZyQ;

public partial class Defender
{
    /// <summary>Distance from the main player within which the warning shows.</summary>
    [Authored] public float alertDistanse;
    [Authored] public float firePointHeight;
    [Authored] public string alertEffectId, safeEffectId, attackEffectId, chainLineId;

    protected AttackWarning warning;
    protected Image miniMapHPIcon;
    protected Animator miniMapAttackAnim;

    public override void UpdateRender()
    {
        base.UpdateRender();
        warning?.Follow(this);
    }

    public override bool InMapDisplayRange(ActorBase actor)
    {
        Fix64 range = (Fix64)DataManager.Constant.Moba_Tower_MapDisplayRange;
        return (LogicPos - actor.LogicPos).sqrMagnitude <= range * range;
    }

    private void ShowWarning()
    {
        if (GameManager.Ins.IsMainPlayerCamp(camp))
            return;
        warning ??= new AttackWarning(alertEffectId, safeEffectId, attackEffectId, chainLineId, firePointHeight);
        warning.Refresh(this, alertDistanse);
    }

    private void ShowMiniMapHP()
    {
        if (miniMapHPIcon.Alive() is { } icon)
            icon.Fill = (float)CurHPPercent;
        else
            miniMapHPIcon = GetTowerMiniMapFGImage();
    }

    private void PlayMiniMapHit()
    {
        if (miniMapAttackAnim.Alive() is null)
        {
            miniMapAttackAnim = MiniMapIcon.Alive()?.Child("Ani_Effect").Alive()?.Get<Animator>();
            miniMapAttackAnim.Alive()?.SetActive(true);
        }
        if (miniMapAttackAnim.Alive() is { } hit && !CommonHelper.IsAnimatorPlaying(hit))
            hit.Restart();
    }
}
