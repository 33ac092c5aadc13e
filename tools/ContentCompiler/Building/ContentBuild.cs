using ContentCompiler.Art;
using ContentCompiler.Maps;
using ContentCompiler.Sounds;
using ContentCompiler.Tables;
using Engine;
using rowpak;

namespace ContentCompiler.Building;

/// <summary>Turns the content folder into one pack. The old pack stays in place until all of the new one has been loaded without a mistake.</summary>
public sealed class ContentBuild(string content, string output, string cacheFolder)
{
    public const string PackName = "content.pack";

    /// <summary>The tables once more by themselves: a server has no use for the rest.</summary>
    public const string TablesName = "GameData.tables";

    private readonly Dictionary<(string Kind, string Path), byte[]> entries = [];
    private readonly Dictionary<(string Kind, string Path), SourceFile> sources = [];
    private readonly HashSet<string> errors = new(StringComparer.Ordinal);
    private readonly BuildCache cache = new(cacheFolder);
    private readonly Unmade unmade = new();
    private readonly Dictionary<string, SourceFile> files = SourceFile.FindAll(content).ToDictionary(static file => file.Relative, StringComparer.Ordinal);
    private Steps steps = null!;

    /// <summary>Each mistake once, as "file(line): error: message".</summary>
    public IEnumerable<string> Errors => errors.Order(StringComparer.Ordinal);

    public bool Run(bool force = false)
    {
        Directory.CreateDirectory(output);
        using var turn = WaitForTurn();
        string stamp = Path.Combine(output, "stamp");
        string pack = Path.Combine(output, PackName);
        string program = string.Join(' ', new[] { "ContentCompiler", "Engine", "Game", "Protocol", "Tables" }.Select(ProgramFile.VersionOf));
        string state = Fingerprint(program);
        Versions.WriteBuild(output);
        string tables = Path.Combine(output, TablesName);
        if (!force && File.Exists(pack) && File.Exists(tables) && File.Exists(stamp) && File.ReadAllText(stamp) == state)
            return true;

        steps = new Steps(output, pack, program, forget: force);
        Compile();
        if (errors.Count > 0)
            return false;
        Add("text", "ResourceVersion", System.Text.Encoding.ASCII.GetBytes(Versions.OfRules(entries)), null);
        Once("actions", World, () => File.WriteAllText(Path.Combine(output, ActionList.FileName),
            new ActionList(new ActionSources(Path.Combine(content, "..", "src")), NodesOf("machine"), NodesOf("tree")).Write()));
        ContentPack.Write(pack, entries);
        byte[] sealedTables = TableFile.Seal(entries.GetValueOrDefault(("text", "Data/GameData")));
        // A server that reads the same as before needs no new trial.
        if (!File.Exists(tables) || !File.ReadAllBytes(tables).AsSpan().SequenceEqual(sealedTables))
            File.WriteAllBytes(tables, sealedTables);
        steps.Save(output, pack);
        File.WriteAllText(stamp, state);
        cache.DropOld();
        return true;
    }

    /// <summary>Builds that run at the same time follow each other; the later ones find nothing left to do.</summary>
    private FileStream WaitForTurn()
    {
        string file = Path.Combine(output, "turn");
        for (int i = 0; ; i++)
        {
            try
            {
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (i < 3000)
            {
                Thread.Sleep(50);
            }
        }
    }

    /// <summary>Also changes with the classes that the content is checked against.</summary>
    private string Fingerprint(string program)
    {
        var text = new System.Text.StringBuilder(program).Append('\n');
        foreach (var file in files.Values)
        {
            var info = new FileInfo(file.Full);
            text.Append(file.Relative).Append(' ').Append(info.Length).Append(' ').Append(info.LastWriteTimeUtc.Ticks).Append('\n');
        }
        return text.ToString();
    }

    /// <summary>All but tables and texts, which nothing else is made from.</summary>
    private IEnumerable<string> World => files.Values.Where(static file => file.Room is not ("tables" or "texts")).Select(static file => file.Version);

    private IEnumerable<string> Rooms(params string[] names) => files.Values.Where(file => names.Contains(file.Room)).Select(static file => file.Version);

    private void Once(string step, IEnumerable<string> from, Action make) =>
        steps.Once(step, from, make, (kind, path, bytes, source) => Add(kind, path, bytes, files.GetValueOrDefault(source)));

    private void Compile()
    {
        Add("text", "Data/msgid", System.Text.Encoding.UTF8.GetBytes(Protocol.MessageIds.ToJson()), null);
        Once("art", Rooms("art"), () => Try(() => new ArtBuild([.. files.Values], cache, Blame).Run(Add)));
        // Maps are painted with the pictures: where one is spoilt, all would be called missing.
        bool canPaint = errors.Count == 0;
        foreach (var file in files.Values)
        {
            if (file.Room is not ("tables" or "texts" or "art" or "portraits") && (canPaint || file.Kind != "map"))
                Once(file.Relative, file.Kind == "map" ? [file.Version, .. Rooms("art", "tables")] : [file.Version], () => Try(() => CompileFile(file), file));
        }
        // Later mistakes are about what files say: it can be held against the others all the same.
        bool hasTemplates = !unmade.HasRoom("templates");
        bool hasScreens = hasTemplates && !unmade.HasRoom("screens");
        Once("names", World, () => CheckNames(hasTemplates, hasScreens));
        if (canPaint && !unmade.HasRoom("characters", "materials"))
            Once("portraits", Rooms("portraits", "characters", "materials", "art"), () => Try(() => new PortraitBuild([.. files.Values], cache).Run(entries, Add)));
        // Also behind mistakes: whoever mends them wants to know all.
        Once("loading", World, () => new ContentCheck(entries, errors.Count == 0, BlameUnlessUnmade).Run());
        CompileTables(hasScreens);
    }

    /// <summary>What files call each other by.</summary>
    private void CheckNames(bool hasTemplates, bool hasScreens)
    {
        ZyQ.GameContent.Register();
        // What a spoilt file sends is unknown.
        if (hasScreens)
        {
            var (machines, templates) = (NodesOf("machine"), NodesOf("template"));
            foreach (var error in MachineText.FindUnsent(machines, OtherWords()).Concat(ScreenCheck.FindUnheard(machines))
                .Concat(ScreenCheck.FindUnanswered(templates, machines)).Concat(templates.SelectMany(ScreenCheck.FindSameKeys)))
                Blame(error);
        }
        if (!unmade.HasRoom("characters"))
        {
            foreach (var error in PartCheck.FindLoose(files.Values.Where(static file => file.Room == "art"), NodesOf("clips")))
                Blame(error);
        }
        // Nor whom it gives a buff.
        if (hasTemplates)
        {
            foreach (var error in BuffNameCheck.FindUnknown(NodesOf("template")))
                Blame(error);
            var templates = TemplatesByPath();
            foreach (var error in PoolCheck.FindMisnamed(templates).Concat(PoolCheck.FindUnheld(templates)))
                Blame(error);
        }
    }

    private List<ContentNode> NodesOf(string kind) => [.. entries.Where(e => e.Key.Kind == kind).Select(static e => ContentNode.FromBytes(e.Value))];

    private Dictionary<string, ContentNode> TemplatesByPath() =>
        entries.Where(static e => e.Key.Kind == "template").ToDictionary(static e => e.Key.Path, static e => ContentNode.FromBytes(e.Value));

    /// <summary>Whatever stands in templates or in the program's code may be an event that is sent to screens.</summary>
    private HashSet<string> OtherWords()
    {
        var words = new HashSet<string>(StringComparer.Ordinal);
        foreach (var template in NodesOf("template"))
            template.CollectWords(words);
        words.UnionWith(ProgramFile.TextsOf("Game"));
        return words;
    }

    private void CompileFile(SourceFile file)
    {
        switch (file.Kind)
        {
            case "sound":
                var recipe = ContentNode.ParseYaml(file.Text, file.Relative);
                var sound = new SoundRecipe(recipe);
                byte[] wave = cache.Get("wave", [file.Hash], () => Wave.ToBytes(sound.Render()));
                Add("wave", file.Asset, wave, file);
                string length = Wave.LengthOf(wave).ToString("R", System.Globalization.CultureInfo.InvariantCulture);
                string vary = sound.Vary.ToString("R", System.Globalization.CultureInfo.InvariantCulture);
                Add("sound", file.Asset, ContentNode.ParseYaml($"length: {length}\nvary: {vary}", file.Relative).ToBytes(), file);
                break;
            case "map":
                void AddMade(string kind, string path, byte[] bytes) => Add(kind, path, bytes, file);
                Mistakes.HearAll(Blame, () => MapCompiler.Compile(file.Text, file.Relative, ReadTable, AddMade,
                    new MapGround((kind, path) => entries.GetValueOrDefault((kind, path)), cache, AddMade)));
                break;
            case "text":
                Add(file.Kind, file.Asset, file.Ending == ".lua" ? ScriptCheck.Read(file) : file.Bytes, file);
                break;
            case var kind when Array.Find(TextForm.All, f => f.Kind == kind && f.Extension == file.Ending) is { } form:
                int before = errors.Count;
                byte[] compiled = [];
                Mistakes.HearAll(Blame, () => compiled = form.Compile(file.Text, file.Relative));
                if (errors.Count == before)
                    Add(kind, file.Asset, compiled, file);
                break;
            default:
                Add(file.Kind, file.Asset, ContentNode.ParseYaml(file.Text, file.Relative).ToBytes(), file);
                break;
        }
    }

    private string? ReadTable(string name)
    {
        string table = Path.Combine(content, "tables", name + ".yaml");
        return File.Exists(table) ? File.ReadAllText(table) : null;
    }

    /// <summary>Comes last: tables name pictures, templates and sounds, and all of these must be there.</summary>
    private void CompileTables(bool hasScreens)
    {
        if (!files.Values.Any(static f => f.Room is "tables" or "texts"))
            return;
        bool Exists(string kind, string path) => entries.ContainsKey((kind, path)) || unmade.Holds(kind, path);
        foreach (var (path, bytes) in TableCompiler.Compile(content, errors, Exists, WhereOthersAre))
            Add("text", path, bytes, null);
        if (entries.TryGetValue(("text", "Data/LanguageData"), out byte[]? texts))
        {
            foreach (var error in LabelCheck.FindEmpty(NodesOf("template"), texts))
                Blame(error);
        }
        if (hasScreens)
            Once("together", World.Concat(Rooms("tables")), CheckTogether);
    }

    /// <summary>What templates and tables need of each other. A folder of tables alone has nothing to ask.</summary>
    private void CheckTogether()
    {
        var templates = TemplatesByPath();
        if (templates.Count == 0)
            return;
        Check("HeroInfo", heroes => PoolCheck.FindMissing(templates.Values, heroes).Concat(PoolCheck.FindShared(templates, heroes)));
        foreach (string table in new[] { "AbysmDungeonMonsterInfo", "DungeonGoodsInfo", "DungeonMonsterInfo", "DungeonTrapInfo", "MapConfig" })
            Check(table, rows => PoolCheck.FindUnheld(templates, rows));
        Check("UIConfig", pages => ScreenCheck.FindClosed(templates.Values, NodesOf("machine"), pages));
        Check("ActivityRewardConfig", rewards => ScreenCheck.FindHidden(templates.Values, rewards));
    }

    /// <summary>What is wrong with the table itself has been told.</summary>
    private void Check(string table, Func<ContentNode, IEnumerable<ContentException>> find)
    {
        if (ReadTable(table) is not { } text)
            return;
        try
        {
            foreach (var error in find(ContentNode.ParseYaml(text, $"tables/{table}.yaml")))
                Blame(error);
        }
        catch (ContentException)
        {
        }
    }

    private void Add(string kind, string path, byte[] bytes, SourceFile? from)
    {
        if (!entries.TryAdd((kind, path), bytes))
            errors.Add($"{from?.Full ?? path}(1): error: '{path}' is also the path of {sources.GetValueOrDefault((kind, path))?.Relative ?? "another file"}");
        else if (from is not null)
            sources[(kind, path)] = from;
        steps.Note(kind, path, from?.Relative ?? "");
    }

    private void Try(Action action, SourceFile? file = null)
    {
        try
        {
            action();
        }
        catch (ContentException e)
        {
            Blame(e);
            // The mistake may stand in a table that it was held against.
            if (file is not null)
                unmade.Add(file);
        }
        catch (Exception e) when (file is not null && e is not OutOfMemoryException)
        {
            Blame(Unforeseen.PlaceOf(e, file));
        }
    }

    private void Blame(ContentException e)
    {
        string message = e.Message[(e.Message.IndexOf("): ", StringComparison.Ordinal) + 3)..];
        string file = FullNameOf(e.File);
        string others = e.Missing is var (kind, path) ? WhereOthersAre(kind, path) : "";
        errors.Add($"{file}({Math.Max(1, e.Line)}): error: {message}{others}");
        unmade.Add(new SourceFile(content, file));
    }

    /// <summary>What makes the nearest thing of that folder: one file may make many, and not only its own name says which.</summary>
    private string WhereOthersAre(string kind, string path)
    {
        int SharedWith(string other) => path.Zip(other).TakeWhile(static pair => pair.First == pair.Second).Count();
        var (near, source) = sources.Where(made => made.Key.Kind == kind).OrderByDescending(made => SharedWith(made.Key.Path)).FirstOrDefault();
        return source is not null && path.Contains('/') && SharedWith(near.Path) > path.LastIndexOf('/') ? $"; {near.Path} comes from {source.Relative}" : "";
    }

    private void BlameUnlessUnmade(ContentException e)
    {
        if (e.Missing is not { } missing || !unmade.Holds(missing.Kind, missing.Path))
            Blame(e);
    }

    /// <summary>Loaders of plain text know only the path that they were asked for.</summary>
    private string FullNameOf(string file)
    {
        string full = Path.Combine(content, file);
        if (File.Exists(full))
            return Path.GetFullPath(full);
        foreach (var ((_, path), source) in sources)
        {
            if (path == file)
                return source.Full;
        }
        return file;
    }
}
