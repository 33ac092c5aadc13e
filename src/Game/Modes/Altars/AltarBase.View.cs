namespace ZyQ;

public abstract partial class AltarBase
{
    /// <summary>Played as it opens.</summary>
    [Authored] public string startAnim;

    /// <summary>Queued after each attack.</summary>
    [Authored] public string idleAnim;

    [Authored] public AltarIcon miniMapIcon;

    public override void UpdateRender()
    {
        if (IsOpen())
        {
            if (GameManager.Ins.InMainPlayerView(LogicPos.ToVector2))
                UpdateHPUI();
            else if (tmHPBar.Alive() is { } bar)
                bar.Anchored = Common.InvisiblePos.ToVector2;
            ShowRanges();
        }
        base.UpdateRender();
    }

    public override void CreateHPBar() => LoadHPBar("HP_Bar_Tower", "HP_Bar_Enemy_Tower");

    protected void PlayClip(string clip)
    {
        if (!string.IsNullOrEmpty(clip))
            PlaySmooth(clip, true);
    }

    protected void QueueIdle()
    {
        if (!string.IsNullOrEmpty(idleAnim))
            BoneAnim.Alive()?.PlayQueued(idleAnim);
    }

    protected void PlayThenIdle(string clip)
    {
        PlayClip(clip);
        QueueIdle();
    }

    private void ShowRanges()
    {
        if (!DebugDraw.On || !GameManager.Ins.enableDrawLine)
            return;
        var centre = LogicColliderCenter.ToVector3;
        CommonHelper.DrawCircle((float)CurAttackRange, centre, new Color(1, 0, 0));
        CommonHelper.DrawCircle(lockedRange, centre, new Color(0, 0, 1));
        CommonHelper.DrawCircle(searchRange, centre, new Color(0, 1, 1));
        CommonHelper.DrawCircle(DataManager.Constant.Moba_Altar_MapDisplayRange, centre, new Color(1, 1, 0));
    }
}
