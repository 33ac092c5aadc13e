namespace Engine;

/// <summary>Writes files so that whoever looks, at whatever moment the program or the machine ends, finds the old one or the new one.</summary>
public static class WholeFile
{
    /// <summary>A secret can be read by the player alone.</summary>
    public static void Write(string path, Action<Stream> write, bool isSecret = false)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
            Directory.CreateDirectory(folder);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (isSecret && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        string beside = path + ".new";
        using (var stream = new FileStream(beside, options))
        {
            write(stream);
            stream.Flush(flushToDisk: true);
        }
        Replace(path, beside);
    }

    /// <summary>Windows replaces no file that somebody has open, but lets it step aside where he allows that.</summary>
    public static void Replace(string path, string by)
    {
        try
        {
            File.Move(by, path, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException && OperatingSystem.IsWindows() && File.Exists(path))
        {
            string aside = $"{path}.{Guid.NewGuid():N}";
            File.Move(path, aside);
            File.Move(by, path);
            File.Delete(aside);
        }
    }
}
