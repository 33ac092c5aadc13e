namespace ZyQ;

/// <summary>A picture in the own side's colours looks different when the other side has set it into the battle.</summary>
public sealed class SidePicture : Component
{
    [Authored] public Sprite theirs;

    private Sprite ours;
    private SkillBase skill;
    private SpriteRenderer picture;

    protected override void OnCreated()
    {
        skill = Object.GetInParents<SkillBase>();
        picture = Get<SpriteRenderer>();
        ours = picture.Sprite;
    }

    /// <summary>A skill that wakes doesn't know its side yet.</summary>
    protected override void OnLateUpdate() => picture.Sprite = GameManager.Ins.Alive()?.IsMainPlayerCamp(skill.camp) == false ? theirs : ours;
}
