/*
 * Writes entries to a temporary pack file and mounts it, so that Assets finds them by kind and
 * path until Dispose.
 */
namespace Engine.Tests;

/// <summary>Content for one test, mounted until the test is over.</summary>
internal sealed class TestPack : IDisposable
{
    private readonly string file = Path.GetTempFileName();
    private readonly ContentPack pack;

    public TestPack(params (string Kind, string Path, byte[] Bytes)[] entries)
    {
        // Two entries with the same kind and path throw here.
        ContentPack.Write(file, entries.ToDictionary(static e => (e.Kind, e.Path), static e => e.Bytes));
        pack = ContentPack.Open(file)!;
        Assets.Mount(pack);
    }

    public static (string Kind, string Path, byte[] Bytes) Yaml(string kind, string path, string text, string file = "") =>
        (kind, path, ContentNode.ParseYaml(text, file).ToBytes());

    public void Dispose()
    {
        // Unmounted first, so that Assets no longer uses the pack when its file goes.
        Assets.Unmount(pack);
        File.Delete(file);
    }
}
