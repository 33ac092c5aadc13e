namespace ZyQ;

/// <summary>What a skill sets into the battle springs up while the skill gathers, and folds again before it ends.</summary>
public sealed class Unfolds : Component
{
    private const float LeastTime = 0.15f;
    private const float GoTime = 0.2f;

    /// <summary>How far it springs beyond its size, as in a usual "back" curve.</summary>
    private const float Spring = 1.7f;

    /// <summary>Its size in the first moment and the last.</summary>
    [Authored] public Vec2 folded = new(0.5f, 0.5f);

    private SkillBase skill;
    private SpriteRenderer picture;
    private Color color;
    private float age, going;

    protected override void OnCreated()
    {
        skill = Object.GetInParents<SkillBase>();
        picture = Get<SpriteRenderer>();
        color = picture.Color;
    }

    protected override void OnActivated()
    {
        age = going = 0;
        Show();
    }

    protected override void OnLateUpdate()
    {
        age += Clock.FrameTime;
        if (skill.SkillEffective && (float)skill.RemainDuration <= GoTime)
            going += Clock.FrameTime;
        Show();
    }

    private void Show()
    {
        float come = Scalar.Clamp01(age / MathF.Max(skill.delayTime, LeastTime));
        float left = Scalar.Clamp01(1 - going / GoTime);
        float back = come - 1;
        float size = (1 + (Spring + 1) * back * back * back + Spring * back * back) * left;
        Transform.LocalScale = new Vec3(Scalar.Lerp(folded.X, 1, size), Scalar.Lerp(folded.Y, 1, size), 1);
        picture.Color = color.WithAlpha(color.A * MathF.Min(1, 2 * come) * left);
    }
}
