using System.IO;
using System.Text;

namespace ZyQ;

/// <summary>A text that only the player himself can read: what proves who he is.</summary>
internal static class SecretFile
{
    /// <summary>Empty when there is none; null when there is one that can't be read.</summary>
    public static string Read(string name)
    {
        try
        {
            string path = Path.Combine(Folders.Writable, name);
            return Folders.Writable.Length > 0 && File.Exists(path) ? File.ReadAllText(path).Trim() : "";
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{name} can't be read: {e.Message}");
            return null;
        }
    }

    public static void Write(string name, string text)
    {
        if (Folders.Writable.Length == 0)
            return;
        try
        {
            WholeFile.Write(Path.Combine(Folders.Writable, name), file => file.Write(Encoding.UTF8.GetBytes(text)), isSecret: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{name} can't be kept beyond this run: {e.Message}");
        }
    }
}
