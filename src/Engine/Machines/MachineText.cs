/*
 * Turns the indented text of a machine, or of a list of global variables, into a tree of
 * ContentNode and packs that into bytes. IndentedText splits the text into statements;
 * MachineParser then reads the one top statement in two passes, first its members and then the
 * bodies of its states, and last checks names across the finished tree. ParseVariable serves
 * machines and globals alike, and the set of names that its caller hands in is what catches
 * duplicates. FindUnsent works on the trees of many machines and finds its way by the keys that
 * MachineParser writes, so the two must change together.
 */
namespace Engine;

/// <summary>
/// The text of screens. <see cref="Compile"/> checks all that can be known without the classes of the game;
/// what needs them (actions, their fields, enumerations) is checked when the machine is loaded.
/// </summary>
public static class MachineText
{
    /// <summary>
    /// The index of a name is the number of its VariableKind, so both lists must keep the same
    /// order. Array has no name here, because a list is written as an element's kind with [] behind
    /// it.
    /// </summary>
    private static readonly string[] KindNames =
    [
        "int", "float", "bool", "text", "enum", "sceneObject", "object", "material", "texture", "vec2", "vec3", "box", "color", "rotation",
    ];

    /// <summary>Packs a machine or template, kind "machine". Bad text gives one error with its place.</summary>
    public static byte[] Compile(string text, string file) => Parse(text, file).ToBytes();

    /// <summary>Packs a list of global variables, kind "globals": lines like those of a machine, "var HintCode : int".</summary>
    public static byte[] CompileGlobals(string text, string file) => ParseGlobals(text, file).ToBytes();

    public static ContentNode Parse(string text, string file)
    {
        var top = IndentedText.Parse(text, file);
        if (top.Count == 0 || top[0].Head is not ("machine" or "template"))
            throw new ContentException(file, top.Count > 0 ? top[0].Line : 1, "a screen begins with 'machine NAME'");
        if (top.Count > 1)
            throw top[1].Error("one file holds one machine");
        return new MachineParser(top[0]).Parse();
    }

    public static ContentNode ParseGlobals(string text, string file)
    {
        // One set for the whole text, so that a name used again on a later line is refused.
        var names = new HashSet<string>(StringComparer.Ordinal);
        var top = IndentedText.Parse(text, file);
        return new ContentNode { Kind = NodeKind.List, Items = [.. top.Select(s => ParseVariable(s, names))], File = file, Line = 1 };
    }

    /// <summary>From "var NAME : KIND = VALUE", where a kind may end in [] and an enumeration names its type behind it.</summary>
    internal static ContentNode ParseVariable(Statement statement, HashSet<string> names)
    {
        // Words counts the head as 0, so in "var Speed : float = 2" the name is word 1, the colon
        // 2, the kind 3 and whatever follows begins at 4.
        if (statement.Head != "var" || statement.Word(2, "':' and a kind") != ":")
            throw statement.Error("a variable is written 'var NAME : KIND'");
        string name = statement.Word(1, "a name");
        // The name is added before the kind is read, so a line that fails further down has still
        // declared it in the caller's set.
        if (!names.Add(name))
            throw statement.Error($"the variable '{name}' is declared twice");
        var kind = statement.Words.Count > 3 ? statement.Words[3] : throw statement.Error("a kind is missing");
        int next = 4;
        // Runs beside items: the key at an index names the item at the same index, so each
        // addition must go to both.
        var keys = new List<string> { "name", "kind" };
        var items = new List<ContentNode> { statement.Words[1], kind };
        bool isList = kind.Text.EndsWith("[]", StringComparison.Ordinal);
        if (kind.Text == "enum")
        {
            // For an enumeration the brackets stand behind the type, not the kind. "var Modes :
            // enum Mode[] = X" gives the type "Mode" and the key "list", and next moves to 5,
            // where the "=" is expected.
            var type = statement.Words.Count > next ? statement.Words[next++] : throw statement.Error("the enumeration's type is missing");
            isList = type.Text.EndsWith("[]", StringComparison.Ordinal);
            keys.Add("type");
            items.Add(Word(type, isList ? type.Text[..^2] : type.Text));
        }
        else if (isList)
        {
            // The brackets must go before ReadKind looks the word up: "int[]" is none of the
            // names, "int" is.
            items[1] = Word(kind, kind.Text[..^2]);
        }
        // Called only for the error it throws on an unknown kind; the tree keeps the kind as a
        // word.
        ReadKind(items[1]);
        if (isList)
        {
            // Like "type" and "value", this key is written only where it applies, so a reader must
            // expect it to be absent.
            keys.Add("list");
            items.Add(Word(kind, "true"));
        }
        if (statement.Words.Count > next)
        {
            // Exactly two words may be left, "=" and one value. With "var A : int = 5" next is 4
            // and the count must be 6.
            if (statement.Words[next].Text != "=" || statement.Words.Count != next + 2)
                throw statement.Words[next].Error("a variable is written 'var NAME : KIND = VALUE'");
            keys.Add("value");
            items.Add(statement.Words[next + 1]);
        }
        return new ContentNode { Kind = NodeKind.Map, Keys = [.. keys], Items = [.. items], File = statement.File, Line = statement.Line };
    }

    internal static VariableKind ReadKind(ContentNode node)
    {
        // Case counts, so "Int" is refused. VariableKind.Array can't come out of this, as the
        // names end before its number.
        int kind = Array.IndexOf(KindNames, node.Text);
        return kind >= 0 ? (VariableKind)kind : throw node.Error($"'{node.Text}' is none of the kinds {string.Join(", ", KindNames)}");
    }

    /// <summary>As an author writes it.</summary>
    public static string NameOf(VariableKind kind) => kind == VariableKind.Array ? "a list" : KindNames[(int)kind];

    internal static string NameOf(Variable variable) => variable.Kind == VariableKind.Array ? NameOf(variable.ElementKind) + "[]" : NameOf(variable.Kind);

    internal static ContentNode Word(ContentNode place, string text) => new() { Text = text, File = place.File, Line = place.Line };

    /// <summary>
    /// Events that are listened for in vain, over all machines together: no action of any machine names them,
    /// and they are not among those that others send.
    /// </summary>
    public static IEnumerable<ContentException> FindUnsent(IReadOnlyCollection<ContentNode> machines, IEnumerable<string> sentByOthers)
    {
        // A machine may send what another one listens for, so this set has to be filled from all
        // of them before any transition is judged. Finished is put in at the start and so is never
        // reported.
        var sent = new HashSet<string>(sentByOthers, StringComparer.Ordinal) { MachineEvent.Finished.Name };
        foreach (var machine in machines)
        {
            machine["foreign"]!.CollectWords(sent);
            foreach (var state in machine["states"]!.Items)
                state["actions"]!.CollectWords(sent);
        }
        // The query runs when the caller enumerates it, and walks the machines again each time.
        // The errors are handed out, not thrown; in each transition item 0 is the event and item 1
        // the state it leads to.
        return machines
            .SelectMany(static m => m["on"]!.Items.Concat(m["states"]!.Items.SelectMany(static s => s["on"]!.Items)))
            .Where(t => !sent.Contains(t.Items[0].Text))
            .Select(static t => t.Error($"nothing sends the event '{t.Items[0].Text}'"));
    }
}

/// <summary>Turns the statements of one machine into the tree that is packed and loaded.</summary>
internal sealed class MachineParser(Statement machine)
{
    /// <summary>
    /// Filled by ParseVariable while members are read, and asked by CheckVariables once the states'
    /// actions are parsed.
    /// </summary>
    private readonly HashSet<string> variables = new(StringComparer.Ordinal);
    /// <summary>
    /// Kept as raw statements until all members are read, so an action may use a variable that is
    /// declared below its state, and a transition may lead to a later state.
    /// </summary>
    private readonly List<Statement> states = [];
    private readonly List<ContentNode> declared = [];
    private readonly List<ContentNode> locals = [];

    /// <summary>Events that come from outside of this program.</summary>
    private readonly List<ContentNode> foreign = [];
    private readonly List<ContentNode> everywhere = [];

    public ContentNode Parse()
    {
        machine.ExpectWords(3);
        string name = machine.Word(1, "the machine's name");
        if (machine.Words.Count > 2 && machine.Words[2].Text != "keep")
            throw machine.Words[2].Error("only 'keep' may stand behind the name");
        // Fills the lists that the tree is built from, so it has to come before the count of
        // states and before ParseState.
        Mistakes.Each(machine.Children, ParseMember);
        if (states.Count == 0)
            throw machine.Error("a machine has at least one state");
        var node = Map(machine,
            ("name", MachineText.Word(machine.Words[1], name)),
            ("keep", MachineText.Word(machine.Words[1], machine.Words.Count > 2 ? "true" : "false")),
            ("vars", List(declared)),
            ("locals", List(locals)),
            ("foreign", List(foreign)),
            ("on", List(everywhere)),
            ("states", List(states.ConvertAll(ParseState))));
        // Needs the finished tree, since it compares the locals and the transitions' targets with
        // all states together.
        CheckLocals(node);
        return node;
    }

    private void ParseMember(Statement statement)
    {
        switch (statement.Head)
        {
            case "var":
                declared.Add(MachineText.ParseVariable(statement, variables));
                break;
            case "local":
                locals.AddRange(statement.Words.Skip(1));
                break;
            case "foreign":
                foreign.AddRange(statement.Words.Skip(1));
                break;
            case "on":
                // The argument is worked out before Add runs, so the new transition is compared
                // with the earlier ones only, not with itself.
                everywhere.Add(ParseTransition(statement, everywhere));
                break;
            case "state":
                // The statement joins the list only after this test, so a match is an earlier
                // state of the same name. Word has also made sure of word 1, which FindState reads
                // without asking.
                if (FindState(statement.Word(1, "the state's name")))
                    throw statement.Error($"two states are called '{statement.Words[1].Text}'");
                states.Add(statement);
                // Leaves without the check below the switch, because a state is the one member
                // that may have statements under it.
                return;
            default:
                throw statement.Error($"'{statement.Head}' is none of var, local, foreign, on, state");
        }
        ExpectNothingBelow(statement);
    }

    private ContentNode ParseState(Statement state)
    {
        state.ExpectWords(3);
        bool isEnd = state.Words.Count > 2;
        if (isEnd && state.Words[2].Text != "end")
            throw state.Words[2].Error("only 'end' may stand behind a state's name");
        var actions = new List<ContentNode>();
        var transitions = new List<ContentNode>();
        Mistakes.Each(state.Children, statement =>
        {
            // Actions and transitions alike end at their own line; there is no deeper nesting in a
            // state.
            ExpectNothingBelow(statement);
            if (statement.Head == "on")
            {
                transitions.Add(ParseTransition(statement, transitions));
                return;
            }
            statement.ExpectWords(1);
            var action = statement.ToMap();
            // What it sends is sent all the same.
            actions.Add(action);
            CheckVariables(action);
        });
        return Map(state,
            ("name", state.Words[1]),
            ("end", MachineText.Word(state.Words[1], isEnd ? "true" : "false")),
            ("actions", List(actions)),
            ("on", List(transitions)));
    }

    private ContentNode ParseTransition(Statement statement, List<ContentNode> beside)
    {
        // "on Hit -> Dead" has the words on, Hit, -> and Dead, and becomes the list [Hit, Dead].
        if (statement.Words.Count != 4 || statement.Words[2].Text != "->" || statement.Keys.Count > 0)
            throw statement.Error("a transition is written 'on EVENT -> STATE'");
        // An event has one target within a list. The caller passes either the machine's own list
        // or that of one state, so the same event may stand once in each.
        foreach (var other in beside)
        {
            if (other.Items[0].Text == statement.Words[1].Text)
                throw statement.Error($"the event '{other.Items[0].Text}' already leads to '{other.Items[1].Text}'");
        }
        return new ContentNode { Kind = NodeKind.List, Items = [statement.Words[1], statement.Words[3]], File = statement.File, Line = statement.Line };
    }

    private bool FindState(string name) => states.Exists(s => s.Words[1].Text == name);

    private void CheckVariables(ContentNode node)
    {
        // Only nodes tagged "var" name a variable. The names are those that this machine declares
        // itself; the walk goes down through all nested items.
        if (node.Tag == "var" && !variables.Contains(node.Text))
            throw node.Error($"the machine has no variable '{node.Text}'");
        Mistakes.Each(node.Items, CheckVariables);
    }

    private void CheckLocals(ContentNode node)
    {
        // Gathers the words of the actions in all states first, since a local event may be sent
        // from any of them.
        var named = new HashSet<string>(StringComparer.Ordinal);
        foreach (var state in node["states"]!.Items)
        {
            state["actions"]!.CollectWords(named);
            CheckTargets(state["on"]!);
        }
        CheckTargets(node["on"]!);
        // A local that no state's action mentions is an error here, within one machine; foreign
        // events are not tested that way and only feed FindUnsent.
        Mistakes.Each(locals, local =>
        {
            if (!named.Contains(local.Text))
                throw local.Error($"no action sends the local event '{local.Text}'");
        });
    }

    private void CheckTargets(ContentNode transitions) => Mistakes.Each(transitions.Items, transition =>
    {
        if (!FindState(transition.Items[1].Text))
            throw transition.Error($"no state is called '{transition.Items[1].Text}'");
    });

    private static void ExpectNothingBelow(Statement statement)
    {
        // The error is placed at the first statement below, not at the one that it stands under.
        if (statement.Children.Count > 0)
            throw statement.Children[0].Error($"nothing can stand below '{statement.Head}'");
    }

    /// <summary>
    /// Even an empty list gets a place, that of the machine's own line.
    /// </summary>
    private ContentNode List(List<ContentNode> items) => new() { Kind = NodeKind.List, Items = [.. items], File = machine.File, Line = machine.Line };

    private static ContentNode Map(Statement place, params (string Key, ContentNode Value)[] fields) => new()
    {
        Kind = NodeKind.Map,
        Keys = Array.ConvertAll(fields, static f => f.Key),
        Items = Array.ConvertAll(fields, static f => f.Value),
        File = place.File,
        Line = place.Line,
    };
}
