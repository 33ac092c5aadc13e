using System.Diagnostics;

namespace Engine;

/// <summary>A load that waits for its turn. Loads are done at the starts of coming frames, a few at a time, in the order of all requests.</summary>
public sealed class LoadJob : IJob
{
    public string Path { get; internal init; } = "";
    public float Progress { get; internal set; }
    public bool Done { get; internal set; }

    /// <summary>None until done, and none after a failed load.</summary>
    public EngineObject? Result { get; internal set; }

    internal Type Type { get; init; } = typeof(EngineObject);
}

/// <summary>One entry of the content as its loader sees it.</summary>
public sealed class AssetSource(string path, byte[] bytes)
{
    public string Path { get; } = path;
    public byte[] Bytes { get; } = bytes;
    public ContentNode Node => ContentNode.FromBytes(Bytes);
}

/// <summary>Loads content by its path below the content folder, without the extension.</summary>
public static class Assets
{
    private static readonly TimeSpan Budget = TimeSpan.FromMilliseconds(8), HurriedBudget = TimeSpan.FromMilliseconds(30);
    private static readonly Dictionary<Type, (string Kind, Func<AssetSource, EngineObject> Load)> Loaders = [];
    private static readonly List<ContentPack> Packs = [];
    private static readonly Dictionary<(Type, string), Entry> Known = [];
    private static readonly Queue<LoadJob> Jobs = new();
    private static readonly HashSet<(Type, string)> Loading = [];

    /// <summary>Held strongly until <see cref="ReleaseUnused"/>; then only for as long as somebody else holds it.</summary>
    private sealed class Entry(EngineObject asset)
    {
        public EngineObject? Strong = asset;
        public readonly WeakReference<EngineObject> Weak = new(asset);
    }

    /// <summary>Mistakes in the content aren't lived with, but thrown.</summary>
    private static bool isStrict;

    private static (int Mounts, HashSet<string> Clips, HashSet<string> Bones) characters = (-1, [], []);

    static Assets()
    {
        Register("text", static s => new TextAsset(s.Bytes));
        Register("template", Template.Load);
        Register("sprite", Sprite.Load);
        Register("sprite", Texture.Load);
        Register("material", Material.Load);
        Register("sound", AudioClip.Load);
        Register("clips", ClipSet.Load);
        Register("animator", AnimatorDef.Load);
        Register("machine", MachineDef.Load);
        Register("globals", GlobalsDef.Load);
        Register("tree", TreeDef.Load);
        Register("font", FontDef.Load);
        Register("particles", ParticleDef.Load);
        Register("settings", SettingsAsset.Load);
    }

    /// <summary>Says how assets of a class are made. Subclasses of settings without a loader of their own share that of their base.</summary>
    public static void Register<T>(string kind, Func<AssetSource, T> load) where T : EngineObject =>
        Loaders[typeof(T)] = (kind, load);

    /// <summary>The class that content of this kind is first loaded as; none for raw content.</summary>
    public static Type? ClassOf(string kind)
    {
        foreach (var (type, loader) in Loaders)
        {
            if (loader.Kind == kind)
                return type;
        }
        return null;
    }

    /// <summary>Grows with each pack that comes in, for those who keep things by their path.</summary>
    public static int Mounts { get; private set; }

    /// <summary>Adds a pack. What stands in a later one hides what stands in an earlier one, also what was loaded from there already.</summary>
    public static void Mount(ContentPack pack)
    {
        Packs.Add(pack);
        Mounts++;
        foreach (var (type, path) in Known.Keys)
        {
            if (pack.Contains(KindOf(type), path))
                Known.Remove((type, path));
        }
    }

    public static void Unmount(ContentPack pack)
    {
        Packs.Remove(pack);
        Known.Clear();
    }

    /// <summary>Loads at once. None, and no error, when there is no such file of that kind.</summary>
    public static T? Load<T>(string path) where T : EngineObject => (T?)Load(path, typeof(T));

    public static EngineObject? Load(string path, Type type)
    {
        if (Known.TryGetValue((type, path), out var entry) && (entry.Strong ?? (entry.Weak.TryGetTarget(out var weak) ? weak : null)) is { } loaded)
        {
            entry.Strong = loaded;
            return loaded;
        }
        if (!IsSafe(path))
        {
            Log.Error($"refused the asset path '{path}'");
            return null;
        }
        if (!TryFindLoader(type, out var loader))
        {
            Log.Error($"no asset is of the class {type.Name}");
            return null;
        }
        if (FindPack(loader.Kind, path) is not { } pack)
            return null;
        bool outermost = Loading.Count == 0 && !isStrict;
        if (!Loading.Add((type, path)))
            throw new ContentException(path, 0, "the content uses itself");
        try
        {
            var asset = loader.Load(new AssetSource(path, pack.Read(loader.Kind, path).ToArray()));
            if (asset.Name.Length == 0)
                asset.Name = path[(path.LastIndexOf('/') + 1)..];
            Known[(type, path)] = new Entry(asset);
            return asset;
        }
        catch (Exception e) when (outermost)
        {
            Log.Error(e is ContentException ? e.Message : $"the {loader.Kind} '{path}' can't be loaded: {e}");
            return null;
        }
        finally
        {
            Loading.Remove((type, path));
        }
    }

    /// <summary>An asset that content names. Where there is none, the mistake lies at that place.</summary>
    internal static EngineObject Load(ContentNode named, Type type)
    {
        if (!IsSafe(named.Text))
            throw named.Error($"'{named.Text}' is no path below the content folder");
        if (Loading.Contains((type, named.Text)))
            throw named.Error($"the {KindOf(type)} '{named.Text}' uses itself by this");
        return Load(named.Text, type) ?? throw named.ErrorOfMissing(KindOf(type));
    }

    /// <summary>What content calls the assets of a class.</summary>
    public static string KindOf(Type type) => TryFindLoader(type, out var loader) ? loader.Kind : type.Name;

    /// <summary>The game has classes of settings of its own; one loader makes them all.</summary>
    private static bool TryFindLoader(Type type, out (string Kind, Func<AssetSource, EngineObject> Load) loader) =>
        Loaders.TryGetValue(type, out loader)
        || typeof(SettingsAsset).IsAssignableFrom(type) && Loaders.TryGetValue(typeof(SettingsAsset), out loader);

    internal static T Load<T>(ContentNode named) where T : EngineObject => (T)Load(named, typeof(T));

    /// <summary>Whatever kind of asset stands at that path; of several the one whose class was registered first.</summary>
    public static EngineObject? LoadAny(string path)
    {
        foreach (var (type, loader) in Loaders)
        {
            if (FindPack(loader.Kind, path) is not null)
                return Load(path, type);
        }
        return null;
    }

    /// <summary>Loads and lets the error out, for checks of all content.</summary>
    public static EngineObject? LoadStrictly(string path, Type type)
    {
        isStrict = true;
        try
        {
            return Load(path, type);
        }
        finally
        {
            isStrict = false;
        }
    }

    /// <summary>Only for checks of all content: what a running program lacks, it says when it looks for it.</summary>
    internal static void Check(ContentNode node, AuthoredMember member, object? value)
    {
        if (!isStrict)
            return;
        if (member.FindSlip(value) is { } slip)
            throw node.Error(slip);
        if (member.Names is { } kind)
            Mistakes.Each(node.Kind == NodeKind.List ? node.Items : [node], item => CheckName(item, kind));
    }

    private static void CheckName(ContentNode name, string kind)
    {
        bool isKnown = kind switch
        {
            "clip" => Characters.Clips.Contains(name.Text),
            "bone" => Characters.Bones.Contains(name.Text),
            _ => Packs.Exists(pack => pack.HasTemplateCalled(name.Text)),
        };
        if (name.Text.Length > 0 && !isKnown)
            throw name.ErrorOfMissing(kind, $"no {kind} is called '{name.Text}'");
    }

    /// <summary>What all characters have together.</summary>
    private static (HashSet<string> Clips, HashSet<string> Bones) Characters
    {
        get
        {
            if (characters.Mounts == Mounts)
                return (characters.Clips, characters.Bones);
            characters = (Mounts, [], []);
            // One that can't be read is told where it stands.
            Mistakes.HearAll(static _ => { }, static () => Mistakes.Each(Names("clips"), static path =>
            {
                if (Load<ClipSet>(path) is not { } set)
                    return;
                characters.Clips.UnionWith(set.ClipNames);
                characters.Bones.UnionWith(set.Rig.Bones.Select(static bone => bone.Name));
            }));
            return (characters.Clips, characters.Bones);
        }
    }

    /// <summary>A mistake that a running program can live with: it is logged, but checks of the content refuse it.</summary>
    internal static void Complain(ContentException mistake)
    {
        if (Mistakes.Hears(mistake))
            return;
        if (isStrict)
            throw mistake;
        Log.Error(mistake.Message);
    }

    public static LoadJob LoadAsync<T>(string path) where T : EngineObject => LoadAsync(path, typeof(T));

    public static LoadJob LoadAsync(string path, Type type)
    {
        var job = new LoadJob { Path = path, Type = type };
        Jobs.Enqueue(job);
        return job;
    }

    /// <summary>The asset class of that name, when it has a loader.</summary>
    public static Type? FindClass(string name)
    {
        foreach (var type in Loaders.Keys)
        {
            if (type.Name == name || type.FullName == name)
                return type;
        }
        return null;
    }

    /// <summary>Everything of a kind, for those who look through the content.</summary>
    public static List<string> Names(string kind)
    {
        var names = new SortedSet<string>(StringComparer.Ordinal);
        foreach (var pack in Packs)
        {
            foreach (var (known, path) in pack.Names)
            {
                if (known == kind)
                    names.Add(path);
            }
        }
        return [.. names];
    }

    public static bool Exists(string kind, string path) => FindPack(kind, path) is not null;

    /// <summary>The bytes behind an asset, for the sides that draw and play. Empty when there are none.</summary>
    public static ReadOnlySpan<byte> ReadRaw(string kind, string path) => FindPack(kind, path) is { } pack ? pack.Read(kind, path) : [];

    /// <summary>A new object from a template, created and active on return. Its name ends in "(Clone)".</summary>
    public static SceneObject Instantiate(Template template, SceneObject? parent = null, bool keepWorld = false)
    {
        var made = Cloner.Clone(template.Prototype, parent, keepWorld);
        made.Name = template.Prototype.Name + "(Clone)";
        return made;
    }

    /// <summary>Forgets what nothing refers to any more.</summary>
    public static void ReleaseUnused()
    {
        foreach (var (key, entry) in Known)
        {
            entry.Strong = null;
            if (!entry.Weak.TryGetTarget(out _))
                Known.Remove(key);
        }
    }

    /// <summary>Nothing else happens on the screen: loading may take most of the next frame. Asked for anew in each one.</summary>
    public static bool Hurries { get; set; }

    /// <summary>Hands over finished loads in the order in which they were asked for, for as long as the frame can spare the time.</summary>
    internal static void Pump()
    {
        var budget = Hurries ? HurriedBudget : Budget;
        Hurries = false;
        if (Jobs.Count == 0)
            return;
        long begun = Stopwatch.GetTimestamp();
        int count = Jobs.Count;
        for (int i = 0; i < count; i++)
        {
            var job = Jobs.Dequeue();
            job.Result = Load(job.Path, job.Type);
            job.Progress = 1;
            job.Done = true;
            if (Stopwatch.GetElapsedTime(begun) > budget)
                return;
        }
    }

    /// <summary>Packs stay mounted; everything loaded is forgotten.</summary>
    internal static void Reset()
    {
        Hurries = false;
        Jobs.Clear();
        Known.Clear();
        Loading.Clear();
        SettingsAsset.Reset();
    }

    private static ContentPack? FindPack(string kind, string path)
    {
        for (int i = Packs.Count - 1; i >= 0; i--)
        {
            if (Packs[i].Contains(kind, path))
                return Packs[i];
        }
        return null;
    }

    /// <summary>False for a path that could lead out of the content.</summary>
    public static bool IsSafe(string path)
    {
        if (path.Length == 0 || path[0] == '/' || path.Contains("..", StringComparison.Ordinal))
            return false;
        foreach (char c in path)
        {
            if (c is ':' or '\\' || char.IsControl(c))
                return false;
        }
        return true;
    }
}
