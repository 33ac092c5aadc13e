using Engine;
using ZyQ;
using ZyQBase;

namespace ContentCompiler.Building;

/// <summary>Finds what pools couldn't give to those who ask for it.</summary>
internal static class PoolCheck
{
    /// <summary>Fields that name templates.</summary>
    private static readonly string[] launching =
    [
        .. typeof(SkillBase).Assembly.GetTypes().SelectMany(static type => type.GetFields())
            .Where(static field => field.IsDefined(typeof(TemplateNameAttribute), inherit: false)).Select(static field => field.Name).Distinct(),
    ];

    /// <summary>Columns that name what a pool gives.</summary>
    private static readonly string[] placing =
    [
        nameof(DungeonMonsterInfo.Res), nameof(DungeonTrapInfo.TrapRes), nameof(WildMonsterInfo.DropSkillCardRes), nameof(MapConfig.PitfallSkill),
        nameof(SkillCard.SkillProps), nameof(SkillCard.SkillResources), nameof(SpawnSkill.SkillRes),
    ];

    /// <summary>
    /// Pools know things by the name that stands in them, all others by that of their file. Whoever copies a file easily leaves the old one in it.
    /// </summary>
    public static IEnumerable<ContentException> FindMisnamed(IReadOnlyDictionary<string, ContentNode> templates) =>
        from path in templates.Values.SelectMany(PoolsIn).Select(static entry => entry.Prefab).Distinct(StringComparer.Ordinal)
        where templates.ContainsKey(path)
        let name = NameOf(path, templates)
        where name != FileOf(path)
        select (templates[path]["name"] ?? templates[path]).Error($"a pool holds this, so its name is that of its file: '{FileOf(path)}', not '{name}'");

    /// <summary>
    /// Heroes' skills that no pool holds for them: nobody could cast them. The pools of a hero and of his weapons are loaded with him
    /// alone, so what stands in another hero's is there only by chance.
    /// </summary>
    public static IEnumerable<ContentException> FindMissing(IEnumerable<ContentNode> templates, ContentNode heroes)
    {
        var pools = templates.SelectMany(PoolsIn).ToLookup(static entry => FileOf(entry.Prefab), static entry => entry.Pool, StringComparer.Ordinal);
        var owned = heroes.Items.SelectMany(PoolsOf).ToHashSet(StringComparer.Ordinal);
        return
            from hero in heroes.Items
            let own = PoolsOf(hero).ToHashSet(StringComparer.Ordinal)
            from skill in hero[nameof(HeroInfo.ValidSkillNames)]?.Items ?? []
            where !pools[skill.Text].Any(pool => own.Contains(pool) || !owned.Contains(pool))
            select skill.Error($"{hero.GetText(nameof(HeroInfo.ResId))} can't cast '{skill.Text}': it is neither in his pool nor in one for all");
    }

    /// <summary>What somebody strikes with, launches or shows, and no pool holds at all: it would never come.</summary>
    public static IEnumerable<ContentException> FindUnheld(IReadOnlyDictionary<string, ContentNode> templates) =>
        // The buttons have their indicators themselves.
        FindUnheld(templates, launching.Where(static key => key != nameof(SkillBase.indicatorRes)), templates
            .Where(static template => !template.Key.StartsWith("Example/", StringComparison.Ordinal) && !template.Key.StartsWith("Prefab/UI/", StringComparison.Ordinal))
            .Select(static template => template.Value));

    /// <summary>Likewise what a table puts into battles.</summary>
    public static IEnumerable<ContentException> FindUnheld(IReadOnlyDictionary<string, ContentNode> templates, ContentNode table) =>
        FindUnheld(templates, placing, [table]);

    private static IEnumerable<ContentException> FindUnheld(IReadOnlyDictionary<string, ContentNode> templates, IEnumerable<string> keys, IEnumerable<ContentNode> nodes)
    {
        var held = templates.Values.SelectMany(PoolsIn).Select(static entry => FileOf(entry.Prefab)).ToHashSet(StringComparer.Ordinal);
        // What isn't there at all is told when it is loaded.
        var known = templates.Keys.Select(FileOf).ToHashSet(StringComparer.Ordinal);
        return
            from node in nodes
            from key in keys
            from value in node.FindAll(key).SelectMany(static value => value.Kind == NodeKind.List ? value.Items : [value])
            from name in value.Text.Split(',', StringSplitOptions.TrimEntries)
            where known.Contains(name) && !held.Contains(name)
            select value.Error($"no pool holds '{name}', so it never comes ({key})");
    }

    /// <summary>
    /// What a hero's skills launch and show in their turn, and only another hero's pool holds: it is there in battles where that one is.
    /// And what stands in his pool and in another: one of them would be left out.
    /// </summary>
    public static IEnumerable<ContentException> FindShared(IReadOnlyDictionary<string, ContentNode> templates, ContentNode heroes)
    {
        var pools = templates.Values.SelectMany(PoolsIn).ToLookup(static entry => FileOf(entry.Prefab), static entry => entry.Pool, StringComparer.Ordinal);
        var owners = heroes.Items.SelectMany(static hero => PoolsOf(hero).Select(pool => (pool, hero)))
            .ToLookup(static pair => pair.pool, static pair => pair.hero, StringComparer.Ordinal);
        var twice =
            from entry in templates.Values.SelectMany(PoolsIn)
            where owners[entry.Pool].Any()
            let other = pools[FileOf(entry.Prefab)].FirstOrDefault(pool => pool != entry.Pool)
            where other is not null
            select entry.Place.Error($"'{FileOf(entry.Prefab)}' stands in the pool {other}, too; what several share belongs into Common_Pool alone");
        var borrowed =
            from entry in templates.Values.SelectMany(PoolsIn)
            from key in launching
            from name in ValuesOf(entry.Prefab, key, templates).SelectMany(static value => value.Kind == NodeKind.List ? value.Items : [value])
            where pools[name.Text].Any() && !pools[name.Text].Any(pool => !owners[pool].Any() || owners[pool].Intersect(owners[entry.Pool]).Any())
            select entry.Place.Error($"'{FileOf(entry.Prefab)}' needs '{name.Text}' ({key}), which only the pool {pools[name.Text].First()} holds; what several share belongs into Common_Pool");
        return twice.Concat(borrowed);
    }

    /// <summary>What the template says, or else the one that it is built on.</summary>
    private static List<ContentNode> ValuesOf(string path, string key, IReadOnlyDictionary<string, ContentNode> templates)
    {
        if (!templates.TryGetValue(path, out var template))
            return [];
        var own = template.FindAll(key).ToList();
        return own.Count == 0 && template["use"] is { } used ? ValuesOf(used.Text, key, templates) : own;
    }

    private static IEnumerable<string> PoolsOf(ContentNode hero) =>
        [hero.GetText(nameof(HeroInfo.ResId)), .. (hero[nameof(HeroInfo.WeaponIds)]?.Items ?? []).Select(static weapon => weapon.Text)];

    private static string FileOf(string path) => path[(path.LastIndexOf('/') + 1)..];

    /// <summary>One that is built on another has that one's name, unless it says its own.</summary>
    private static string NameOf(string path, IReadOnlyDictionary<string, ContentNode> templates)
    {
        var template = templates[path];
        if (template["name"] is { } own)
            return own.Text;
        return template["use"] is { } used && templates.ContainsKey(used.Text) ? NameOf(used.Text, templates) : FileOf(path);
    }

    private static IEnumerable<(string Prefab, string Pool, ContentNode Place)> PoolsIn(ContentNode node)
    {
        if (node[nameof(SpawnPool)] is { } pool)
        {
            foreach (var option in pool[nameof(SpawnPool._perPrefabPoolOptions)]?.Items ?? [])
                yield return (option.GetText("prefab"), pool.GetText(nameof(SpawnPool.poolName)), option);
        }
        foreach (var item in node.Items)
        {
            foreach (var inner in PoolsIn(item))
                yield return inner;
        }
    }
}
