using System.IO;

namespace ZyQ;

/// <summary>A text that only the player himself can read: what proves who he is.</summary>
internal static class SecretFile
{
    /// <summary>Empty when there is none.</summary>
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
            return "";
        }
    }

    public static void Write(string name, string text)
    {
        if (Folders.Writable.Length == 0)
            return;
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            Directory.CreateDirectory(Folders.Writable);
            using var file = new StreamWriter(Path.Combine(Folders.Writable, name), options);
            file.Write(text);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{name} can't be kept beyond this run: {e.Message}");
        }
    }
}
