using System.Runtime.InteropServices;

namespace Engine.Window;

/// <summary>Keeps the display from going dark over somebody who only looks on, or plays with few keys.</summary>
internal static partial class Wakefulness
{
    private const uint Lasting = 0x80000000, System = 1, Display = 2;

    private static bool isKept;
    private static nint server;

    /// <summary>Ends with the program, however it ends.</summary>
    public static void Keep(bool wanted)
    {
        if (wanted == isKept)
            return;
        isKept = wanted;
        try
        {
            if (OperatingSystem.IsWindows())
                SetThreadExecutionState(wanted ? Lasting | System | Display : Lasting);
            else if (OperatingSystem.IsLinux() && (server != 0 || (server = XOpenDisplay(0)) != 0))
            {
                XScreenSaverSuspend(server, wanted ? 1 : 0);
                XFlush(server);
            }
        }
        catch (DllNotFoundException)
        {
            // A desktop without this has its own ways to stay awake.
        }
    }

    [LibraryImport("kernel32")]
    private static partial uint SetThreadExecutionState(uint state);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint server);

    [LibraryImport("libXss.so.1")]
    private static partial void XScreenSaverSuspend(nint server, int wanted);
}
