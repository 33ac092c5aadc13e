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
        string known = SecretFile.Read(FileName);
        if (known is { Length: Bytes * 2 })
            return known;
        string made = Make();
        // What can't be read now may be read tomorrow, and without it his account is lost.
        if (known is not null)
            SecretFile.Write(FileName, made);
        return made;
    }

    private static string Make() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(Bytes));
}
