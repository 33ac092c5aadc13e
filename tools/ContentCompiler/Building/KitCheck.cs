using Engine;
using ZyQ;

namespace ContentCompiler.Building;

/// <summary>A value that can be read but doesn't fit: in which field of which component it stands. Without a field it is the component itself.</summary>
internal readonly record struct Misfit(Component Component, string Field, string Value, string Message);

/// <summary>Finds names in the pieces of pages that nobody bears: a button would do nothing, a dot never light up.</summary>
internal static class KitCheck
{
    private static readonly GameData tables = new();

    public static IEnumerable<Misfit> FindMisfits(SceneObject template) =>
        AllIn<RowButton>(template).SelectMany(FindMisfits).Concat(AllIn<Dot>(template).SelectMany(FindMisfits));

    private static List<T> AllIn<T>(SceneObject template) where T : Component
    {
        var all = new List<T>();
        template.GetAllInChildren(all, inactive: true);
        return all;
    }

    private static IEnumerable<Misfit> FindMisfits(RowButton button)
    {
        string name = button.Object.Name;
        if (button.Object.GetInParents<Rows>()?.table is { Length: > 0 } table && button.column.Length > 0 &&
            tables.RowTypeOf(table) is { } row && GetDataValue.GetFieldInfo(button.column, row) is null)
            yield return new Misfit(button, nameof(button.column), button.column, $"{table} has no column '{button.column}' for the button '{name}'");
        // The machine of a piece is that of the page around it.
        if (button.Object.GetInParents<Machine>()?.Def is not { } machine)
            yield break;
        if (button.variable.Length > 0 && !machine.HasVariable(button.variable))
            yield return new Misfit(button, nameof(button.variable), button.variable, $"the machine {machine.Name} has no variable '{button.variable}' for the button '{name}'");
        if (button.eventName.Length > 0 && !machine.Answers(button.eventName))
            yield return new Misfit(button, nameof(button.eventName), button.eventName, $"the machine {machine.Name} answers no event '{button.eventName}' of the button '{name}'");
    }

    private static IEnumerable<Misfit> FindMisfits(Dot dot)
    {
        string? place = dot.Object.Parent?.Name;
        foreach (string question in dot.asks)
        {
            if (question.Split(' ')[0] is var member && Members.Find(typeof(GameManager), member) is null)
                yield return new Misfit(dot, nameof(dot.asks), question, $"the dot of '{place}' asks for '{member}', which GameManager doesn't have, or not marked [Scripted]");
        }
        foreach (string table in dot.tables.Where(static table => tables.RowTypeOf(table) is null))
            yield return new Misfit(dot, nameof(dot.tables), table, $"the dot of '{place}' asks for '{table}', which is no table");
    }
}
