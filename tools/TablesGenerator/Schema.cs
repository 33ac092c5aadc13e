using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;

namespace TablesGenerator
{
    /// <summary>A slip in the schema, with the line it stands on (from 1).</summary>
    public sealed class SchemaException : Exception
    {
        public SchemaException(int line, string message) : base(message) => Line = line;

        public int Line { get; }
    }

    public enum ColumnKind { Int = 1, Long = 2, Float = 5, Text = 6, Bool = 7, Enum = 8, Row = 9 }

    public sealed class SchemaColumn
    {
        public string Name = "";
        public string TypeName = "";
        public ColumnKind Kind;
        public bool IsList;
        public string Default = "";
        public int Index;
        public int Line;
        public string Comment = "";

        /// <summary>Words that start with @, each with what stands in its brackets.</summary>
        public readonly Dictionary<string, string> Marks = new Dictionary<string, string>(StringComparer.Ordinal);

        public bool IsNameless => Name == "-";
        public int Tag => ((int)Kind << 16) | Index;
        public bool Has(string mark) => Marks.ContainsKey(mark);
    }

    public sealed class SchemaRow
    {
        public string Name = "";
        public string Like = "";
        public int Line;
        public string Comment = "";
        public List<SchemaColumn> Columns = new List<SchemaColumn>();

        public SchemaColumn? Column(string name) => Columns.FirstOrDefault(column => column.Name == name && !column.IsNameless);
    }

    public sealed class SchemaEnum
    {
        public string Name = "";
        public string Comment = "";
        public readonly List<KeyValuePair<string, int>> Members = new List<KeyValuePair<string, int>>();

        public bool TryValue(string member, out int value)
        {
            foreach (var pair in Members)
            {
                if (pair.Key == member)
                {
                    value = pair.Value;
                    return true;
                }
            }
            value = 0;
            return false;
        }
    }

    public sealed class SchemaTable
    {
        public int Number;
        public string Name = "";
        public bool IsStore;

        /// <summary>Of a store: when it is empty again.</summary>
        public string End = "";

        public int Line;
        public string[] Keys = Array.Empty<string>();

        /// <summary>Least number of rows that the table needs for the game to run.</summary>
        public int LeastRows;
    }

    public sealed class SchemaRoot
    {
        public string Name = "";
        public int Prefix;
        public readonly List<SchemaTable> Tables = new List<SchemaTable>();
        public readonly List<int> Holes = new List<int>();
    }

    /// <summary>What the schema file declares; its head describes the grammar.</summary>
    public sealed class Schema
    {
        /// <summary>Told in the head of the schema file. One that nobody knows would check nothing.</summary>
        private static readonly string[] marks = { "text", "country", "icon", "to", "goods", "asset", "textid", "time", "hour", "least", "rising", "until", "needed", "signed", "most" };

        public readonly List<SchemaRoot> Roots = new List<SchemaRoot>();
        public readonly List<SchemaRow> Rows = new List<SchemaRow>();
        public readonly List<SchemaEnum> Enums = new List<SchemaEnum>();
        private readonly Dictionary<string, SchemaRow> rowsByName = new Dictionary<string, SchemaRow>(StringComparer.Ordinal);
        private readonly Dictionary<string, SchemaEnum> enumsByName = new Dictionary<string, SchemaEnum>(StringComparer.Ordinal);

        public SchemaRow Row(string name) => rowsByName[name];

        public SchemaEnum Enum(string name) => enumsByName[name];

        public static Schema Parse(string text)
        {
            var schema = new Schema();
            string[] lines = text.Replace("\r\n", "\n").Split('\n');
            SchemaRoot? root = null;
            SchemaRow? row = null;
            string above = "";
            for (int i = 0; i < lines.Length; i++)
            {
                int line = i + 1;
                string code = Cut(lines[i], out string comment);
                if (code.Trim().Length == 0)
                {
                    above = comment;
                    continue;
                }
                string[] words = code.Split(new[] { ' ', '\t' }, StringSplitOptions.RemoveEmptyEntries);
                if (char.IsWhiteSpace(code[0]))
                {
                    if (row == null)
                        throw new SchemaException(line, "a column outside of a row");
                    row.Columns.Add(ParseColumn(words, row.Columns.Count, line, comment));
                    continue;
                }
                row = null;
                switch (words[0])
                {
                    case "root":
                        root = new SchemaRoot { Name = Word(words, 1, line), Prefix = Number(Word(words, 3, line), line) };
                        schema.Roots.Add(root);
                        break;
                    case "table":
                        Need(root, line).Tables.Add(ParseTable(words, line));
                        break;
                    case "hole":
                        Need(root, line).Holes.Add(Number(Word(words, 1, line), line));
                        break;
                    case "row":
                        row = new SchemaRow { Name = Word(words, 1, line), Line = line, Comment = comment };
                        if (words.Length > 2)
                            row.Like = Word(words, 3, line);
                        schema.Rows.Add(row);
                        break;
                    case "enum":
                        while (code.TrimEnd().EndsWith(",", StringComparison.Ordinal) && i + 1 < lines.Length)
                            code += " " + Cut(lines[++i], out _);
                        schema.Enums.Add(ParseEnum(code, line, comment.Length > 0 ? comment : above));
                        break;
                    default:
                        throw new SchemaException(line, "unknown word " + words[0]);
                }
                above = "";
            }
            schema.Resolve();
            return schema;
        }

        private void Resolve()
        {
            foreach (SchemaEnum item in Enums)
                enumsByName.Add(item.Name, item);
            foreach (SchemaRow item in Rows)
            {
                if (rowsByName.ContainsKey(item.Name))
                    throw new SchemaException(item.Line, "row " + item.Name + " stands twice");
                rowsByName.Add(item.Name, item);
            }
            foreach (SchemaRow item in Rows.Where(item => item.Like.Length > 0))
            {
                if (!rowsByName.TryGetValue(item.Like, out SchemaRow? model))
                    throw new SchemaException(item.Line, "unknown row " + item.Like);
                item.Columns = model.Columns;
            }
            foreach (SchemaColumn column in Rows.SelectMany(item => item.Columns))
                column.Kind = KindOf(column);
            foreach (SchemaTable table in Roots.SelectMany(root => root.Tables))
            {
                if (!rowsByName.TryGetValue(table.Name, out SchemaRow? model))
                    throw new SchemaException(table.Line, "unknown row " + table.Name);
                foreach (string key in table.Keys.Where(key => model.Column(key) == null))
                    throw new SchemaException(table.Line, "row " + table.Name + " has no column " + key);
            }
        }

        private ColumnKind KindOf(SchemaColumn column)
        {
            switch (column.TypeName)
            {
                case "int": return ColumnKind.Int;
                case "long": return ColumnKind.Long;
                case "float": return ColumnKind.Float;
                case "text": return ColumnKind.Text;
                case "bool": return ColumnKind.Bool;
            }
            // A row and an enumeration never share a name.
            if (enumsByName.ContainsKey(column.TypeName))
                return ColumnKind.Enum;
            if (rowsByName.ContainsKey(column.TypeName))
                return ColumnKind.Row;
            throw new SchemaException(column.Line, "unknown type " + column.TypeName);
        }

        private static SchemaColumn ParseColumn(string[] words, int index, int line, string comment)
        {
            string type = Word(words, 1, line);
            bool isList = type.EndsWith("[]", StringComparison.Ordinal);
            var column = new SchemaColumn
            {
                Name = words[0],
                TypeName = isList ? type.Substring(0, type.Length - 2) : type,
                IsList = isList,
                Index = index,
                Line = line,
                Comment = comment,
            };
            for (int i = 2; i < words.Length; i++)
            {
                if (words[i] == "=")
                {
                    column.Default = Word(words, ++i, line);
                    continue;
                }
                if (words[i][0] != '@')
                    throw new SchemaException(line, "unknown word " + words[i]);
                int open = words[i].IndexOf('(');
                string mark = open < 0 ? words[i].Substring(1) : words[i].Substring(1, open - 1);
                if (!marks.Contains(mark))
                    throw new SchemaException(line, "unknown mark @" + mark + "; there are @" + string.Join(", @", marks));
                column.Marks.Add(mark, open < 0 ? "" : words[i].Substring(open + 1).TrimEnd(')'));
            }
            return column;
        }

        private static SchemaTable ParseTable(string[] words, int line)
        {
            var table = new SchemaTable { Number = Number(Word(words, 1, line), line), Name = Word(words, 2, line), Line = line };
            string kind = Word(words, 3, line);
            if (kind != "file" && kind != "store")
                throw new SchemaException(line, "a table is a file or a store, not " + kind);
            table.IsStore = kind == "store";
            int until = Array.IndexOf(words, "until");
            table.End = until >= 0 ? Word(words, until + 1, line) : "Login";
            int least = Array.IndexOf(words, "least");
            if (least >= 0)
                table.LeastRows = Number(Word(words, least + 1, line), line);
            int key = Array.IndexOf(words, "key");
            if (key >= 0)
            {
                int end = least > key ? least : words.Length;
                table.Keys = words.Skip(key + 1).Take(end - key - 1).Select(word => word.TrimEnd(',')).ToArray();
            }
            return table;
        }

        private static SchemaEnum ParseEnum(string code, int line, string comment)
        {
            string[] words = code.Split(new[] { ' ', '\t', ',' }, StringSplitOptions.RemoveEmptyEntries);
            var item = new SchemaEnum { Name = Word(words, 1, line), Comment = comment };
            for (int i = 2; i < words.Length; i += 2)
            {
                int value = Number(Word(words, i + 1, line), line);
                if (item.Members.Any(other => other.Value == value))
                    throw new SchemaException(line, item.Name + " has the number " + value + " twice");
                item.Members.Add(new KeyValuePair<string, int>(words[i], value));
            }
            return item;
        }

        private static string Cut(string line, out string comment)
        {
            int at = line.IndexOf('#');
            comment = at < 0 ? "" : line.Substring(at + 1).Trim();
            return at < 0 ? line : line.Substring(0, at);
        }

        private static SchemaRoot Need(SchemaRoot? root, int line) => root ?? throw new SchemaException(line, "a table outside of a root");

        private static string Word(string[] words, int at, int line) => at < words.Length ? words[at] : throw new SchemaException(line, "the line ends too early");

        private static int Number(string word, int line)
        {
            bool hex = word.StartsWith("0x", StringComparison.Ordinal);
            if (int.TryParse(hex ? word.Substring(2) : word, hex ? NumberStyles.HexNumber : NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value))
                return value;
            throw new SchemaException(line, word + " is no number");
        }
    }
}
