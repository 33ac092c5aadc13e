using System.Runtime.InteropServices;

namespace Engine.Window;

/// <summary>Linux keeps the room of freed pictures in pieces that others seldom fit into: the program would grow with every map.</summary>
internal static partial class FreedMemory
{
    /// <summary>Takes some milliseconds.</summary>
    public static void GiveBack()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            Trim(0);
        }
        catch (TypeLoadException)
        {
            // Another allocator, without this habit.
        }
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint kept);
}
