/*
 * Gathers the names of all buffs in the templates, then reports each reference to a name that
 * isn't among them.
 */
using Engine;
using ZyQ;
using ZyQBase;

namespace ContentCompiler.Building;

/// <summary>Finds names of buffs that no skill gives: whatever waits for one would wait for ever.</summary>
internal static class BuffNameCheck
{
    private static readonly string[] Naming =
    [
        nameof(SkillBase.breakSkillBuff), nameof(BuffBaseEntity.specialActiveBuffName), nameof(BuffOverlapBuffEntity.triggerBuffName), nameof(DependBuff.buffName),
    ];

    public static IEnumerable<ContentException> FindUnknown(IReadOnlyCollection<ContentNode> templates)
    {
        // Collected over all templates before any check, because a buff may be given in one and
        // awaited in another.
        var given = templates.SelectMany(static template => template.FindAll(nameof(BuffDummy._config)))
            .Select(static buff => buff.GetText(nameof(BuffBaseEntity.name))).ToHashSet(StringComparer.Ordinal);
        // A field may hold one name or a list; an empty name refers to no buff and is passed over.
        return
            from template in templates
            from key in Naming
            from value in template.FindAll(key)
            from name in value.Kind == NodeKind.List ? value.Items : [value]
            where name.Text.Length > 0 && !given.Contains(name.Text)
            select name.Error($"no buff is called '{name.Text}'");
    }
}
