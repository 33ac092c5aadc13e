using System.Text;

namespace Protocol;

/// <summary>The numbers that stand for the messages in packet headers, as the schema's list gives them.</summary>
public static partial class MessageIds
{
    /// <summary>0 for a name that the schema lacks.</summary>
    public static short IdOf(string fullName) => Index.Ids.GetValueOrDefault(fullName);

    public static string? NameOf(short id) => Index.Names.GetValueOrDefault(id);

    /// <summary>The text of the data file that client and server load, with the ids both ways.</summary>
    public static string ToJson()
    {
        var text = new StringBuilder("{\n  \"MsgItoa\": {");
        string separator = "\n";
        foreach (var (id, name) in All)
        {
            text.Append(separator).Append($"    \"{id}\": \"{name}\"");
            separator = ",\n";
        }
        text.Append("\n  },\n  \"MsgAtoi\": {");
        separator = "\n";
        foreach (var (id, name) in All)
        {
            text.Append(separator).Append($"    \"{name}\": {id}");
            separator = ",\n";
        }
        return text.Append("\n  }\n}\n").ToString();
    }

    // A class of its own, since the list must be there first.
    private static class Index
    {
        public static readonly Dictionary<string, short> Ids = All.ToDictionary(m => m.Name, m => m.Id, StringComparer.Ordinal);
        public static readonly Dictionary<short, string> Names = All.ToDictionary(m => m.Id, m => m.Name);
    }
}
