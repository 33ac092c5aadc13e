using System.Linq.Expressions;
using System.Reflection;

namespace Engine;

/// <summary>Opens a class with all its public members, or one member, to screens and scripts.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Property | AttributeTargets.Field | AttributeTargets.Method)]
public sealed class ScriptedAttribute : Attribute;

/// <summary>A scripted member, resolved to delegates. Those of static members ignore their target.</summary>
public sealed class Member
{
    public required Type Type { get; init; }
    public bool IsStatic { get; init; }
    public Func<object, object?>? Get { get; init; }
    public Action<object, object?>? Set { get; init; }

    public Func<object, object?[], object?>? Call { get; init; }
    public Type[] Parameters { get; init; } = [];

    /// <summary>What a parameter gets when the caller leaves it out.</summary>
    public object?[] Defaults { get; init; } = [];
}

/// <summary>
/// Get, set and call by path, "Anchored" or "Material.Name", for screens and scripts. Only what is marked as scripted can be reached;
/// anything else counts as absent. A path is resolved once for each class, absent ones included.
/// </summary>
public static class Members
{
    private const BindingFlags Reach = BindingFlags.Instance | BindingFlags.Static | BindingFlags.FlattenHierarchy | BindingFlags.Public;

    private static readonly Dictionary<(Type, string), Member?> Known = [];
    private static readonly Dictionary<(Type, string), Member[]?> Paths = [];

    /// <summary>Classes that bear no mark and are open all the same: at first those of the engine that screens may work on.</summary>
    private static readonly HashSet<Type> Opened =
    [
        typeof(EngineObject), typeof(Component), typeof(SceneObject), typeof(Transform), typeof(UiRect), typeof(Graphic), typeof(Image), typeof(Text),
        typeof(Selectable), typeof(Button), typeof(TextField), typeof(Toggle), typeof(Slider), typeof(Dropdown), typeof(Scrollbar), typeof(ScrollView), typeof(ListLayout),
        typeof(SpriteRenderer), typeof(Camera), typeof(Canvas), typeof(Vec2), typeof(Vec3), typeof(Box2), typeof(Color),
    ];

    /// <summary>Counts the class as marked, for those that are generated.</summary>
    public static void Open(Type type)
    {
        if (!Opened.Add(type))
            return;
        Known.Clear();
        Paths.Clear();
    }

    public static bool TryGet(object? target, string path, out object? value)
    {
        value = null;
        if (!Existence.Exists(target) || Resolve(target.GetType(), path) is not { } steps)
            return false;
        foreach (var step in steps)
        {
            if (step.Get is null || !Existence.Exists(target))
                return false;
            target = step.Get(target);
        }
        value = target;
        return true;
    }

    /// <summary>Where the path ends on objects of that class; none when it leads nowhere.</summary>
    internal static Member? Last(Type type, string path) => Walk(type, path)?[^1];

    /// <summary>Null when there is no such member; it says so in the log once.</summary>
    public static object? Get(object? target, string path) => TryGet(target, path, out object? value) ? value : null;

    /// <summary>Converts as variables do. False when there is no such member or it can't hold the value.</summary>
    public static bool Set(object? target, string path, object? value)
    {
        if (!Existence.Exists(target) || Resolve(target.GetType(), path) is not { } steps)
            return false;
        return Set(target, steps, 0, value);
    }

    /// <summary>Calls a method. An argument left out is the method's own default, else empty.</summary>
    public static object? Call(object? target, string path, params object?[] arguments)
    {
        if (!Existence.Exists(target) || Resolve(target.GetType(), path) is not { } steps)
            return null;
        for (int i = 0; i < steps.Length - 1; i++)
        {
            target = steps[i].Get?.Invoke(target);
            if (!Existence.Exists(target))
                return null;
        }
        var last = steps[^1];
        if (last.Call is null || arguments.Length > last.Parameters.Length)
        {
            Log.Error($"{target.GetType().Name}.{path} can't be called with {arguments.Length} values");
            return null;
        }
        object?[] given = new object?[last.Parameters.Length];
        for (int i = 0; i < given.Length; i++)
        {
            var wanted = last.Parameters[i];
            if (i >= arguments.Length)
                given[i] = last.Defaults[i];
            else if (!Values.TryConvert(arguments[i], wanted, out given[i]))
            {
                Log.Error($"{target.GetType().Name}.{path} wants a {wanted.Name} as value {i + 1}");
                return null;
            }
        }
        return last.Call(target, given);
    }

    private static bool Set(object target, Member[] steps, int at, object? value)
    {
        var step = steps[at];
        // On the way to a member of another object, only the last one is written.
        if (step.Set is null && (at == steps.Length - 1 || step.Type.IsValueType))
            return false;
        if (at == steps.Length - 1)
        {
            if (!Values.TryConvert(value, step.Type, out object? converted))
                return false;
            step.Set!(target, converted);
            return true;
        }
        object? inner = step.Get?.Invoke(target);
        if (!Existence.Exists(inner) || !Set(inner, steps, at + 1, value))
            return false;
        // "Anchored.X": the changed copy goes back into its owner.
        if (step.Type.IsValueType)
            step.Set!(target, inner);
        return true;
    }

    private static Member[]? Resolve(Type type, string path)
    {
        if (Paths.TryGetValue((type, path), out var known))
            return known;
        var steps = Walk(type, path);
        if (steps is null)
            Log.Error($"{type.Name} has no scripted member '{path}'");
        return Paths[(type, path)] = steps;
    }

    private static Member[]? Walk(Type type, string path)
    {
        string[] names = path.Split('.');
        var steps = new Member[names.Length];
        for (int i = 0; i < names.Length; i++)
        {
            if (Find(type, names[i]) is not { } step)
                return null;
            steps[i] = step;
            type = step.Type;
        }
        return steps;
    }

    /// <summary>Null when the class has no such member, or doesn't show it.</summary>
    public static Member? Find(Type type, string name)
    {
        if (Known.TryGetValue((type, name), out var known))
            return known;
        var members = type.GetMember(name, MemberTypes.Property | MemberTypes.Field | MemberTypes.Method, Reach);
        var found = Array.Find(members, IsOpen);
        return Known[(type, name)] = found switch
        {
            PropertyInfo property when property.GetIndexParameters().Length == 0 => FromValue(property, property.PropertyType, property.GetMethod is { IsPublic: true }, property.SetMethod is { IsPublic: true }),
            FieldInfo field => FromValue(field, field.FieldType, true, !field.IsInitOnly && !field.IsLiteral),
            MethodInfo { IsGenericMethodDefinition: false } method => FromMethod(method),
            _ => null,
        };
    }

    private static bool IsOpen(MemberInfo member) =>
        member.IsDefined(typeof(ScriptedAttribute), true) || member.DeclaringType is { } type && (Opened.Contains(type) || type.IsDefined(typeof(ScriptedAttribute), false));

    private static Member FromValue(MemberInfo member, Type type, bool canRead, bool canWrite)
    {
        var target = Expression.Parameter(typeof(object));
        var value = Expression.Parameter(typeof(object));
        var owner = member.DeclaringType!;
        bool isStatic = member is FieldInfo { IsStatic: true } or PropertyInfo { GetMethod.IsStatic: true } or PropertyInfo { SetMethod.IsStatic: true };
        var place = Expression.MakeMemberAccess(isStatic ? null : owner.IsValueType ? Expression.Unbox(target, owner) : Expression.Convert(target, owner), member);
        return new Member
        {
            Type = type,
            IsStatic = isStatic,
            Get = canRead ? Expression.Lambda<Func<object, object?>>(Expression.Convert(place, typeof(object)), target).Compile() : null,
            Set = canWrite ? Expression.Lambda<Action<object, object?>>(Expression.Assign(place, Expression.Convert(value, type)), target, value).Compile() : null,
        };
    }

    private static Member? FromMethod(MethodInfo method)
    {
        var parameters = method.GetParameters();
        if (Array.Exists(parameters, static p => p.ParameterType.IsByRef || p.ParameterType.IsByRefLike))
            return null;
        var target = Expression.Parameter(typeof(object));
        var values = Expression.Parameter(typeof(object[]));
        var given = parameters.Select((p, i) => Expression.Convert(Expression.ArrayIndex(values, Expression.Constant(i)), p.ParameterType));
        Expression call = Expression.Call(method.IsStatic ? null : Expression.Convert(target, method.DeclaringType!), method, given);
        call = method.ReturnType == typeof(void) ? Expression.Block(call, Expression.Constant(null)) : Expression.Convert(call, typeof(object));
        return new Member
        {
            Type = method.ReturnType,
            IsStatic = method.IsStatic,
            Call = Expression.Lambda<Func<object, object?[], object?>>(call, target, values).Compile(),
            Parameters = Array.ConvertAll(parameters, static p => p.ParameterType),
            Defaults = Array.ConvertAll(parameters, static p =>
                p.HasDefaultValue && p.DefaultValue is not null ? p.DefaultValue : p.ParameterType.IsValueType ? Activator.CreateInstance(p.ParameterType) : null),
        };
    }
}
