/*
 * Looks up the widgets inside the hero's loaded HP bar and keeps them in step with his level,
 * growth count, mana and charge. CreateHPBar loads the bar if there is none, caches the children
 * it finds by path, then fills in name, level and growth. The Show and Update methods work on
 * those cached references and skip a widget that was not found or is gone. The minimap icon and
 * the bar share SortTopMost, which raises a canvas after a delay. The head icon and the kill
 * announcements are fed from here as well.
 */
namespace ZyQ;

/// <summary>The widgets of the hero's bar, his minimap icon and his head icon.</summary>
public partial class Player
{
    /// <summary>This hero's head icon, set by the HUD.</summary>
    public ReliveIcon icon;
    public MPBar mpBar;

    /// <summary>Only there while he is a ghost: how long he still has to be one. His charge shows on the ultimate's button.</summary>
    public XPBar xpBar;
    public Transform xpBarRoot;

    protected UiRect hpGridGroup;
    protected SceneObject forceBar, growIcon;
    protected Text forceText, growText;
    protected Animator forceAnimator;
    protected Image Power_Bar;

    public override void CreateHPBar()
    {
        // A living bar is kept, so a second call only looks up the children again and refreshes
        // what they show.
        if (tmHPBar.Alive() is null)
            LoadOwnBar();
        if (tmHPBar.Alive() is not { } bar)
            return;
        forceBar = bar.Child("EXP");
        forceText = forceBar.Alive()?.Child("DC_Text").Alive()?.Get<Text>();
        forceAnimator = forceBar.Alive()?.Child("Ani_BG").Alive()?.Get<Animator>();
        // UpdatePressChargeCD fills this image, while ShowPressChargeCD switches its parent, so
        // that the background goes with it.
        Power_Bar = bar.Child("Power_Bar_BG/Power_Bar").Alive()?.Get<Image>();
        growIcon = bar.Child("Growing_Icon");
        growText = growIcon.Alive()?.Child("DC_Growing_Text").Alive()?.Get<Text>();
        ShowName(this);
        // Both calls write to the badges cached above and would do nothing if they ran before the
        // lookups.
        ShowHPBarCurLevel(_force);
        ShowHPBarCurGrowCount(growPropertyCount);
    }

    public void GenerateHpGridGroup() => hpGridGroup = tmHPBar.Alive()?.Child("HP_Grid_Group").Alive()?.Rect;

    public void CreateHpGrids()
    {
    }

    public override void OnChangeMP()
    {
        // LoadOwnBar makes an MPBar for the local player only; other heroes have no mana display
        // to update.
        if (IsMe())
            mpBar?.SetFillAmount(CurMPPercent);
    }

    public void ShowHPBarCurLevel(int level)
    {
        if (forceBar.Alive() is not { } badge)
            return;
        // Level 0 hides the badge and leaves the old number in it; the next positive level shows
        // it again and overwrites the text.
        badge.SetActive(level > 0);
        if (level <= 0 || forceText.Alive() is not { } text)
            return;
        // Active is asked again after SetActive, so the animation restarts only on a badge that
        // reports itself active. The number is written either way.
        if (badge.Active)
            forceAnimator.Alive()?.Restart();
        text.Value = level.ToString();
    }

    public void ShowHPBarCurGrowCount(int growCount)
    {
        growIcon.Alive()?.SetActive(growCount > 0);
        if (growCount > 0 && growText.Alive() is { } text)
            text.Value = growCount.ToString();
    }

    public void ShowBarHP(bool visible)
    {
        tmHPBar.Alive()?.Child("HP_Bar_BG").Alive()?.SetActive(visible);
        hpGridGroup.Alive()?.SetActive(visible);
        hpBar?.Visible(visible);
        mpBar?.Visible(visible);
        ShowForceBar(visible);
        ShowGrowProperty(visible);
    }

    public void ShowForceBar(bool visible) => forceBar.Alive()?.SetActive(visible);

    public void ShowGrowProperty(bool visible) => growIcon.Alive()?.SetActive(visible);

    public void UpdatePressChargeCD(float t)
    {
        if (Power_Bar.Alive() is not { } bar)
            return;
        bar.Fill = t;
        // A fill of 0.4 shows the bar at 40 percent; at 1 the charge is complete and bar and
        // background disappear.
        ShowPressChargeCD(t < 1);
    }

    public void ShowPressChargeCD(bool show) => Power_Bar.Alive()?.Object.Parent.Alive()?.SetActive(show);

    public void InitMainPlayerMiniMapIcon()
    {
        if (!IsMe() || MiniMapIcon.Alive() is not { } mark)
            return;
        SetMiniMapIconSprite(miniMapSelf);
        // The canvas doubles as the sign that this setup has run. Later calls set the sprite again
        // but add no second canvas.
        if (mark.Get<Canvas>().Alive() is not null)
            return;
        mark.Object.Add<Canvas>();
        mark.Object.MoveLast();
        // Needs the canvas added above, because it looks that component up on the icon.
        SetMiniMapIconTopMost();
    }

    public void SetMiniMapIconTopMost() => SortTopMost(MiniMapIcon.Alive()?.Get<Canvas>());

    public void SetHPBarTopMost() => SortTopMost(tmHPBar.Alive()?.Get<Canvas>());

    /// <summary>
    /// Leaves tmHPBar empty if loading fails, which CreateHPBar checks afterwards. Only the local
    /// player's bar gets mana and ghost time widgets.
    /// </summary>
    private void LoadOwnBar()
    {
        if (!IsMe())
        {
            LoadHPBar("HP_Bar_Ally_Player", "HP_Bar_Enemy_Player");
            return;
        }
        LoadHPBar("HP_Bar_Player", "");
        if (tmHPBar.Alive() is not { } bar)
            return;
        mpBar = new MPBar();
        mpBar.Init(bar, "MP_Bar");
        xpBarRoot = bar.Child("ULT_Bar_BG").Alive()?.Transform;
        xpBar = new XPBar();
        if (xpBarRoot.Alive() is null)
            return;
        xpBar.Init(xpBarRoot, "ULT_Bar", "Light");
        // Hidden from the start, since the ghost time is shown only while he is a ghost.
        xpBarRoot.SetActive(false);
    }

    /// <summary>
    /// The texts come from the hero passed in, but land on this hero's bar: BeginFake passes the
    /// enemy he imitates, EndFake passes himself.
    /// </summary>
    private void ShowName(Player shown) => SetRoleName(
        shown.roleName, "DC_Name_Text", "DC_HonorTitle_Border/DC_HonorName_Text", shown.Achievementname, shown.haveForcePass, shown);

    private void ShowOnHeadIcon()
    {
        if (GameLogicProcess.IsFillUpFrame || icon.Alive() is not { } head)
            return;
        head.ChangeHP((float)CurHPPercent);
        head.ChangeXP(CurXPPercent);
        if (IsAbyss)
            head.ChangeForce(_force);
    }

    /// <summary>The canvas takes a sorting order of its own only once it has been drawn for a while.</summary>
    private void SortTopMost(Canvas canvas)
    {
        if (canvas.Alive() is null)
            return;
        Later(1, () =>
        {
            // Checked a second time because the canvas may have been destroyed during the wait.
            if (canvas.Alive() is null)
                return;
            canvas.OverrideSorting = true;
            canvas.Order = UIBattle.Ins.Alive()?.miniMap.Alive()?.mainPlayerIconOrder ?? 0;
        });
    }

    private void AnnounceKill(Player dead, int shown)
    {
        if (UIBattle.Ins.Alive() is not { } hud)
            return;
        // OnDeath copies the victim's streak into endedStreak before it credits the kill, so the
        // value is current here. A victim with 4 kills since his last death sets the flag, one
        // with 2 does not.
        bool endsStreak = dead.endedStreak >= 3;
        hud.PlayHeroKillHeroUIAnim(headIcon, roleName, dead.headIcon, dead.roleName, shown, true, endsStreak, false);
        // A second announcement follows when the victim's whole camp is dead; dungeon battles
        // leave it out.
        if (!GameManager.Ins.IsDungeonBattleGameMode && ActorManager.IsAllPlayerDead(dead.camp))
            hud.PlayHeroKillHeroUIAnim(headIcon, roleName, dead.headIcon, dead.roleName, shown, true, false, true);
    }
}
