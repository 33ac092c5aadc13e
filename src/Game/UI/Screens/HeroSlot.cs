namespace ZyQ;

/// <summary>A hero in the row of the practice menu. The chosen one steps forward.</summary>
public class HeroSlot : Component
{
    private const float Forward = 1.4f;
    private const float StepSpeed = 9;
    private const float StepDown = 26;

    private static readonly Color Absent = new(0.72f, 0.67f, 0.84f, 0.8f);

    [Authored] public Button button;
    [Authored] public HeroFigure figure;
    [Authored] public Image glow;
    [Authored] public Text label;

    /// <summary>Those that lead on from the chosen one.</summary>
    [Authored] public SceneObject keys;

    private HeroInfo hero;
    private bool isChosen;
    private float step;

    public void Show(HeroInfo shown)
    {
        hero = shown;
        Languages.Follow(label, hero.NameId);
        Dress();
    }

    public void Dress()
    {
        figure.Show(hero, Choices.SkinOf(hero), Choices.WeaponOf(hero));
        figure.Wear(hero, Choices.HeadWearOf(hero), Choices.ForceOf(hero));
        Colour();
    }

    public void Choose(bool chosen, bool greet)
    {
        isChosen = chosen;
        keys.SetActive(chosen);
        if (chosen)
            Object.MoveLast();
        if (chosen && greet)
            figure.Act("greet");
        Colour();
    }

    protected override void OnActivated()
    {
        step = isChosen ? 1 : 0;
        Place();
    }

    protected override void OnUpdate()
    {
        float goal = isChosen ? 1 : 0;
        if (step == goal)
            return;
        step = MathF.Abs(goal - step) < 0.004f ? goal : Scalar.Lerp(step, goal, Scalar.Clamp01(Clock.FrameTime * StepSpeed));
        Place();
    }

    /// <summary>Who isn't the player's yet, and doesn't wait to visit him, has a paler name.</summary>
    private void Colour() => label.Color = isChosen ? GameArt.Gold : Choices.CanPlay(hero) || Login.VisitCardOf(hero.Id) is not null ? Color.White : Absent;

    private void Place()
    {
        float scale = Scalar.Lerp(1, Forward, step);
        figure.Transform.LocalScale = new Vec3(scale, scale, 1);
        figure.Object.Rect.Anchored = new Vec2(0, -StepDown * step);
        glow.Color = glow.Color.WithAlpha(step * 0.85f);
    }
}
