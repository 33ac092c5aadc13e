/*
 * Builds a Schema from .proto text and from the list of message numbers. Parse cuts a file into
 * tokens and File walks them: MessageBody and EnumerationBody each read one declaration, looking
 * ahead with Peek and moving next forward through Take, Word and Number. All files go into the
 * same Schema. Resolve must follow the last of them, since a type may be declared in a later file,
 * and CheckIds needs both the messages and the numbers. The first fault throws SchemaException.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text.RegularExpressions;

namespace ProtocolGenerator;

/// <summary>
/// Reads the part of the .proto language (proto3) that the schema uses. A comment above a message, an enumeration or a
/// field, or behind a field, becomes its summary.
/// </summary>
internal sealed class SchemaParser
{
    /// <summary>
    /// Alternatives are tried from left to right, so a // comment comes before the single character
    /// at the end, and -1 or a dotted name is one token. A quoted string is taken whole, so //
    /// within it starts no comment. Line ends are matched only to count lines.
    /// </summary>
    private static readonly Regex tokenForm = new(@"//[^\n]*|""[^""\n]*""|[A-Za-z_][\w.]*|-?\d+|\n|[^\s]");

    private readonly Schema schema;
    private readonly string file;
    private readonly List<KeyValuePair<string, int>> tokens = new();
    /// <summary>
    /// Kept by line and apart from the tokens, so the grammar never meets a comment. With codeLines
    /// one can tell a comment that stands alone from one behind code.
    /// </summary>
    private readonly Dictionary<int, string> comments = new();
    private readonly HashSet<int> codeLines = new();
    private int next;

    private SchemaParser(Schema schema, string file, string text)
    {
        this.schema = schema;
        this.file = file;
        int line = 1;
        foreach (System.Text.RegularExpressions.Match match in tokenForm.Matches(text))
        {
            if (match.Value == "\n")
            {
                line++;
                continue;
            }
            if (match.Value.StartsWith("//", StringComparison.Ordinal))
            {
                comments[line] = match.Value.Substring(2).Trim();
                continue;
            }
            tokens.Add(new(match.Value, line));
            codeLines.Add(line);
        }
    }

    /// <summary>
    /// Past the end this is the last token's line, so a fault there still has a place.
    /// </summary>
    private int Line => tokens.Count == 0 ? 1 : tokens[Math.Min(next, tokens.Count - 1)].Value;

    /// <summary>
    /// An empty string means the end; no token is empty, as each alternative of tokenForm matches
    /// at least one character.
    /// </summary>
    private string Peek => next < tokens.Count ? tokens[next].Key : "";

    public static void Parse(Schema schema, string file, string text) => new SchemaParser(schema, file, text).File();

    public static void ParseIds(Schema schema, string text)
    {
        var lines = text.Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            string line = lines[i].Trim();
            if (line.Length == 0 || line[0] == '#')
                continue;
            var words = line.Split(' ');
            // Exactly one space must divide the words, as Split keeps the empty piece between two
            // spaces.
            if (words.Length != 2 || !short.TryParse(words[0], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out short id) || id == 0)
                throw new SchemaException(i + 1, "expected a number from 1 to 32767 and a message's name");
            if (schema.Ids.Any(known => known.Id == id || known.Name == words[1]))
                throw new SchemaException(i + 1, $"{line}: this number or name stands above already");
            schema.Ids.Add(new MessageId { Id = id, Name = words[1], Line = i + 1 });
        }
    }

    /// <summary>Finds out what each field holds, once all files are read.</summary>
    public static void Resolve(Schema schema)
    {
        var enumerations = new HashSet<string>(schema.Enumerations.Select(e => e.Name));
        var messages = new HashSet<string>(schema.Messages.Select(m => m.Name));
        foreach (var message in schema.Messages.SelectMany(m => m.Nested.Concat(new[] { m })))
        {
            foreach (var field in message.Fields)
                field.Kind = KindOf(field, message, enumerations, messages);
        }
    }

    /// <summary>Each message has a number, and each number a message.</summary>
    public static void CheckIds(Schema schema)
    {
        int free = schema.Ids.Select(i => i.Id).DefaultIfEmpty(0).Max() + 1;
        // With 41 as the highest number, missing Ping and Pong give '42 Ping, 43 Pong'. ToList
        // matters: free rises while the query runs, so a second pass would give other numbers.
        // Nested messages aren't asked for a number.
        var missing = schema.Messages.Where(m => schema.Ids.All(i => i.Name != m.Name)).Select(m => $"{free++} {m.Name}").ToList();
        if (missing.Count > 0)
            throw new SchemaException(schema.Ids.LastOrDefault()?.Line ?? 1, $"a new message needs a number; put at the end: {string.Join(", ", missing)}");
        if (schema.Ids.Find(i => schema.Messages.All(m => m.Name != i.Name)) is MessageId gone)
            throw new SchemaException(gone.Line, $"no schema file has {gone.Name}; put a # before a number that is out of use");
    }

    private static Kind KindOf(Field field, Message message, HashSet<string> enumerations, HashSet<string> messages)
    {
        switch (field.Type)
        {
            case "int32": return Kind.Int32;
            case "int64": return Kind.Int64;
            case "bool": return Kind.Bool;
            case "float": return Kind.Float;
            case "string": return Kind.String;
            case "bytes": return Kind.Bytes;
        }
        // An enumeration's name wins over a message's. A nested message is known only to the
        // fields of the message that declares it.
        if (enumerations.Contains(field.Type))
            return Kind.Enumeration;
        if (messages.Contains(field.Type) || message.Nested.Any(n => n.Name == field.Type))
            return Kind.Message;
        throw new SchemaException(field.Line, $"{message.FullName}.{field.Name} is of the unknown type {field.Type}") { File = field.File };
    }

    private void File()
    {
        while (Peek != "")
        {
            switch (Peek)
            {
                case "message":
                    // The prefix is fixed here. Package statements are skipped below, so changing
                    // one leaves FullName as it is.
                    schema.Messages.Add(MessageBody("game."));
                    break;
                case "enum":
                    schema.Enumerations.Add(EnumerationBody());
                    break;
                case "syntax":
                case "package":
                case "import":
                    while (Peek != ";" && Peek != "")
                        next++;
                    Take(";");
                    break;
                default:
                    throw new SchemaException(Line, $"'{Peek}' begins nothing that is known here");
            }
        }
    }

    private Message MessageBody(string scope)
    {
        // Must come before the first Take, because CommentAbove starts from the current token's
        // line.
        string comment = CommentAbove();
        Take("message");
        var message = new Message { Comment = comment, Name = Word() };
        message.FullName = scope + message.Name;
        Take("{");
        // At the end of the text Peek is empty and AddField fails in Word, so a missing } can't
        // loop forever.
        while (Peek != "}")
        {
            if (Peek == "message")
                message.Nested.Add(MessageBody(message.FullName + "."));
            else
                AddField(message);
        }
        Take("}");
        // The generated code follows this order, however the file lists the fields.
        message.Fields.Sort((a, b) => a.Tag.CompareTo(b.Tag));
        return message;
    }

    private void AddField(Message message)
    {
        int line = Line;
        // A comment on the field's own line wins over those above it.
        var field = new Field { File = file, Line = line, Comment = comments.TryGetValue(line, out var behind) ? behind : CommentAbove() };
        if (Peek == "repeated")
        {
            field.IsList = true;
            next++;
        }
        field.Type = Word();
        field.Name = Word();
        Take("=");
        field.Tag = Number();
        if (Peek == "[")
        {
            // Only [packed = false] is accepted, and it isn't stored: ClassWriter gives each list
            // entry its own key anyway.
            foreach (string token in new[] { "[", "packed", "=", "false", "]" })
                Take(token);
        }
        Take(";");
        // Tag 0 would give an int32 the key 0, which ends the generated Merge loop.
        if (field.Tag < 1)
            throw new SchemaException(line, "tags begin at 1");
        if (message.Fields.Any(f => f.Tag == field.Tag || f.Name == field.Name))
            throw new SchemaException(line, $"{message.FullName} has the tag {field.Tag} or the name {field.Name} twice");
        message.Fields.Add(field);
    }

    private Enumeration EnumerationBody()
    {
        string comment = CommentAbove();
        Take("enum");
        var result = new Enumeration { Comment = comment, Name = Word() };
        Take("{");
        while (Peek != "}")
        {
            string name = Word();
            Take("=");
            result.Members.Add(new(name, Number()));
            Take(";");
        }
        Take("}");
        // A new object holds 0 and the encoder leaves 0 out, so 0 has to be a member.
        if (result.Members.Count == 0 || result.Members[0].Value != 0)
            throw new SchemaException(Line, $"{result.Name} must begin with its member of value 0");
        return result;
    }

    private string CommentAbove()
    {
        var lines = new List<string>();
        for (int line = Line - 1; comments.TryGetValue(line, out var text) && !codeLines.Contains(line); line--)
            lines.Insert(0, text);
        return string.Join(" ", lines);
    }

    private string Word()
    {
        string word = Peek;
        if (word == "" || !(char.IsLetter(word[0]) || word[0] == '_'))
            throw new SchemaException(Line, $"expected a name, found '{word}'");
        next++;
        return word;
    }

    private int Number()
    {
        // A number beyond the range of int fails here too, rather than wrapping round.
        if (!int.TryParse(Peek, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number))
            throw new SchemaException(Line, $"expected a number, found '{Peek}'");
        next++;
        return number;
    }

    private void Take(string token)
    {
        if (Peek != token)
            throw new SchemaException(Line, $"expected '{token}', found '{Peek}'");
        next++;
    }
}
