/*
 * Draws the altar by its open state and supplies the clip helpers for its opening and attacks.
 * Each UpdateRender picks the sprite, then handles the health bar only while the altar is open.
 * StartAltar goes through PlayThenIdle, so the idle clip follows the opening clip.
 */
namespace ZyQ;

public abstract partial class AltarBase
{
    /// <summary>Played as it opens.</summary>
    [Authored] public string startAnim;

    /// <summary>Queued after each attack.</summary>
    [Authored] public string idleAnim;

    [Authored] public AltarIcon miniMapIcon;

    /// <summary>Takes the place of its picture until it opens, and again once it has fallen.</summary>
    [Authored] public Sprite asleep;

    private Sprite awake;

    public override void UpdateRender()
    {
        ShowSleep();
        if (IsOpen())
        {
            // Out of view the bar is moved aside, not deactivated; a bar that is not there is
            // skipped.
            if (GameManager.Ins.InMainPlayerView(LogicPos.ToVector2))
                UpdateHPUI();
            else if (tmHPBar.Alive() is { } bar)
                bar.Anchored = Common.InvisiblePos.ToVector2;
        }
        base.UpdateRender();
    }

    public override void CreateHPBar() => LoadHPBar("HP_Bar_Tower", "HP_Bar_Enemy_Tower");

    private void ShowSleep()
    {
        if (asleep.Alive() is null || Get<SpriteRenderer>().Alive() is not { } picture)
            return;
        // The waking picture is taken before the first overwrite below. Taken later, it would be
        // the sleeping one.
        if (awake.Alive() is null)
            awake = picture.Sprite;
        picture.Sprite = IsOpen() ? awake : asleep;
    }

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
}
