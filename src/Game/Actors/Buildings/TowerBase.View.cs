/*
 * Shows the wear of a building that shoots. towerState goes from Intact through Damaged to
 * Destroyed, and each change plays a clip and replaces the one effect held in towerHPEffectObj;
 * spawning sets it back to Intact. In view, UpdateRender also updates the hit point bar and fades
 * the picture while it covers the main player.
 */
namespace ZyQ;

public partial class TowerBase
{
    private const byte Intact = 0, Damaged = 1, Destroyed = 2;

    /// <summary>Effects at half of the hit points and more, below it, and at the end.</summary>
    [Authored, TemplateName] public string effect50Up, effect50, effectDie;

    /// <summary>Takes the place of the building's picture when it has fallen; none for buildings with clips.</summary>
    [Authored] public Sprite ruin;

    /// <summary>Distance from the main player within which the warning shows.</summary>
    [Authored] public float alertDistanse;
    [Authored] public float firePointHeight;
    [Authored, TemplateName] public string alertEffectId, safeEffectId, attackEffectId, chainLineId;

    protected AttackWarning warning;
    protected ParticleSystem towerHPEffectObj;

    /// <summary>0 intact, 1 damaged, 2 destroyed.</summary>
    protected byte towerState;

    /// <summary>
    /// Tick goes through this property, while death and recycling read the field, so that cleaning
    /// up does not create a warning.
    /// </summary>
    private AttackWarning Warning => warning ??= new AttackWarning(alertEffectId, safeEffectId, attackEffectId, chainLineId, firePointHeight);

    public override void UpdateRender()
    {
        // Out of view the bar is no longer updated, so it is moved to InvisiblePos and does not
        // stay where it last stood.
        if (GameManager.Ins.InMainPlayerView(LogicPos.ToVector2))
        {
            UpdateHPUI();
            ThinOut();
        }
        else if (tmHPBar.Alive() is { } bar)
            bar.Anchored = Common.InvisiblePos.ToVector2;
        base.UpdateRender();
    }

    public override void CreateHPBar() => LoadHPBar("HP_Bar_Tower", "HP_Bar_Enemy_Tower");

    public override bool InMapDisplayRange(ActorBase actor) => IsWithin(actor, DataManager.Constant.Moba_Tower_MapDisplayRange);

    public void PlayDeathAnimEffect()
    {
        // Null only recycles the present effect. The death effect below is not kept in
        // towerHPEffectObj, so ShowHPEffect does not recycle it later.
        ShowHPEffect(null);
        towerState = Destroyed;
        PlaySmooth("Damage_2", true);
        if (ruin.Alive() is not null && Get<SpriteRenderer>().Alive() is { } picture)
            picture.Sprite = ruin;
        if (!string.IsNullOrEmpty(effectDie))
            ObjectPool.CreateParticleEffect(effectDie, LogicPos.ToVector2);
    }

    /// <summary>Whoever stands behind it still sees his own hero.</summary>
    private void ThinOut()
    {
        if (Get<SpriteRenderer>().Alive() is not { } picture || GameManager.Ins.mainPlayer.Alive() is not { } me)
            return;
        var way = (me.Transform.Position - Transform.Position).XY;
        // With beAttackRadius 80 and lableYOffset 200, a living player 50 to the side and 120
        // further up is hidden, while one at the same height or below stands in front and is not.
        bool hides = me.IsAlive && MathF.Abs(way.X) < beAttackRadius && way.Y > 0 && way.Y < lableYOffset;
        picture.Color = picture.Color.WithAlpha(Obstacle.Fade(picture.Color.A, hides));
    }

    private void ShowIntact()
    {
        towerState = Intact;
        PlaySmooth("Idle_1", true);
        ShowHPEffect(effect50Up);
    }

    private void ShowDamaged()
    {
        // Leaving only from Intact keeps later hits from restarting the clip and a destroyed
        // building from looking damaged again. Exactly half of the hit points still counts as
        // intact.
        if (towerState != Intact || CurHPPercent >= 0.5f)
            return;
        towerState = Damaged;
        PlaySmooth("Damage_1", true);
        ShowHPEffect(effect50);
    }

    private void PlayDamagedIdle()
    {
        // Waits until the damage clip is over. Without a living BoneAnim the comparison gives
        // null, which also counts as not playing.
        if (towerState == Damaged && BoneAnim.Alive()?.IsPlayingClip("Damage_1") != true)
            PlaySmooth("Idle_2", false);
    }

    private void ShowHPEffect(string effect)
    {
        if (towerHPEffectObj.Alive() is { } old)
            ObjectPool.RecycleParticleSystem(old);
        towerHPEffectObj = string.IsNullOrEmpty(effect) ? null : ObjectPool.CreateParticleEffect(effect, LogicPos.ToVector2);
    }
}
