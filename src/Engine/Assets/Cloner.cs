using System.Collections;
using System.Linq.Expressions;
using System.Reflection;

namespace Engine;

/// <summary>Copies object trees: authored members deep, references inside the tree to the copy, delegates not at all.</summary>
internal static class Cloner
{
    private static readonly Dictionary<Type, Action<object, object>> Copiers = [];
    private static readonly Dictionary<Type, FieldInfo[]> Records = [];
    private static readonly MethodInfo ReferenceCopy = typeof(Cloner).GetMethod(nameof(CopyReference), BindingFlags.Static | BindingFlags.NonPublic)!;
    private static readonly Func<object, object> Shallow = typeof(object)
        .GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!.CreateDelegate<Func<object, object>>();

    public static SceneObject Clone(SceneObject original, SceneObject? parent, bool keepWorld)
    {
        var world = keepWorld ? original.Transform.CaptureWorld() : default;
        var copy = CopyQuietly(original);
        copy.Attach(parent.Alive());
        if (keepWorld)
            copy.Transform.RestoreWorld(world);
        else
            copy.Transform.Follow();
        Lifecycle.Refresh(copy);
        return copy;
    }

    /// <summary>A copy that is attached nowhere and whose components were never created.</summary>
    public static SceneObject CopyQuietly(SceneObject original)
    {
        var copy = CopyTree(original);
        CopyMembers(original, copy);
        Unmark(original);
        return copy;
    }

    private static SceneObject CopyTree(SceneObject original)
    {
        var copy = new SceneObject(original.Name, original.Rect is not null, attach: false) { Layer = original.Layer, IsCopyOfTemplate = true };
        copy.SetSelfActiveQuietly(original.SelfActive);
        copy.Transform.CopyPlace(original.Transform);
        original.CopyTarget = copy;
        foreach (var component in original.ComponentList)
            component.CopyTarget = component is Transform ? copy.Transform : copy.AddQuietly(component.GetType());
        foreach (var child in original.ChildList)
            copy.AddQuietly(CopyTree(child));
        return copy;
    }

    private static void CopyMembers(SceneObject original, SceneObject copy)
    {
        for (int i = 0; i < original.ComponentList.Count; i++)
        {
            var component = original.ComponentList[i];
            if (component is not Transform)
                CopierOf(component.GetType())(component, copy.ComponentList[i]);
        }
        for (int i = 0; i < original.ChildList.Count; i++)
            CopyMembers(original.ChildList[i], copy.ChildList[i]);
    }

    private static void Unmark(SceneObject original)
    {
        original.CopyTarget = null;
        foreach (var component in original.ComponentList)
            component.CopyTarget = null;
        foreach (var child in original.ChildList)
            Unmark(child);
    }

    private static Action<object, object> CopierOf(Type type)
    {
        if (!Copiers.TryGetValue(type, out var copier))
            Copiers[type] = copier = Compile(type, static member => !typeof(Delegate).IsAssignableFrom(member.Type));
        return copier;
    }

    internal static Action<object, object> Compile(Type type, Predicate<AuthoredMember> isCopied)
    {
        var from = Expression.Parameter(typeof(object));
        var to = Expression.Parameter(typeof(object));
        var source = Expression.Variable(type);
        var target = Expression.Variable(type);
        var steps = new List<Expression>
        {
            Expression.Assign(source, Expression.Convert(from, type)),
            Expression.Assign(target, Expression.Convert(to, type)),
        };
        foreach (var member in AuthoredMembers.Of(type).All)
        {
            if (!isCopied(member))
                continue;
            var owner = member.Info.DeclaringType!;
            Expression value = Expression.MakeMemberAccess(Expression.Convert(source, owner), member.Info);
            if (!IsPlain(member.Type))
                value = Expression.Convert(Expression.Call(ReferenceCopy, Expression.Convert(value, typeof(object))), member.Type);
            steps.Add(Expression.Assign(Expression.MakeMemberAccess(Expression.Convert(target, owner), member.Info), value));
        }
        return Expression.Lambda<Action<object, object>>(Expression.Block([source, target], steps), from, to).Compile();
    }

    /// <summary>Copied by assignment: text, numbers, and assets, which are shared.</summary>
    internal static bool IsPlain(Type type) =>
        type.IsValueType || type == typeof(string)
        || typeof(EngineObject).IsAssignableFrom(type) && type != typeof(SceneObject) && type != typeof(EngineObject) && !typeof(Component).IsAssignableFrom(type);

    private static object? CopyReference(object? value)
    {
        switch (value)
        {
            case null or string:
                return value;
            case SceneObject obj:
                return obj.CopyTarget ?? obj;
            case Component component:
                return component.CopyTarget ?? component;
            case EngineObject or Type:
                return value;
            case Delegate:
                return null;
            case Curve:
                return value;
            case Array array:
                return CopyArray(array);
            case IList list when value.GetType().IsGenericType:
                var made = (IList)Activator.CreateInstance(value.GetType())!;
                foreach (object? item in list)
                    made.Add(CopyReference(item));
                return made;
        }
        return value.GetType().IsValueType ? value : CopyRecord(value);
    }

    private static Array CopyArray(Array array)
    {
        var copy = (Array)array.Clone();
        if (IsPlain(array.GetType().GetElementType()!))
            return copy;
        for (int i = 0; i < copy.Length; i++)
            copy.SetValue(CopyReference(copy.GetValue(i)), i);
        return copy;
    }

    private static object CopyRecord(object value)
    {
        var type = value.GetType();
        if (!Records.TryGetValue(type, out var fields))
            Records[type] = fields = ReferenceFields(type);
        object copy = Shallow(value);
        foreach (var field in fields)
            field.SetValue(copy, CopyReference(field.GetValue(copy)));
        return copy;
    }

    private static FieldInfo[] ReferenceFields(Type type)
    {
        var found = new List<FieldInfo>();
        for (var at = type; at is not null && at != typeof(object); at = at.BaseType)
        {
            foreach (var field in at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (!IsPlain(field.FieldType))
                    found.Add(field);
            }
        }
        return [.. found];
    }
}
