namespace ZyQ;

/// <summary>Shows where the poison is: fog and a bright edge around what is safe, and a frame on the small map.</summary>
public class SafeAreaView : Component
{
    /// <summary>Farther than anybody sees from the edge of a map.</summary>
    private const float FogDepth = 2400;

    private const float EdgeWidth = 5;

    /// <summary>Left, right, below and above.</summary>
    [Authored] public SpriteRenderer[] fog = [];

    /// <summary>In the same order.</summary>
    [Authored] public SpriteRenderer[] edges = [];

    private Vec2 shown;

    protected override void OnActivated() => shown = new Vec2(-1, -1);

    protected override void OnUpdate()
    {
        var circle = Get<SkillPosionCircle>();
        var size = circle.curSafeRange;
        if (size.SameBits(shown))
            return;
        shown = size;
        var half = size * 0.5f;
        float beyond = FogDepth * 0.5f;
        Place(fog[0], -half.X - beyond, 0, FogDepth, size.Y);
        Place(fog[1], half.X + beyond, 0, FogDepth, size.Y);
        Place(fog[2], 0, -half.Y - beyond, size.X + 2 * FogDepth, FogDepth);
        Place(fog[3], 0, half.Y + beyond, size.X + 2 * FogDepth, FogDepth);
        Place(edges[0], -half.X, 0, EdgeWidth, size.Y);
        Place(edges[1], half.X, 0, EdgeWidth, size.Y);
        Place(edges[2], 0, -half.Y, size.X, EdgeWidth);
        Place(edges[3], 0, half.Y, size.X, EdgeWidth);
        UIBattle.Ins.Alive()?.miniMap.Alive()?.ShowSafeArea(Box2.Around(circle.LogicPos.ToVector2, size));
    }

    protected override void OnDeactivated() => UIBattle.Ins.Alive()?.miniMap.Alive()?.HideSafeArea();

    private static void Place(SpriteRenderer renderer, float x, float y, float width, float height)
    {
        renderer.Transform.LocalPosition = new Vec3(x, y);
        renderer.Size = new Vec2(width, height);
    }
}
