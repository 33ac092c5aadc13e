using System.Collections;
using System.Reflection;
using Protocol;

namespace Game.Tests.Account;

/// <summary>What a server of another version, or one gone mad, may say: numbers that no table knows, empty lists, missing parts, markup.</summary>
/// <param name="isSent">Only what the wire can carry: many enumerations know their own members alone.</param>
internal sealed class OddMessages(int seed, bool isSent = false)
{
    private const int Deepest = 3;

    private static readonly int[] numbers =
    [
        0, 1, -1, 2, 3, 5, 99, int.MaxValue, int.MinValue, 1001, GameServerSide.Me,
        // A hero, what he wears, and what lies in bags.
        11000001, 12000102, 13000102, 14000101, 24000011, 24000014,
    ];

    private static readonly string[] addresses = ["", "127.0.0.1"];
    private static readonly string[] words = ["", "x", "1,2", "{0}", "<color=red>", new('w', 400)];

    private readonly Random random = new(seed);

    public object Make(Type type) => Make(type, 0);

    /// <summary>Changes a few things in what a good server has said.</summary>
    public void Spoil(IMessage message)
    {
        foreach (var member in message.GetType().GetProperties())
        {
            object value = member.GetValue(message);
            if (value is IList list && member.PropertyType.IsGenericType)
                Spoil(list, member.PropertyType.GenericTypeArguments[0]);
            else if (value is IMessage part)
                Spoil(part);
            else if (member.CanWrite && random.Next(8) == 0)
                member.SetValue(message, MakeFor(member, 1));
        }
    }

    private void Spoil(IList list, Type type)
    {
        foreach (object entry in list)
        {
            if (entry is IMessage part)
                Spoil(part);
        }
        if (list.Count > 0 && random.Next(4) == 0)
            list.RemoveAt(random.Next(list.Count));
        if (list.Count > 0 && random.Next(4) == 0)
            list.Add(list[random.Next(list.Count)]);
        if (random.Next(4) == 0)
            list.Add(Make(type, 1));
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
        if (type.IsEnum && isSent)
            return Pick(Enum.GetValues(type).Cast<object>().ToArray());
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
                member.SetValue(message, MakeFor(member, depth + 1));
            }
        }
        return message;
    }

    /// <summary>Nobody outside this machine is called.</summary>
    private object MakeFor(PropertyInfo member, int depth) =>
        member.Name.EndsWith("IP", StringComparison.Ordinal) ? Pick(addresses) : Make(member.PropertyType, depth);

    private T Pick<T>(T[] values) => values[random.Next(values.Length)];
}
