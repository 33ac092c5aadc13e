using Engine;
using rowpak;
using ZyQ;

namespace ContentCompiler.Building;

/// <summary>Finds labels that ask for a text which the tables don't have: they would stay empty.</summary>
internal static class LabelCheck
{
    public static IEnumerable<ContentException> FindEmpty(IEnumerable<ContentNode> templates, byte[] languageFile)
    {
        var texts = new LanguageData();
        TableFile.TryRead(languageFile, texts);
        return templates.SelectMany(TermsIn)
            .Where(term => !int.TryParse(term.Text, out int id) || !texts._EnById.ContainsKey(id))
            .Select(static term => term.Error($"there is no text {term.Text}"));
    }

    private static IEnumerable<ContentNode> TermsIn(ContentNode node)
    {
        if (node[nameof(LocalisedLabel)]?["term"] is { Text.Length: > 0 } term)
            yield return term;
        foreach (var item in node.Items)
        {
            foreach (var inner in TermsIn(item))
                yield return inner;
        }
    }
}
