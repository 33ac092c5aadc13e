/*
 * Puts an actor's images on the minimap, keeps them at its logic position and removes them.
 * InitMiniMapIcon makes the icon, and VisibleMinimapIcon does nothing before that. Two flags steer
 * the rest: hiding clears a flag and parks the image, while showing only sets the flag, and the
 * next UpdateMiniMapPos brings the image back to the actor. Buildings get a background with the
 * camp's picture in front, which also serves as their hit point gauge.
 */
namespace ZyQ;

/// <summary>The actor's mark on the minimap. Hidden marks are parked out of sight.</summary>
public partial class AnimActorBase
{
    public enum MiniMapIconType
    {
        Actor = 0,
        MainTower = 1,
        DefenseTower = 2,
    }

    [Authored] public Sprite headIcon;
    [Authored] public Sprite miniMapBlueIcon;
    [Authored] public Sprite miniMapRedIcon;
    [Authored] public Sprite miniMapYellowIcon;
    [Authored] public MiniMapIconType miniMapIconType;
    [Authored] public Sprite towerMiniMapBGIcon;

    public Image MiniMapIcon { get; protected set; }

    /// <summary>Marks the holder of the most force in the four-team mode.</summary>
    protected Image forcesMaxIconImage;

    /// <summary>On the mark of a building: its hit points, and the flash when it is hit.</summary>
    protected Image miniMapHPIcon;
    protected Animator miniMapAttackAnim;
    protected bool isMiniMapIconVisible = true;
    protected bool isMiniForcesMapIconVisible = true;

    private static MiniMap Map => UIBattle.Ins.Alive()?.miniMap.Alive();

    private static bool IsFourTeamMode => GameManager.Ins.Alive()?.IsAbysmDungeonBattleGameMode ?? false;

    /// <summary>
    /// Needs the blue and red sprites together, or the yellow one alone. While an icon lives,
    /// another call changes nothing.
    /// </summary>
    public void InitMiniMapIcon(bool isShow)
    {
        bool hasSides = miniMapBlueIcon.Alive() is not null && miniMapRedIcon.Alive() is not null;
        if ((!hasSides && miniMapYellowIcon.Alive() is null) || MiniMapIcon.Alive() is not null || Map.Alive() is not { } map)
            return;
        var sprite = GetCampMiniMapIcon(camp);
        if (miniMapIconType == MiniMapIconType.Actor)
        {
            MiniMapIcon = map.CreateImage();
            if (IsFourTeamMode)
            {
                forcesMaxIconImage = map.CreateForcesImage();
                // Set first, or VisibleForcesMaxIcon(false) could see no change and leave the new
                // marker unparked.
                isMiniForcesMapIconVisible = true;
                VisibleForcesMaxIcon(false);
            }
            SetMiniMapIconSprite(sprite);
        }
        else
        {
            MiniMapIcon = map.CreateTowerImage(miniMapIconType == MiniMapIconType.MainTower);
            SetMiniMapIconSprite(towerMiniMapBGIcon);
            if (GetTowerMiniMapFGImage().Alive() is { } front)
            {
                front.Sprite = sprite;
                front.SetNativeSize();
            }
        }
        // The opposite value gets past the no-change check in VisibleMinimapIcon, so with isShow
        // false the new icon is parked.
        isMiniMapIconVisible = !isShow;
        VisibleMinimapIcon(isShow);
    }

    /// <summary>
    /// Blue and red depend on who is watching: blue is the main player's camp. Yellow is settled
    /// before that, and without a GameManager the answer is red.
    /// </summary>
    public Sprite GetCampMiniMapIcon(Camp testCamp)
    {
        if (testCamp == Camp.Yellow)
            return miniMapYellowIcon;
        return GameManager.Ins.Alive()?.IsMainPlayerCamp(testCamp) ?? false ? miniMapBlueIcon : miniMapRedIcon;
    }

    public Image GetTowerMiniMapFGImage() => MiniMapIcon.Alive()?.Child("Icon").Alive()?.Get<Image>();

    public void SetMiniMapIconSprite(Sprite sprite)
    {
        if (MiniMapIcon.Alive() is not { } icon)
            return;
        icon.Sprite = sprite;
        icon.SetNativeSize();
    }

    /// <summary>
    /// Without an icon the flag keeps its value, so the call has no effect on an icon made later.
    /// </summary>
    public void VisibleMinimapIcon(bool visible)
    {
        if (isMiniMapIconVisible == visible || MiniMapIcon.Alive() is not { } icon)
            return;
        isMiniMapIconVisible = visible;
        if (!visible)
            Park(icon);
    }

    public void VisibleMinimapIconAbysm(bool visible) => VisibleMinimapIcon(visible);

    public void VisibleForcesMaxIcon(bool visible)
    {
        if (visible && forcesMaxIconImage.Alive() is null && IsFourTeamMode)
            forcesMaxIconImage = Map.Alive()?.CreateForcesImage();
        if (isMiniForcesMapIconVisible == visible || forcesMaxIconImage.Alive() is not { } marker)
            return;
        isMiniForcesMapIconVisible = visible;
        if (!visible)
            Park(marker);
    }

    /// <summary>
    /// Acts only while the icon is missing. InitMiniMapIcon may park a new marker and clear its
    /// flag, so showing the marker has to come after it.
    /// </summary>
    public void VisibleForcesMaxIconIsNull(bool visible)
    {
        if (!visible || MiniMapIcon.Alive() is not null)
            return;
        isMiniForcesMapIconVisible = visible;
        InitMiniMapIcon(true);
        VisibleForcesMaxIcon(true);
    }

    /// <summary>
    /// Destroys the icon whichever value is passed; the value only goes into the flag. The cleared
    /// reference lets InitMiniMapIcon build a new one.
    /// </summary>
    public void VisibleDestroyMinimapIcon(bool visible)
    {
        if (MiniMapIcon.Alive() is not { } icon)
            return;
        isMiniMapIconVisible = visible;
        icon.Object.Destroy();
        MiniMapIcon = null;
    }

    public void UpdateMiniMapPos()
    {
        if (GameLogicProcess.IsFillUpFrame || UIBattle.Ins.Alive() is not { } hud)
            return;
        if (isMiniMapIconVisible && MiniMapIcon.Alive() is { } icon)
            hud.SetMiniMapPos(icon.Object, LogicPos.ToVector2);
        if (isMiniForcesMapIconVisible && forcesMaxIconImage.Alive() is { } marker)
            hud.SetMiniMapPos(marker.Object, LogicPos.ToVector2);
    }

    /// <summary>
    /// With 30 of 120 hit points the fill is 0.25. A call that finds no image only looks it up; the
    /// fill is set by the next one.
    /// </summary>
    protected void ShowMiniMapHP()
    {
        if (miniMapHPIcon.Alive() is { } icon)
            icon.Fill = (float)CurHPPercent;
        else
            miniMapHPIcon = GetTowerMiniMapFGImage();
    }

    private void PlayMiniMapHit()
    {
        if (miniMapAttackAnim.Alive() is null)
        {
            miniMapAttackAnim = MiniMapIcon.Alive()?.Child("Ani_Effect").Alive()?.Get<Animator>();
            miniMapAttackAnim.Alive()?.SetActive(true);
        }
        // A flash still running is left to finish, so quick hits don't keep restarting it.
        if (miniMapAttackAnim.Alive() is { } hit && !CommonHelper.IsAnimatorPlaying(hit))
            hit.Restart();
    }

    /// <summary>
    /// Compares squares, which spares a root. The edge counts: an offset of (3, 4) gives 25, within
    /// a range of 5.
    /// </summary>
    protected bool IsWithin(ActorBase actor, float range) => (LogicPos - actor.LogicPos).sqrMagnitude <= (Fix64)range * (Fix64)range;

    private void DestroyMiniMapIcons()
    {
        MiniMapIcon.Alive()?.Object.Destroy();
        forcesMaxIconImage.Alive()?.Object.Destroy();
        MiniMapIcon = forcesMaxIconImage = null;
    }

    private static void Park(Image icon) => icon.Rect.Anchored = Common.InvisiblePos.ToVector2;
}
