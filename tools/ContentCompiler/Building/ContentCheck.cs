using Engine;
using ZyQ;

namespace ContentCompiler.Building;

/// <summary>
/// Loads every entry of a pack as the game would, and hands on each mistake. In one that isn't whole, something that nobody foresaw
/// may only come of what is missing.
/// </summary>
internal sealed class ContentCheck(string file, bool isWhole, Action<ContentException> blame)
{
    public void Run()
    {
        var pack = ContentPack.Open(file) ?? throw new InvalidOperationException($"{file} can't be read back");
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
            switch (Assets.LoadStrictly(path, type))
            {
                case GlobalsDef globals:
                    Globals.Merge(globals);
                    break;
                case Template template:
                    CheckMachines(template);
                    foreach (string slip in KitCheck.FindSlips(template.Prototype))
                        blame(new ContentException(path, 1, slip));
                    CheckClips(path, template);
                    break;
            }
        }
        catch (ContentException e)
        {
            blame(e);
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            if (isWhole)
                blame(new ContentException(path, 1, $"the {kind} can't be loaded: {e.GetType().Name}: {e.Message}"));
        }
    }

    /// <summary>What an actor plays begins with its resId. Where its character's clips begin with anything else, it stands there stiff.</summary>
    private void CheckClips(string path, Template template)
    {
        var actors = new List<MoveableAnimActor>();
        template.Prototype.GetAllInChildren(actors, inactive: true);
        foreach (var actor in actors)
        {
            string idle = actor.GetAnimByDir(DIRECTION.Bottom, ACTION.IDLE);
            if (actor.Object.GetInChildren<SkeletonAnimation>(inactive: true)?.Clips is { } clips && !clips.Has(idle))
                blame(new ContentException(path, 1, $"the character '{clips.Name}' has no clip '{idle}'; its clips begin with the resId of who plays them"));
        }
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
