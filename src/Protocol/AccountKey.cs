using System.Globalization;
using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Protocol;

/// <summary>
/// Who a player is: a pair of keys, of which only the public one leaves his machine. For each login he signs where he called and a
/// number that only grows. So nobody who gets a token can log in with it: not the server that it is for, nor a false one that hands it on.
/// </summary>
public sealed class AccountKey
{
    private readonly ECDsa pair;

    private AccountKey(ECDsa pair) => this.pair = pair;

    /// <summary>The public one, by which servers know him.</summary>
    public byte[] Account => pair.ExportSubjectPublicKeyInfo();

    public static AccountKey Make() => new(ECDsa.Create(ECCurve.NamedCurves.nistP256));

    /// <summary>Null for what <see cref="Write"/> hasn't written.</summary>
    public static AccountKey? Read(string text)
    {
        var pair = ECDsa.Create();
        try
        {
            pair.ImportPkcs8PrivateKey(Convert.FromBase64String(text), out _);
            return new AccountKey(pair);
        }
        catch (Exception e) when (e is FormatException or CryptographicException)
        {
            pair.Dispose();
            return null;
        }
    }

    /// <summary>Both keys. Whoever reads this is the player.</summary>
    public string Write() => Convert.ToBase64String(pair.ExportPkcs8PrivateKey());

    /// <param name="former">The secret by which servers knew the player before; empty if they never did.</param>
    public string TokenFor(IPEndPoint server, long number, string former = "")
    {
        byte[] account = Account;
        string claim = string.Create(CultureInfo.InvariantCulture,
            $"{Convert.ToBase64String(account)} {server} {number} {(former.Length > 0 ? Convert.ToBase64String(AccountToken.Succeed(AccountToken.HashOf(former), account)) : "-")}");
        return $"{claim} {Convert.ToBase64String(pair.SignData(AccountToken.Signed(claim), HashAlgorithmName.SHA256))}";
    }
}

/// <summary>What a server reads in the token of a login.</summary>
/// <param name="Account">The public key.</param>
/// <param name="Server">Where the player called.</param>
/// <param name="Number">Greater than that of all his tokens before.</param>
/// <param name="Former">Shows that he knew the secret of an account from the time before there were keys.</param>
public sealed record AccountToken(byte[] Account, IPEndPoint Server, long Number, byte[] Former)
{
    private const int Longest = 1024;

    /// <summary>Null for everything that its account hasn't signed.</summary>
    public static AccountToken? Read(string text)
    {
        string[] words = text.Length <= Longest ? text.Split(' ') : [];
        if (words.Length != 5 || !IPEndPoint.TryParse(words[1], out var server) || !long.TryParse(words[2], NumberStyles.None, CultureInfo.InvariantCulture, out long number))
            return null;
        try
        {
            byte[] account = Convert.FromBase64String(words[0]);
            using var key = ECDsa.Create();
            key.ImportSubjectPublicKeyInfo(account, out int length);
            bool isSigned = length == account.Length && key.KeySize == 256
                && key.VerifyData(Signed(text[..text.LastIndexOf(' ')]), Convert.FromBase64String(words[4]), HashAlgorithmName.SHA256);
            return isSigned ? new AccountToken(account, server, number, words[3] == "-" ? [] : Convert.FromBase64String(words[3])) : null;
        }
        catch (Exception e) when (e is FormatException or CryptographicException)
        {
            return null;
        }
    }

    /// <summary>Whether the account that was known by this hash of a secret is now this one.</summary>
    public bool Follows(byte[] hash) => CryptographicOperations.FixedTimeEquals(Former, Succeed(hash, Account));

    /// <summary>What servers kept of a secret.</summary>
    public static byte[] HashOf(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));

    internal static byte[] Succeed(byte[] hash, byte[] account) => HMACSHA256.HashData(hash, account);

    internal static byte[] Signed(string claim) => Encoding.UTF8.GetBytes("tusslewood login " + claim);
}
