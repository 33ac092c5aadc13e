using Engine;
using rowpak;
using ZyQ;

namespace ContentCompiler.Building;

/// <summary>Finds heroes' skills that no pool holds: nobody could cast them.</summary>
internal static class PoolCheck
{
    private const string HeroTable = "tables/HeroInfo.yaml";

    /// <param name="heroText">The table as written, for the places of its rows.</param>
    public static IEnumerable<ContentException> FindMissing(IEnumerable<ContentNode> templates, byte[] gameData, string heroText)
    {
        var data = new GameData();
        TableFile.TryRead(gameData, data);
        var pooled = templates.SelectMany(PrefabsIn).Select(static path => path[(path.LastIndexOf('/') + 1)..]).ToHashSet(StringComparer.Ordinal);
        return
            from hero in data.HeroInfo
            from skill in hero.ValidSkillNames
            where !pooled.Contains(skill)
            select new ContentException(HeroTable, LineOf(heroText, hero.ResId), $"{hero.ResId} can't cast '{skill}': it is in no pool");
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

    private static int LineOf(string text, string word)
    {
        int at = text.IndexOf(word, StringComparison.Ordinal);
        return at < 0 ? 1 : text.AsSpan(0, at).Count('\n') + 1;
    }
}
