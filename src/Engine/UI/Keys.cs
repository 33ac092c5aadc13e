namespace Engine;

public enum Key
{
    None,
    Escape, Enter, Space, Tab, Backspace, Delete,
    Left, Right, Up, Down, Home, End,
    Shift, Control, Alt,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}

/// <summary>The keyboard, latched for each drawn frame. Escape means back.</summary>
public static class Keys
{
    private static readonly bool[] Held = new bool[(int)Key.F12 + 1];
    private static readonly bool[] Down = new bool[(int)Key.F12 + 1];

    public static bool IsHeld(Key key) => Held[(int)key];
    public static bool WentDown(Key key) => Down[(int)key];
    public static bool AnyWentDown => Array.IndexOf(Down, true) >= 0;

    /// <summary>Whether it went down, and nobody has taken that yet. From now on nobody else hears of it.</summary>
    public static bool Take(Key key)
    {
        bool wentDown = Down[(int)key];
        Down[(int)key] = false;
        return wentDown;
    }

    internal static void Latch(InputEvent e)
    {
        Held[(int)e.Key] = e.Kind == InputKind.KeyDown;
        Down[(int)e.Key] |= e.Kind == InputKind.KeyDown;
    }

    internal static void EndFrame() => Array.Clear(Down);

    internal static void Reset()
    {
        EndFrame();
        Array.Clear(Held);
    }
}
