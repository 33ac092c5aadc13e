/*
 * Turns a press and a drag into placed marks and into the place and direction that a release
 * sends. Create comes first, then Init. OnSkillButtonPress picks the marks and aims them at a
 * target if there is one, OnUpdateSkillButton follows the finger, OnPostLaunchSkill reads the
 * result, and OnResetSkillButton hides it all. The marks hang under a parent that moves with the
 * main player, so their own positions are offsets from him.
 */
namespace ZyQ;

/// <summary>Draws what a held skill button aims at. Its marks are scaled as if they covered a radius of 100.</summary>
public partial class SkillSlot : Component
{
    /// <summary>The radius that a mark covers at its own size.</summary>
    public const float MarkRadius = 100;

    /// <summary>The ring under the finger, and the knob in it.</summary>
    [Authored] public UiRect Skill_Touch_BG, Skill_Touch_Arrow;

    public Image Skill_Touch_BG_Image;

    /// <summary>Whose marks are shown.</summary>
    public string aimedSkill = "";

    /// <summary>The aimed direction, which a release sends.</summary>
    public Vec2 curSkillDir;

    /// <summary>
    /// While this is false, a drag leaves the mark and the direction alone but still updates the
    /// cancel button.
    /// </summary>
    protected bool canMoveSkillIndicator = true;

    public bool CanMoveSkillIndicator
    {
        get => canMoveSkillIndicator;
        set => canMoveSkillIndicator = value;
    }

    /// <summary>Screen pixels for each unit of the layout.</summary>
    public float ScreenScale => Transform.WorldScale.X;

    /// <summary>The drag, in units of the layout, that brings the knob to the ring's edge.</summary>
    public float FullDrag => TouchReach / DragShare;

    /// <summary>
    /// The knob stops where its edge meets the ring's: a ring of 200 and a knob of 80 leave 60.
    /// With a share of 0.5, a drag of 120 gets it there.
    /// </summary>
    private float TouchReach => (Skill_Touch_BG.SizeDelta.X - Skill_Touch_Arrow.SizeDelta.X) * 0.5f;

    /// <summary>How far the knob goes for each unit of a drag.</summary>
    private static float DragShare =>
        GameManager.Ins.SkillIndicatorMoveCoeff is > 0 and var chosen ? chosen : DataManager.Constant.SkillIndicatorMoveCoeff;

    private static Player Me => GameManager.Ins.Alive()?.mainPlayer.Alive();

    public void Create()
    {
        skillCircleRange = GetIndicator("SI_Circle_Range");
        attackCircleRange = GetIndicator("SI_Circle_Range_01");
        InitCastTypeDefaultIndicator(SkillBase.CastType.SelectDirectionRange);
        InitCastTypeDefaultIndicator(SkillBase.CastType.SelectDirectionFan);
        InitCastTypeDefaultIndicator(SkillBase.CastType.SelectDirection);
        // Both cast types share one mark.
        castTypeDefaultIndicators[SkillBase.CastType.HolderTransform] = InitCastTypeDefaultIndicator(SkillBase.CastType.SelectPosition);
        InitCastTypeDefaultIndicator(SkillBase.CastType.HolderSelf);
        Skill_Touch_BG.SetActive(true);
        Skill_Touch_Arrow.SetActive(true);
        HideAllIndicators();
        skillCancelBtn.SetActive(true);
        // The place has to be read before Init moves the button away, since it is what "shown" is
        // compared with from then on.
        skillCancelBtnOrigPos = (FixVector2)skillCancelBtn.Anchored;
        Skill_Touch_BG_Image = Skill_Touch_BG.Get<Image>();
        indicatorOrigColors[Skill_Touch_BG.Object] = Skill_Touch_BG_Image.Color;
        indicatorParent = new SceneObject("SkillIndicators");
    }

    public void Init()
    {
        ShowSkillCancelBtn(false, FixVector2.zero);
        // Only the size lasts: the box is centred anew on the player for each search.
        var size = Common.Position2Vector(DataManager.Constant.JudgeRange).ToVector2;
        skillPreSelectRange = Box2.Around(Me.Alive()?.LogicPos.ToVector2 ?? Vec2.Zero, size);
    }

    public void OnSkillButtonPress(string skillResId, FixVector2 pos)
    {
        var skill = SkillManager.GetSkillPrefab(skillResId);
        aimedSkill = skillResId;
        curCancelSkillTime = 0;
        hasTargetOnSkillPress = false;
        HideAllIndicators();
        // A skill that acts on its holder has no range to choose in, so it gets no range ring.
        if (!IsAtHolder(skill.castType))
            Place(curCircleRange, skill.selectedRadius);
        var named = string.IsNullOrEmpty(skill.indicatorRes) ? null : GetIndicator(skill.indicatorRes);
        // A skill without a named mark, or with one that can't be loaded, uses the default of its
        // cast type.
        curSkillIndicator = named.Alive() ?? GetDefaultIndicator(skill.castType);
        Place(curSkillIndicator, skill.rangeRadius);
        if (skill.castType == SkillBase.CastType.SelectPosition)
            AimAtPlace(skill);
        else if (skill.IsDirectionCastType)
            AimInDirection(skill);
        // The chosen marks may still have the cancel colour from an earlier press. They get their
        // own back before the cancel area compares colorFlag with the finger.
        ResetRenderers();
        OnUpdateCancelArea(skillResId, pos);
    }

    /// <summary>Whether the finger is on the cancel button.</summary>
    public bool OnUpdateSkillButton(string skillResId, FixVector2 pos, FixVector2 pressPos, float skillJoystickDistRate)
    {
        if (Me.Alive() is not { IsAlive: true })
            return false;
        bool isOnCancel = OnUpdateCancelArea(skillResId, pos);
        if (curSkillIndicator.Alive() is null || !canMoveSkillIndicator)
            return isOnCancel;
        var skill = SkillManager.GetSkillPrefab(skillResId);
        if (skill.castType == SkillBase.CastType.SelectPosition)
        {
            var camera = GameManager.Ins.MainCamera;
            // The camera turns both screen points into world points, and only the direction
            // between them is kept. The distance comes from the knob: a share of 0.5 with a radius
            // of 400 puts the mark 200 from the player.
            curSkillDir = (camera.ScreenToWorld((Vec3)pos.ToVector2) - camera.ScreenToWorld((Vec3)pressPos.ToVector2)).XY.Normalised;
            curSkillIndicator.Transform.LocalPosition = (Vec3)(curSkillDir * (skillJoystickDistRate * skill.selectedRadius));
        }
        else if (skill.IsDirectionCastType)
        {
            var way = (pos - pressPos).normalized;
            // This direction comes straight from screen points, without the camera, so a mirrored
            // battle needs its x turned round.
            if (GameLogicProcess.isMirror)
                way.x = -way.x;
            Turn(way.ToVector2);
        }
        return isOnCancel;
    }

    /// <summary>
    /// The aimed direction and the current mark are not cleared, only hidden from view, so what a
    /// release sends has to be read before the next press.
    /// </summary>
    public void OnResetSkillButton()
    {
        HideAllIndicators();
        curCancelSkillTime = 0;
        hasTargetOnSkillPress = false;
        if (IsSkillCancelBtnShow())
            ShowSkillCancelBtn(false, FixVector2.zero);
    }

    /// <summary>The place and the direction that a release sends.</summary>
    public Vec2 OnPostLaunchSkill(string curSkillID, out Vec2 skillDir)
    {
        var castType = SkillManager.GetSkillPrefab(curSkillID).castType;
        // curSkillDir may still hold the direction of an earlier skill, so one that acts on its
        // holder sends zero instead.
        skillDir = IsAtHolder(castType) ? Vec2.Zero : curSkillDir;
        // The mark's world position already contains the player's, so it is the target place
        // itself and not an offset.
        return castType == SkillBase.CastType.SelectPosition ? curSkillIndicator.Transform.Position.XY : Vec2.Zero;
    }

    /// <summary>The ring and the knob come up under the finger.</summary>
    public void ShowTouch(Vec2 pressPos)
    {
        Skill_Touch_BG.Position = (Vec3)pressPos;
        Skill_Touch_Arrow.Position = (Vec3)pressPos;
    }

    /// <summary>Moves the knob by a drag in units of the layout; gives how far out it stands, from 0 to 1.</summary>
    public float MoveTouch(Vec2 drag)
    {
        // With a share of 0.5 and a reach of 60, a drag of 90 moves the knob 45 and gives 0.75; a
        // drag of 200 is held at 60 and gives 1.
        float moved = Math.Min(DragShare * drag.Length, TouchReach);
        Skill_Touch_Arrow.Anchored = drag.Normalised * moved + Skill_Touch_BG.Anchored;
        return moved / TouchReach;
    }

    protected override void OnLateUpdate()
    {
        if (indicatorParent.Alive() is { } parent && Me.Alive() is { } me)
            parent.Transform.Position = me.Transform.Position;
    }

    /// <summary>
    /// The parent was made as an object of its own, not under this one, so it has to be removed
    /// here.
    /// </summary>
    protected override void OnDestroyed() => indicatorParent.Alive()?.Destroy();

    private static bool IsAtHolder(SkillBase.CastType castType) => castType is SkillBase.CastType.HolderTransform or SkillBase.CastType.HolderSelf;

    private void Place(SceneObject mark, float radius)
    {
        if (mark.Alive() is null)
            return;
        mark.SetParent(indicatorParent, keepWorld: false);
        Common.ShowUI(mark.Transform, true);
        // A radius of 250 gives a scale of 2.5.
        float scale = radius / MarkRadius;
        mark.Transform.LocalScale = new Vec3(scale, scale, scale);
    }

    private void AimAtPlace(SkillBase skill)
    {
        var way = Vec2.Zero;
        if (!GetSkillAutoTargetPos(skill, ref way))
            return;
        hasTargetOnSkillPress = true;
        // For a skill on a place the search gives the way from the player, which is just what a
        // position under the parent needs.
        curSkillIndicator.Transform.LocalPosition = (Vec3)way;
        curSkillDir = way.Normalised;
    }

    private void AimInDirection(SkillBase skill)
    {
        // A fan keeps the even scale that Place gave it from its radius. Other marks are stretched
        // by length and width: 600 by 80 gives 6 and 0.8.
        if (skill.castType != SkillBase.CastType.SelectDirectionFan)
            curSkillIndicator.Transform.LocalScale = new Vec3(skill.selectDirectionRangeSize.X / MarkRadius, skill.selectDirectionRangeSize.Y / MarkRadius, 1);
        // The player's own facing is the fallback: the search leaves it as it is when it finds no
        // target.
        var way = Me.GetDirVector().ToVector2;
        hasTargetOnSkillPress = GetSkillAutoTargetPos(skill, ref way);
        Turn(way);
        var lifted = new Vec3(0, skill.indicatorResOffsetY, 0);
        curSkillIndicator.Transform.LocalPosition = lifted;
        // The range ring is raised by the same offset, so that it stays level with the mark.
        if (curCircleRange.Alive() is { } circle)
            circle.Transform.LocalPosition = lifted;
    }

    private void Turn(Vec2 way)
    {
        var rotation = CommonHelper.RotateToDir(way);
        curSkillIndicator.Transform.LocalRotation = rotation;
        // The direction is read back from the rotation, so that what is sent is what the mark
        // shows. At no rotation a mark points right.
        curSkillDir = (rotation * (Vec3)Vec2.Right).XY;
    }
}
