/*
 * Turns the authored nodes of action fields into values for one machine. The machine makes a
 * reader when it is made or checked and hands it to its states, whose field sets read through it.
 * Event, variable, template, plain text and object fields are settled here or passed back to the
 * base reader, while parameters either take a value or follow a variable. Variables are found in
 * the machine's cells, so its Def must be set first. What can't be read is thrown as an error of
 * its node.
 */
namespace Engine;

/// <summary>Reads the fields of a machine's actions and binds them to its variables.</summary>
internal sealed class MachineFields(Machine machine) : FieldReader
{
    /// <summary>
    /// None during the trial in MachineDef.Build, whose machine carries no object.
    /// </summary>
    protected override SceneObject? Owner => machine.Object.Alive();

    /// <summary>The owner that a field names by default is known only now.</summary>
    public override bool IsMissing(object? value) => value is null or Target { IsUnbound: true };

    protected override object MakeParameter(Type type) => type == typeof(Target) ? new Target(machine) : base.MakeParameter(type);

    /// <summary>
    /// False leaves the type to the base reader. True with a null value is a valid result: the
    /// field was written as none.
    /// </summary>
    protected override bool TryRead(ContentNode node, Type type, out object? value)
    {
        value = null;
        // Of also registers the name, so a later Send by text finds an event that only a field
        // mentions.
        if (type == typeof(MachineEvent))
            value = IsNone(node) ? null : node.Kind == NodeKind.Scalar && node.Tag is "" or "text" ? MachineEvent.Of(node.Text) : throw node.Error("the name of an event is wanted here");
        else if (type == typeof(Variable))
            value = ReadVariable(node);
        else if (type == typeof(MachineTemplate))
            value = ReadTemplate(node);
        else if (type == typeof(string) && IsNone(node))
            value = null;
        else if (type == typeof(EngineObject) && !IsNone(node))
            value = ReadObject(node);
        else
            return false;
        return true;
    }

    protected override object ReadParameter(ContentNode node, Type type)
    {
        // Anything but a bare owner is read as an object parameter by a second pass, so a target
        // can follow a variable too.
        if (type == typeof(Target))
            return node is { Text: "owner", Tag: "" } ? new Target(machine) : new Target((Param<SceneObject?>)ReadParameter(node, typeof(Param<SceneObject?>)));
        var made = (Param)Activator.CreateInstance(type)!;
        if (IsNone(node))
            return made;
        var inner = type.GetGenericArguments()[0];
        if (node.Tag is not ("var" or "global"))
        {
            made.SetValue(Read(node, inner));
            return made;
        }
        var variable = FindVariable(node);
        // Checked while reading, so a wrong pairing shows before the action runs.
        if (!CanLead(inner, variable))
            throw node.Error($"'{variable.Name}' is of kind {variable.Kind}; a {inner.Name} is wanted here");
        made.Lead(variable);
        return made;
    }

    /// <summary>Only pairs whose values convert; a text parameter shows any variable.</summary>
    private static bool CanLead(Type wanted, Variable variable)
    {
        if (Values.KindOf(wanted) is not { } kind)
            return false;
        // Numbers convert both ways, but an Enum variable feeds only Int, Enum and Text. An Object
        // variable may feed a SceneObject parameter, as its content isn't known yet.
        return kind switch
        {
            VariableKind.Text => variable.Kind != VariableKind.Array,
            VariableKind.Int => variable.Kind is VariableKind.Int or VariableKind.Float or VariableKind.Enum,
            VariableKind.Float => variable.Kind is VariableKind.Int or VariableKind.Float,
            VariableKind.Enum => variable.Kind == VariableKind.Enum && (variable.EnumType == wanted || wanted == typeof(Enum)),
            VariableKind.Object => variable.Kind is VariableKind.Object or VariableKind.SceneObject or VariableKind.Material or VariableKind.Texture,
            VariableKind.SceneObject or VariableKind.Material or VariableKind.Texture => variable.Kind == kind || variable.Kind == VariableKind.Object,
            _ => variable.Kind == kind,
        };
    }

    /// <summary>
    /// Only the bare word counts; in quotes it carries the tag text and stays an ordinary text.
    /// </summary>
    private static bool IsNone(ContentNode node) => node is { Kind: NodeKind.Scalar, Tag: "", Text: "none" };

    private Variable FindVariable(ContentNode node)
    {
        // With var, the machine's own variable wins over a global of the same name; global skips
        // the machine's own.
        var found = node.Tag == "global" ? Globals.Find(node.Text) : machine.Variable(node.Text);
        return found ?? throw node.Error(node.Tag == "global" ? $"there is no global variable '{node.Text}'" : $"the machine has no variable '{node.Text}'");
    }

    /// <summary>A field for variables of every kind also takes a value written out; its form tells the kind.</summary>
    private Variable? ReadVariable(ContentNode node)
    {
        if (IsNone(node))
            return null;
        if (node.Tag is "var" or "global")
            return FindVariable(node);
        // A written value gets a nameless variable of its own. The first item sets an array's
        // element kind: 1.5 and 2 make a Float array, and an empty one counts as Int.
        var (kind, type) = GuessKind(node);
        var made = Variable.Create("", kind, node.Items.Length > 0 && kind == VariableKind.Array ? GuessKind(node.Items[0]).Kind : VariableKind.Int, type);
        // For an enum only the part after the last dot is read: Fast from Mode.Fast.
        made.TryStore(kind == VariableKind.Array
            ? Array.ConvertAll(node.Items, n => Read(n, Values.TypeOf(made.ElementKind)))
            : Read(type is null ? node : MachineText.Word(node, node.Text[(node.Text.LastIndexOf('.') + 1)..]), type ?? Values.TypeOf(kind)));
        return made;
    }

    private static (VariableKind Kind, Type? Type) GuessKind(ContentNode node)
    {
        // A tuple of two items is a Vec2, one of any other length a Vec3.
        if (node.Kind == NodeKind.List)
            return (node.Tag == "tuple" ? node.Items.Length == 2 ? VariableKind.Vec2 : VariableKind.Vec3 : VariableKind.Array, null);
        switch (node.Tag)
        {
            case "text":
                return (VariableKind.Text, null);
            case "child":
                return (VariableKind.SceneObject, null);
            case "asset":
                return (VariableKind.Object, null);
        }
        string text = node.Text;
        if (text == "owner")
            return (VariableKind.SceneObject, null);
        if (text is "true" or "false")
            return (VariableKind.Bool, null);
        if (text.StartsWith('#'))
            return (VariableKind.Color, null);
        // Int goes before Float because 3 parses as both; 3.5 fails here and becomes Float.
        if (int.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out _))
            return (VariableKind.Int, null);
        if (float.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out _))
            return (VariableKind.Float, null);
        if (text.LastIndexOf('.') is > 0 and var dot && Types.FindType(text[..dot]) is { IsEnum: true } type)
            return (VariableKind.Enum, type);
        throw node.Error($"'{text}' is neither a variable nor a value; texts stand in quotes");
    }

    private MachineTemplate? ReadTemplate(ContentNode node)
    {
        if (IsNone(node))
            return null;
        if (node.Tag != "template")
            throw node.Error("template(\"path\") { variable=value } is wanted here");
        var def = Assets.Load<MachineDef>(node.Items[0]);
        var overrides = new List<KeyValuePair<string, Variable>>();
        // Item 0 is the path, so overrides start at 1. One written as none is left out of the
        // list.
        for (int i = 1; i < node.Keys.Length; i++)
        {
            int at = def.FindVariable(node.Keys[i]);
            if (at < 0)
                throw node.Items[i].Error($"the machine '{def.Name}' has no variable '{node.Keys[i]}'");
            if (ReadOverride(node.Items[i], def.Variables[at]) is { } value)
                overrides.Add(new(node.Keys[i], value));
        }
        return new MachineTemplate(def, overrides);
    }

    private Variable? ReadOverride(ContentNode node, VariableDef wanted)
    {
        // A var or global is looked up from the machine being read, not the template, and passed
        // on as the same variable. Other values take the kind their form tells.
        if (IsNone(node) || node.Tag is "var" or "global" || wanted.EnumType is null)
            return ReadVariable(node);
        // The declaration names the enum, so the bare member is enough here.
        var made = wanted.Create();
        made.TryStore(Read(node, wanted.EnumType));
        return made;
    }

    /// <summary>An asset of any kind, or an object of the scene.</summary>
    private object? ReadObject(ContentNode node)
    {
        if (node.Tag != "asset")
            return Refer(node, typeof(SceneObject));
        return Assets.LoadAny(node.Text) ?? throw node.ErrorOfMissing("asset");
    }
}
