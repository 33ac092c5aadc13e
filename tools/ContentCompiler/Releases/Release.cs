/*
 * Turns one content pack into a folder of smaller packs for a version, with the lists by which
 * programs find and check them. Run refuses a bad version, then calls WritePacks, WriteLists and
 * Publish, in that order: the first two fill the shared packs and index while they write files,
 * and Publish describes whatever then lies in the version's folder. Within Publish the old
 * manifest is compared before it is overwritten, and version.txt is written at the end. The
 * signing key is kept beside the root and used again for later releases.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Engine;
using ZyQ;

namespace ContentCompiler.Releases;

/// <summary>
/// Makes a release of a content pack, as programs fetch it: one pack for each page of pictures and folder of sounds, one for all else.
/// What didn't change gives the same file again, and so isn't fetched again.
/// </summary>
internal sealed class Release
{
    public const string ServerList = "zyq/serverlistandroid.json";

    private const string Rest = "game";
    private const string VersionPack = "resourceversion";
    private const string VersionAsset = "ResourceVersion";
    private const string Manifest = "manifest.txt";

    private static readonly string Platform = AssetBundleUtility.GetPlatformName();

    private readonly string root;
    private readonly string version;
    private readonly string files;
    /// <summary>
    /// Gains an entry with each WritePack; WriteLists turns it into bytes once the version pack is
    /// in it.
    /// </summary>
    private readonly ReleasePacks packs = new();
    /// <summary>
    /// Holds the assets of the "game" pack and the version asset, but no pages or waves.
    /// </summary>
    private readonly List<AllABInfoData> index = [];

    private Release(string root, string version)
    {
        this.root = root;
        this.version = version;
        // WritePack adds Platform once more below this. Manifest paths are relative to this
        // folder, so they begin with Platform and don't hold the version.
        files = Path.Combine(root, version, Platform);
        packs.Release = version;
    }

    public static int Run(string packFile, string version, string root, string address = "http://127.0.0.1:8080")
    {
        if (Refuse(version, root) is { } wrong)
        {
            Console.Error.WriteLine(wrong);
            return 1;
        }
        if (ContentPack.Open(packFile) is not { } content)
            return 1;
        GameContent.Register();
        var release = new Release(root, version);
        release.WritePacks(content);
        release.WriteLists();
        release.Publish(address.TrimEnd('/') + "/");
        return 0;
    }

    /// <summary>Tells programs where the files are. The address ends in a slash.</summary>
    public static byte[] ServerListOf(string address) => JsonSerializer.SerializeToUtf8Bytes(new
    {
        @default = new
        {
            downloadUrl = address,
            remoteVersionUrl_Android = address + "version.txt",
            remoteManifestUrl_Android = address + Manifest,
            authurl = "",
            noticeurl = "",
            bindurl = "",
            iOSUnZip = false,
        },
    });

    /// <summary>
    /// Gives the reason against a version, or null if there is none. Where version.txt is absent or
    /// can't be read as a version, there is nothing to be newer than.
    /// </summary>
    private static string? Refuse(string version, string root)
    {
        // Programs turn the number into text again to find its folder.
        if (!AssetBundleUtility.TryReadVersion(version, out float wanted) || wanted <= 0 || wanted.ToString(CultureInfo.InvariantCulture) != version)
            return $"'{version}' is no version; 1.4 is one";
        string newest = Path.Combine(root, "version.txt");
        return File.Exists(newest) && AssetBundleUtility.TryReadVersion(File.ReadAllText(newest), out float known) && wanted <= known
            ? FormattableString.Invariant($"{version} isn't newer than {known}")
            : null;
    }

    private void WritePacks(ContentPack content)
    {
        // Ordinal order makes the packs, and the list of what "game" needs, come out in the same
        // order on every machine.
        var sorted = new SortedDictionary<string, Dictionary<(string, string), byte[]>>(StringComparer.Ordinal);
        foreach (var (kind, path) in content.Names)
        {
            // The release's own number takes the place of the build's.
            if ((kind, path) == ("text", VersionAsset))
                continue;
            string pack = PackOf(kind, path);
            if (!sorted.TryGetValue(pack, out var entries))
                sorted[pack] = entries = [];
            entries[(kind, path)] = content.Read(kind, path).ToArray();
            if (pack == Rest)
                AddToIndex(kind, path, Rest);
        }
        foreach (var (pack, entries) in sorted)
            WritePack(pack, entries);
        // Comes after the loop above, since WritePack is what makes the entry for "game".
        packs.Packs[Rest].Needs = [.. sorted.Keys.Where(static p => p != Rest)];
    }

    /// <summary>
    /// A page "ui/icons" gets a pack ending in "ui_icons", all to itself; a wave "steps/grass" goes
    /// into the pack of "steps". A wave without a folder gives its whole name to the pack.
    /// </summary>
    private static string PackOf(string kind, string path) => kind switch
    {
        "page" => ReleasePacks.Pictures + path.Replace('/', '_'),
        "wave" => ReleasePacks.Sounds + path.Split('/')[0],
        _ => Rest,
    };

    private void AddToIndex(string kind, string path, string pack) => index.Add(new AllABInfoData
    {
        filename = path.Contains(']') ? throw new FormatException($"a name can't hold a ']': {path}") : path,
        oldname = "Assets/Resource/" + path,
        filetype = Assets.ClassOf(kind)?.FullName ?? "",
        abpath = AssetBundleMgr.GetABName(pack),
    });

    private void WritePack(string name, Dictionary<(string, string), byte[]> entries)
    {
        Directory.CreateDirectory(Path.Combine(files, Platform));
        string file = Path.Combine(files, Platform, name);
        ContentPack.Write(file, entries);
        // Read back from the finished file, so the write has to come first.
        packs.Packs[name] = new ReleasePacks.Entry { Sum = ContentPack.ReadSum(file) };
    }

    /// <summary>The packs that tell of the others, and the list of all assets.</summary>
    private void WriteLists()
    {
        AddToIndex("text", VersionAsset, VersionPack);
        WritePack(VersionPack, new() { [("text", VersionAsset)] = Encoding.ASCII.GetBytes(version) });
        // Taken after the version pack is written, so that its sum is in the list, and before the
        // pack that carries the list, whose own sum can't be part of what it holds.
        byte[] list = packs.ToBytes();
        WritePack(Platform, new() { [("text", ReleasePacks.Asset)] = list });
        File.WriteAllBytes(Path.Combine(files, Platform, AssetBundleUtility.filedatas), ZlibUtility.CompressBytes(JsonSerializer.SerializeToUtf8Bytes(
            index.Select(static row => new { row.abpath, row.filename, row.filetype, row.oldname }))));
    }

    private void Publish(string address)
    {
        // Sorted, because the order in which a file system lists its files isn't fixed, and the
        // same files should give the same text.
        string lines = string.Concat(Directory.GetFiles(files, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal).Select(Line));
        TellChanges(lines);
        // Has to run before LoadKey, which writes into "packaged" and doesn't make that folder
        // itself.
        MakeFirstCopy(lines);
        File.WriteAllText(Path.Combine(root, Manifest), SignedManifest.Sign(lines, version, LoadKey()));
        string list = Path.Combine(root, ServerList);
        Directory.CreateDirectory(Path.GetDirectoryName(list)!);
        File.WriteAllBytes(list, ServerListOf(address));
        // Last, since programs look at it first.
        File.WriteAllText(Path.Combine(root, "version.txt"), version);
    }

    /// <summary>
    /// Gives "sum|path|length" with a Windows line end. TellChanges splits the text at the same
    /// marks, so the two must change together.
    /// </summary>
    private string Line(string file) =>
        FormattableString.Invariant($"{AssetBundleUtility.GetMd5(file)}|{Path.GetRelativePath(files, file).Replace('\\', '/')}|{new FileInfo(file).Length}\r\n");

    private void TellChanges(string lines)
    {
        string newest = Path.Combine(root, Manifest);
        // Whole lines are compared. A pack that stayed the same gives the same line in 1.4 and
        // 1.5, while a new sum or length makes the line count as changed. Without an older
        // manifest everything is new.
        var before = File.Exists(newest) ? File.ReadAllLines(newest).ToHashSet(StringComparer.Ordinal) : [];
        long changed = 0, whole = 0;
        foreach (string line in lines.Split("\r\n", StringSplitOptions.RemoveEmptyEntries))
        {
            long length = long.Parse(line.Split('|')[2], CultureInfo.InvariantCulture);
            whole += length;
            if (before.Contains(line))
                continue;
            changed += length;
            Console.WriteLine($"{length,12:N0}  {line.Split('|')[1]}");
        }
        Console.WriteLine($"{changed,12:N0}  of {whole:N0} bytes are new in {version}");
    }

    /// <summary>The first release also lies beside the program, so that a newcomer doesn't fetch all of it.</summary>
    private void MakeFirstCopy(string lines)
    {
        string packaged = Path.Combine(root, "packaged", AssetBundleUtility.AssetBundlesPath);
        // Later releases leave the copy as it is, so it stays at the release that made it.
        if (Directory.Exists(packaged))
            return;
        foreach (string file in Directory.GetFiles(files, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(packaged, Path.GetRelativePath(files, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        File.WriteAllText(Path.Combine(packaged, Manifest), lines);
    }

    /// <summary>Made at the first release. The secret half stays outside of what is served.</summary>
    private ECDsa LoadKey()
    {
        // This fresh key is kept only if no secret file exists; otherwise the import below
        // replaces it.
        var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        // The separator must go first: "/srv/out/" gives "/srv/out.secret", beside the folder,
        // where "/srv/out/.secret" would lie inside it.
        string secret = Path.TrimEndingDirectorySeparator(Path.GetFullPath(root)) + ".secret";
        if (File.Exists(secret))
            key.ImportFromPem(File.ReadAllText(secret));
        else
            KeepSecret(secret, key);
        // Each time: the folder may have been cleared since, and the secret lies outside.
        File.WriteAllText(Path.Combine(root, "packaged", SignedManifest.KeyFile), key.ExportSubjectPublicKeyInfoPem());
        return key;
    }

    private static void KeepSecret(string file, ECDsa key)
    {
        // CreateNew throws if the file is already there, so a key in use can't be overwritten
        // here.
        var mode = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        // .NET throws if this mode is set on Windows. Elsewhere the file is created readable and
        // writable by its owner alone.
        if (!OperatingSystem.IsWindows())
            mode.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var writer = new StreamWriter(file, mode);
        writer.Write(key.ExportPkcs8PrivateKeyPem());
    }
}
