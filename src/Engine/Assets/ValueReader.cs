using System.Collections;

namespace Engine;

/// <summary>Turns authored text into the value that a member wants.</summary>
public static class ValueReader
{
    private static readonly Dictionary<Type, Func<ContentNode, object>> Readers = new()
    {
        [typeof(string)] = static n => n.Kind == NodeKind.Scalar ? n.Text : throw n.Error("a text is wanted here"),
        [typeof(int)] = static n => n.ToInt(),
        [typeof(long)] = static n => n.ToLong(),
        [typeof(float)] = static n => n.ToFloat(),
        [typeof(double)] = static n => n.ToDouble(),
        [typeof(bool)] = static n => n.ToBool(),
        [typeof(Vec2)] = static n => ToVec2(n),
        [typeof(Vec3)] = static n => ToVec3(n),
        [typeof(Box2)] = static n => ToBox2(n),
        [typeof(Color)] = static n => ToColor(n),
        [typeof(MixerGroup)] = static n => Mixer.Group(n.Text),
        [typeof(Curve)] = static n => new Curve(Array.ConvertAll(n.Items, ToKey)),
    };

    /// <summary>Adds a kind of value that the game has.</summary>
    public static void Register<T>(Func<ContentNode, T> read) where T : notnull => Readers[typeof(T)] = n => read(n);

    /// <summary>References into the tree that is being built come back through <paramref name="refer"/>.</summary>
    public static object? Read(ContentNode node, Type type, Func<ContentNode, Type, object?>? refer = null)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (Readers.TryGetValue(type, out var reader))
            return reader(node);
        if (type.IsEnum)
            return ToEnum(node, type);
        if (typeof(EngineObject).IsAssignableFrom(type))
            return ToObject(node, type, refer);
        if (type.IsArray)
            return ToArray(node, type.GetElementType()!, refer);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
        {
            var list = (IList)Activator.CreateInstance(type)!;
            foreach (object? item in ToArray(node, type.GetGenericArguments()[0], refer))
                list.Add(item);
            return list;
        }
        if (type == typeof(object))
            return node.Text;
        return ToRecord(node, type, refer);
    }

    public static Vec2 ToVec2(ContentNode node)
    {
        var f = node.ToFloats(2, 2);
        return new Vec2(f[0], f[1]);
    }

    /// <param name="z">What it is where only two numbers are given.</param>
    public static Vec3 ToVec3(ContentNode node, float z = 0)
    {
        var f = node.ToFloats(2, 3);
        return new Vec3(f[0], f[1], f.Length > 2 ? f[2] : z);
    }

    public static Color ToColor(ContentNode node)
    {
        if (node.Kind == NodeKind.Scalar)
            return Color.TryParse(node.Text, out var color) ? color : throw node.Error($"'{node.Text}' is no colour");
        var f = node.ToFloats(3, 4);
        return new Color(f[0], f[1], f[2], f.Length > 3 ? f[3] : 1);
    }

    private static Box2 ToBox2(ContentNode node)
    {
        var f = node.ToFloats(4, 4);
        return new Box2(f[0], f[1], f[2], f[3]);
    }

    private static CurveKey ToKey(ContentNode node)
    {
        var f = node.ToFloats(2, 4);
        return new CurveKey(f[0], f[1], f.Length > 2 ? f[2] : float.NaN, f.Length > 3 ? f[3] : float.NaN);
    }

    private static object ToEnum(ContentNode node, Type type)
    {
        string text = node.Kind == NodeKind.List ? string.Join(',', node.Items.Select(static i => i.Text)) : node.Text;
        return text.Length > 0 && !char.IsDigit(text[0]) && text[0] != '-' && Enum.TryParse(type, text, out object? value)
            ? value
            : throw node.Error($"'{text}' is none of {string.Join(", ", Enum.GetNames(type))}");
    }

    private static object? ToObject(ContentNode node, Type type, Func<ContentNode, Type, object?>? refer)
    {
        if (node.Kind != NodeKind.Scalar)
            throw node.Error("a path is wanted here");
        if (node.Text.Length == 0 || node.Text == "none" && node.Tag.Length == 0)
            return null;
        bool inTree = type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type);
        if (inTree || node.Tag == "ref")
            return refer is null ? throw node.Error("there is no tree to refer to") : refer(node, type);
        return Assets.Load(node, type);
    }

    private static Array ToArray(ContentNode node, Type element, Func<ContentNode, Type, object?>? refer)
    {
        if (node.Kind != NodeKind.List)
            throw node.Error("a list is wanted here");
        var array = Array.CreateInstance(element, node.Items.Length);
        for (int i = 0; i < array.Length; i++)
            array.SetValue(Read(node.Items[i], element, refer), i);
        return array;
    }

    private static object ToRecord(ContentNode node, Type type, Func<ContentNode, Type, object?>? refer)
    {
        if (node.Kind != NodeKind.Map)
            throw node.Error($"fields of {type.Name} are wanted here");
        object record = Activator.CreateInstance(type, nonPublic: true)!;
        SetMembers(record, node, refer);
        return record;
    }

    /// <summary>Writes each field of a map into the member of that name. False when a mistake kept one from being written.</summary>
    public static bool SetMembers(object target, ContentNode node, Func<ContentNode, Type, object?>? refer = null)
    {
        var members = AuthoredMembers.Of(target.GetType());
        return Mistakes.Each(node.Keys.Zip(node.Items), field =>
        {
            var (name, written) = field;
            var member = members.Find(name) ?? throw written.Error($"{target.GetType().Name} has no field '{name}'");
            try
            {
                object? value = Read(written, member.Type, refer);
                member.Set(target, value);
                Assets.Check(written, member, value);
            }
            catch (System.Reflection.TargetInvocationException e) when (e.InnerException is not null)
            {
                throw written.Error(e.InnerException.Message);
            }
        });
    }
}
