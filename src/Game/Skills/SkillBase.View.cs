/*
 * Draws the skill from logic state that is read here but not written, such as LogicPos,
 * LogicRotation and skillEffective. A drawn frame runs from UpdateRender through
 * UpdateRenderTransform, where skillEffective decides between the delay, with its warning, and the
 * live phase, with its following. ShowDelayEffect and ShowCampEffect create effects and keep them
 * in fields, which that frame step then moves. The automatic aim and the change of the HUD button
 * are here too, and use none of those effects.
 */
using ZyQ;

namespace ZyQBase;

public abstract partial class SkillBase
{
    public bool isHide;
    public ParticleSystem enemyPlayEffectObj;

    /// <summary>Seen by the own side only.</summary>
    [Authored, TemplateName] public string allyPlayEffect;
    /// <summary>Goes where the skill goes; off, it stays where it began.</summary>
    [Authored] public bool allyPlayEffectFollow;
    /// <summary>Seen by everybody else.</summary>
    [Authored, TemplateName] public string enemyPlayEffect;
    /// <summary>Goes where the skill goes; off, it stays where it began.</summary>
    [Authored] public bool enemyPlayEffectFollow;
    public ParticleSystem allyPlayEffectObj;
    /// <summary>
    /// Already turned to the skill's direction by ShowDelayEffect, so the frame step only adds it.
    /// </summary>
    public Vec2 delayEffectWorldOffset;
    public ParticleSystem delayEffectComp;

    /// <summary>Below it the drawn object is pulled harder, to keep up with the steps.</summary>
    internal const int LowFrameRate = 32;

    /// <summary>Hits are seen on the chest, not at the feet.</summary>
    private const float BodyHeight = 24;

    /// <summary>
    /// Null until FindOwnEffects has searched; an empty array means that it searched and found
    /// none.
    /// </summary>
    private ParticleSystem[] ownEffects;
    private SkeletonAnimation ownAnimation;
    private DrawnHeight ownHeight;

    public override void UpdateRender()
    {
        if (inMainPlayerView)
            UpdateRenderTransform(Clock.SmoothFrameTime);
    }

    protected void UpdateRenderTransform(float deltaTime)
    {
        // Comes before the test of isHide, so a hidden skill goes on turning and has no old angle
        // to catch up with when shown.
        if (skillEffective)
            SmoothRotation(deltaTime);
        if (isHide)
            return;
        var owner = holder.Alive();
        if (skillEffective)
        {
            if (followType == FollowType.Caster && owner is not null)
                DrawAt(owner);
            else if (followType == FollowType.Target && followActor.Alive() is { } target)
                DrawAt(target);
            if (allyPlayEffectFollow)
                owner?.EffectFollowActor(allyPlayEffectObj);
            if (enemyPlayEffectFollow)
                owner?.EffectFollowActor(enemyPlayEffectObj);
        }
        else
        {
            if (followHolderInDelayDuraion && owner is not null)
                DrawAt(owner);
            if (delayEffectComp.Alive() is { } effect)
            {
                // Chosen anew in each frame: if the holder dies during the delay, the warning
                // moves under the skill itself.
                var under = delayEffectUsePlayerPos && owner is not null ? owner.Transform : Transform;
                effect.Transform.Position = under.Position + delayEffectWorldOffset;
            }
        }
        orbitEffect?.Update(deltaTime);
        UpdateRenderTransformImpl(deltaTime);
    }

    /// <summary>
    /// Called last and not for a hidden skill, so an override sees the position already set for
    /// this frame and can change it.
    /// </summary>
    protected virtual void UpdateRenderTransformImpl(float deltaTime)
    {
    }

    /// <summary>Moves the drawn object off the screen. A following skill that is shown again returns in the next drawn frame.</summary>
    public void Hide(bool hide)
    {
        isHide = hide;
        Transform.Position = Common.InvisiblePos.ToVector3;
    }

    public void ActiveEffect()
    {
        FindOwnEffects();
        ownHeight.Alive()?.Rise();
        // The list already holds the systems of all children; playing children along with each
        // would start them repeatedly.
        foreach (var effect in ownEffects)
            effect.Alive()?.Play(children: false);
        if (ownAnimation.Alive() is { } animation)
            animation.Play(animation.StartClip);
    }

    public void DeActiveEffect()
    {
        FindOwnEffects();
        // Clearing also takes away particles that are already in the air, not just the source of
        // new ones.
        foreach (var effect in ownEffects)
            effect.Alive()?.Stop(children: false, clear: true);
        ownAnimation.Alive()?.Stop();
    }

    protected void PlayAttackEffect(AnimActorBase actor)
    {
        if (string.IsNullOrEmpty(attackEffect) || holder.Alive() is not { Visible: true } || actor.actorType is ActorType.Grass or ActorType.BrokenObstacle)
            return;
        // Comparing with true also covers a missing GameManager, whose null result counts as not
        // loaded.
        if (GameManager.Ins.Alive()?.IsAllLoadingDone() != true)
            return;
        if (ObjectPool.CreateParticleEffectInMainPlayerView(attackEffect, actor.LogicPos.ToVector2).Alive() is not { } effect)
            return;
        effect.Transform.Position += new Vec2(0, BodyHeight);
        if (isAttackEffectRotate)
            effect.Transform.Rotation = CommonHelper.RotateToDir((actor.LogicPos - LogicPos).ToVector2);
    }

    /// <summary>What the HUD aims at for that actor: its position or the direction to it.</summary>
    public FixVector2 CastTypeGetPosOrDir(AnimActorBase animActor)
    {
        if (animActor.Alive() is null)
            return FixVector2.zero;
        // A place on the map for SelectPosition; for other kinds a direction of length one from
        // the main player, so callers must read the result by castType.
        if (castType == CastType.SelectPosition)
            return animActor.LogicPos;
        return GameManager.Ins.mainPlayer.Alive() is { } me ? (animActor.LogicPos - me.LogicPos).normalized : FixVector2.zero;
    }

    /// <summary>The automatic aim among these actors; zero when none fits.</summary>
    public FixVector2 SkillAutoSearchTargetPos(List<AnimActorBase> actors)
    {
        if (GameManager.Ins.mainPlayer.Alive() is not { } me)
            return FixVector2.zero;
        AnimActorBase pick = null;
        Fix64 least = default;
        foreach (var actor in actors)
        {
            // Enemy skips actors of the main player's camp, Our skips those of other camps, Not
            // skips nobody.
            if (campType != CampType.Not && (actor.camp == me.camp) != (campType == CampType.Our))
                continue;
            // The smallest measure wins, so hit points are negated for MaxHp: 300 and 500 become
            // -300 and -500, and 500 is picked. Squared distance gives the same order as distance
            // without a root.
            Fix64 measure = rangeType switch
            {
                SelectTargetType.Lately => (actor.LogicPos - me.LogicPos).sqrMagnitude,
                SelectTargetType.MinHp => (Fix64)actor.hp,
                _ => -(Fix64)actor.hp,
            };
            // The last of equals has the most hit points, the first the least.
            if (pick.Alive() is not null && (rangeType == SelectTargetType.MaxHp ? measure > least : measure >= least))
                continue;
            pick = actor;
            least = measure;
        }
        return CastTypeGetPosOrDir(pick);
    }

    protected void SmoothRotation(float deltaTime)
    {
        if (rotateSpeed == 0)
            return;
        var root = GameManager.Ins.Alive();
        float pull = root is null ? 1 : root.fps < LowFrameRate ? root.skillRotateLerpCoff.X : root.skillRotateLerpCoff.Y;
        // The speed is a share of the remaining angle here, and its sign doesn't matter: -5 in a
        // frame of 0.02 seconds with a pull of 1 closes a tenth of the gap. The turn therefore
        // slows down as it nears LogicRotation.
        Transform.Rotation = Rot.Slerp(Transform.Rotation, LogicRotation, MathF.Abs(rotateSpeed) * deltaTime * pull);
    }

    private void DrawAt(AnimActorBase actor) => Transform.Position = actor.Transform.Position + offset;

    private bool IsInView() => GameManager.Ins.Alive() is { } root && root.InMainPlayerView(LogicPos.ToVector2);

    private void PlayClip()
    {
        // forcePlayClip skips only the camera test; the volume is still scaled by Hearing.
        if (clip.Alive() is not null && (forcePlayClip || IsInCamera()))
            SkillManager.PlayAudioClip(clip, mixerGroup, volume * Hearing.Of(holder, LogicPos.ToVector2));
    }

    private bool IsInCamera() =>
        GameManager.Ins.Alive() is { } root && root.mainCamera.Alive() is not null && root.IsInCamera(LogicPos.ToVector3);

    private void ShowDelayEffect(Vec2 dir)
    {
        if (string.IsNullOrEmpty(delayEffect))
            return;
        delayEffectComp = ObjectPool.CreateParticleEffect(delayEffect);
        delayEffectWorldOffset = delayEffectoffset;
        if (delayEffectComp.Alive() is null)
            return;
        if (delayEffectRotate)
        {
            var toDir = CommonHelper.RotateToDir(dir);
            delayEffectComp.Transform.Rotation = toDir;
            // Only X turns with the skill, while Y stays a plain lift. With an offset of (30, 10)
            // and a quarter turn to the left, X becomes (0, 30) and the sum is (0, 40).
            delayEffectWorldOffset = (toDir * new Vec3(delayEffectoffset.X, 0)).XY + new Vec2(0, delayEffectoffset.Y);
        }
        var under = delayEffectUsePlayerPos && holder.Alive() is { } owner ? owner.LogicPos : LogicPos;
        delayEffectComp.Transform.Position = under.ToVector2 + delayEffectWorldOffset;
    }

    private void ShowCampEffect()
    {
        // One of the two effects is created, never both. Without a GameManager the skill counts as
        // not ours.
        bool isOurs = GameManager.Ins.Alive() is { } root && root.mainPlayerCamp == camp;
        string effect = isOurs ? allyPlayEffect : enemyPlayEffect;
        if (string.IsNullOrEmpty(effect))
            return;
        var shown = ObjectPool.CreateParticleEffect(effect, LogicPos.ToVector2);
        if (isOurs)
            allyPlayEffectObj = shown;
        else
            enemyPlayEffectObj = shown;
    }

    /// <summary>The button of this skill becomes that of the trigger skill.</summary>
    private void ShowTriggerSkill(PlayerBase actor)
    {
        // Without a HUD there is no button to change, which is no error; a HUD that lacks the
        // button is logged. The actor serves only that message.
        if (UIBattle.Ins.Alive() is not { } hud)
            return;
        var button = hud.GetFixedSkillButton(skillResId).Alive();
        if (button is null)
            Log.Error("是否二段技能，是,即忽略该日志-a heroId:" + actor.heroId + "skillResId:" + skillResId + "skillBtn: null");
        else
            button.Init(triggerSkillResId);
    }

    private void FindOwnEffects()
    {
        // Searched once per object and kept through its later lives, so particle systems added
        // afterwards are not played or stopped. Inactive children are included, since they may be
        // switched on later.
        if (ownEffects is not null)
            return;
        var found = new List<ParticleSystem>();
        Object.GetAllInChildren(found, inactive: true);
        ownEffects = found.ToArray();
        ownAnimation = Object.GetInChildren<SkeletonAnimation>(inactive: true);
        ownHeight = Object.GetInChildren<DrawnHeight>(inactive: true);
    }
}
