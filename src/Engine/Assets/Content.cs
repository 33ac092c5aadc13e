namespace Engine;

/// <summary>The compiled content of the program.</summary>
public static class Content
{
    private static bool mounted;

    /// <summary>
    /// Mounts the packs that the build put beside the program, once in a process. False, with a log line that says what to do, when there is none.
    /// </summary>
    public static bool MountDefault()
    {
        if (mounted)
            return true;
        foreach (string file in Directory.GetFiles(Folders.Packaged, "*.pack").Order(StringComparer.Ordinal))
        {
            if (ContentPack.Open(file) is not { } pack)
                continue;
            Assets.Mount(pack);
            mounted = true;
        }
        if (!mounted)
            Log.Error("there is no content beside the program; building the program makes it");
        return mounted;
    }
}
