#nullable enable
using System.Collections;
using System.Reflection;

namespace Protocol.Tests;

/// <summary>Fills every field of a message, with a liking for the values where encodings go wrong.</summary>
public sealed class RandomMessages(int seed)
{
    private static readonly long[] edges = [0, 0, 1, -1, 127, 128, 16383, 16384, int.MaxValue, int.MinValue];
    private static readonly string[] texts = ["", "a", "Zoë 战斗 🛡", new string('x', 127), new string('é', 300), "\0\"\\\n"];

    private readonly Random random = new(seed);

    public IMessage Next(string fullName) => (IMessage)Fill(Messages.Create(fullName)!);

    private object Fill(object message)
    {
        foreach (var property in message.GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance))
        {
            if (property.CanWrite)
                property.SetValue(message, random.Next(4) == 0 ? property.GetValue(message) : Value(property.PropertyType));
            else
            {
                var list = (IList)property.GetValue(message)!;
                for (int count = random.Next(4); count > 0; count--)
                    list.Add(Value(property.PropertyType.GetGenericArguments()[0]));
            }
        }
        return message;
    }

    private object Value(Type type)
    {
        if (type.IsEnum)
        {
            var members = Enum.GetValues(type);
            return members.GetValue(random.Next(members.Length))!;
        }
        if (type == typeof(int))
            return random.Next(2) == 0 ? (int)edges[random.Next(edges.Length)] : random.Next(100_000);
        if (type == typeof(long))
            return random.Next(2) == 0 ? edges[random.Next(edges.Length)] : random.NextInt64(long.MinValue, long.MaxValue);
        if (type == typeof(bool))
            return random.Next(2) == 0;
        if (type == typeof(float))
            return random.Next(4) == 0 ? 0f : random.NextSingle() * 2000 - 1000;
        if (type == typeof(string))
            return texts[random.Next(texts.Length)];
        if (type == typeof(byte[]))
        {
            var bytes = new byte[random.Next(300)];
            random.NextBytes(bytes);
            return bytes;
        }
        return Fill(Activator.CreateInstance(type)!);
    }
}
