namespace Engine;

/// <summary>
/// A line that people write. While one is being written, all keys belong to it and are silent for everybody else.
/// Enter hands it in; Escape, Tab or a touch elsewhere leaves it as it is. Tab, and Escape in an empty line, still reach the others afterwards.
/// </summary>
public sealed class TextField : Selectable, IDrag, IDragAtOnce
{
    private const double RepeatAfter = 0.4;
    private const double RepeatEvery = 0.04;
    private const double BlinkSeconds = 1.1;

    private readonly EditedLine edited = new();
    private Key held;
    private double repeatDue;
    private double lastChange;
    private float scrolled;
    private bool isShift;
    private bool isControl;

    /// <summary>The finger that lies on it chooses. Not the one that came to write anew.</summary>
    private bool isChoosing;

    /// <summary>The one that somebody writes in now.</summary>
    public static TextField? Current { get; private set; }

    [Authored]
    public string Value
    {
        get => edited.Value;
        set
        {
            if (edited.Value != value)
                Edit(() => edited.Set(value ?? ""));
        }
    }

    /// <summary>What it says as a whole number; 0 for anything else.</summary>
    public int Number => int.TryParse(Value, System.Globalization.NumberStyles.Integer, System.Globalization.CultureInfo.InvariantCulture, out int number) ? number : 0;

    /// <summary>In characters.</summary>
    [Authored]
    public int MaxLength { get => edited.MaxLength; set => edited.MaxLength = value; }

    /// <summary>Whoever comes here has something else to say: what stands in it is chosen, and goes with the first letter.</summary>
    [Authored]
    public bool IsWrittenAnew { get; set; }

    /// <summary>Shows the value. It starts at the left of its parent, which cuts off what is too long.</summary>
    [Authored]
    public Text? Line { get; set; }

    /// <summary>Says what belongs here, as long as there is nothing.</summary>
    [Authored]
    public Graphic? Hint { get; set; }

    /// <summary>Beside the line, hung on the parent's left side like it.</summary>
    [Authored]
    public Graphic? Caret { get; set; }

    /// <summary>Lies behind what is chosen.</summary>
    [Authored]
    public Graphic? Choice { get; set; }

    /// <summary>Called with each change, by people and by code alike.</summary>
    public Signal<string> Changed { get; } = new();

    /// <summary>Somebody pressed Enter.</summary>
    public Signal<string> Submitted { get; } = new();

    public bool IsFocused => Current == this;

    /// <summary>The next keys are for this field.</summary>
    public void Focus()
    {
        if (IsFocused || !IsUsable)
            return;
        Current.Alive()?.Leave();
        Current = this;
        held = Key.None;
        isShift = isControl = false;
        lastChange = Clock.RealTime;
        if (IsWrittenAnew)
            edited.ChooseAll();
        Lifecycle.SetUpdating(this, true);
        Show();
    }

    public void Leave()
    {
        if (!IsFocused)
            return;
        Current = null;
        Show();
    }

    void IDrag.OnDrag(PointerEvent e)
    {
        if (IsFocused && isChoosing)
            MoveTo(e.Position, choose: true);
    }

    internal static void Reset() => Current = null;

    /// <summary>A touch outside ends the writing.</summary>
    internal static void Touched(SceneObject? hit)
    {
        if (Current.Alive() is not { } field)
            return;
        for (var at = hit; at is not null; at = at.Parent)
        {
            if (at == field.Object)
                return;
        }
        field.Leave();
    }

    /// <summary>True for what nobody else is to hear. Keys that go up are told to all, or they would count as held.</summary>
    internal static bool Takes(InputEvent e)
    {
        if (Current.Alive() is not { } field)
            return false;
        switch (e.Kind)
        {
            case InputKind.Text:
                field.Write(e.Text ?? "");
                return true;
            case InputKind.KeyDown when e.Key == Key.Tab || e.Key == Key.Escape && field.Value.Length == 0:
                field.Leave();
                return false;
            case InputKind.KeyDown:
                field.held = e.Key;
                field.repeatDue = Clock.RealTime + RepeatAfter;
                field.Press(e.Key);
                return true;
            case InputKind.KeyUp:
                field.Release(e.Key);
                return false;
            default:
                return false;
        }
    }

    protected internal override void OnActivated()
    {
        base.OnActivated();
        Show();
    }

    protected internal override void OnDeactivated()
    {
        Leave();
        base.OnDeactivated();
    }

    protected internal override void OnUpdate()
    {
        if (!IsFocused)
        {
            Lifecycle.SetUpdating(this, false);
            return;
        }
        if (held is Key.Backspace or Key.Delete or Key.Left or Key.Right && Clock.RealTime >= repeatDue)
        {
            repeatDue = Clock.RealTime + RepeatEvery;
            Press(held);
        }
        ShowCaret();
    }

    protected override void OnPressed(PointerEvent e)
    {
        isChoosing = IsFocused || !IsWrittenAnew;
        Focus();
        if (isChoosing)
            MoveTo(e.Position, choose: false);
    }

    private void Write(string text) => Edit(() => edited.Insert(text));

    private void Press(Key key)
    {
        switch (key)
        {
            case Key.Shift:
                isShift = true;
                break;
            case Key.Control:
                isControl = true;
                break;
            case Key.Escape:
                Leave();
                break;
            case Key.Enter:
                Leave();
                Submitted.Send(Value);
                break;
            case Key.Backspace:
                Edit(() => edited.Delete(-1));
                break;
            case Key.Delete:
                Edit(() => edited.Delete(1));
                break;
            case Key.Left:
                Edit(() => edited.Move(-1, isShift));
                break;
            case Key.Right:
                Edit(() => edited.Move(1, isShift));
                break;
            case Key.Home:
                Edit(() => edited.MoveTo(0, isShift));
                break;
            case Key.End:
                Edit(() => edited.MoveTo(int.MaxValue, isShift));
                break;
            default:
                if (isControl)
                    PressWithControl(key);
                break;
        }
    }

    private void PressWithControl(Key key)
    {
        switch (key)
        {
            case Key.A:
                Edit(edited.ChooseAll);
                break;
            // With nothing chosen, what was copied before stays.
            case Key.C or Key.X when edited.Chosen.Length > 0:
                App.Host!.Clipboard = edited.Chosen;
                if (key == Key.X)
                    Write("");
                break;
            case Key.V:
                Write(App.Host!.Clipboard);
                break;
        }
    }

    private void Release(Key key)
    {
        if (key == held)
            held = Key.None;
        if (key == Key.Shift)
            isShift = false;
        if (key == Key.Control)
            isControl = false;
    }

    private void MoveTo(Vec2 screen, bool choose)
    {
        if (Line.Alive() is not { } line)
            return;
        float x = line.Rect.ScreenToLocal(screen, CanvasOrder.CameraOf(Object)).X;
        int place = line.CharacterAt(x - line.Rect.Rect.XMin);
        Edit(() => edited.MoveTo(place, choose));
    }

    private void Edit(Action change)
    {
        string before = Value;
        change();
        lastChange = Clock.RealTime;
        Show();
        if (Value != before)
            Changed.Send(Value);
    }

    private void Show()
    {
        if (Line.Alive() is not { } line)
            return;
        line.Value = Value;
        if (Hint.Alive() is { } hint)
            hint.Enabled = Value.Length == 0;
        float caret = line.PlaceOf(edited.Caret);
        Scroll(line, caret);
        if (Choice.Alive() is { } choice)
        {
            float from = line.PlaceOf(edited.ChosenFrom);
            choice.Enabled = IsFocused && edited.ChosenTo > edited.ChosenFrom;
            choice.Rect.Anchored = new Vec2(from - scrolled, choice.Rect.Anchored.Y);
            choice.Rect.SizeDelta = new Vec2(line.PlaceOf(edited.ChosenTo) - from, choice.Rect.SizeDelta.Y);
        }
        if (Caret.Alive() is { } sign)
            sign.Rect.Anchored = new Vec2(caret - scrolled, sign.Rect.Anchored.Y);
        ShowCaret();
    }

    /// <summary>Keeps the caret in sight, and the beginning as long as all has room.</summary>
    private void Scroll(Text line, float caret)
    {
        float room = line.Object.Parent?.Rect?.Rect.Width ?? 0;
        if (!IsFocused || caret < scrolled)
            scrolled = IsFocused ? caret : 0;
        else if (caret > scrolled + room)
            scrolled = caret - room;
        scrolled = MathF.Max(0, MathF.Min(scrolled, line.PlaceOf(Value.Length) - room + 2));
        line.Rect.Anchored = new Vec2(-scrolled, line.Rect.Anchored.Y);
    }

    private void ShowCaret()
    {
        if (Caret.Alive() is { } sign)
            sign.Enabled = IsFocused && (Clock.RealTime - lastChange) % BlinkSeconds < BlinkSeconds / 2;
    }
}
