/*
 * Shifts, squashes and recolours the drawn body for 0.22 seconds after a hit. Flash calls
 * BeginRecoil, which reads curAttackActorPos, so Behit stores that first. UpdateRender then runs
 * Recoil until recoilLeft is 0, and EndRecoil breaks it off early.
 */
namespace ZyQ;

/// <summary>A body that was hit gives way for a moment, away from the blow. Its place in the battle doesn't.</summary>
public partial class AnimActorBase
{
    private const float RecoilTime = 0.22f;
    private const float RecoilWay = 6;
    private const float RecoilSquash = 0.13f;

    private float recoilLeft;
    private Vec2 recoilDir;

    private void BeginRecoil()
    {
        recoilLeft = RecoilTime;
        var away = LogicPos.ToVector2 - curAttackActorPos;
        // A blow from the same spot has no direction, so the body is only squashed.
        recoilDir = away.Length > 0.01f ? away.Normalised : Vec2.Zero;
    }

    private void Recoil()
    {
        if (recoilLeft <= 0 || BoneAnim.Alive() is not { } body)
            return;
        recoilLeft = Math.Max(0, recoilLeft - Clock.FrameTime);
        float share = recoilLeft / RecoilTime;
        // Out at once, back slowly.
        float push = share * share;
        var scale = Transform.LocalScale;
        // At half time push is 0.25, so a sideways blow shifts 1.5 at scale 1. The last pass has
        // push 0, which restores the rest pose.
        body.Shift = new Vec2(recoilDir.X * RecoilWay * push / (scale.X == 0 ? 1 : scale.X), recoilDir.Y * RecoilWay * 0.6f * push);
        body.Stretch = new Vec2(1 + RecoilSquash * push, 1 - RecoilSquash * push);
        if (hitFlashTickTime <= 0)
            return;
        var rest = BuffTint;
        float Fade(float from, float to) => to + (from - to) * share;
        body.Tint = new Color(Fade(meshColor.R, rest.R), Fade(meshColor.G, rest.G), Fade(meshColor.B, rest.B), meshColor.A);
    }

    protected void EndRecoil()
    {
        recoilLeft = 0;
        if (BoneAnim.Alive() is not { } body)
            return;
        body.Shift = Vec2.Zero;
        body.Stretch = new Vec2(1, 1);
    }
}
