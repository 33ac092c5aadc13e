using Engine;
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

    /// <summary>Events of buttons that lead no machine anywhere.</summary>
    public static IEnumerable<ContentException> FindUnanswered(IEnumerable<ContentNode> templates, IReadOnlyCollection<ContentNode> machines)
    {
        var answered = machines.SelectMany(static machine => machine["on"]!.Items.Concat(machine["states"]!.Items.SelectMany(static state => state["on"]!.Items)))
            .Select(static way => way.Items[0].Text).ToHashSet();
        return templates.SelectMany(static template => template.FindAll(nameof(SendsEvent)))
            .Select(static button => button["eventName"]).OfType<ContentNode>()
            .Where(sent => !answered.Contains(sent.Text))
            .Select(static sent => sent.Error($"no machine answers the event '{sent.Text}'"));
    }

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

    private static IEnumerable<ContentNode> ActionsOf(IEnumerable<ContentNode> machines) =>
        machines.SelectMany(static machine => machine["states"]!.Items).SelectMany(static state => state["actions"]!.Items);
}
