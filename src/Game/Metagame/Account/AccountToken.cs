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
        if (SecretFile.Read(FileName) is { Length: Bytes * 2 } known)
            return known;
        string made = Make();
        SecretFile.Write(FileName, made);
        return made;
    }

    private static string Make() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(Bytes));
}
