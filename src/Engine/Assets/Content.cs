namespace Engine;

/// <summary>The compiled content of the program.</summary>
public static class Content
{
    private static readonly List<ContentPack> Mounted = [];

    /// <summary>
    /// Mounts the packs that the build put beside the program, once in a process. False, with a log line that says what to do, when there
    /// is none or one is damaged.
    /// </summary>
    public static bool MountDefault()
    {
        if (Mounted.Count > 0)
            return true;
        foreach (string file in Directory.GetFiles(Folders.Packaged, "*.pack").Order(StringComparer.Ordinal))
        {
            if (ContentPack.Open(file) is not { } pack)
            {
                Unmount();
                return false;
            }
            Assets.Mount(pack);
            Mounted.Add(pack);
        }
        if (Mounted.Count == 0)
            Log.Error("there is no content beside the program; building the program makes it");
        return Mounted.Count > 0;
    }

    /// <summary>As if nothing had been mounted yet.</summary>
    public static void Unmount()
    {
        foreach (var pack in Mounted)
            Assets.Unmount(pack);
        Mounted.Clear();
    }
}
