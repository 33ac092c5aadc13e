using Engine;
using ZyQ;

namespace ContentCompiler.Building;

/// <summary>Finds heroes' skills that no pool holds: nobody could cast them.</summary>
internal static class PoolCheck
{
    public static IEnumerable<ContentException> FindMissing(IEnumerable<ContentNode> templates, ContentNode heroes)
    {
        var pooled = templates.SelectMany(PrefabsIn).Select(static path => path[(path.LastIndexOf('/') + 1)..]).ToHashSet(StringComparer.Ordinal);
        return
            from hero in heroes.Items
            from skill in hero[nameof(HeroInfo.ValidSkillNames)]?.Items ?? []
            where !pooled.Contains(skill.Text)
            select skill.Error($"{hero.GetText(nameof(HeroInfo.ResId))} can't cast '{skill.Text}': it is in no pool");
    }

    private static IEnumerable<string> PrefabsIn(ContentNode node)
    {
        foreach (var option in node[nameof(SpawnPool)]?[nameof(SpawnPool._perPrefabPoolOptions)]?.Items ?? [])
            yield return option.GetText("prefab");
        foreach (var item in node.Items)
        {
            foreach (string inner in PrefabsIn(item))
                yield return inner;
        }
    }
}
