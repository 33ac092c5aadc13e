using ZyQBase;

namespace ZyQ;

/// <summary>A skill, a skill card, the super skill or the attack: what it is bound to and how it looks.</summary>
public partial class UltraSkillButton : SkillButtonBase, IBeginDrag, IEndDrag
{
    [Authored] public Image ultraSkillIcon;

    /// <summary>The cover while the skill can't be used.</summary>
    [Authored] public Image ultraSkillMask;

    /// <summary>The next charge of a skill that stacks them.</summary>
    [Authored] public Image accumSkillMask;

    [Authored] public Text DC_Text_Accum;

    /// <summary>Played when a cooldown ends.</summary>
    [Authored] public Animator avalibleEffect;

    [Authored] public Text DC_Text_CountDown;
    [Authored] public SceneObject Unavailable;

    /// <summary>The time left for a follow-up skill.</summary>
    [Authored] public Image linkedProgress;

    [Authored] public Image superSkillProgress;
    [Authored] public SceneObject superSkillMask;
    [Authored] public Animator superSkillAvalibleAnim;

    [Authored] public SkillButtonType type = SkillButtonType.Skill;

    /// <summary>Bound to a skill that exists.</summary>
    public bool enableSkill = true;

    /// <summary>A card is here or on its way.</summary>
    public bool haveSkillCard;

    public bool isSkillAccum;

    public bool IsAttack
    {
        get => type == SkillButtonType.Attack;
        set => type = value ? SkillButtonType.Attack : type;
    }

    public bool IsSuperSkill
    {
        get => type == SkillButtonType.SuperSkill;
        set => type = value ? SkillButtonType.SuperSkill : type;
    }

    public bool IsSkillCard
    {
        get => type == SkillButtonType.SkillCard;
        set => type = value ? SkillButtonType.SkillCard : type;
    }

    /// <summary>Binds the button; a new card flies to it first. Empty unbinds.</summary>
    public void Init(string skillTemplateRes) { /*shape*/ }

    public void InnerInit(string skillTemplateRes) { /*shape*/ }

    public void isShowUnavailable(bool isShow) { /*shape*/ }

    protected override void OnActivated() { /*shape*/ }

    protected override void OnDeactivated() { /*shape*/ }

    protected override void OnLateUpdate() { /*shape*/ }
}
