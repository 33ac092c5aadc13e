using System.Security.Cryptography;
using System.Text;

namespace ZyQ;

/// <summary>
/// The list of a release's files as it comes from a server. Its last line holds the release's number and a signature over
/// all of it: "release|1.4|...". Without the key that came with the program no list is believed.
/// </summary>
public sealed class SignedManifest
{
    public const string KeyFile = "packs.key";
    private const string Mark = "release|";

    private SignedManifest(string lines, string release) => (Lines, Release) = (lines, release);

    /// <summary>Without the signature.</summary>
    public string Lines { get; }

    public string Release { get; }

    public static string Sign(string lines, string release, ECDsa key)
    {
        string signed = lines + Mark + release;
        return signed + "|" + Convert.ToBase64String(key.SignData(Encoding.UTF8.GetBytes(signed), HashAlgorithmName.SHA256)) + "\r\n";
    }

    /// <summary>None unless the key's owner wrote just this.</summary>
    public static SignedManifest Read(string text, string publicKey)
    {
        int at = text.LastIndexOf('\n', Math.Max(0, text.TrimEnd('\r', '\n').Length - 1)) + 1;
        string[] last = text[at..].TrimEnd('\r', '\n').Split('|');
        if (last.Length != 3 || last[0] + "|" != Mark || publicKey.Length == 0)
            return null;
        try
        {
            using var key = ECDsa.Create();
            key.ImportFromPem(publicKey);
            string signed = text[..at] + Mark + last[1];
            return key.VerifyData(Encoding.UTF8.GetBytes(signed), Convert.FromBase64String(last[2]), HashAlgorithmName.SHA256)
                ? new SignedManifest(text[..at], last[1])
                : null;
        }
        catch (Exception e) when (e is CryptographicException or ArgumentException or FormatException)
        {
            Log.Error($"the list of files can't be verified: {e.Message}");
            return null;
        }
    }
}
