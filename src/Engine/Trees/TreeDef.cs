/*
 * Turns the text of a behaviour tree into content nodes, and those into tasks that a TreeRunner
 * can run. TreeText checks the layout and the variable names and gives a map with a name,
 * variables and a root task; TreeDef keeps that as a plan without running state. MakeVariables and
 * MakeTasks build new cells and tasks at each call, so runners can share one TreeDef. The cells
 * have to be made first, because TreeFields binds the fields of tasks to them while the tasks are
 * built.
 */
namespace Engine;

/// <summary>A behaviour tree as it was authored.</summary>
public sealed class TreeDef : EngineObject
{
    /// <summary>
    /// Kept as nodes, not as values, so that each runner gets cells of its own.
    /// </summary>
    private readonly ContentNode[] variables;
    private readonly TaskDef root;

    private TreeDef(ContentNode node)
    {
        Name = node.GetText("name");
        variables = node["vars"]!.Items;
        root = new TaskDef(node["root"]!);
    }

    internal static TreeDef Load(AssetSource source) => Build(source.Node);

    /// <summary>Builds from the tree that <see cref="TreeText"/> makes, and reads every field once, so that a mistake shows here.</summary>
    public static TreeDef Build(ContentNode node)
    {
        var def = new TreeDef(node);
        // The trial runner and its tasks are dropped afterwards. Setup isn't called on them, as
        // that happens only in the runner's own Make.
        var trial = new TreeRunner();
        def.MakeTasks(trial, def.MakeVariables(), []);
        return def;
    }

    internal Dictionary<string, Shared> MakeVariables()
    {
        var made = new Dictionary<string, Shared>(StringComparer.Ordinal);
        // Reads from the dictionary that is still being filled, so a start value can find only the
        // variables declared before it.
        var reader = new TreeFields(null, made);
        foreach (var node in variables)
        {
            var variable = TreeKinds.Create(node["kind"]!);
            variable.Name = node.GetText("name");
            // Without a value the cell keeps the default of its kind, such as 0 for a float.
            if (node["value"] is { } start)
                variable.SetBoxed(reader.Read(start, variable.ValueType));
            made.Add(variable.Name, variable);
        }
        return made;
    }

    /// <summary>The root; all tasks go into the list, parents first.</summary>
    internal TreeTask MakeTasks(TreeRunner runner, Dictionary<string, Shared> cells, List<TreeTask> all) =>
        root.Make(runner, new TreeFields(runner, cells), all);

    /// <summary>As part of another tree: variables of the same name are one, the others come along.</summary>
    private TreeTask MakeTasks(TreeRunner runner, TreeFields outer, List<TreeTask> all)
    {
        // A name that the outer tree has keeps the outer cell, and the start value given here is
        // dropped: with 'x : float = 1' outside and 'x : float = 3' here, both trees use the cell
        // that began with 1. The others go into the same dictionary that the outer runner holds.
        foreach (var (name, variable) in MakeVariables())
            outer.Cells.TryAdd(name, variable);
        return root.Make(runner, outer, all);
    }

    private sealed class TaskDef(ContentNode node)
    {
        /// <summary>
        /// The class is looked up once, when the plan is built, so an unknown task name fails at
        /// loading and Make can rely on the type.
        /// </summary>
        private readonly FieldSet fields = new(Types.FindTask(node.Tag) ?? throw node.Error($"no task is called '{node.Tag}'"), node["fields"]!);
        private readonly List<TaskDef> children = ChildrenOf(node);

        private static List<TaskDef> ChildrenOf(ContentNode node)
        {
            var made = new List<TaskDef>();
            Mistakes.Each(node["tasks"]!.Items, task => made.Add(new TaskDef(task)));
            return made;
        }

        public TreeTask Make(TreeRunner runner, TreeFields reader, List<TreeTask> all)
        {
            var task = (TreeTask)Activator.CreateInstance(fields.Type, nonPublic: true)!;
            task.Runner = runner;
            task.ResetFields();
            fields.Apply(task, reader);
            // Added before its children are made, which gives the order parents first. The runner
            // calls Setup in this order once the whole tree stands, so a task can already count
            // its children there, as Parallel does.
            all.Add(task);
            foreach (var child in children)
                task.AddChild(child.Make(runner, reader, all), child.fields.Node);
            // The root of the named tree becomes the child of the Subtree. It counts like a
            // written one: a Subtree with both a tree and a task below it has two children, and
            // CheckChildren refuses it.
            if (task is Subtree { tree.Length: > 0 } part)
                part.AddChild(Assets.Load<TreeDef>(fields.Node["tree"]!).MakeTasks(runner, reader, all), fields.Node);
            // One that a check has complained about isn't missed as well.
            if (children.Count == node["tasks"]!.Items.Length)
                task.CheckChildren(fields.Node);
            return task;
        }
    }
}

/// <summary>Reads the fields of a tree's tasks and binds them to its variables.</summary>
internal sealed class TreeFields(TreeRunner? runner, Dictionary<string, Shared> cells) : FieldReader
{
    public Dictionary<string, Shared> Cells => cells;

    protected override SceneObject? Owner => runner.Alive()?.Object.Alive();

    /// <summary>
    /// A value written out is stored in the new parameter itself; a 'var' node makes the parameter
    /// lead to the tree's cell, so tasks that name the same variable share one value.
    /// </summary>
    protected override object ReadParameter(ContentNode node, Type type)
    {
        var made = (Shared)MakeParameter(type);
        if (node.Tag != "var")
        {
            made.SetBoxed(Read(node, made.ValueType));
            return made;
        }
        var variable = cells.GetValueOrDefault(node.Text) ?? throw node.Error($"the tree has no variable '{node.Text}'");
        // The types must be the same, with no conversion: a float variable is refused for the
        // Shared<int> count of Repeat. Lead casts to the exact kind and relies on this test.
        if (variable.ValueType != made.ValueType)
            throw node.Error($"'{node.Text}' holds a {variable.ValueType.Name}; a {made.ValueType.Name} is wanted here");
        made.Lead(variable);
        return made;
    }
}

/// <summary>The text of behaviour trees: "tree NAME", "var x : float = 3", then tasks, each below the one that runs it.</summary>
public static class TreeText
{
    /// <summary>Packs a tree, kind "tree". Bad text gives one error with its place; classes and fields are checked when it is loaded.</summary>
    public static byte[] Compile(string text, string file) => Parse(text, file).ToBytes();

    public static ContentNode Parse(string text, string file)
    {
        var top = IndentedText.Parse(text, file);
        if (top.Count == 0 || top[0].Head != "tree")
            throw new ContentException(file, top.Count > 0 ? top[0].Line : 1, "a behaviour tree begins with 'tree NAME'");
        if (top.Count > 1)
            throw top[1].Error("one file holds one tree");
        var tree = top[0];
        tree.ExpectWords(2);
        var names = new HashSet<string>(StringComparer.Ordinal);
        var variables = new List<ContentNode>();
        ContentNode? root = null;
        // Names are collected in the order of the text, so a variable has to be declared above the
        // task that uses it.
        foreach (var statement in tree.Children)
        {
            if (statement.Head == "var")
                variables.Add(ParseVariable(statement, names));
            else if (root is null)
                root = ParseTask(statement, names);
            else
                throw statement.Error("a tree has one task at its top; put a Sequence or a Selector there");
        }
        return new ContentNode
        {
            Kind = NodeKind.Map,
            Keys = ["name", "vars", "root"],
            Items =
            [
                tree.Words.Count > 1 ? tree.Words[1] : throw tree.Error("the tree's name is missing"),
                new ContentNode { Kind = NodeKind.List, Items = [.. variables], File = file, Line = tree.Line },
                root ?? throw tree.Error("the tree has no task"),
            ],
            File = file,
            Line = tree.Line,
        };
    }

    private static ContentNode ParseVariable(Statement statement, HashSet<string> names)
    {
        // The count is tested first, so that the words looked at after it exist. 'var x : float'
        // has four words and 'var x : float = 3' has six; only the latter is asked for its '='.
        if (statement.Words.Count is not (4 or 6) || statement.Words[2].Text != ":" || statement.Words.Count == 6 && statement.Words[4].Text != "=")
            throw statement.Error("a variable is written 'var NAME : KIND = VALUE'");
        if (!names.Add(statement.Words[1].Text))
            throw statement.Error($"the variable '{statement.Words[1].Text}' is declared twice");
        bool hasValue = statement.Words.Count == 6;
        return new ContentNode
        {
            Kind = NodeKind.Map,
            Keys = hasValue ? ["name", "kind", "value"] : ["name", "kind"],
            Items = hasValue ? [statement.Words[1], statement.Words[3], statement.Words[5]] : [statement.Words[1], statement.Words[3]],
            File = statement.File,
            Line = statement.Line,
        };
    }

    /// <summary>
    /// The head of the statement becomes the tag, by which TaskDef later finds the class. Children
    /// are parsed the same way, with the same set of names.
    /// </summary>
    private static ContentNode ParseTask(Statement statement, HashSet<string> names)
    {
        statement.ExpectWords(1);
        var fields = statement.ToMap();
        CheckVariables(fields, names);
        return new ContentNode
        {
            Kind = NodeKind.Map,
            Tag = statement.Head,
            Keys = ["fields", "tasks"],
            Items = [fields, new ContentNode { Kind = NodeKind.List, Items = [.. statement.Children.Select(c => ParseTask(c, names))], File = statement.File, Line = statement.Line }],
            File = statement.File,
            Line = statement.Line,
        };
    }

    /// <summary>
    /// Goes down through nested items, so a variable inside a list is found too. Only the name is
    /// checked here; its kind is compared in ReadParameter, when the field's type is known.
    /// </summary>
    private static void CheckVariables(ContentNode node, HashSet<string> names)
    {
        if (node.Tag == "var" && !names.Contains(node.Text))
            throw node.Error($"the tree has no variable '{node.Text}'");
        Mistakes.Each(node.Items, item => CheckVariables(item, names));
    }
}
