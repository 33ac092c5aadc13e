namespace ZyQ;

/// <summary>The picture of a thing on the ground that comes flying in an arc: once it lies, it can be taken.</summary>
public sealed class Tossed : Component
{
    private const float Height = 34;

    private SkillBase skill;
    private float age;
    private bool lies;

    protected override void OnCreated() => skill = Object.GetInParents<SkillBase>();

    protected override void OnActivated()
    {
        (age, lies) = (0, false);
        Show();
    }

    protected override void OnLateUpdate()
    {
        if (lies)
            return;
        age += Clock.FrameTime;
        Show();
    }

    private void Show()
    {
        float way = skill.attackDelayTime > 0 ? Scalar.Clamp01(age / skill.attackDelayTime) : 1;
        lies = way >= 1;
        Transform.LocalPosition = new Vec3(0, 4 * Height * way * (1 - way), 0);
        float size = MathF.Min(1, 0.4f + 2 * way);
        Transform.LocalScale = new Vec3(size, size, 1);
    }
}
