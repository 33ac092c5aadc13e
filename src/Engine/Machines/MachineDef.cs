namespace Engine;

/// <summary>A visual state machine as it was authored: shared by all that run it, and never changed.</summary>
public sealed class MachineDef : EngineObject
{
    private readonly Dictionary<string, int> variableIndex = new(StringComparer.Ordinal);
    private readonly Dictionary<string, int> stateIndex = new(StringComparer.Ordinal);
    private readonly HashSet<MachineEvent> locals = [];

    private MachineDef(ContentNode node)
    {
        Name = node.GetText("name");
        KeepsState = node.GetBool("keep");
        Variables = Array.ConvertAll(node["vars"]!.Items, static n => new VariableDef(n));
        for (int i = 0; i < Variables.Length; i++)
            variableIndex[Variables[i].Name] = i;
        foreach (var local in node["locals"]!.Items)
            locals.Add(MachineEvent.Of(local.Text));
        var states = node["states"]!.Items;
        for (int i = 0; i < states.Length; i++)
            stateIndex[states[i].GetText("name")] = i;
        Everywhere = new Transitions(node["on"]!, stateIndex);
        States = Array.ConvertAll(states, n => new StateDef(n, stateIndex));
    }

    /// <summary>Goes on in the state in which it was deactivated.</summary>
    public bool KeepsState { get; }

    internal VariableDef[] Variables { get; }
    internal StateDef[] States { get; }
    internal Transitions Everywhere { get; }

    public bool HasVariable(string name) => variableIndex.ContainsKey(name);

    /// <summary>Whether the event leads anywhere, in any state.</summary>
    public bool Answers(string name)
    {
        var e = MachineEvent.Of(name);
        return Everywhere.Find(e) >= 0 || Array.Exists(States, state => state.On.Find(e) >= 0);
    }

    internal bool IsLocal(MachineEvent e) => locals.Count > 0 && locals.Contains(e);
    internal int FindVariable(string name) => variableIndex.GetValueOrDefault(name, -1);
    internal int FindState(string name) => stateIndex.GetValueOrDefault(name, -1);

    /// <summary>Objects that its actions name as @Path, and that this owner lacks.</summary>
    public IEnumerable<ContentException> FindMissing(SceneObject owner) =>
        States.SelectMany(static s => s.Actions)
            .SelectMany(static a => ChildrenIn(a.Node).Select(static n => (Node: n, Path: n.Text)).Concat(WidgetIn(a.Node)))
            .Where(named => owner.Child(named.Path) is null)
            .Select(named => named.Node.Error($"'{owner.Name}' has no child '{named.Path}'"));

    private static IEnumerable<ContentNode> ChildrenIn(ContentNode node) =>
        node.Tag == "child" ? [node] : node.Items.SelectMany(ChildrenIn);

    /// <summary>What <see cref="Actions.WidgetListener{T}.child"/> names below the target, as far as both stand in the text.</summary>
    private static IEnumerable<(ContentNode Node, string Path)> WidgetIn(ContentNode action)
    {
        if (action["child"] is not { Tag: "" or "text", Text.Length: > 0 } child)
            yield break;
        if (action["target"] is not { } target)
            yield return (child, child.Text);
        else if (target.Tag == "child")
            yield return (child, $"{target.Text}/{child.Text}");
    }

    internal static MachineDef Load(AssetSource source) => Build(source.Node);

    /// <summary>Builds from the tree that <see cref="MachineText"/> makes, and tries every action once, so that a mistake shows here and not on the screen.</summary>
    public static MachineDef Build(ContentNode node)
    {
        var def = new MachineDef(node);
        var trial = new Machine { Def = def };
        trial.Check();
        return def;
    }
}

internal sealed class StateDef
{
    public StateDef(ContentNode node, Dictionary<string, int> states)
    {
        Name = node.GetText("name");
        IsEnd = node.GetBool("end");
        On = new Transitions(node["on"]!, states);
        var actions = new List<FieldSet>();
        Mistakes.Each(node["actions"]!.Items, n => actions.Add(new FieldSet(Types.FindAction(n.Tag) ?? throw n.Error($"no action is called '{n.Tag}'"), n)));
        Actions = [.. actions];
    }

    public string Name { get; }
    public bool IsEnd { get; }
    public Transitions On { get; }
    public FieldSet[] Actions { get; }
}

/// <summary>Which event leads to which state.</summary>
internal sealed class Transitions
{
    private readonly MachineEvent[] events;
    private readonly int[] targets;

    public Transitions(ContentNode node, Dictionary<string, int> states)
    {
        events = Array.ConvertAll(node.Items, static n => MachineEvent.Of(n.Items[0].Text));
        targets = Array.ConvertAll(node.Items, n => states[n.Items[1].Text]);
    }

    /// <summary>-1 when the event leads nowhere.</summary>
    public int Find(MachineEvent e)
    {
        for (int i = 0; i < events.Length; i++)
        {
            if (ReferenceEquals(events[i], e))
                return targets[i];
        }
        return -1;
    }
}
