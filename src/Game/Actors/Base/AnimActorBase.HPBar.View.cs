namespace ZyQ;

/// <summary>The bar that floats above the actor. Hidden bars are parked out of sight, not switched off.</summary>
public partial class AnimActorBase
{
    private const float LiftSpeed = 12;

    [Authored] public bool showHPUI = true;
    [Authored] public bool showHurtText = true;
    [Authored, Signed] public int lableYOffset = 50;
    [Authored] public int hpUIWidth = 100;

    public UiRect tmHPBar { get; protected set; }

    protected Bar hpBar;

    /// <summary>Pixels above its own place, where others have left room.</summary>
    private float barLift;
    protected bool isHPBarVisible = true;

    public virtual void CreateHPBar()
    {
    }

    public void LoadHPBar(string meHpBar, string enumeyHpBar)
    {
        if (tmHPBar.Alive() is not null || UIBattle.Ins.Alive() is not { } hud || GameManager.Ins.Alive() is not { } manager)
            return;
        string template = manager.IsMainPlayerCamp(camp) ? meHpBar : enumeyHpBar;
        tmHPBar = ObjectPool.CreateUIFromPool(template, IsMe() ? hud.HPMP_UI_Root_MainPlayer : hud.HPMP_UI_Root);
        if (tmHPBar.Alive() is not { } made)
            return;
        hpBar ??= new Bar();
        hpBar.Init(made.Child("HP_Bar_BG").Alive()?.Transform, "HP_Bar");
        ShowHPBar(true);
        made.SizeDelta = new Vec2(hpUIWidth, made.SizeDelta.Y);
        made.LocalEuler = Vec3.Zero;
        // Out of sight until the actor has been drawn once.
        made.Anchored = Common.InvisiblePos.ToVector2;
    }

    public void ShowHPBar(bool show)
    {
        if (isHPBarVisible == show)
            return;
        isHPBarVisible = show;
        if (!show && tmHPBar.Alive() is { } bar)
            bar.Anchored = Common.InvisiblePos.ToVector2;
    }

    public void UpdateHPUI()
    {
        if (!showHPUI || hp <= 0 || tmHPBar.Alive() is not { } bar)
            return;
        hpBar.SetFillAmount((float)CurHPPercent, hp);
        if (!isHPBarVisible || Camera.Main.Alive() is not { } camera)
            return;
        var place = Transform.Position;
        var at = camera.WorldToScreen(new Vec3(place.X, place.Y + lableYOffset)).XY;
        if (!IsMe())
            MakeRoom(bar, at);
        bar.Position = (Vec3)(at + new Vec2(0, barLift));
    }

    private void MakeRoom(UiRect bar, Vec2 at)
    {
        float plate = PlateHeight;
        float share = Scalar.Clamp01(Clock.FrameTime * LiftSpeed);
        barLift = Scalar.Lerp(barLift, BarRoom.Lift(bar, at, ref plate), share);
        FadePlate(plate > 0, share);
    }

    /// <summary>How high names and titles stand above the bar; 0 without any.</summary>
    protected internal virtual float PlateHeight => 0;

    protected virtual void FadePlate(bool isShown, float share)
    {
    }

    public void RecycleHPBar()
    {
        if (tmHPBar.Alive() is { } bar)
            ObjectPool.RecycleObject(bar.Object);
        tmHPBar = null;
    }

    /// <summary>The number of a blow, over whoever took it. It flies away from the main player, also when his helper strikes.</summary>
    protected void ShowHurt(int deltaHP, AttackType attackType, AnimActorBase other, bool isAttack)
    {
        float middle = (GameManager.Ins.mainPlayer.Alive() ?? this).Transform.Position.X;
        float side = isAttack ? other.Transform.Position.X - middle : middle - other.Transform.Position.X;
        HurtTextManager.CreateHurtText(deltaHP, attackType, (isAttack ? other : this).Transform.Position, isAttack, side > 0 ? 1 : 2);
    }
}
