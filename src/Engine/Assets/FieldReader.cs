using System.Collections;

namespace Engine;

/// <summary>What content sets on an action or a task: its class, and each written field with its place.</summary>
internal sealed class FieldSet
{
    private readonly (AuthoredMember Member, ContentNode Node)[] written;
    private readonly AuthoredMember[] filled;

    public FieldSet(Type type, ContentNode node)
    {
        Type = type;
        Node = node;
        var members = AuthoredMembers.Of(type);
        var found = new List<(AuthoredMember, ContentNode)>();
        IsRight = Mistakes.Each(node.Keys.Zip(node.Items), field =>
            found.Add((members.Find(field.First) ?? throw field.Second.Error($"{type.Name} has no field '{field.First}'"), field.Second)));
        written = [.. found];
        filled = Array.FindAll(members.All, static m => FieldReader.IsReference(m.Type) || m.Type.IsArray);
    }

    public Type Type { get; }
    public ContentNode Node { get; }

    /// <summary>False when a check has heard of a mistake in one of the fields.</summary>
    public bool IsRight { get; private set; }

    /// <summary>Parameters and arrays that nobody wrote are there all the same, as none and empty, so that code need not ask for null.</summary>
    public void Apply(object target, FieldReader reader)
    {
        foreach (var (member, node) in written)
        {
            try
            {
                object? value = reader.Read(node, member.Type);
                if (member.Kinds is { } kinds)
                    reader.CheckKind(node, value, kinds);
                member.Set(target, value);
                Assets.Check(node, member, value);
            }
            catch (ContentException e) when (Mistakes.Hears(e))
            {
                IsRight = false;
            }
        }
        foreach (var member in filled)
        {
            if (reader.IsMissing(member.Get(target)))
                member.Set(target, reader.MakeEmpty(member.Type));
        }
    }
}

/// <summary>Reads authored values that may lead to variables, in fields, arrays and records alike.</summary>
internal abstract class FieldReader
{
    /// <summary>A parameter that is either a value or leads to a variable.</summary>
    public static bool IsReference(Type type) => typeof(IParameter).IsAssignableFrom(type);

    public object? Read(ContentNode node, Type type)
    {
        if (IsReference(type))
            return ReadParameter(node, type);
        if (TryRead(node, type, out object? value))
            return value;
        if (node.Tag is "var" or "global")
            throw node.Error($"a variable can't stand here: the field is a plain {type.Name}");
        if (node.Kind == NodeKind.List && type.IsArray)
            return ReadArray(node, type.GetElementType()!);
        if (node.Kind == NodeKind.List && type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
        {
            var list = (IList)Activator.CreateInstance(type)!;
            foreach (object? item in ReadArray(node, type.GetGenericArguments()[0]))
                list.Add(item);
            return list;
        }
        if (node.Kind == NodeKind.Map && node.Tag.Length == 0)
        {
            object record = Activator.CreateInstance(type, nonPublic: true)!;
            new FieldSet(type, node).Apply(record, this);
            return record;
        }
        return ValueReader.Read(node, type, Refer);
    }

    /// <summary>Complains about a variable that the field isn't for.</summary>
    public void CheckKind(ContentNode node, object? value, KindsAttribute kinds)
    {
        if (value is Variable?[] all)
        {
            for (int i = 0; i < all.Length; i++)
                CheckKind(node.Items[i], all[i], kinds);
        }
        else if (value is Variable variable && !kinds.Takes(variable))
        {
            Assets.Complain(node.Error($"{kinds.Wanted} is wanted here, and this is {MachineText.NameOf(variable)}"));
        }
    }

    public object MakeEmpty(Type type) => type.IsArray ? Array.CreateInstance(type.GetElementType()!, 0) : MakeParameter(type);

    public virtual bool IsMissing(object? value) => value is null;

    protected virtual object MakeParameter(Type type) => Activator.CreateInstance(type, nonPublic: true)!;

    protected abstract object ReadParameter(ContentNode node, Type type);

    protected virtual bool TryRead(ContentNode node, Type type, out object? value)
    {
        value = null;
        return false;
    }

    /// <summary>An object below the owner; none where there is no owner yet, as when content is only checked.</summary>
    protected abstract SceneObject? Owner { get; }

    private Array ReadArray(ContentNode node, Type element)
    {
        var array = Array.CreateInstance(element, node.Items.Length);
        for (int i = 0; i < array.Length; i++)
            array.SetValue(Read(node.Items[i], element), i);
        return array;
    }

    protected object? Refer(ContentNode node, Type type)
    {
        SceneObject? found;
        if (node.Tag == "asset")
            found = Assets.Load<Template>(node).Prototype;
        else if (node.Tag == "child")
            found = FindChild(node);
        else if (node.Text == "owner")
            found = Owner;
        else
            throw node.Error("an object is owner, @path, none or asset(\"path\")");
        return type == typeof(SceneObject) || found is null ? found : found.Get(type);
    }

    private SceneObject? FindChild(ContentNode node)
    {
        if (Owner is null)
            return null;
        var found = Owner.Child(node.Text);
        if (found is null)
            Log.Error(node.Error($"'{Owner.Name}' has no child '{node.Text}'").Message);
        return found;
    }
}

/// <summary>A field that holds a value or leads to a variable.</summary>
public interface IParameter;
