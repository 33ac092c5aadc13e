/*
 * Turns parsed enumerations and messages into C# source, gathered in one StringBuilder that
 * ToString returns. Write emits a message's properties, then Encode, Merge, Clone and WriteJson,
 * line by line through Line, which derives the indentation from the braces. Nested messages go
 * through the same method, inside the class around them. Field.Kind steers most choices, so
 * SchemaParser.Resolve must have run before. Encode and Merge both take keys from Key, which keeps
 * writer and reader in step.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;

namespace ProtocolGenerator;

/// <summary>Writes the class of a message: its fields, and the code that encodes, decodes, copies and prints it.</summary>
internal sealed class ClassWriter
{
    private readonly StringBuilder text = new();
    private int indent;

    public override string ToString() => text.ToString();

    /// <summary>
    /// Only a line that is exactly an opening or closing brace moves the indentation: a closing one
    /// steps back before it is written, an opening one steps in afterwards. Braces within a longer
    /// line, as in { get; set; }, count for nothing.
    /// </summary>
    public void Line(string line = "")
    {
        if (line is "}" or "};")
            indent--;
        if (line.Length > 0)
            text.Append(' ', indent * 4).Append(line);
        text.Append('\n');
        if (line == "{")
            indent++;
    }

    public void Write(Enumeration enumeration)
    {
        Summary(enumeration.Comment);
        Line($"public enum {enumeration.Name}");
        Line("{");
        foreach (var member in enumeration.Members)
            Line($"{member.Key} = {member.Value},");
        Line("}");
        Line();
    }

    public void Write(Message message)
    {
        Summary(message.Comment);
        Line($"public sealed partial class {message.Name} : {(IsAnswer(message) ? "IAnswer" : "IMessage")}");
        Line("{");
        foreach (var nested in message.Nested)
            Write(nested);
        Line("private ExtensionStore? unknownFields;");
        Line();
        foreach (var field in message.Fields)
        {
            Summary(field.Comment);
            Line(Property(field));
        }
        Line($"string IMessage.FullName => \"{message.FullName}\";");
        Line();
        WriteEncode(message);
        WriteMerge(message);
        WriteClone(message);
        WriteJson(message);
        Line("}");
        Line();
    }

    /// <summary>Answers to requests say first whether they went well.</summary>
    private static bool IsAnswer(Message message) =>
        message.Name.EndsWith("Ack", StringComparison.Ordinal) && message.Fields.Exists(static f => f.Name == "ec" && f.Type == "ErrorCode");

    private void Summary(string comment)
    {
        // The & is replaced first; otherwise the & that begins a fresh escape for < would itself
        // be escaped again.
        if (comment.Length > 0)
            Line($"/// <summary>{comment.Replace("&", "&amp;").Replace("<", "&lt;")}</summary>");
    }

    /// <summary>
    /// The @ lets a field bear a C# keyword as its name. Lists exist from the start and can't be
    /// replaced, while null marks bytes or a message that isn't set.
    /// </summary>
    private static string Property(Field field)
    {
        string type = TypeOf(field);
        if (field.IsList)
            return $"public List<{type}> @{field.Name} {{ get; }} = new();";
        return field.Kind switch
        {
            Kind.String => $"public string @{field.Name} {{ get; set; }} = \"\";",
            Kind.Bytes or Kind.Message => $"public {type}? @{field.Name} {{ get; set; }}",
            _ => $"public {type} @{field.Name} {{ get; set; }}",
        };
    }

    /// <summary>
    /// A single field at its default (0, false, empty or null) isn't written, as a new object holds
    /// that value anyway. List entries are written whatever their value, each under its own key,
    /// since leaving one out would shift the others.
    /// </summary>
    private void WriteEncode(Message message)
    {
        Line("public void Encode(ref WireWriter to)");
        Line("{");
        foreach (var field in message.Fields)
        {
            uint key = Key(field);
            string member = $"this.@{field.Name}";
            if (field.IsList)
            {
                Line($"for (int i = 0; i < {member}.Count; i++)");
                Line("{");
                EncodeValue(field, key, $"{member}[i]");
                Line("}");
                continue;
            }
            Line(field.Kind switch
            {
                Kind.Bool => $"if ({member})",
                Kind.Float => $"if ({member} != 0f)",
                Kind.String => $"if (!string.IsNullOrEmpty({member}))",
                Kind.Bytes or Kind.Message => $"if ({member} != null)",
                _ => $"if ({member} != 0)",
            });
            // The braces give each field its own scope; without them two message fields would both
            // declare start in Encode.
            Line("{");
            EncodeValue(field, key, member);
            Line("}");
        }
        Line("to.Extensions(unknownFields);");
        Line("}");
        Line();
    }

    private void EncodeValue(Field field, uint key, string value)
    {
        switch (field.Kind)
        {
            case Kind.Message:
                Line($"int start = to.Begin({key});");
                Line($"{value}.Encode(ref to);");
                Line("to.End(start);");
                break;
            case Kind.Enumeration:
                // Numbers pass through the method of Closed that bears the enumeration's name,
                // here and in MergeField, so each enumeration used by a field needs one there.
                Line($"to.Int32({key}, Closed.{field.Type}((int){value}));");
                break;
            default:
                // The Kind's name is the name of the method called on WireWriter, and on
                // WireReader in MergeField, so renaming a member of Kind changes the generated
                // calls.
                Line($"to.{field.Kind}({key}, {value});");
                break;
        }
    }

    private void WriteMerge(Message message)
    {
        Line("public void Merge(ref WireReader from)");
        Line("{");
        Line("uint key;");
        // Key 0 ends the loop. No field can have it: tags begin at 1, so the smallest key is 8.
        Line("while ((key = from.Key()) != 0)");
        Line("{");
        Line("switch (key)");
        Line("{");
        foreach (var field in message.Fields)
            MergeField(field);
        Line("default:");
        if (message.Fields.Count > 0)
        {
            // Borrows Pattern to test for the message's own tags: 1, 2, 3 and 7 give '>= 1 and <=
            // 3 or 7'. A key with such a tag that matched no case has the wrong wire type and
            // throws; foreign tags are kept in unknownFields. Without fields the pattern would be
            // empty and not compile, hence the condition.
            var own = new Enumeration();
            own.Members.AddRange(message.Fields.Select(f => new KeyValuePair<string, int>(f.Name, f.Tag)));
            Line($"    if ((key >> 3) is {own.Pattern()})");
            Line($"        throw from.WrongType(\"{message.FullName}\", key);");
        }
        Line("    from.Keep(key, ref unknownFields);");
        Line("    break;");
        Line("}");
        Line("}");
        Line("}");
        Line();
    }

    private void MergeField(Field field)
    {
        string member = $"this.@{field.Name}";
        string value = field.Kind == Kind.Enumeration ? $"({field.Type})Closed.{field.Type}(from.Int32())" : $"from.{field.Kind}()";
        Line($"case {Key(field)}:");
        if (field.Kind == Kind.Message)
        {
            Line("{");
            if (field.IsList)
                Line("int start = from.Position;");
            Line("from.CountEntry();");
            Line("int outer = from.Enter();");
            // A single message that comes twice is merged into the record already there; a list
            // gets a new record each time.
            Line($"var record = {(field.IsList ? "" : member + " ??= ")}new {field.Type}();");
            Line("record.Merge(ref from);");
            Line("from.Leave(outer);");
            if (field.IsList)
            {
                Line($"if ({member}.Count == 0)");
                Line($"    {member}.EnsureCapacity(from.CountAlike(start));");
                Line($"{member}.Add(record);");
            }
            Line("break;");
            Line("}");
            return;
        }
        if (field.IsList)
            Line("    from.CountEntry();");
        Line(field.IsList ? $"    {member}.Add({value});" : $"    {member} = {value};");
        Line("    break;");
        if (!field.IsList)
            return;
        Line($"case {(uint)field.Tag << 3 | 2}:");
        Line("{");
        Line("int outer = from.Enter();");
        Line("while (!from.AtEnd)");
        Line("{");
        Line("from.CountEntry();");
        Line($"{member}.Add({value});");
        Line("}");
        Line("from.Leave(outer);");
        Line("break;");
        Line("}");
    }

    /// <summary>
    /// Single messages and byte arrays get copies of their own, so a later change to one object
    /// doesn't show in the other. On null, ?. skips the whole chain and the field stays unset.
    /// </summary>
    private void WriteClone(Message message)
    {
        Line($"public {message.Name} Clone()");
        Line("{");
        Line($"var copy = new {message.Name}();");
        foreach (var field in message.Fields)
        {
            string from = $"this.@{field.Name}";
            string to = $"copy.@{field.Name}";
            if (field.IsList && field.Kind == Kind.Message)
            {
                Line($"{to}.EnsureCapacity({from}.Count);");
                Line($"foreach (var record in {from})");
                Line($"    {to}.Add(record.Clone());");
            }
            else if (field.IsList)
                Line($"{to}.AddRange({from});");
            else if (field.Kind == Kind.Message)
                Line($"{to} = {from}?.Clone();");
            else if (field.Kind == Kind.Bytes)
                Line($"{to} = {from}?.AsSpan().ToArray();");
            else
                Line($"{to} = {from};");
        }
        Line("copy.unknownFields = unknownFields?.Clone();");
        Line("return copy;");
        Line("}");
        Line();
        Line("IMessage IMessage.Clone() => Clone();");
        Line();
    }

    private void WriteJson(Message message)
    {
        Line("public void WriteJson(MessageJson json)");
        Line("{");
        foreach (var field in message.Fields)
            Line($"json.Field(\"{field.Name}\", {(field.Kind == Kind.Enumeration ? "(int)" : "")}this.@{field.Name});");
        Line("}");
    }

    /// <summary>
    /// Types such as bool, float and string are spelt alike in .proto and C#, so they pass as
    /// written, like the names of messages and enumerations.
    /// </summary>
    private static string TypeOf(Field field) => field.Kind switch
    {
        Kind.Int32 => "int",
        Kind.Int64 => "long",
        Kind.Bytes => "byte[]",
        _ => field.Type,
    };

    /// <summary>
    /// The tag stands above three bits for the wire type: with tag 3 an int32 gets 24, a string 26
    /// and a float 29.
    /// </summary>
    private static uint Key(Field field) => (uint)field.Tag << 3 | field.Kind switch
    {
        Kind.String or Kind.Bytes or Kind.Message => 2u,
        Kind.Float => 5u,
        _ => 0u,
    };
}
