using Engine;
using Engine.Actions;
using ZyQ;

namespace ContentCompiler.Building;

/// <summary>Finds buttons that would do nothing, and what no page would show.</summary>
internal static class ScreenCheck
{
    /// <summary>Requests of machines that neither code nor another machine hears.</summary>
    public static IEnumerable<ContentException> FindUnheard(IReadOnlyCollection<ContentNode> machines)
    {
        var heard = ActionsOf(machines).Select(static action => action["listenEvent"]?.Text).ToHashSet();
        return
            from action in ActionsOf(machines)
            let request = action["uiEvent"]
            where request is not null && Enum.TryParse(request.Text, out ZyQUIEvent key) && !ScreenEvents.Hears(key) && !heard.Contains(request.Text)
            select request.Error($"nobody hears '{request.Text}': mark the method that answers it [ScreenEvent]");
    }

    /// <summary>Events of buttons and actions that lead no machine anywhere.</summary>
    public static IEnumerable<ContentException> FindUnanswered(IEnumerable<ContentNode> templates, IReadOnlyCollection<ContentNode> machines)
    {
        var answered = machines.SelectMany(static machine => AnswersOf(machine).Concat(machine["states"]!.Items.SelectMany(AnswersOf))).ToHashSet();
        return templates.SelectMany(static template => template.FindAll(nameof(SendsEvent)))
            .Select(static button => button["eventName"]).OfType<ContentNode>()
            .Concat(ActionsOf(machines).Where(SendsElsewhere).SelectMany(EventsOf))
            .Where(sent => !answered.Contains(sent.Text))
            .Select(static sent => sent.Error($"no machine answers the event '{sent.Text}'"))
            .Concat(machines.SelectMany(FindLost));
    }

    /// <summary>What actions send to their own machine, and neither their state nor the whole machine answers.</summary>
    private static IEnumerable<ContentException> FindLost(ContentNode machine) =>
        from state in machine["states"]!.Items
        let answered = AnswersOf(machine).Concat(AnswersOf(state)).ToHashSet()
        from sent in state["actions"]!.Items.Where(static action => !SendsElsewhere(action)).SelectMany(EventsOf)
        where !answered.Contains(sent.Text)
        select sent.Error($"the state {state.GetText("name")} doesn't answer the event '{sent.Text}'");

    /// <summary>To other machines, or to a later state.</summary>
    private static bool SendsElsewhere(ContentNode action) => action.Tag is nameof(SendEventTo) or nameof(BroadcastEvent) or nameof(OpenGround);

    private static IEnumerable<string> AnswersOf(ContentNode place) => place["on"]!.Items.Select(static way => way.Items[0].Text);

    /// <summary>Ways to pages that have no row.</summary>
    public static IEnumerable<ContentException> FindClosed(IEnumerable<ContentNode> templates, IReadOnlyCollection<ContentNode> machines, ContentNode pages)
    {
        // Home needs none.
        var open = pages.Items.Select(static page => page.GetText(nameof(UIConfig.UI))).Append(nameof(UI.Match)).ToHashSet();
        return templates.SelectMany(static template => template.FindAll(nameof(OpensPage)))
            .Concat(ActionsOf(machines).Where(static action => action.Tag == nameof(OpenPage)))
            .Select(static way => way["page"]).OfType<ContentNode>()
            .Where(page => Enum.TryParse(page.Text, out UI _) && !open.Contains(page.Text))
            .Select(static page => page.Error($"no row in tables/UIConfig.yaml leads to the page {page.Text}"));
    }

    /// <summary>Of two buttons side by side with one key, one never gets it.</summary>
    public static IEnumerable<ContentException> FindSameKeys(ContentNode template)
    {
        var keys = new HashSet<string>(StringComparer.Ordinal);
        foreach (var child in template["children"]?.Items ?? [])
        {
            foreach (var key in (child["components"]?.FindAll(nameof(PressedByKey)) ?? []).Select(static pressed => pressed["key"]).OfType<ContentNode>())
            {
                if (child.GetBool("active", true) && !keys.Add(key.Text))
                    yield return key.Error($"another button beside it has the key {key.Text}");
            }
        }
        foreach (var inner in template.Items.SelectMany(FindSameKeys))
            yield return inner;
    }

    /// <summary>Rewards that no page lists. Home would tell for ever that they wait.</summary>
    public static IEnumerable<ContentException> FindHidden(IEnumerable<ContentNode> templates, ContentNode rewards)
    {
        var shown = templates.SelectMany(static template => template.FindAll(nameof(ActivityRewards))).Select(static list => list.GetText("activity")).ToHashSet();
        return rewards.Items.Select(static reward => reward[nameof(ActivityRewardConfig.ActivityId)]).OfType<ContentNode>()
            .Where(activity => !shown.Contains(activity.Text))
            .Select(static activity => activity.Error($"no page shows the rewards of activity {activity.Text}: give it a tab in templates/Prefab/UI/Screens/Tasks/Activities.yaml"));
    }

    private static IEnumerable<ContentNode> EventsOf(ContentNode action) =>
        from member in Types.FindAction(action.Tag) is { } type ? AuthoredMembers.Of(type).All : []
        where member.Type == typeof(MachineEvent) || member.Type == typeof(MachineEvent[])
        let value = action[member.Name]
        where value is not null
        from sent in value.Kind == NodeKind.List ? value.Items : [value]
        select sent;

    private static IEnumerable<ContentNode> ActionsOf(IEnumerable<ContentNode> machines) =>
        machines.SelectMany(static machine => machine["states"]!.Items).SelectMany(static state => state["actions"]!.Items);
}
