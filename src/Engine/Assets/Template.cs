namespace Engine;

/// <summary>An object tree as it was authored, ready to be made any number of times.</summary>
public sealed class Template : EngineObject
{
    private static readonly string[] Fields =
    [
        "name", "layer", "active", "at", "turn", "scale", "rect", "use", "components", "children",
    ];

    private Template(SceneObject prototype) => Prototype = prototype;

    /// <summary>The tree itself: never attached, never active, its components never created.</summary>
    public SceneObject Prototype { get; }

    /// <summary>The first component of that class as authored, to read settings without making the object.</summary>
    public T? Get<T>() where T : class => Prototype.GetInChildren<T>(inactive: true);

    internal static Template Load(AssetSource source) => Build(source.Node, source.Path[(source.Path.LastIndexOf('/') + 1)..]);

    /// <summary>Builds from authored text. A mistake anywhere gives one error with its place and nothing else.</summary>
    public static Template Build(ContentNode node, string name = "")
    {
        var references = new List<Action>();
        var root = BuildObject(node, null, references, name);
        foreach (var resolve in references)
            resolve();
        return new Template(root) { Name = root.Name };
    }

    private static SceneObject BuildObject(ContentNode node, SceneObject? root, List<Action> references, string name = "")
    {
        if (node.Kind != NodeKind.Map)
            throw node.Error("an object with its fields is wanted here");
        node.AllowKeys(Fields);
        SceneObject made;
        if (node["use"] is { } use)
        {
            made = Cloner.CopyQuietly(Assets.Load<Template>(use).Prototype);
        }
        else
        {
            made = new SceneObject(name, ui: node["rect"] is not null, attach: false);
        }
        Fill(made, node, root ?? made, references);
        return made;
    }

    private static void Fill(SceneObject made, ContentNode node, SceneObject root, List<Action> references)
    {
        // Objects of a nested template are named by their path there.
        if (node["name"] is { } name)
            made.Name = name.Text[(name.Text.LastIndexOf('/') + 1)..];
        if (node["layer"] is { } layer)
        {
            made.Layer = Layers.Index(layer.Text);
            if (made.Layer < 0)
                throw layer.Error($"no layer is called '{layer.Text}'");
        }
        made.SetSelfActiveQuietly(node.GetBool("active", made.SelfActive));
        var transform = made.Transform;
        if (node["at"] is { } at)
            transform.LocalPosition = ValueReader.ToVec3(at);
        if (node["turn"] is { } turn)
            transform.LocalEuler = turn.Kind == NodeKind.Scalar ? new Vec3(0, 0, turn.ToFloat()) : ValueReader.ToVec3(turn);
        if (node["scale"] is { } scale)
            transform.LocalScale = scale.Kind == NodeKind.Scalar ? new Vec3(scale.ToFloat(), scale.ToFloat(), 1) : ValueReader.ToVec3(scale, z: 1);
        if (node["rect"] is { } rect)
            (made.Rect ?? throw rect.Error("only interface objects have a rectangle")).Read(rect);
        foreach (var entry in node["components"]?.Items ?? [])
            AddComponent(made, entry, root, references);
        foreach (var child in node["children"]?.Items ?? [])
            AddChild(made, child, root, references);
    }

    private static void AddComponent(SceneObject made, ContentNode entry, SceneObject root, List<Action> references)
    {
        bool bare = entry.Kind == NodeKind.Scalar;
        if (!bare && entry.Keys.Length != 1)
            throw entry.Error("a component is one class name with its fields");
        string className = bare ? entry.Text : entry.Keys[0];
        var type = Types.FindComponent(className) ?? throw entry.Error($"no component is called '{className}'");
        // Written fields of a nested template replace its own; a class it lacks is added.
        var component = made.IsCopyOfTemplate ? made.Get(type) ?? made.AddQuietly(type) : made.AddQuietly(type);
        if (bare || entry.Items[0] is not { Kind: NodeKind.Map } fields)
            return;
        foreach (string key in fields.Keys)
        {
            if (AuthoredMembers.Of(type).Find(key) is null)
                throw fields[key]!.Error($"{className} has no field '{key}'");
        }
        references.Add(() =>
        {
            ValueReader.SetMembers(component, fields, (node, wanted) => Refer(root, node, wanted));
            if (component.ErrorCheck() is { Length: > 0 } wrong)
                throw fields.Error(wrong);
        });
    }

    private static void AddChild(SceneObject made, ContentNode node, SceneObject root, List<Action> references)
    {
        if (made.IsCopyOfTemplate && node["use"] is null && made.Child(node.GetText("name")) is { } existing)
        {
            node.AllowKeys(Fields);
            Fill(existing, node, root, references);
            return;
        }
        var child = BuildObject(node, root, references);
        made.AddQuietly(child);
    }

    private static object? Refer(SceneObject root, ContentNode node, Type wanted)
    {
        var target = node.Text == "." ? root : root.Child(node.Text);
        if (target is null)
            throw node.Error($"there is no '{node.Text}' below '{root.Name}'");
        if (wanted == typeof(SceneObject) || wanted == typeof(EngineObject))
            return target;
        return target.Get(wanted) ?? throw node.Error($"'{node.Text}' has no {wanted.Name}");
    }
}
