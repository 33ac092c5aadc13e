using Engine;

namespace Desktop;

/// <summary>The compiled content beside the program.</summary>
internal static class Content
{
    public static void Mount()
    {
        foreach (string file in Directory.GetFiles(Folders.Packaged, "*.pack").Order(StringComparer.Ordinal))
        {
            if (ContentPack.Open(file) is { } pack)
                Assets.Mount(pack);
        }
    }
}
