using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Window;

/// <summary>Whether anybody can see the window, so that nothing is drawn for nobody.</summary>
internal static unsafe partial class Sight
{
    private const uint Above = 3;
    private const int Style = -20;

    /// <summary>Layered windows may be glass.</summary>
    private const int Layered = 0x80000;

    private const int Cloaked = 14;

    public static bool IsSeen(bool focused) =>
        focused || !Raylib.IsWindowMinimized() && !(OperatingSystem.IsWindows() && IsCovered((nint)Raylib.GetWindowHandle()));

    /// <summary>By a single other window, such as a browser that fills the display; or it lies on another desktop. Other systems don't tell.</summary>
    private static bool IsCovered(nint window)
    {
        if (IsCloaked(window))
            return true;
        if (GetWindowRect(window, out var mine) == 0)
            return false;
        for (nint other = GetWindow(window, Above); other != 0; other = GetWindow(other, Above))
        {
            if (IsWindowVisible(other) != 0 && IsIconic(other) == 0 && (GetWindowLong(other, Style) & Layered) == 0
                && GetWindowRect(other, out var its) != 0 && its.Holds(mine) && !IsCloaked(other))
                return true;
        }
        return false;
    }

    private static bool IsCloaked(nint window) => DwmGetWindowAttribute(window, Cloaked, out int how, sizeof(int)) == 0 && how != 0;

    private readonly record struct Edges(int Left, int Top, int Right, int Bottom)
    {
        public bool Holds(Edges other) => Left <= other.Left && Top <= other.Top && Right >= other.Right && Bottom >= other.Bottom;
    }

    [LibraryImport("user32")]
    private static partial nint GetWindow(nint window, uint which);

    [LibraryImport("user32")]
    private static partial int IsWindowVisible(nint window);

    [LibraryImport("user32")]
    private static partial int IsIconic(nint window);

    [LibraryImport("user32", EntryPoint = "GetWindowLongW")]
    private static partial int GetWindowLong(nint window, int what);

    [LibraryImport("user32")]
    private static partial int GetWindowRect(nint window, out Edges edges);

    [LibraryImport("dwmapi")]
    private static partial int DwmGetWindowAttribute(nint window, int what, out int value, int size);
}
