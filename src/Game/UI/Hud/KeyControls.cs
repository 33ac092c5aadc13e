namespace ZyQ;

/// <summary>
/// Keyboard and mouse for the battle. Keys move the same widgets that fingers do, so a key can do nothing that a finger can't.
/// A tapped skill finds its own target; a held one is aimed with the mouse.
/// </summary>
[UpdateOrder(-50)]
public sealed class KeyControls : Component
{
    private const int StickPointer = 100;
    private const float TapTime = 0.18f;
    private const float MouseRest = 4;

    /// <summary>Pixels a second that the stick's finger goes on while the hero is down: the camera follows its movements, not its place.</summary>
    private const float LookSpeed = 900;

    private static readonly (Key Key, Key Arrow, Vec2 Way)[] ways =
    [
        (Key.W, Key.Up, new Vec2(0, 1)),
        (Key.S, Key.Down, new Vec2(0, -1)),
        (Key.A, Key.Left, new Vec2(-1, 0)),
        (Key.D, Key.Right, new Vec2(1, 0)),
    ];

    private static readonly Key[] skillKeys = [Key.Q, Key.E, Key.R, Key.F];
    private static readonly Key[] cardKeys = [Key.D1, Key.D2];
    private static readonly (Key Key, string Button)[] commandKeys =
    [
        (Key.Z, "Map_Corner/Signs/Attack"), (Key.X, "Map_Corner/Signs/Defend"), (Key.C, "Map_Corner/Signs/Gather"), (Key.B, "Map_Corner/Signs/Home"),
        (Key.T, "Map_Corner/Faces/Open"),
    ];

    private bool steers;
    private Vec2 finger;
    private Key aimKey;

    /// <summary>Went down while another skill was still held; its turn comes when that one is let go.</summary>
    private Key nextKey;

    private UltraSkillButton aimed;
    private Vec2 aimPoint, mouseAtPress;
    private double aimBegun;

    protected override void OnUpdate()
    {
        if (!LocalBattle.IsRunning || GameLogicProcess.IsReplaying || UIBattle.Ins.Alive() is not { } hud)
        {
            aimKey = nextKey = Key.None;
            steers = false;
            return;
        }
        NoteHands(hud);
        Steer(hud.joystick, hud.IsResurrectInfoShow());
        if (aimKey != Key.None)
            Aim(hud.skillSlot);
        for (int i = 0; i < skillKeys.Length; i++)
            Press(skillKeys[i], hud.fixedSkillButtons[i]);
        for (int i = 0; i < cardKeys.Length; i++)
            Press(cardKeys[i], hud.skillCardButtons[i]);
        if (Strikes(hud) && !hud.attackButton.Pressed && hud.attackButton.CanUse() && !IsCovered(hud.attackButton.Transform))
            Tap(hud.attackButton);
        foreach (var (key, button) in commandKeys)
        {
            if (Keys.WentDown(key) && hud.Child(button).Alive() is { Active: true } shown && !IsCovered(shown.Transform))
                shown.Get<CommandButton>().Click();
        }
    }

    /// <summary>A tap always strikes. Who holds the key and walks wants to get on, unless there is somebody to hit.</summary>
    private static bool Strikes(UIBattle hud) =>
        Keys.WentDown(Key.Space) || Keys.WentDown(Key.J) ||
        ((Keys.IsHeld(Key.Space) || Keys.IsHeld(Key.J)) && (!hud.joystick.IsHeld || hud.attackButton.HasFoeInReach()));

    /// <summary>Keys that walk need no stick on the screen, and a finger on it no keys.</summary>
    private void NoteHands(UIBattle hud)
    {
        var touched = Pointers.IsDown(0) ? Pointers.HitTest(Pointers.Position).Alive()?.Object : null;
        if (touched.Alive() is not null && touched.GetInParents<UIBattle>().Alive() is not null)
            hud.PutButtonsAside(false);
        else if (steers)
            hud.PutButtonsAside(true);
    }

    private void Steer(MyJoystick stick, bool looksAround)
    {
        var way = Vec2.Zero;
        foreach (var (key, arrow, step) in ways)
        {
            if (Keys.IsHeld(key) || Keys.IsHeld(arrow))
                way += step;
        }
        var middle = stick.bg.Position.XY;
        if (way.Length == 0)
        {
            if (steers)
                Feed(InputKind.Up, StickPointer, middle);
            steers = false;
            return;
        }
        if (!steers)
        {
            if (IsCovered(stick.bg))
                return;
            steers = true;
            finger = middle;
            Feed(InputKind.Down, StickPointer, middle);
            // Beyond the threshold, so that the drag begins.
            Feed(InputKind.Move, StickPointer, middle + new Vec2(Pointers.DragThreshold + 1, 0));
            return;
        }
        // The base is put where the finger is when it takes hold.
        if (!stick.IsHeld)
            Feed(InputKind.Move, StickPointer, middle);
        if (!stick.IsHeld)
            return;
        float reach = stick.bg.SizeDelta.X * stick.bg.WorldScale.X * 0.5f;
        finger = looksAround ? finger + way.Normalised * (LookSpeed * Clock.FrameTime) : middle + way.Normalised * reach;
        Feed(InputKind.Move, StickPointer, finger);
    }

    private void Press(Key key, UltraSkillButton button)
    {
        if (Keys.WentDown(key))
            nextKey = key;
        if (nextKey != key || aimKey != Key.None)
            return;
        nextKey = Key.None;
        if (!Keys.WentDown(key) && !Keys.IsHeld(key) || IsCovered(button.Transform))
            return;
        aimKey = key;
        aimed = button;
        aimPoint = button.Transform.Position.XY;
        mouseAtPress = Pointers.Position;
        aimBegun = Clock.RealTime;
        Feed(InputKind.Down, PointerOf(key), aimPoint);
    }

    private void Aim(SkillSlot slot)
    {
        if (Keys.WentDown(Key.V))
        {
            Release(slot.skillCancelBtn.Position.XY);
            return;
        }
        bool isMouseUsed = (Pointers.Position - mouseAtPress).Length > MouseRest || Clock.RealTime - aimBegun > TapTime;
        var point = aimPoint;
        if (isMouseUsed && aimed.Pressed)
        {
            // Its description would come up over a mark that stays near the hero, and take the skill's place.
            aimed.tipsShowed = true;
            point += DragTo(slot, Pointers.Position);
            // The hero walks on while the mouse rests, so the aim is renewed: by way of another place, since a resting finger is silent.
            Feed(InputKind.Move, PointerOf(aimKey), aimPoint);
            Feed(InputKind.Move, PointerOf(aimKey), point);
        }
        if (!Keys.IsHeld(aimKey))
            Release(point);
    }

    private void Release(Vec2 point)
    {
        Feed(InputKind.Up, PointerOf(aimKey), point);
        aimKey = Key.None;
    }

    /// <summary>The drag from the button's middle that puts the mark where the mouse points.</summary>
    private Vec2 DragTo(SkillSlot slot, Vec2 mouse)
    {
        var root = GameManager.Ins;
        var camera = root.MainCamera;
        var way = camera.ScreenToWorld((Vec3)mouse).XY - root.mainPlayer.Transform.Position.XY;
        var onScreen = (mouse - camera.WorldToScreen(root.mainPlayer.Transform.Position).XY).Normalised;
        float range = SkillManager.GetSkillPrefab(aimed.skillResId).Alive()?.selectedRadius ?? 0;
        float share = range > 0 ? Math.Min(1, way.Length / range) : 1;
        float drag = Math.Max(share * slot.FullDrag, DataManager.Constant.DirectionSkillInvalidRadius + 1);
        return onScreen * (drag * slot.ScreenScale);
    }

    /// <summary>Whether a panel lies over a widget: it keeps new presses of keys away as it does with those of fingers.</summary>
    private static bool IsCovered(Transform widget)
    {
        var hit = Pointers.HitTest(widget.Position.XY).Alive()?.Object;
        return hit.Alive() is not null && hit.GetInParents<UIBattle>().Alive() is null;
    }

    private static void Tap(UltraSkillButton button)
    {
        var middle = button.Transform.Position.XY;
        Feed(InputKind.Down, StickPointer + 1, middle);
        Feed(InputKind.Up, StickPointer + 1, middle);
    }

    private static int PointerOf(Key key) => StickPointer + 2 + (int)key;

    private static void Feed(InputKind kind, int pointer, Vec2 at) => Pointers.Feed(new InputEvent(kind, pointer, at.X, at.Y));
}
