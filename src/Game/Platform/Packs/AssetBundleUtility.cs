using System.Globalization;
using System.IO;
using System.Security.Cryptography;

namespace ZyQ;

/// <summary>Where the downloaded packs lie, and what their files are called.</summary>
public static class AssetBundleUtility
{
    public static string AssetBundlesPath = "AssetBundles";
    public static string manifest = "manifest.txt";

    /// <summary>Says for which program the packs were copied.</summary>
    public static string verfile = "version.txt";

    /// <summary>The list of all assets and their packs.</summary>
    public static string filedatas = "filedatas.txt";

    public static string GetStreamingAssetsPath() => Folders.Packaged;
    public static string GetPersistentDataPath() => Folders.Writable;
    public static string GetPersistentAssetBundlesPath() => Folders.Writable + "/" + AssetBundlesPath;
    public static string GetPersistentAssetBundlesPlatformPath() => GetPersistentAssetBundlesPath() + "/" + GetPlatformName();

    /// <summary>The pack that lists all others.</summary>
    public static string GetPersistentAssetBundlesManifestPath() => GetPersistentAssetBundlesPlatformPath() + "/" + GetPlatformName();

    public static string GetPlatformName() => GetPlatformName(Device.Platform);

    /// <summary>Null where no packs are made for.</summary>
    public static string GetPlatformName(DevicePlatform platform) => platform switch
    {
        DevicePlatform.Android => "Android",
        DevicePlatform.IPhone => "iOS",
        DevicePlatform.Windows => "Windows",
        DevicePlatform.Mac => "OSX",
        DevicePlatform.Web => "WebGL",
        _ => null,
    };

    /// <summary>Of this very program: another build is another version.</summary>
    public static string Version => PackagedText("Version.txt") + PackagedText("BuildVersion.txt");

    /// <summary>Without the end of its line.</summary>
    public static string PackagedText(string file) => IOManager.Instance.ReadTextFromStreamingAssetsPath(file).Trim();

    /// <summary>Versions of content are compared as numbers: behind 1.9 comes 1.91.</summary>
    public static bool TryReadVersion(string text, out float version) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out version) && float.IsFinite(version);

    /// <summary>The release that this start couldn't take; 0 for none.</summary>
    internal static float refused;

    /// <summary>Whether the player goes on without this release: he was told so, and another start would end the same way.</summary>
    internal static bool HasRefused(string version) => TryReadVersion(version, out float release) && release == refused;

    public static string GetMd5(string file)
    {
        try
        {
            using var stream = File.OpenRead(file);
            return Convert.ToHexStringLower(MD5.HashData(stream));
        }
        catch (Exception e)
        {
            throw new IOException("md5file() fail, error:" + e.Message, e);
        }
    }

    public static string GetMd5(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));
}
