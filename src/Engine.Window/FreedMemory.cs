using System.Runtime.InteropServices;

namespace Engine.Window;

/// <summary>
/// Linux keeps small pieces of freed memory for the next that ask, and counts pictures among the small ones as soon as one was freed.
/// Lasting ones settle between them, and the program would grow with every map.
/// </summary>
internal static partial class FreedMemory
{
    private const int LeastOwnPiece = -3;
    private const int Picture = 1 << 20;

    /// <summary>From now on each picture has a piece of its own, which goes back as soon as it is freed.</summary>
    public static void KeepPicturesApart()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            Set(LeastOwnPiece, Picture);
        }
        catch (TypeLoadException)
        {
            // Another allocator, without this habit.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int Set(int name, int value);
}
