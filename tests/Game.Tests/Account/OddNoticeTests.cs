using System.Collections;
using System.Reflection;
using Protocol;
using ZyQ;

namespace Game.Tests.Account;

/// <summary>A server of another version may say anything: numbers that no table knows, empty lists, missing parts.</summary>
public sealed class OddNoticeTests : IDisposable
{
    private const int Deepest = 3;

    private static readonly int[] numbers = [0, 1, -1, 2, 3, 5, 99, int.MaxValue, int.MinValue, 1001, 24000011, GameServerSide.Me];
    private static readonly string[] words = ["", "x", "1,2", "{0}", "<color=red>", new('w', 400)];

    private readonly GameServerSide server = new();
    private readonly Random random = new(7);

    public void Dispose() => server.Dispose();

    [Fact]
    public void No_notice_makes_its_listener_fail()
    {
        var listeners = typeof(Login).GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(static method => method.IsDefined(typeof(ServerNoticeAttribute)));
        var failures = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var listener in listeners)
        {
            for (int i = 0; i < 200; i++)
            {
                object notice = Make(listener.GetParameters()[0].ParameterType, 0);
                try
                {
                    listener.Invoke(null, [notice]);
                }
                catch (TargetInvocationException failure)
                {
                    failures.TryAdd(listener.Name, failure.InnerException.ToString());
                }
            }
        }
        Assert.True(failures.Count == 0, string.Join("\n\n", failures.Select(static failure => failure.Key + ": " + failure.Value)));
    }

    private object Make(Type type, int depth)
    {
        if (type == typeof(int))
            return Pick(numbers);
        if (type == typeof(long))
            return (long)Pick(numbers);
        if (type == typeof(uint))
            return (uint)Pick(numbers);
        if (type == typeof(ulong))
            return (ulong)Pick(numbers);
        if (type == typeof(float) || type == typeof(double))
            return Convert.ChangeType(Pick(numbers), type);
        if (type == typeof(bool))
            return random.Next(2) == 0;
        if (type == typeof(string))
            return Pick(words);
        if (type == typeof(byte[]))
            return new byte[random.Next(3)];
        if (type.IsEnum)
            return Enum.ToObject(type, random.Next(8) == 0 ? Pick(numbers) : random.Next(30));
        return typeof(IMessage).IsAssignableFrom(type) ? Fill(Activator.CreateInstance(type), depth) : null;
    }

    private object Fill(object message, int depth)
    {
        foreach (var member in message.GetType().GetProperties())
        {
            if (member.GetValue(message) is IList list && member.PropertyType.IsGenericType)
            {
                for (int i = random.Next(4); i > 0 && depth < Deepest; i--)
                    list.Add(Make(member.PropertyType.GenericTypeArguments[0], depth + 1));
            }
            else if (member.CanWrite && random.Next(5) > 0)
            {
                member.SetValue(message, Make(member.PropertyType, depth + 1));
            }
        }
        return message;
    }

    private T Pick<T>(T[] values) => values[random.Next(values.Length)];
}
