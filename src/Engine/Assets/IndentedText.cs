using System.Text;

namespace Engine;

/// <summary>One statement of an indented text: the words at its head, its fields, and the statements that stand deeper.</summary>
internal sealed class Statement
{
    public required string File { get; init; }
    public required int Line { get; init; }
    public required int Depth { get; init; }
    public List<ContentNode> Words { get; } = [];
    public List<string> Keys { get; } = [];
    public List<ContentNode> Values { get; } = [];
    public List<Statement> Children { get; } = [];

    public string Head => Words.Count > 0 ? Words[0].Text : "";

    public ContentException Error(string message) => new(File, Line, message);

    /// <summary>The word at that place, or an error that says what is missing.</summary>
    public string Word(int index, string what) => index < Words.Count && Words[index].Text.Length > 0 ? Words[index].Text : throw Error($"{what} is missing");

    public void ExpectWords(int most)
    {
        if (Words.Count > most)
            throw Words[most].Error($"'{Words[most].Text}' has no place here");
    }

    /// <summary>The fields as a map that bears the head as its tag.</summary>
    public ContentNode ToMap() => new() { Kind = NodeKind.Map, Tag = Head, Keys = [.. Keys], Items = [.. Values], File = File, Line = Line };
}

/// <summary>
/// The form of screens and trees: two blanks a level, words, then fields as name=value.
/// A line that begins with a field goes on with the statement above; an open bracket goes on over lines.
/// Values carry in their tag what they are: "text" quoted, "var" $x, "global" $$x, "child" @path, "tuple" (1, 2), "asset", "template".
/// </summary>
internal sealed class IndentedText
{
    private const string Ends = "=,()[]{}\"";

    private readonly string text;
    private readonly string file;
    private int at;
    private int line = 1;

    private IndentedText(string text, string file)
    {
        this.text = text;
        this.file = file;
    }

    public static List<Statement> Parse(string text, string file) => new IndentedText(text.Replace("\r\n", "\n", StringComparison.Ordinal), file).ReadAll();

    private char Now => at < text.Length ? text[at] : '\n';

    private ContentException Error(string message) => new(file, line, message);

    private List<Statement> ReadAll()
    {
        var top = new List<Statement>();
        var open = new Stack<Statement>();
        Statement? last = null;
        while (at < text.Length)
        {
            int begun = at;
            while (Now == ' ')
                at++;
            int blanks = at - begun;
            if (Now == '\t')
                throw Error("levels are made of blanks, not of tabs");
            if (Now is '\n' or '#')
            {
                SkipLine();
                continue;
            }
            if (last is not null && blanks > last.Depth * 2 && BeginsWithField())
            {
                ReadRest(last);
                continue;
            }
            if (blanks % 2 != 0)
                throw Error("a level is two blanks deep");
            var statement = new Statement { File = file, Line = line, Depth = blanks / 2 };
            while (open.Count > 0 && open.Peek().Depth >= statement.Depth)
                open.Pop();
            if (statement.Depth != (open.Count > 0 ? open.Peek().Depth + 1 : 0))
                throw Error("this line is too deep");
            (open.Count > 0 ? open.Peek().Children : top).Add(statement);
            open.Push(statement);
            last = statement;
            ReadRest(statement);
        }
        return top;
    }

    private bool BeginsWithField()
    {
        int i = at;
        while (i < text.Length && (char.IsLetterOrDigit(text[i]) || text[i] == '_'))
            i++;
        return i > at && i < text.Length && text[i] == '=';
    }

    private void ReadRest(Statement statement)
    {
        while (true)
        {
            while (Now == ' ')
                at++;
            if (Now == '\n')
                break;
            bool afterEquals = statement.Words.Count > 0 && statement.Words[^1] is { Tag: "", Text: "=" };
            if (Now == '#' && !afterEquals)
                break;
            if (BeginsWithField())
            {
                ReadField(statement.Keys, statement.Values);
                continue;
            }
            if (statement.Keys.Count > 0)
                throw Error("a field is written name=value");
            if (Now == '=')
            {
                at++;
                statement.Words.Add(Scalar("", "="));
                continue;
            }
            statement.Words.Add(ReadValue());
        }
        SkipLine();
    }

    private void ReadField(List<string> keys, List<ContentNode> values)
    {
        int begun = at;
        while (Now != '=')
            at++;
        string key = text[begun..at++];
        if (keys.Contains(key))
            throw Error($"'{key}' stands here twice");
        keys.Add(key);
        values.Add(ReadValue());
    }

    private ContentNode ReadValue()
    {
        int begun = line;
        switch (Now)
        {
            case '"':
                return Scalar("text", ReadQuoted());
            case '[':
                return new ContentNode { Kind = NodeKind.List, Items = ReadItems(']'), File = file, Line = begun };
            case '(':
                return new ContentNode { Kind = NodeKind.List, Tag = "tuple", Items = ReadItems(')'), File = file, Line = begun };
            case '{':
                return ReadMap("", null);
            case '$' when at + 1 < text.Length && text[at + 1] == '$':
                at += 2;
                return Scalar("global", ReadName());
            case '$':
                at++;
                return Scalar("var", ReadName());
            case '@':
                at++;
                return Scalar("child", ReadName());
        }
        string word = ReadWord();
        if (Now != '(' || word is not ("asset" or "template"))
            return Scalar("", word);
        var inside = ReadItems(')');
        if (inside is not [{ Kind: NodeKind.Scalar } path])
            throw Error($"{word} takes one path");
        if (word == "asset")
            return Scalar("asset", path.Text);
        while (Now == ' ')
            at++;
        return Now == '{' ? ReadMap("template", path) : new ContentNode { Kind = NodeKind.Map, Tag = "template", Keys = [""], Items = [path], File = file, Line = begun };
    }

    private string ReadName() => Now == '"' ? ReadQuoted() : ReadWord();

    private string ReadWord()
    {
        int begun = at;
        while (!char.IsWhiteSpace(Now) && !Ends.Contains(Now))
            at++;
        // The brackets of an array's kind belong to its word.
        if (at > begun && string.CompareOrdinal(text, at, "[]", 0, 2) == 0)
            at += 2;
        return at > begun ? text[begun..at] : throw Error(Now == '\n' ? "a value is missing" : $"'{Now}' has no place here");
    }

    private string ReadQuoted()
    {
        var made = new StringBuilder();
        for (at++; Now != '"'; at++)
        {
            if (Now == '\n')
                throw Error("a quote is not closed");
            if (Now != '\\')
            {
                made.Append(Now);
                continue;
            }
            at++;
            made.Append(Now switch { 'n' => '\n', 't' => '\t', '"' => '"', '\\' => '\\', _ => throw Error($"'\\{Now}' means nothing") });
        }
        at++;
        return made.ToString();
    }

    private ContentNode[] ReadItems(char end)
    {
        var items = new List<ContentNode>();
        at++;
        while (SkipInside(end))
            items.Add(ReadValue());
        return [.. items];
    }

    private ContentNode ReadMap(string tag, ContentNode? path)
    {
        int begun = line;
        var keys = new List<string>();
        var values = new List<ContentNode>();
        if (path is not null)
        {
            keys.Add("");
            values.Add(path);
        }
        at++;
        while (SkipInside('}'))
        {
            if (!BeginsWithField())
                throw Error("a field is written name=value");
            ReadField(keys, values);
        }
        return new ContentNode { Kind = NodeKind.Map, Tag = tag, Keys = [.. keys], Items = [.. values], File = file, Line = begun };
    }

    /// <summary>To the next item, over blanks, commas and line ends; false after the closing bracket.</summary>
    private bool SkipInside(char end)
    {
        for (; at < text.Length; at++)
        {
            if (Now == end)
            {
                at++;
                return false;
            }
            if (Now == '\n')
                line++;
            else if (Now is not (' ' or ','))
                return true;
        }
        throw Error($"'{end}' is missing");
    }

    private void SkipLine()
    {
        while (at < text.Length && text[at] != '\n')
            at++;
        at++;
        line++;
    }

    private ContentNode Scalar(string tag, string value) => new() { Tag = tag, Text = value, File = file, Line = line };
}
