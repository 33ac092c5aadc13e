using System.Globalization;
using System.Text;
using YamlDotNet.Core;
using YamlDotNet.Core.Events;
using YamlScalar = YamlDotNet.Core.Events.Scalar;

namespace Engine;

/// <summary>Bad content: one clear line with its place.</summary>
public sealed class ContentException(string file, int line, string message) : Exception($"{file}({line}): {message}")
{
    public string File { get; } = file;
    public int Line { get; } = line;

    /// <summary>The asset whose absence is the mistake, if it is one of that kind.</summary>
    public (string Kind, string Path)? Missing { get; init; }
}

public enum NodeKind : byte
{
    Scalar,
    List,
    Map,
}

/// <summary>Authored text as a tree that remembers its places. The compiler packs it; the loader reads it back without parsing text.</summary>
public sealed class ContentNode
{
    private static readonly ContentNode[] None = [];

    public NodeKind Kind { get; init; }

    /// <summary>A word like "asset" or "ref" in front of a value.</summary>
    public string Tag { get; init; } = "";
    public string Text { get; init; } = "";

    /// <summary>Only on maps, beside <see cref="Items"/>.</summary>
    public string[] Keys { get; init; } = [];
    public ContentNode[] Items { get; init; } = None;
    public string File { get; init; } = "";
    public int Line { get; init; }

    public ContentNode? this[string key]
    {
        get
        {
            int at = Array.IndexOf(Keys, key);
            return at < 0 ? null : Items[at];
        }
    }

    public ContentException Error(string message) => new(File, Line, message);

    /// <summary>The asset that this names isn't there.</summary>
    public ContentException ErrorOfMissing(string kind, string? message = null) =>
        new(File, Line, message ?? $"there is no {kind} '{Text}'") { Missing = (kind, Text) };

    public string GetText(string key, string otherwise = "") => this[key]?.Text ?? otherwise;

    public float GetFloat(string key, float otherwise = 0) => this[key]?.ToFloat() ?? otherwise;

    public int GetInt(string key, int otherwise = 0) => this[key]?.ToInt() ?? otherwise;

    public bool GetBool(string key, bool otherwise = false) => this[key]?.ToBool() ?? otherwise;

    public float ToFloat() =>
        Kind == NodeKind.Scalar && float.TryParse(Text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) && float.IsFinite(value)
            ? value
            : throw Error($"'{Text}' is no number");

    public double ToDouble() =>
        Kind == NodeKind.Scalar && double.TryParse(Text, NumberStyles.Float, CultureInfo.InvariantCulture, out double value) && double.IsFinite(value)
            ? value
            : throw Error($"'{Text}' is no number");

    public int ToInt() =>
        Kind == NodeKind.Scalar && int.TryParse(Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value)
            ? value
            : throw Error($"'{Text}' is no whole number");

    public long ToLong() =>
        Kind == NodeKind.Scalar && long.TryParse(Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out long value)
            ? value
            : throw Error($"'{Text}' is no whole number");

    public bool ToBool() => Text switch
    {
        "true" or "yes" or "on" => true,
        "false" or "no" or "off" => false,
        _ => throw Error($"'{Text}' is neither true nor false"),
    };

    public float[] ToFloats(int least, int most)
    {
        if (Kind != NodeKind.List || Items.Length < least || Items.Length > most)
            throw Error(least == most ? $"a list of {least} numbers is wanted here" : $"a list of {least} to {most} numbers is wanted here");
        return Array.ConvertAll(Items, static i => i.ToFloat());
    }

    /// <summary>Refuses keys that nobody reads.</summary>
    public void AllowKeys(params ReadOnlySpan<string> known)
    {
        for (int i = 0; i < Keys.Length; i++)
        {
            if (!known.Contains(Keys[i]))
                throw Items[i].Error($"unknown field '{Keys[i]}'");
        }
    }

    /// <summary>All that stands under that key, here and below.</summary>
    public IEnumerable<ContentNode> FindAll(string key)
    {
        if (this[key] is { } value)
            yield return value;
        foreach (var item in Items)
        {
            foreach (var inner in item.FindAll(key))
                yield return inner;
        }
    }

    /// <summary>All texts written here and below, but for references.</summary>
    public void CollectWords(HashSet<string> into)
    {
        if (Kind == NodeKind.Scalar && Tag is "" or "text")
            into.Add(Text);
        foreach (var item in Items)
            item.CollectWords(into);
    }

    public static ContentNode ParseYaml(string text, string file)
    {
        var parser = new Parser(new StringReader(text));
        try
        {
            parser.Consume<StreamStart>();
            if (parser.Accept<StreamEnd>(out _))
                return new ContentNode { Kind = NodeKind.Map, File = file, Line = 1 };
            parser.Consume<DocumentStart>();
            return Read(parser, file, []);
        }
        catch (YamlException e)
        {
            int tab = LineOfTab(text);
            throw tab > 0 ? new ContentException(file, tab, TabMessage) : new ContentException(file, (int)e.Start.Line, e.InnerException?.Message ?? e.Message);
        }
        catch (InvalidOperationException)
        {
            // So the parser answers some brackets that never close.
            throw new ContentException(file, (int)(parser.Current?.End.Line ?? 1), "what begins here never ends");
        }
    }

    public const string TabMessage = "levels are made of blanks, not of tabs";

    /// <summary>The parser stumbles over a tab far from where it stands. 0 when no line begins with one.</summary>
    public static int LineOfTab(string text) =>
        Array.FindIndex(text.Split('\n'), static line => line.TrimStart(' ') is ['\t', ..] && !string.IsNullOrWhiteSpace(line)) + 1;

    private static ContentNode Read(Parser parser, string file, Dictionary<AnchorName, ContentNode> shared)
    {
        if (parser.TryConsume<AnchorAlias>(out var alias))
            return shared.GetValueOrDefault(alias.Value) ?? throw new ContentException(file, (int)alias.Start.Line, $"nothing above is marked &{alias.Value}");
        var anchor = parser.Accept<NodeEvent>(out var start) ? start.Anchor : default;
        var node = ReadNew(parser, file, shared);
        if (!anchor.IsEmpty)
            shared[anchor] = node;
        return node;
    }

    private static ContentNode ReadNew(Parser parser, string file, Dictionary<AnchorName, ContentNode> shared)
    {
        if (parser.TryConsume<YamlScalar>(out var scalar))
            return new ContentNode { Kind = NodeKind.Scalar, Tag = TagOf(scalar.Tag), Text = scalar.Value, File = file, Line = (int)scalar.Start.Line };
        if (parser.TryConsume<SequenceStart>(out var sequence))
        {
            var items = new List<ContentNode>();
            while (!parser.TryConsume<SequenceEnd>(out _))
                items.Add(Read(parser, file, shared));
            return new ContentNode { Kind = NodeKind.List, Tag = TagOf(sequence.Tag), Items = [.. items], File = file, Line = (int)sequence.Start.Line };
        }
        if (parser.TryConsume<MappingStart>(out var mapping))
        {
            var keys = new List<string>();
            var items = new List<ContentNode>();
            while (!parser.TryConsume<MappingEnd>(out _))
            {
                var key = parser.Consume<YamlScalar>();
                if (keys.Contains(key.Value))
                    throw new ContentException(file, (int)key.Start.Line, $"'{key.Value}' stands here twice");
                keys.Add(key.Value);
                items.Add(Read(parser, file, shared));
            }
            Merge(keys, items);
            return new ContentNode { Kind = NodeKind.Map, Tag = TagOf(mapping.Tag), Keys = [.. keys], Items = [.. items], File = file, Line = (int)mapping.Start.Line };
        }
        throw new ContentException(file, (int)(parser.Current?.Start.Line ?? 0), "this is neither a value nor a list nor a map");
    }

    /// <summary>What stands under &lt;&lt; is shared with others; what the map says itself comes first.</summary>
    private static void Merge(List<string> keys, List<ContentNode> items)
    {
        int at = keys.IndexOf("<<");
        if (at < 0)
            return;
        var common = items[at];
        if (common.Kind != NodeKind.Map)
            throw common.Error("only one map can be shared here");
        keys.RemoveAt(at);
        items.RemoveAt(at);
        for (int i = 0; i < common.Keys.Length; i++)
        {
            if (keys.Contains(common.Keys[i]))
                continue;
            keys.Add(common.Keys[i]);
            items.Add(common.Items[i]);
        }
    }

    private static string TagOf(TagName tag) => tag.IsEmpty || tag.IsNonSpecific ? "" : tag.Value.TrimStart('!');

    public byte[] ToBytes()
    {
        var names = new Dictionary<string, int>(StringComparer.Ordinal);
        var order = new List<string>();
        using var body = new MemoryStream();
        using (var writer = new BinaryWriter(body, Encoding.UTF8, leaveOpen: true))
            Write(writer, this, names, order);
        using var whole = new MemoryStream();
        using (var writer = new BinaryWriter(whole, Encoding.UTF8, leaveOpen: true))
        {
            writer.Write(File);
            writer.Write7BitEncodedInt(order.Count);
            foreach (string name in order)
                writer.Write(name);
            writer.Write(body.ToArray());
        }
        return whole.ToArray();
    }

    public static ContentNode FromBytes(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes), Encoding.UTF8);
        string file = reader.ReadString();
        var names = new string[reader.Read7BitEncodedInt()];
        for (int i = 0; i < names.Length; i++)
            names[i] = reader.ReadString();
        return Read(reader, names, file);
    }

    private static void Write(BinaryWriter writer, ContentNode node, Dictionary<string, int> names, List<string> order)
    {
        int Name(string text)
        {
            if (!names.TryGetValue(text, out int index))
            {
                names[text] = index = order.Count;
                order.Add(text);
            }
            return index;
        }

        writer.Write((byte)node.Kind);
        writer.Write7BitEncodedInt(node.Line);
        writer.Write7BitEncodedInt(Name(node.Tag));
        if (node.Kind == NodeKind.Scalar)
        {
            writer.Write7BitEncodedInt(Name(node.Text));
            return;
        }
        writer.Write7BitEncodedInt(node.Items.Length);
        for (int i = 0; i < node.Items.Length; i++)
        {
            if (node.Kind == NodeKind.Map)
                writer.Write7BitEncodedInt(Name(node.Keys[i]));
            Write(writer, node.Items[i], names, order);
        }
    }

    private static ContentNode Read(BinaryReader reader, string[] names, string file)
    {
        var kind = (NodeKind)reader.ReadByte();
        int line = reader.Read7BitEncodedInt();
        string tag = names[reader.Read7BitEncodedInt()];
        if (kind == NodeKind.Scalar)
            return new ContentNode { Kind = kind, Tag = tag, Text = names[reader.Read7BitEncodedInt()], File = file, Line = line };
        int count = reader.Read7BitEncodedInt();
        var keys = kind == NodeKind.Map ? new string[count] : [];
        var items = new ContentNode[count];
        for (int i = 0; i < count; i++)
        {
            if (kind == NodeKind.Map)
                keys[i] = names[reader.Read7BitEncodedInt()];
            items[i] = Read(reader, names, file);
        }
        return new ContentNode { Kind = kind, Tag = tag, Keys = keys, Items = items, File = file, Line = line };
    }
}
