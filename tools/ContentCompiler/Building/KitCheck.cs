using Engine;
using ZyQ;

namespace ContentCompiler.Building;

/// <summary>Finds names in the pieces of pages that nobody bears: a button would do nothing, a dot never light up.</summary>
internal static class KitCheck
{
    private static readonly GameData tables = new();

    public static IEnumerable<string> FindSlips(SceneObject template) =>
        AllIn<RowButton>(template).SelectMany(FindSlips).Concat(AllIn<Dot>(template).SelectMany(FindSlips));

    private static List<T> AllIn<T>(SceneObject template) where T : Component
    {
        var all = new List<T>();
        template.GetAllInChildren(all, inactive: true);
        return all;
    }

    private static IEnumerable<string> FindSlips(RowButton button)
    {
        string name = button.Object.Name;
        if (button.Object.GetInParents<Rows>()?.table is { Length: > 0 } table && button.column.Length > 0 &&
            tables.RowTypeOf(table) is { } row && GetDataValue.GetFieldInfo(button.column, row) is null)
            yield return $"{table} has no column '{button.column}' for the button '{name}'";
        // The machine of a piece is that of the page around it.
        if (button.Object.GetInParents<Machine>()?.Def is not { } machine)
            yield break;
        if (button.variable.Length > 0 && !machine.HasVariable(button.variable))
            yield return $"the machine {machine.Name} has no variable '{button.variable}' for the button '{name}'";
        if (button.eventName.Length > 0 && !machine.Answers(button.eventName))
            yield return $"the machine {machine.Name} answers no event '{button.eventName}' of the button '{name}'";
    }

    private static IEnumerable<string> FindSlips(Dot dot) =>
        dot.asks.Select(static question => question.Split(' ')[0]).Where(static member => Members.Find(typeof(GameManager), member) is null)
            .Select(member => $"the dot of '{dot.Object.Parent?.Name}' asks for '{member}', which GameManager doesn't have, or not marked [Scripted]")
            .Concat(dot.tables.Where(static table => tables.RowTypeOf(table) is null).Select(table => $"the dot of '{dot.Object.Parent?.Name}' asks for '{table}', which is no table"));
}
