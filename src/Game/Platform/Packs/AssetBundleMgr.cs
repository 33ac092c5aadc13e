using System.IO;
using System.Linq;
using System.Text;
using System.Text.Json;

namespace ZyQ;

/// <summary>The downloaded packs: which is loaded, which needs which. How an asset finds its pack stands in the part beside it.</summary>
public static partial class AssetBundleMgr
{
    public sealed class LoadedAssetBundle
    {
        /// <summary>None when its file is damaged.</summary>
        public ContentPack assetBundle;

        /// <summary>One, and one more for each pack that came later and needs it.</summary>
        public int dependenceCount = 1;
    }

    private const double LeastIdleTime = 30;
    private const string VersionPack = "resourceversion";
    private const string VersionAsset = "ResourceVersion";

    public static List<AllABInfoData> filelist = new();
    public static readonly Dictionary<string, LoadedAssetBundle> loadedAssetBundles = new(StringComparer.Ordinal);
    public static readonly Dictionary<string, string[]> assetBundleDependencies = new(StringComparer.Ordinal);
    public static readonly Dictionary<string, double> lastusetime = new(StringComparer.Ordinal);
    public static readonly HashSet<string> keepinLoaded = new(StringComparer.Ordinal);

    /// <summary>The list of assets as text. Whatever stands behind its end is no part of it.</summary>
    public static string fileinfodata
    {
        get
        {
            byte[] packed = File.ReadAllBytes(AssetBundleUtility.GetPersistentAssetBundlesPlatformPath() + "/" + AssetBundleUtility.filedatas);
            string text = Encoding.UTF8.GetString(((MemoryStream)ZlibUtility.DeCompressStream(packed, packed.Length, 0)).ToArray());
            return text.Split(']')[0] + "]";
        }
    }

    /// <summary>Once, when the packs on the disk are those to play with.</summary>
    public static void Init()
    {
        InitFileList();
        SetDependenceInfo();
    }

    public static void InitFileList()
    {
        var read = JsonSerializer.Deserialize<List<AllABInfoData>>(fileinfodata);
        if (read.Find(static row => !Assets.IsSafe(row.abpath.TrimStart('/'))) is { } wrong)
            throw new FormatException($"the list of assets names a pack outside of its folder: {wrong.abpath}");
        filelist = read;
    }

    public static void SetDependenceInfo()
    {
        string file = AssetBundleUtility.GetPersistentAssetBundlesManifestPath();
        if (!File.Exists(file))
        {
            Log.Error($"can't find Manifest file: {file}");
            return;
        }
        foreach (var (name, pack) in ReleasePacks.Read(file)?.Packs ?? [])
        {
            if (pack.Needs.Length > 0)
                assetBundleDependencies[GetABName(name)] = pack.Needs;
        }
    }

    public static string GetABName(string name) => "/" + AssetBundleUtility.GetPlatformName() + "/" + name;

    public static ContentPack FindAB(string abname, bool keep)
    {
        string path = AssetBundleUtility.GetPersistentAssetBundlesPath() + abname;
        if (!File.Exists(path))
        {
            Log.Error($"AB包文件丢失，可能已经发生文件丢失的情况 {path}");
            return null;
        }
        var pack = LoadAssetBundle(abname, path, out bool isNew);
        Remember(abname.ToLowerInvariant(), keep && pack is not null);
        if (isNew)
            RefreshDeep(abname, keep);
        return pack;
    }

    public static ContentPack LoadAssetBundle(string name, string path, out bool isNew)
    {
        string key = name.ToLowerInvariant();
        isNew = !loadedAssetBundles.TryGetValue(key, out var loaded);
        if (!isNew)
            return loaded.assetBundle;
        var pack = ReleasePacks.IsForSenses(AllABInfoData.LastPart(name)) ? ContentPack.OpenLightly(path) : ContentPack.Open(path);
        if (pack is not null)
            Assets.Mount(pack);
        loadedAssetBundles.Add(key, new LoadedAssetBundle { assetBundle = pack });
        return pack;
    }

    /// <summary>The lists hold what is needed through others, too: nobody has to look further.</summary>
    public static void RefreshDeep(string abname, bool keep)
    {
        foreach (string needed in assetBundleDependencies.GetValueOrDefault(abname) ?? [])
        {
            string name = GetABName(needed);
            string key = name.ToLowerInvariant();
            if (loadedAssetBundles.TryGetValue(key, out var loaded))
            {
                loaded.dependenceCount++;
                Remember(key, keep: false);
                continue;
            }
            var pack = LoadAssetBundle(name, AssetBundleUtility.GetPersistentAssetBundlesPath() + name, out _);
            Remember(key, keep && pack is not null);
        }
    }

    /// <summary>What was taken from it stays.</summary>
    public static void UnloadAB(string name)
    {
        if (loadedAssetBundles.Remove(name, out var loaded) && loaded.assetBundle is { } pack)
            Assets.Unmount(pack);
    }

    public static void UnloadAssetBundle(string name)
    {
        bool isIdle = Clock.RealTime - lastusetime.GetValueOrDefault(name) > LeastIdleTime;
        if (keepinLoaded.Contains(name) || !isIdle || loadedAssetBundles.GetValueOrDefault(name) is not { dependenceCount: <= 1 })
            return;
        UnloadAB(name);
        foreach (var (pack, needs) in assetBundleDependencies)
        {
            if (!string.Equals(pack, name, StringComparison.OrdinalIgnoreCase))
                continue;
            foreach (string needed in needs)
            {
                if (loadedAssetBundles.TryGetValue(GetABName(needed).ToLowerInvariant(), out var other))
                    other.dependenceCount--;
            }
        }
    }

    /// <summary>Packs stay loaded for as long as the program runs.</summary>
    public static void UnloadUnusedAssetBundles()
    {
    }

    /// <summary>0 when it can't be read.</summary>
    public static float GetResourceVersion() => AssetBundleUtility.TryReadVersion(ReadVersion(), out float version) ? version : 0;

    /// <summary>Whether all packs on the disk are of one release. After a broken update they may not be.</summary>
    public static bool IsComplete()
    {
        string folder = AssetBundleUtility.GetPersistentAssetBundlesPlatformPath();
        if (ReleasePacks.Read(AssetBundleUtility.GetPersistentAssetBundlesManifestPath()) is not { } list || list.Release != ReadVersion())
            return false;
        foreach (var (name, pack) in list.Packs)
        {
            if (!Assets.IsSafe(name) || ContentPack.ReadSum(folder + "/" + name) != pack.Sum)
                return false;
        }
        return true;
    }

    /// <summary>
    /// Opens everything but pictures and sounds, as the game would do next, and says whether it could. A disk may have spoilt a file since it
    /// was fetched.
    /// </summary>
    public static bool OpenAll()
    {
        var packs = ReleasePacks.Read(AssetBundleUtility.GetPersistentAssetBundlesManifestPath())?.Packs.Keys;
        foreach (string name in packs ?? Enumerable.Empty<string>())
        {
            if (!ReleasePacks.IsForSenses(name) && FindAB(GetABName(name), keep: false) is null)
                return false;
        }
        return true;
    }

    /// <summary>As if no pack had ever been there.</summary>
    public static void Reset()
    {
        foreach (string name in new List<string>(loadedAssetBundles.Keys))
            UnloadAB(name);
        filelist = new List<AllABInfoData>();
        assetBundleDependencies.Clear();
        lastusetime.Clear();
        keepinLoaded.Clear();
    }

    private static string ReadVersion()
    {
        string file = AssetBundleUtility.GetPersistentAssetBundlesPlatformPath() + "/" + VersionPack;
        return File.Exists(file) && ContentPack.Open(file) is { } pack ? Encoding.UTF8.GetString(pack.Read("text", VersionAsset)).Trim() : "";
    }

    private static void Remember(string key, bool keep)
    {
        lastusetime[key] = Clock.RealTime;
        if (keep)
            keepinLoaded.Add(key);
    }
}
