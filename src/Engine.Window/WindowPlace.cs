using Raylib_cs;

namespace Engine.Window;

/// <summary>
/// Where the window stands: as the player put it, or over the whole display. The drawing library can fill a display, too, but forgets
/// the scale of it on the way back, and stays above all other programs.
/// </summary>
internal sealed class WindowPlace
{
    /// <summary>What title bars and the bars of the system take of a display, at a scale of 1. In the middle, half of it is above.</summary>
    private const int Rims = 16, Bars = 104;

    private Clip? before;
    private Clip filled;

    /// <summary>A window that leaves no room for bars and edges becomes smaller, in the shape that was wanted: the system may have cut it already.</summary>
    public void Fit(int wantedWidth, int wantedHeight)
    {
        var display = Display;
        float scale = OperatingSystem.IsMacOS() ? 1 : Raylib.GetWindowScaleDPI().Y;
        double share = Math.Min((display.Width / scale - Rims) / wantedWidth, (display.Height / scale - Bars) / wantedHeight);
        if (share >= 1)
            return;
        int width = (int)(wantedWidth * scale * share);
        int height = (int)(wantedHeight * scale * share);
        Put(new Clip(display.X + (display.Width - width) / 2, display.Y + (display.Height - height) / 2, width, height));
    }

    /// <summary>To the whole display, and back.</summary>
    public void Toggle()
    {
        if (before is { } old)
        {
            before = null;
            TellFocus(false);
            Raylib.ClearWindowState(ConfigFlags.UndecoratedWindow);
            Put(old);
            return;
        }
        before = Current;
        Raylib.SetWindowState(ConfigFlags.UndecoratedWindow);
        TellFocus(true);
        Put(filled = Display);
    }

    /// <summary>A display may change its size, and a laptop its display.</summary>
    public void Follow()
    {
        if (before is not null && !Raylib.IsWindowMinimized() && Display != filled)
            Put(filled = Display);
    }

    /// <summary>On Windows the bars of the system make room by themselves. Elsewhere the window has to stand above them, as long as it is used.</summary>
    public void TellFocus(bool focused)
    {
        if (OperatingSystem.IsWindows())
            return;
        if (focused && before is not null)
            Raylib.SetWindowState(ConfigFlags.TopmostWindow);
        else
            Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
    }

    private static Clip Display
    {
        get
        {
            int display = Raylib.GetCurrentMonitor();
            var corner = Raylib.GetMonitorPosition(display);
            return new Clip((int)corner.X, (int)corner.Y, Raylib.GetMonitorWidth(display), Raylib.GetMonitorHeight(display));
        }
    }

    /// <summary>In the units of the system, which are dots but on macOS.</summary>
    private static Clip Current
    {
        get
        {
            var corner = Raylib.GetWindowPosition();
            var dots = OperatingSystem.IsMacOS() ? Raylib.GetWindowScaleDPI() : System.Numerics.Vector2.One;
            return new Clip((int)corner.X, (int)corner.Y, (int)(Raylib.GetRenderWidth() / dots.X), (int)(Raylib.GetRenderHeight() / dots.Y));
        }
    }

    private static void Put(Clip place)
    {
        Raylib.SetWindowPosition(place.X, place.Y);
        Raylib.SetWindowSize(place.Width, place.Height);
    }
}
