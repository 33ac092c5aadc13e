using Engine;
using ZyQ;

namespace ContentCompiler.Building;

/// <summary>
/// Finds heroes' skills that no pool holds for them: nobody could cast them. The pools of a hero and of his weapons are loaded with him
/// alone, so what stands in another hero's is there only by chance.
/// </summary>
internal static class PoolCheck
{
    public static IEnumerable<ContentException> FindMissing(IEnumerable<ContentNode> templates, ContentNode heroes)
    {
        var pools = templates.SelectMany(PoolsIn).ToLookup(static entry => entry.Skill, static entry => entry.Pool, StringComparer.Ordinal);
        var owned = heroes.Items.SelectMany(PoolsOf).ToHashSet(StringComparer.Ordinal);
        return
            from hero in heroes.Items
            let own = PoolsOf(hero).ToHashSet(StringComparer.Ordinal)
            from skill in hero[nameof(HeroInfo.ValidSkillNames)]?.Items ?? []
            where !pools[skill.Text].Any(pool => own.Contains(pool) || !owned.Contains(pool))
            select skill.Error($"{hero.GetText(nameof(HeroInfo.ResId))} can't cast '{skill.Text}': it is neither in his pool nor in one for all");
    }

    private static IEnumerable<string> PoolsOf(ContentNode hero) =>
        [hero.GetText(nameof(HeroInfo.ResId)), .. (hero[nameof(HeroInfo.WeaponIds)]?.Items ?? []).Select(static weapon => weapon.Text)];

    private static IEnumerable<(string Skill, string Pool)> PoolsIn(ContentNode node)
    {
        if (node[nameof(SpawnPool)] is { } pool)
        {
            foreach (var option in pool[nameof(SpawnPool._perPrefabPoolOptions)]?.Items ?? [])
            {
                string path = option.GetText("prefab");
                yield return (path[(path.LastIndexOf('/') + 1)..], pool.GetText(nameof(SpawnPool.poolName)));
            }
        }
        foreach (var item in node.Items)
        {
            foreach (var inner in PoolsIn(item))
                yield return inner;
        }
    }
}
