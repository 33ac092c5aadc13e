namespace ZyQ.Bots;

public sealed class HasGoodNearby : BotCondition<AnimActorBase>
{
    [Authored] public Shared<float> radius = 0f;
    /// <summary>Gets the place of the nearest halo, or 0, 0.</summary>
    [Authored] public Shared<Vec2> goodPos = new();

    protected override bool Holds()
    {
        bool found = AICommon.GetTargetPos(AITargetType.Item, actor, (Fix64)radius.Value, out FixVector2 pos);
        goodPos.Value = found ? pos.ToVector2 : Vec2.Zero;
        return found;
    }
}
