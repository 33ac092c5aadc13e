namespace Engine;

/// <summary>An object tree as it was authored, ready to be made any number of times.</summary>
public sealed class Template : EngineObject
{
    private static readonly string[] Fields =
    [
        "name", "layer", "active", "at", "turn", "scale", "rect", "use", "components", "children",
    ];

    /// <summary>What is under way while a template is built.</summary>
    private sealed class Building
    {
        /// <summary>Fields are written last, when all that they may refer to is there.</summary>
        public List<Action> Fields { get; } = [];

        /// <summary>Behind a mistake something may lack that others refer to.</summary>
        public bool IsWhole { get; set; } = true;

        public void Each(IEnumerable<ContentNode> parts, Action<ContentNode> add)
        {
            if (!Mistakes.Each(parts, add))
                IsWhole = false;
        }
    }

    private Template(SceneObject prototype) => Prototype = prototype;

    /// <summary>False when only a check can have it, which has heard of its mistakes.</summary>
    private bool IsWhole { get; init; }

    /// <summary>The tree itself: never attached, never active, its components never created.</summary>
    public SceneObject Prototype { get; }

    /// <summary>The first component of that class as authored, to read settings without making the object.</summary>
    public T? Get<T>() where T : class => Prototype.GetInChildren<T>(inactive: true);

    internal static Template Load(AssetSource source) => Build(source.Node, source.Path[(source.Path.LastIndexOf('/') + 1)..]);

    /// <summary>Builds from authored text. A mistake anywhere gives one error with its place and nothing else.</summary>
    public static Template Build(ContentNode node, string name = "")
    {
        var building = new Building();
        var root = BuildObject(node, null, building, name);
        Mistakes.Each(building.Fields, static write => write());
        return new Template(root) { Name = root.Name, IsWhole = building.IsWhole };
    }

    private static SceneObject BuildObject(ContentNode node, SceneObject? root, Building building, string name = "")
    {
        if (node.Kind != NodeKind.Map)
            throw node.Error("an object with its fields is wanted here");
        node.AllowKeys(Fields);
        SceneObject made;
        if (node["use"] is { } use)
        {
            var used = Assets.Load<Template>(use);
            building.IsWhole &= used.IsWhole;
            made = Cloner.CopyQuietly(used.Prototype);
        }
        else
        {
            made = new SceneObject(name, ui: node["rect"] is not null, attach: false);
        }
        Fill(made, node, root ?? made, building);
        return made;
    }

    private static void Fill(SceneObject made, ContentNode node, SceneObject root, Building building)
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
        building.Each(node["components"]?.Items ?? [], entry => AddComponent(made, entry, root, building));
        building.Each(node["children"]?.Items ?? [], child => AddChild(made, child, root, building));
    }

    private static void AddComponent(SceneObject made, ContentNode entry, SceneObject root, Building building)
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
        building.Fields.Add(() =>
        {
            bool isRight = ValueReader.SetMembers(component, fields, (node, wanted) => Refer(root, node, wanted, building));
            if (isRight && component.ErrorCheck() is { Length: > 0 } wrong)
                throw fields.Error(wrong);
        });
    }

    private static void AddChild(SceneObject made, ContentNode node, SceneObject root, Building building)
    {
        if (made.IsCopyOfTemplate && node["use"] is null && made.Child(node.GetText("name")) is { } existing)
        {
            node.AllowKeys(Fields);
            Fill(existing, node, root, building);
            return;
        }
        var child = BuildObject(node, root, building);
        made.AddQuietly(child);
    }

    private static object? Refer(SceneObject root, ContentNode node, Type wanted, Building building)
    {
        var target = node.Text == "." ? root : root.Child(node.Text);
        if (!building.IsWhole && (target is null || wanted != typeof(SceneObject) && wanted != typeof(EngineObject) && target.Get(wanted) is null))
            return null;
        if (target is null)
            throw node.Error($"there is no '{node.Text}' below '{root.Name}'");
        if (wanted == typeof(SceneObject) || wanted == typeof(EngineObject))
            return target;
        return target.Get(wanted) ?? throw node.Error($"'{node.Text}' has no {wanted.Name}");
    }
}
