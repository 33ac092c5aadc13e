using System.Text;

namespace Protocol;

/// <summary>The numbers that stand for the messages in packet headers, as the schema's list gives them.</summary>
public static partial class MessageIds
{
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
}
