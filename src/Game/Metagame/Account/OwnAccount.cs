using System.Globalization;
using System.Net;
using Protocol;

namespace ZyQ;

/// <summary>
/// What proves to servers that the player is the one of yesterday: made at random when he first comes, and kept where only he can read
/// it.
/// </summary>
public static class OwnAccount
{
    private const string KeyFile = "account.key";

    /// <summary>Programs before this one sent what stands in it to every server.</summary>
    private const string FormerFile = "account.token";

    private const string NumberKey = "Account:Number";

    private static AccountKey key;

    public static AccountKey Key
    {
        get => key ??= ReadOrMake();
        set => key = value;
    }

    public static void Reset() => key = null;

    /// <summary>Good for one login at this server, and for nothing else.</summary>
    public static string TokenFor(IPEndPoint server)
    {
        // The clock may have been set back since the last one.
        _ = long.TryParse(Prefs.GetText(NumberKey), NumberStyles.None, CultureInfo.InvariantCulture, out long last);
        long number = Math.Max(last + 1, Clock.UtcNow.Ticks);
        // The disk may have been full when it was made.
        if (SecretFile.Read(KeyFile) is "")
            SecretFile.Write(KeyFile, Key.Write());
        Prefs.SetText(NumberKey, number.ToString(CultureInfo.InvariantCulture));
        return Key.TokenFor(server, number, SecretFile.Read(FormerFile) ?? "");
    }

    private static AccountKey ReadOrMake()
    {
        string known = SecretFile.Read(KeyFile);
        if (known is { Length: > 0 } && AccountKey.Read(known) is { } mine)
            return mine;
        var made = AccountKey.Make();
        // What can't be read now may be read tomorrow, and without it his account is lost.
        if (known is not null)
            SecretFile.Write(KeyFile, made.Write());
        return made;
    }
}
