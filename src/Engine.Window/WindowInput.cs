using System.Numerics;
using Raylib_cs;

namespace Engine.Window;

/// <summary>
/// Turns what the devices say at a poll into events in a fixed order: moves, ups, downs, by pointer; then keys, letters and Enter.
/// The mouse is pointer 0.
/// </summary>
internal sealed class WindowInput(WindowPlace window)
{
    /// <summary>For so many seconds a release may come without its press: see <see cref="ExpectStray"/>.</summary>
    private const double StrayTime = 2;

    private static readonly (KeyboardKey Device, Key Key)[] Known = BuildKeys();

    /// <summary>Hands in what is written, so it waits for the letters of the same poll.</summary>
    private readonly Queue<InputEvent> enters = new();

    private Vec2 lastPlace = new(-1, -1);

    /// <summary>The left button, as the engine was told.</summary>
    private bool isDown;

    private bool wasFocused;
    private double strayUntil;

    public void Read(Host host, Clip view)
    {
        var events = host.Input;
        var mouse = Raylib.GetMousePosition();
        // Only there the mouse isn't told in dots of the picture.
        var dots = OperatingSystem.IsMacOS() ? Raylib.GetWindowScaleDPI() : Vector2.One;
        float x = (float)((double)(mouse.X * dots.X - view.X) * host.ScreenWidth / Math.Max(1, view.Width));
        float y = (float)((double)(Raylib.GetRenderHeight() - mouse.Y * dots.Y - view.Y) * host.ScreenHeight / Math.Max(1, view.Height));
        var place = new Vec2(x, y);
        if (!place.SameBits(lastPlace))
        {
            lastPlace = place;
            events.Enqueue(new InputEvent(InputKind.Move, 0, x, y));
        }
        ReadButton(host, x, y);
        var wheel = Raylib.GetMouseWheelMoveV();
        if (wheel.X != 0 || wheel.Y != 0)
            events.Enqueue(new InputEvent(InputKind.Wheel, 0, wheel.X, wheel.Y));
        ReadKeys(events);
    }

    /// <summary>
    /// The drawing library keeps the button twice, and compares each with the last poll: a click within a frame changes neither. So one of
    /// them is told the opposite of the truth before each poll, and whatever the button does then changes it.
    /// </summary>
    private void ReadButton(Host host, float x, float y)
    {
        const uint up = 5, down = 6;
        bool isPressed = Raylib.IsMouseButtonPressed(MouseButton.Left);
        bool isReleased = Raylib.IsMouseButtonReleased(MouseButton.Left);
        ExpectStray(host.RealTime);
        // Changed to what it was: it has been the other way round in between.
        bool isShort = isPressed == isDown;
        if (isPressed || (isReleased && !(isShort && host.RealTime < strayUntil)))
        {
            if (isShort)
                host.Input.Enqueue(new InputEvent(isDown ? InputKind.Up : InputKind.Down, 0, x, y));
            host.Input.Enqueue(new InputEvent(isPressed ? InputKind.Down : InputKind.Up, 0, x, y));
            isDown = isPressed;
        }
        Raylib.PlayAutomationEvent(new AutomationEvent { Type = isDown ? up : down });
    }

    /// <summary>
    /// A release without its press looks like a short click. It comes from a finger that still held the button when the window lost its
    /// focus, and behind a double click on the title, which makes the window larger.
    /// </summary>
    private void ExpectStray(double now)
    {
        bool isFocused = Raylib.IsWindowFocused();
        if ((isDown && wasFocused && !isFocused) || Raylib.IsWindowResized())
            strayUntil = now + StrayTime;
        wasFocused = isFocused;
    }

    private void ReadKeys(Queue<InputEvent> events)
    {
        foreach (var (device, key) in Known)
        {
            if (Raylib.IsKeyReleased(device))
                Turn(InputKind.KeyUp, key, events);
            if (Raylib.IsKeyPressed(device))
                Press(key, events);
        }
        // Taps shorter than a frame left no state behind.
        for (int tapped = Raylib.GetKeyPressed(); tapped > 0; tapped = Raylib.GetKeyPressed())
        {
            var device = (KeyboardKey)tapped;
            int at = Array.FindIndex(Known, k => k.Device == device);
            if (at < 0 || Raylib.IsKeyPressed(device) || Raylib.IsKeyDown(device))
                continue;
            Press(Known[at].Key, events);
            Turn(InputKind.KeyUp, Known[at].Key, events);
        }
        for (int letter = Raylib.GetCharPressed(); letter > 0; letter = Raylib.GetCharPressed())
            events.Enqueue(new InputEvent(InputKind.Text, 0, 0, 0, Key.None, char.ConvertFromUtf32(letter)));
        while (enters.TryDequeue(out var e))
            events.Enqueue(e);
    }

    /// <summary>F11 and Alt with Enter belong to the window: they fill the display, and give it back.</summary>
    private void Press(Key key, Queue<InputEvent> events)
    {
        bool isAlt = Raylib.IsKeyDown(KeyboardKey.LeftAlt) || Raylib.IsKeyDown(KeyboardKey.RightAlt);
        if (key == Key.F11 || (key == Key.Enter && isAlt))
            window.Toggle();
        else
            Turn(InputKind.KeyDown, key, events);
    }

    private void Turn(InputKind kind, Key key, Queue<InputEvent> events) => (key == Key.Enter ? enters : events).Enqueue(new InputEvent(kind, 0, 0, 0, key));

    private static (KeyboardKey, Key)[] BuildKeys()
    {
        var keys = new List<(KeyboardKey, Key)>
        {
            (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter),
            (KeyboardKey.Space, Key.Space), (KeyboardKey.Tab, Key.Tab), (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Delete, Key.Delete),
            (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right), (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down),
            (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End),
            (KeyboardKey.LeftShift, Key.Shift), (KeyboardKey.RightShift, Key.Shift), (KeyboardKey.LeftControl, Key.Control),
            (KeyboardKey.RightControl, Key.Control), (KeyboardKey.LeftAlt, Key.Alt), (KeyboardKey.RightAlt, Key.Alt),
        };
        for (int i = 0; i < 26; i++)
            keys.Add((KeyboardKey.A + i, Key.A + i));
        for (int i = 0; i < 10; i++)
            keys.Add((KeyboardKey.Zero + i, Key.D0 + i));
        for (int i = 0; i < 12; i++)
            keys.Add((KeyboardKey.F1 + i, Key.F1 + i));
        return [.. keys];
    }
}
