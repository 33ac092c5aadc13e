/*
 * Binds a button to a skill and keeps its look in step with the hero. Init takes the skill's
 * resource name: a new card is announced and sent as a trail that calls Receive on arrival, and
 * other bindings go straight to InnerInit, which looks up the prefab and resets what the button
 * shows. OnLateUpdate then sets tint, size and the unavailable mark, or the glow of the super
 * skill. OnDeactivated drops a press, a charge and a follow-up window, so none of them outlives
 * the visible button.
 */
namespace ZyQ;

/// <summary>A skill, a skill card, the super skill or the attack: what it is bound to and how it looks.</summary>
public partial class UltraSkillButton : SkillButtonBase, IBeginDrag, IEndDrag
{
    private const string CardTrail = "Sup_Prop_Trail";
    private const float PressedSize = 0.92f;

    private static readonly Color asleep = new(0.45f, 0.42f, 0.55f);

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
    [Authored] public Animator rim;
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
        // Only true changes the type; false leaves it as it is, so a button can't be left without
        // one. The next two setters work alike.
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

    /// <summary>The card on its way here.</summary>
    private string announcedCard;

    /// <summary>
    /// Null until the first call, so that one is carried out whatever it asks for.
    /// </summary>
    private bool? shownUnavailable;

    /// <summary>Binds the button; a new card flies to it first. Empty unbinds.</summary>
    public void Init(string skillTemplateRes)
    {
        bool isBound = !string.IsNullOrEmpty(skillTemplateRes);
        // In a fill-up frame a card skips the trail and is bound at once.
        if (IsSkillCard && isBound && !GameLogicProcess.IsFillUpFrame)
        {
            // Both fields must be set before the trail starts, because Receive checks them, and it
            // may be called right below when no trail could be made.
            haveSkillCard = true;
            announcedCard = skillTemplateRes;
            if (!SendTrail(skillTemplateRes))
                Receive(skillTemplateRes);
            return;
        }
        // The press belongs to a card that is leaving or to an attack being replaced. This has to
        // come before InnerInit, which clears pressed and would leave the marks standing.
        if (pressed && (IsSkillCard && !isBound || IsAttack && isBound))
            Slot.OnResetSkillButton();
        // A trail still in the air then finds no card wanted, and Receive ignores it.
        if (IsSkillCard && !isBound)
            haveSkillCard = false;
        InnerInit(skillTemplateRes);
    }

    public void InnerInit(string skillTemplateRes)
    {
        skillResId = skillTemplateRes ?? "";
        pressed = false;
        triggerStarted = false;
        shownTenths = shownCharges = NothingShown;
        shownEnabled = null;
        // An empty name or a missing prefab gives null, which turns the button off and brings up
        // the empty icon below.
        var skill = skillResId.Length > 0 ? SkillManager.GetSkillPrefab(skillResId).Alive() : null;
        if (skillResId.Length > 0 && DataManager.GameData.GetSkillInfoByResId(skillResId) is { } info)
        {
            skillId = info.Id;
            // The skill's data decides this, so the super skill's parts are reset even if the
            // button was set up as another type.
            if (info.SkillXP)
                type = SkillButtonType.SuperSkill;
            if (IsSuperSkill)
                ResetSuperSkill();
        }
        enableSkill = skill.Alive() is not null;
        isSkillAccum = enableSkill && skill.IsAccumulable;
        if (!IsAttack)
            ultraSkillIcon.Sprite = enableSkill ? skill.icon : UIBattle.Ins.Alive()?.emptySkillIcon;
        DC_Text_Accum.Alive()?.SetActive(isSkillAccum);
        accumSkillMask.Alive()?.SetActive(isSkillAccum);
        // The object itself is kept active, and from here on ShowPart decides whether it is seen.
        avalibleEffect.Alive()?.SetActive(true);
        ShowPart(avalibleEffect, false);
        DC_Text_CountDown.Alive()?.SetActive(false);
        linkedProgress.Alive()?.SetActive(true);
        // A window that was open before the new binding goes on and keeps its ring; only without
        // one may a trigger skill start its own below.
        ShowPart(linkedProgress, linkedAt is not null);
        if (linkedAt is null && Me.Alive() is { } me && me.IsTriggerSkill(skillResId, out var window))
            StartWindow(window.CD);
    }

    public void isShowUnavailable(bool isShow)
    {
        if (Unavailable.Alive() is not { } mask || shownUnavailable == isShow)
            return;
        shownUnavailable = isShow;
        // An inactive object stays unseen whatever ShowUI does, so it is activated before its
        // first showing.
        if (isShow)
            mask.SetActive(true);
        Common.ShowUI(mask.Rect, isShow);
    }

    protected override void OnActivated()
    {
        ultraSkillMask.Fill = 0;
        if (accumSkillMask.Alive() is { } recharge)
            recharge.Fill = 0;
        // The cover was just emptied by hand, so the remembered state no longer fits and the next
        // tick has to draw it again.
        shownEnabled = null;
    }

    /// <summary>The finger's end won't be heard any more; nothing is sent.</summary>
    protected override void OnDeactivated()
    {
        CloseTips();
        pressTime = null;
        canReleaseSelectPositionSkill = draged = isPressCharging = isCDStarted = false;
        BreakLinkedProcess();
        // Without a press of its own the button leaves the slot alone, as the marks may belong to
        // another button.
        if (!pressed)
            return;
        pressed = false;
        Slot.Alive()?.OnResetSkillButton();
    }

    protected override void OnLateUpdate()
    {
        if (Me.Alive() is not { } me)
            return;
        ShowTouch(me.IsDead);
        if (!IsSuperSkill)
        {
            // While the hero's laser runs, only the button that carries the same skill stays
            // available; otherwise the hero's general state counts for all skills.
            isShowUnavailable(me.skillLaser.Alive() is { } laser ? laser.skillResId != skillResId : !me.IsSkillsAvalible());
            return;
        }
        bool isReady = me.IsSuperUltraReady();
        ShowPart(superSkillAvalibleAnim, isReady);
        Common.ShowUI(superSkillMask.Rect, !isReady);
        // The glow is started again each time it has run out, for as long as the super skill is
        // ready.
        if (!isReady || CommonHelper.IsAnimatorPlaying(superSkillAvalibleAnim))
            return;
        superSkillAvalibleAnim.Restart();
        CloseTips();
    }

    /// <summary>It gives way under a finger, and sleeps with the hero.</summary>
    private void ShowTouch(bool isAsleep)
    {
        ultraSkillIcon.Tint = isAsleep ? asleep : Color.White;
        float size = pressTime is null ? 1 : PressedSize;
        // X and Y are set together, so comparing one is enough to avoid writing an unchanged scale
        // in each frame.
        if (Transform.LocalScale.X != size)
            Transform.LocalScale = new Vec3(size, size, 1);
    }

    private void ResetSuperSkill()
    {
        superSkillAvalibleAnim.SetActive(true);
        superSkillMask.SetActive(true);
        ShowPart(superSkillAvalibleAnim, false);
        // Both super skill parts start hidden; the next OnLateUpdate shows the one that fits.
        Common.ShowUI(superSkillMask.Rect, false);
        superSkillProgress.Fill = 0;
    }

    private bool SendTrail(string card)
    {
        // Without a hero to start from, or an effect from the pool, false tells Init to hand over
        // the card at once.
        if (Me.Alive() is not { } me || ObjectPool.CreateParticleEffect(CardTrail, me.LogicPos.ToVector2).Alive()?.Get<TraceEffect>().Alive() is not { } trail)
            return false;
        // The trail keeps the name of its own card, so a late arrival can be told from the card
        // announced since.
        trail.StartTrace(Transform, true, () => Receive(card));
        return true;
    }

    /// <summary>Only the card announced last is still wanted.</summary>
    private void Receive(string card)
    {
        // If card B is announced while A still flies, A arrives, differs from announcedCard and is
        // dropped; B is bound when its own trail ends. The button may also be gone by then.
        if (this.Alive() is null || !haveSkillCard || announcedCard != card)
            return;
        InnerInit(card);
        avalibleEffect.Alive()?.Restart();
    }

    private static void ShowPart(Component part, bool isShown)
    {
        // Several of these parts are optional, and a missing one is skipped.
        if (part.Alive() is not null)
            Common.ShowUI(part.Object.Rect, isShown);
    }
}
