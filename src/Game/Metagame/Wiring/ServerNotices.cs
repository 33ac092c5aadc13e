using System.Reflection;
using Protocol;

namespace ZyQ;

/// <summary>The method hears the server's notice of the class that it takes. Nothing else has to be entered anywhere.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ServerNoticeAttribute : Attribute;

/// <summary>
/// Finds the marked methods of the account. One that fails ends alone, with a line in the log: the frame's other messages may belong to a
/// battle.
/// </summary>
internal static class ServerNotices
{
    private static readonly MethodInfo makeRoute = typeof(ServerNotices).GetMethod(nameof(Route), BindingFlags.Static | BindingFlags.NonPublic);

    public static void Register(CommandHandlerBase registry)
    {
        foreach (var method in typeof(Login).GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
        {
            if (method.IsDefined(typeof(ServerNoticeAttribute)))
                makeRoute.MakeGenericMethod(method.GetParameters()[0].ParameterType).Invoke(null, [registry, method]);
        }
    }

    private static void Route<T>(CommandHandlerBase registry, MethodInfo method) where T : class, IMessage, new()
    {
        string name = new T().FullName;
        var target = method.CreateDelegate<Action<T>>();
        registry.Register(name, message =>
        {
            if (message is T known)
                Guard.Call(() => target(known), name);
        });
    }
}
