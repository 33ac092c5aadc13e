using System.Reflection;

namespace Engine;

/// <summary>A field or property that content may set.</summary>
public sealed class AuthoredMember
{
    private readonly FieldInfo? asField;
    private readonly PropertyInfo? asProperty;
    private readonly bool isShare;
    private readonly bool isUnsigned;

    internal AuthoredMember(MemberInfo member)
    {
        asField = member as FieldInfo;
        asProperty = member as PropertyInfo;
        Name = member.Name;
        Names = member.GetCustomAttribute<ContentNameAttribute>()?.Kind;
        Type = asField?.FieldType ?? asProperty!.PropertyType;
        Kinds = member.GetCustomAttribute<KindsAttribute>();
        isShare = member.IsDefined(typeof(ShareAttribute));
        isUnsigned = isShare || member.DeclaringType!.IsDefined(typeof(UnsignedAttribute)) && !member.IsDefined(typeof(SignedAttribute));
    }

    public string Name { get; }
    public Type Type { get; }

    /// <summary>Of a field for variables, when not every kind will do.</summary>
    public KindsAttribute? Kinds { get; }

    /// <summary>What kind of content its texts name; null for none. See <see cref="ContentNameAttribute"/>.</summary>
    public string? Names { get; }

    public MemberInfo Info => (MemberInfo?)asField ?? asProperty!;

    /// <summary>What is wrong with this value, or null.</summary>
    public string? FindSlip(object? value)
    {
        // Of a bot's task, unless a variable says it.
        if (value is Shared<float> { Name: null } written)
            value = written.Value;
        if (!isUnsigned || value is not (int or float))
            return null;
        float number = Convert.ToSingle(value);
        if (number < 0)
            return $"{Name} can't be below 0";
        return isShare && number > 1 ? $"{Name} is a share, from 0 to 1" : null;
    }

    public object? Get(object target) => asField is null ? asProperty!.GetValue(target) : asField.GetValue(target);

    public void Set(object target, object? value)
    {
        if (asField is null)
            asProperty!.SetValue(target, value);
        else
            asField.SetValue(target, value);
    }
}

/// <summary>What of a class content may set: the members marked as authored, or all public ones of a plain record.</summary>
public sealed class AuthoredMembers
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<Type, AuthoredMembers> Known = [];

    private readonly Dictionary<string, AuthoredMember> byName = new(StringComparer.Ordinal);

    private AuthoredMembers(Type type)
    {
        bool marked = typeof(EngineObject).IsAssignableFrom(type);
        var chain = new Stack<Type>();
        for (var at = type; at is not null && at != typeof(object); at = at.BaseType)
            chain.Push(at);
        foreach (var level in chain)
        {
            foreach (var member in level.GetMembers(Own))
            {
                bool isField = member is FieldInfo { IsInitOnly: false, IsLiteral: false };
                bool isProperty = member is PropertyInfo { SetMethod: not null } p && p.GetIndexParameters().Length == 0;
                if (!isField && !isProperty)
                    continue;
                bool open = member is FieldInfo { IsPublic: true } || member is PropertyInfo { SetMethod.IsPublic: true };
                if (!member.IsDefined(typeof(AuthoredAttribute), false) && (marked || !open))
                    continue;
                byName[member.Name] = new AuthoredMember(member);
            }
        }
        All = [.. byName.Values];
    }

    public AuthoredMember[] All { get; }

    public static AuthoredMembers Of(Type type)
    {
        lock (Known)
        {
            if (!Known.TryGetValue(type, out var members))
                Known[type] = members = new AuthoredMembers(type);
            return members;
        }
    }

    /// <summary>By exact name, or with the first letter written small or large.</summary>
    public AuthoredMember? Find(string name)
    {
        if (name.Length == 0)
            return null;
        if (byName.TryGetValue(name, out var member))
            return member;
        char first = char.IsUpper(name[0]) ? char.ToLowerInvariant(name[0]) : char.ToUpperInvariant(name[0]);
        return byName.GetValueOrDefault(first + name[1..]);
    }
}
