using System.Runtime.InteropServices;

namespace Engine.Window;

/// <summary>Memory for pictures, which comes and goes in pieces of many megabytes.</summary>
internal static unsafe partial class LargeMemory
{
    private const int ReadAndWrite = 3, PrivateAndEmpty = 0x22, InLargePages = 14;
    private const nuint LargePage = 2 << 20;
    private const int LeastOwnPiece = -3;
    private const int Picture = 1 << 20, NoPicture = 32 << 20;

    /// <summary>At the start most pictures come to stay. They take room that others have left, which is faster.</summary>
    public static void KeepPicturesTogether() => Tune(static () => SetAllocator(LeastOwnPiece, NoPicture));

    /// <summary>
    /// Some have gone. Lasting things would settle in the gaps, and the program would grow with every map: from now on each picture
    /// has a piece of its own.
    /// </summary>
    public static void KeepPicturesApart() => Tune(static () =>
    {
        SetAllocator(LeastOwnPiece, Picture);
        Trim(0);
    });

    private static void Tune(Action allocator)
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            allocator();
        }
        catch (TypeLoadException)
        {
            // Another one, without these habits.
        }
    }

    /// <summary>In large pages, where the system has them: getting the small ones takes longer than unpacking a picture.</summary>
    public static void* Take(nuint bytes)
    {
        if (!OperatingSystem.IsLinux())
            return NativeMemory.Alloc(bytes);
        nuint whole = Whole(bytes);
        var start = Map(null, whole, ReadAndWrite, PrivateAndEmpty, -1, 0);
        if ((nint)start == -1)
            throw new OutOfMemoryException();
        Advise(start, whole, InLargePages);
        return start;
    }

    public static void Free(void* start, nuint bytes)
    {
        if (OperatingSystem.IsLinux())
            Unmap(start, Whole(bytes));
        else
            NativeMemory.Free(start);
    }

    private static nuint Whole(nuint bytes) => (bytes + LargePage - 1) / LargePage * LargePage;

    [LibraryImport("libc", EntryPoint = "mmap")]
    private static partial void* Map(void* wish, nuint bytes, int rights, int kind, int file, nint offset);

    [LibraryImport("libc", EntryPoint = "munmap")]
    private static partial int Unmap(void* start, nuint bytes);

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(void* start, nuint bytes, int advice);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetAllocator(int name, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint kept);
}
