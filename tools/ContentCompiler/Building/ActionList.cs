/*
 * Builds a Markdown text from three sources: the types give the fields, a fresh instance of each
 * gives the defaults, and ActionSources gives comments and groups. Write makes one section for
 * actions and one for tasks, both through WriteGroups and WriteAction. The places of use are
 * gathered from the machines and trees when the object is made, and are looked up by type name.
 * Everything is sorted by ordinal text or by line, so the order doesn't depend on the machine's
 * language.
 */
using System.Text;
using Engine;

namespace ContentCompiler.Building;

/// <summary>
/// Writes down all that screens and bots can do: each action and task with its fields, what the code says of them, and a place where
/// it is at work. Its groups are the folders and files of the code.
/// </summary>
internal sealed class ActionList(ActionSources sources, IEnumerable<ContentNode> machines, IEnumerable<ContentNode> trees)
{
    public const string FileName = "ACTIONS.md";

    /// <summary>
    /// Each machine needs 'states', each state 'actions' and each tree a 'root'; a missing one
    /// fails here, before anything is written.
    /// </summary>
    private readonly Dictionary<string, string> uses = FindUses(machines.SelectMany(static m => m["states"]!.Items).SelectMany(static s => s["actions"]!.Items)
        .Concat(trees.SelectMany(static tree => TasksBelow(tree["root"]!))));

    public string Write()
    {
        var text = new StringBuilder("""
            # What a screen can do

            The build writes this list; [what a bot can do](#what-a-bot-can-do) stands below. A field takes a value, `$variable` or `$$globalVariable`; one in [brackets] only a value. `any` is a value or variable of any kind, and `event` a name that leads to a state. Fields that you leave out are none, or what stands behind the `=`.


            """);
        WriteGroups(text, Types.AllActions);
        text.Append("""

            # What a bot can do

            Tasks of the trees in `trees`. A field takes a value or a `$variable` of the tree; one in [brackets] only a value.


            """);
        WriteGroups(text, Types.AllTasks);
        return text.ToString();
    }

    private void WriteGroups(StringBuilder text, IEnumerable<Type> all)
    {
        // GroupBy keeps the order it is given, so sorting by name first leaves each group sorted
        // inside.
        var groups = all.OrderBy(static a => a.Name, StringComparer.Ordinal).GroupBy(sources.GroupOf).OrderBy(static g => g.Key, StringComparer.Ordinal).ToList();
        // The link has to equal the anchor that a Markdown viewer makes from the heading: "Widget
        // events" leads to #widget-events.
        text.Append(string.Join(" · ", groups.Select(static g => $"[{g.Key}](#{g.Key.ToLowerInvariant().Replace(' ', '-')})"))).Append('\n');
        foreach (var group in groups)
        {
            text.Append($"\n## {group.Key}\n");
            foreach (var action in group)
                WriteAction(text, action);
        }
    }

    private void WriteAction(StringBuilder text, Type action)
    {
        text.Append($"\n**{action.Name}**");
        if (sources.CommentOf(action, null) is { } purpose)
            text.Append($" {purpose}");
        text.Append(uses.TryGetValue(action.Name, out string? place) ? $" *({place})*\n" : " *(nobody uses it yet)*\n");
        // Defaults are read from a real instance. Reset or ResetFields comes first, as they may
        // set values that the constructor doesn't.
        object fresh = Activator.CreateInstance(action, nonPublic: true)!;
        (fresh as MachineAction)?.Reset();
        (fresh as TreeTask)?.ResetFields();
        // False sorts before true, so everyFrame goes to the end; the sort is stable and leaves
        // the other fields in their order.
        foreach (var member in AuthoredMembers.Of(action).All.OrderBy(static m => m.Name == nameof(Engine.Actions.RepeatedAction.everyFrame)))
        {
            text.Append($"- `{member.Name}` {KindOf(member)}{DefaultOf(member, fresh)}");
            if (sources.CommentOf(member.Info.DeclaringType!, member.Name) is { } comment)
                text.Append($": {comment}");
            text.Append('\n');
        }
    }

    /// <summary>
    /// The task itself, then all below it, parents before children. Every task needs 'tasks', even
    /// one with nothing below it.
    /// </summary>
    private static IEnumerable<ContentNode> TasksBelow(ContentNode task) => task["tasks"]!.Items.SelectMany(TasksBelow).Prepend(task);

    /// <summary>An example teaches more than the one that happens to come first.</summary>
    private static Dictionary<string, string> FindUses(IEnumerable<ContentNode> actions)
    {
        var found = new Dictionary<string, string>(StringComparer.Ordinal);
        // Files with "Example" in their path give false here and so come first; TryAdd then keeps
        // the first place found for each tag. File and line settle the rest, which gives the same
        // list on every build.
        foreach (var action in actions.OrderBy(static a => !a.File.Contains("Example", StringComparison.Ordinal)).ThenBy(static a => a.File, StringComparer.Ordinal).ThenBy(static a => a.Line))
            found.TryAdd(action.Tag, $"{action.File}, line {action.Line}");
        return found;
    }

    /// <summary>
    /// Where a member names the kinds it wants, these win over its type. For an array they stand in
    /// parentheses, so that the [] belongs to all of them.
    /// </summary>
    private static string KindOf(AuthoredMember member) => member.Kinds?.Wanted.Replace("a list", "any[]") is { } kinds
        ? member.Type.IsArray ? $"({kinds})[]" : kinds
        : KindOf(member.Type);

    /// <summary>
    /// An array is named by its element with [] behind it. Types that can hold a variable get a
    /// bare name, and what falls through to the end gets brackets, as the introduction of the list
    /// explains.
    /// </summary>
    private static string KindOf(Type type)
    {
        if (type.IsArray)
            return KindOf(type.GetElementType()!) + "[]";
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Param<>))
            return NameOf(type.GetGenericArguments()[0]);
        // ValueType can only be asked of an instance, hence the throwaway object.
        if (typeof(Shared).IsAssignableFrom(type))
            return NameOf(((Shared)Activator.CreateInstance(type)!).ValueType);
        if (type == typeof(Target))
            return "sceneObject";
        if (type == typeof(Variable))
            return "any";
        if (type == typeof(MachineEvent))
            return "event";
        return type == typeof(MachineTemplate) ? "template" : $"[{NameOf(type)}]";
    }

    /// <summary>
    /// Enums go by their own type name, as does any type for which Values knows no kind.
    /// </summary>
    private static string NameOf(Type type) => !type.IsEnum && Values.KindOf(type) is { } kind ? MachineText.NameOf(kind) : type.Name;

    private static string DefaultOf(AuthoredMember member, object fresh)
    {
        object? value = member.Get(fresh);
        // The type argument of the Param is unknown here, so its Value is fetched by reflection. A
        // parameter that holds nothing shows no default, except a Target, which then means the
        // owner.
        if (value is Param { IsNone: false } param)
            value = param.GetType().GetProperty("Value")!.GetValue(param);
        else if (value is IParameter)
            return member.Type == typeof(Target) ? " = owner" : "";
        // Only true, numbers other than 0 and enum values other than 0 are shown. The rest,
        // strings among them, gives an empty text and so no "=".
        string shown = value switch
        {
            true => "true",
            int or float when Convert.ToDouble(value) != 0 => Values.ToText(value),
            Enum when Convert.ToInt64(value) != 0 => value.ToString()!,
            _ => "",
        };
        return shown.Length > 0 ? " = " + shown : "";
    }
}
