namespace ZyQ;

/// <summary>The safe zone of the dungeon modes, which shrinks as it lives.</summary>
public class SkillPosionCircle : SkillAOE
{
    /// <summary>Width and height.</summary>
    [Authored] public Vec2 initSafeRange;
    /// <summary>What both sides lose in a second.</summary>
    [Authored] public float posionSpeed;
    public Vec2 curSafeRange;

    /// <summary>The poison is what lies outside of the zone.</summary>
    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(curSafeRange);
    }

    protected override bool OnCollideActor(AnimActorBase actor) =>
        base.OnCollideActor(actor) && !Box2.Around(LogicPos.ToVector2, curSafeRange).Contains(actor.LogicPos.ToVector2);

    protected override void InitSkillImpl()
    {
        curSafeRange = initSafeRange;
        base.InitSkillImpl();
    }

    protected override void TickImpl()
    {
        float step = (float)((Fix64)posionSpeed * GameTime.deltaTime);
        curSafeRange = new Vec2(MathF.Max(curSafeRange.X - step, 0), MathF.Max(curSafeRange.Y - step, 0));
        base.TickImpl();
    }
}
