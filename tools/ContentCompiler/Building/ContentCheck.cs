using Engine;
using ZyQ;

namespace ContentCompiler.Building;

/// <summary>
/// Loads every entry as the game would, and hands on each mistake. Where not all could be made, something that nobody foresaw
/// may only come of what is missing.
/// </summary>
internal sealed class ContentCheck(IReadOnlyDictionary<(string Kind, string Path), byte[]> entries, bool isWhole, Action<ContentException> blame)
{
    private readonly List<Launch> launches = [];

    public void Run()
    {
        var pack = ContentPack.Of(entries);
        GameContent.Register();
        _ = new HeadlessHost();
        Assets.Mount(pack);
        // Much is missing then, and has been told.
        var log = Log.Output;
        if (!isWhole)
            Log.Output = null;
        try
        {
            foreach (var (kind, path) in pack.Names.Order())
            {
                if (!IsBase(path) && Assets.ClassOf(kind) is { } type)
                    Load(kind, path, type);
            }
            foreach (var launch in SkillCheck.FindEndless(launches))
                Blame(launch.Place, launch.Path);
        }
        finally
        {
            Log.Output = log;
            App.Reset();
            Assets.Unmount(pack);
        }
    }

    /// <summary>What others build upon need not be whole; it is checked with them.</summary>
    private static bool IsBase(string path) => path[0] == '_' || path.Contains("/_", StringComparison.Ordinal);

    private void Load(string kind, string path, Type type)
    {
        try
        {
            EngineObject? loaded = null;
            bool isRight = true;
            Mistakes.HearAll(Hear, () => loaded = Assets.LoadStrictly(path, type));
            void Hear(ContentException mistake)
            {
                isRight = false;
                blame(mistake);
            }

            switch (loaded)
            {
                case GlobalsDef globals:
                    Globals.Merge(globals);
                    break;
                case Template template:
                    CheckMachines(template);
                    foreach (var misfit in KitCheck.FindMisfits(template.Prototype).Concat(FindImpostors(template, path)))
                        Blame(misfit, path);
                    // What a spoilt skill would do is unknown, and a spoilt actor may lack his character.
                    if (!isRight)
                        break;
                    foreach (var misfit in FindStiff(template).Concat(SkillCheck.FindIdle(template.Prototype)))
                        Blame(misfit, path);
                    launches.AddRange(SkillCheck.LaunchesOf(template.Prototype, path));
                    break;
            }
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            if (isWhole)
                blame(new ContentException(path, 1, $"the {kind} can't be loaded: {e.GetBaseException().GetType().Name}: {e.GetBaseException().Message}"));
        }
    }

    /// <summary>What an actor plays begins with its resId. Where its character's clips begin with anything else, it stands there stiff.</summary>
    private static IEnumerable<Misfit> FindStiff(Template template)
    {
        var actors = new List<MoveableAnimActor>();
        template.Prototype.GetAllInChildren(actors, inactive: true);
        foreach (var actor in actors)
        {
            string idle = actor.GetAnimByDir(DIRECTION.Bottom, ACTION.IDLE);
            if (actor.Object.GetInChildren<SkeletonAnimation>(inactive: true)?.Clips is { } clips && !clips.Has(idle))
                yield return new Misfit(actor, nameof(actor.resId), actor.resId, $"the character '{clips.Name}' has no clip '{idle}'; its clips begin with the resId of who plays them");
        }
    }

    /// <summary>Whoever copies a hero or a monster easily leaves the old one's name in it, and the old one appears.</summary>
    private IEnumerable<Misfit> FindImpostors(Template template, string path)
    {
        string name = Path.GetFileName(path);
        if (!path.StartsWith("Prefab/", StringComparison.Ordinal) || template.Prototype.Get<MoveableAnimActor>() is not { } actor || actor.resId == name
            || !entries.Keys.Any(other => other.Kind == "template" && Path.GetFileName(other.Path) == actor.resId))
            yield break;
        bool isWritten = ContentNode.FromBytes(entries[("template", path)]).FindAll(nameof(actor.resId)).Any();
        // A monster that is only built on another one may look like it.
        if (isWritten || actor is Player)
            yield return new Misfit(actor, isWritten ? nameof(actor.resId) : "", actor.resId, $"'{actor.resId}' is another one: the resId is the name of the file, '{name}'");
    }

    private void Blame(Misfit misfit, string path) =>
        blame((PlaceOf(misfit, path) ?? new ContentNode { File = path, Line = 1 }).Error(misfit.Message));

    /// <summary>It may stand in a template that this one is built of.</summary>
    private ContentNode? PlaceOf(Misfit misfit, string path)
    {
        if (!entries.TryGetValue(("template", path), out byte[]? bytes))
            return null;
        var template = ContentNode.FromBytes(bytes);
        return template.FindAll(misfit.Component.GetType().Name).SelectMany(fields => misfit.Field.Length == 0 ? [fields] : fields.FindAll(misfit.Field))
            .SelectMany(static value => value.Kind == NodeKind.List ? value.Items : [value]).FirstOrDefault(value => misfit.Field.Length == 0 || value.Text == misfit.Value)
            ?? template.FindAll("use").Select(used => PlaceOf(misfit, used.Text)).FirstOrDefault(static place => place is not null);
    }

    /// <summary>A machine names objects below the one that carries it. Which that is only its template knows.</summary>
    private void CheckMachines(Template template)
    {
        var machines = new List<Machine>();
        template.Prototype.GetAllInChildren(machines, inactive: true);
        foreach (var machine in machines)
        {
            foreach (var missing in machine.Def?.FindMissing(machine.Object) ?? [])
                blame(missing);
        }
    }
}
