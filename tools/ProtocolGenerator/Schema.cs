/*
 * Holds what SchemaParser reads and ClassWriter writes out: messages with their fields,
 * enumerations, and the numbers given to messages. One Schema collects the declarations of all
 * files. A field is complete only after SchemaParser.Resolve, which sets its Kind from the name of
 * its type. SchemaException carries the place of a fault.
 */
using System.Collections.Generic;
using System.Linq;

namespace ProtocolGenerator;

internal sealed class Schema
{
    public readonly List<Message> Messages = new();
    public readonly List<Enumeration> Enumerations = new();
    public readonly List<MessageId> Ids = new();
}

internal sealed class Message
{
    public string Name = "";
    public string FullName = "";
    public string Comment = "";
    public readonly List<Field> Fields = new();
    public readonly List<Message> Nested = new();
}

internal sealed class Field
{
    public string Name = "";
    public string Type = "";
    public string Comment = "";
    public string File = "";
    public int Line;
    public int Tag;
    public bool IsList;
    /// <summary>
    /// Int32 until Resolve has run, so an unresolved field passes for an int32 without any error.
    /// </summary>
    public Kind Kind;
}

internal enum Kind
{
    Int32,
    Int64,
    Bool,
    Float,
    String,
    Bytes,
    Enumeration,
    Message,
}

internal sealed class Enumeration
{
    public string Name = "";
    public string Comment = "";
    public readonly List<KeyValuePair<string, int>> Members = new();

    /// <summary>The members' values as a C# pattern, neighbours joined to ranges.</summary>
    public string Pattern()
    {
        // Sorting without duplicates puts neighbours side by side: 5, 0, 2, 1 becomes 0, 1, 2, 5
        // and gives '>= 0 and <= 2 or 5'. No members give an empty string.
        var values = Members.Select(m => m.Value).Distinct().OrderBy(v => v).ToList();
        var parts = new List<string>();
        for (int i = 0; i < values.Count;)
        {
            int last = i;
            while (last + 1 < values.Count && values[last + 1] == values[last] + 1)
                last++;
            parts.Add(last == i ? $"{values[i]}" : $">= {values[i]} and <= {values[last]}");
            i = last + 1;
        }
        return string.Join(" or ", parts);
    }
}

internal sealed class MessageId
{
    public string Name = "";
    public int Id;
    public int Line;
}

/// <summary>A fault in a schema file, told with its place.</summary>
internal sealed class SchemaException : System.Exception
{
    public readonly int Line;

    /// <summary>Empty for the file that is being read.</summary>
    public string File = "";

    public SchemaException(int line, string message) : base(message) => Line = line;
}
