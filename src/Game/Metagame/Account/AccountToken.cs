using System.IO;
using System.Security.Cryptography;

namespace ZyQ;

/// <summary>
/// What proves to a server that the player is the one of yesterday: made at random when he first comes, and kept where only he can read
/// it.
/// </summary>
public static class AccountToken
{
    private const string FileName = "account.token";
    private const int Bytes = 32;

    private static string kept;

    public static string OfThisDevice => kept ??= ReadOrMake();

    public static void Reset() => kept = null;

    private static string ReadOrMake()
    {
        // Tests have no folder of their own: their player is new each time.
        if (Folders.Writable.Length == 0)
            return Make();
        string path = Path.Combine(Folders.Writable, FileName);
        try
        {
            if (File.Exists(path) && File.ReadAllText(path).Trim() is { Length: Bytes * 2 } known)
                return known;
            string made = Make();
            Write(path, made);
            return made;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"the account can't be kept beyond this run: {e.Message}");
            return Make();
        }
    }

    private static string Make() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(Bytes));

    private static void Write(string path, string token)
    {
        Directory.CreateDirectory(Folders.Writable);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var file = new StreamWriter(path, options);
        file.Write(token);
    }
}
