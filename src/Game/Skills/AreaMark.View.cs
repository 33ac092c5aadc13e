namespace ZyQ;

/// <summary>On the ground below a skill: whose it is, how far it reaches, and how soon it strikes.</summary>
public sealed class AreaMark : Component
{
    /// <summary>The picture's radius at a scale of 1.</summary>
    private const float PictureRadius = 100;

    private const float FadeTime = 0.2f;

    /// <summary>What hits longer is a field, not a blow.</summary>
    private const float LongestBlow = 0.5f;

    [Authored] public SpriteRenderer rim;

    /// <summary>Grows to the rim while the skill gathers.</summary>
    [Authored] public SpriteRenderer fill;

    [Authored] public Color ours = new(0.45f, 0.8f, 1), theirs = new(1, 0.33f, 0.27f);

    private SkillBase skill;
    private float age;

    protected override void OnCreated() => skill = Object.GetInParents<SkillBase>();

    protected override void OnActivated()
    {
        age = 0;
        Show();
    }

    protected override void OnLateUpdate()
    {
        age += Clock.FrameTime;
        Show();
    }

    private void Show()
    {
        if (skill.Alive() is null || GameManager.Ins.Alive() is not { } root)
            return;
        float scale = skill.rangeRadius / PictureRadius;
        Transform.LocalScale = new Vec3(scale, scale, 1);
        float gathered = skill.delayTime > 0 ? Scalar.Clamp01(age / skill.delayTime) : 1;
        // What strikes once is over with the blow; a field stays as long as it works.
        bool isField = skill.attackDuration > LongestBlow;
        float left = isField ? 1 : Scalar.Clamp01(1 - (age - skill.delayTime) / FadeTime);
        var color = root.IsMainPlayerCamp(skill.camp) ? ours : theirs;
        rim.Color = color.WithAlpha(Scalar.Clamp01(age / FadeTime) * left * 0.9f);
        fill.Color = color.WithAlpha(left * (isField && gathered >= 1 ? 0.22f : 0.4f));
        fill.Transform.LocalScale = new Vec3(gathered, gathered, 1);
    }
}
