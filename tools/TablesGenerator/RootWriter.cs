using System.Collections.Generic;
using System.Linq;

namespace TablesGenerator
{
    /// <summary>Table roots: lists, key indexes, readers, look-ups by key and the map from a table's name to all of these.</summary>
    internal static class RootWriter
    {
        public static string Write(Schema schema, SchemaRoot root)
        {
            var code = new Code();
            List<SchemaTable> tables = root.Tables.OrderBy(table => table.Number).ToList();
            code.Open("public sealed partial class " + root.Name + " : rowpak.TableRoot");
            foreach (SchemaTable table in tables)
                code.Line("public System.Collections.Generic.List<" + Row(table) + "> " + table.Name + " = new();");
            code.Line();
            foreach (SchemaTable table in tables)
            {
                foreach (string key in table.Keys)
                    code.Line("public readonly System.Collections.Generic.Dictionary<" + KeyType(schema, table, key) + ", " + Row(table) + "> " + Index(table, key) + " = new();");
            }
            code.Line();
            WriteLookups(code, schema, tables);
            WriteLoop(code, root, tables);
            WriteIndexing(code, tables);
            WriteEnd(code, schema, tables);
            foreach (SchemaTable table in tables.Where(table => table.IsStore))
                WriteStore(code, table);
            WriteNames(code, schema, root, tables);
            foreach (SchemaRow row in Reached(schema, tables))
                WriteReader(code, row);
            code.Close();
            return code.ToString();
        }

        private static string Row(SchemaTable table) => "global::ZyQ." + table.Name;

        private static string Index(SchemaTable table, string key) => "_" + table.Name + "By" + key;

        private static string Lookup(SchemaTable table, string key) => "Get" + table.Name + "By" + key;

        private static string KeyType(Schema schema, SchemaTable table, string key) => RowWriter.ElementOf(schema.Row(table.Name).Column(key)!);

        private static void WriteLookups(Code code, Schema schema, List<SchemaTable> tables)
        {
            foreach (SchemaTable table in tables)
            {
                foreach (string key in table.Keys)
                {
                    string name = Lookup(table, key);
                    code.Line("public " + Row(table) + " " + name + "(" + KeyType(schema, table, key) + " " + key + ", " + Row(table) + " def = null) => " +
                        "Find(" + Index(table, key) + ", " + key + ", def, \"" + name + " failed, " + key + ": {0}\");");
                }
            }
            code.Line();
        }

        private static void WriteLoop(Code code, SchemaRoot root, List<SchemaTable> tables)
        {
            code.Line("public static readonly rowpak.DeserializeHandler<" + root.Name + "> " + root.Name + "DeserializeHandler = Deserialize;");
            code.Line();
            code.Line("public override void Deserialize(rowpak.DataReader reader) => Deserialize(this, reader);");
            code.Line();
            code.Open("public static void Deserialize(" + root.Name + " ins, rowpak.DataReader reader)");
            code.Open("for (int tag = reader.ReadTag(); tag != -1; tag = reader.ReadTag())");
            code.Open("switch (tag)");
            foreach (SchemaTable table in tables)
                code.Line("case " + (root.Prefix + table.Number) + ": ins." + table.Name + ".Add(reader.ReadStruct(" + table.Name + "DeserializeHandler)); break;");
            foreach (int hole in root.Holes)
                code.Line("case " + (root.Prefix + hole) + ": reader.SkipStruct(); break;");
            code.Close();
            code.Close();
            code.Line("ins.BuildIndexes();");
            code.Close();
            code.Line();
        }

        private static void WriteIndexing(Code code, List<SchemaTable> tables)
        {
            code.Open("private void BuildIndexes()");
            foreach (SchemaTable table in tables.Where(table => table.Keys.Length > 0))
            {
                code.Open("foreach (" + Row(table) + " row in " + table.Name + ")");
                foreach (string key in table.Keys)
                    code.Line("AddKey(" + Index(table, key) + ", row." + key + ", row, \"" + table.Name + "." + key + "\");");
                code.Close();
            }
            code.Close();
            code.Line();
        }

        private static void WriteEnd(Code code, Schema schema, List<SchemaTable> tables)
        {
            if (!tables.Exists(table => table.IsStore))
                return;
            code.Line("/// <summary>Something is over: stores that it has filled are empty, and marked columns back at their start.</summary>");
            code.Open("public void End(global::ZyQ.Until end)");
            foreach (SchemaTable table in tables.Where(table => table.IsStore))
                code.Line(When(table.End) + "Clear" + table.Name + "();");
            foreach (SchemaTable table in tables)
            {
                // Lists on screen drop rows; by their first key all are found.
                string rows = table.Keys.Length > 0 ? Index(table, table.Keys[0]) + ".Values" : table.Name;
                foreach (SchemaColumn column in schema.Row(table.Name).Columns.Where(column => column.Has("until")))
                {
                    string start = RowWriter.StartOf(column);
                    code.Line(When(column.Marks["until"]) + "foreach (var row in " + rows + ") row." + column.Name + (start.Length > 0 ? start : " = default") + ";");
                }
            }
            code.Close();
            code.Line();
        }

        private static string When(string end) => "if (end.HasFlag(global::ZyQ.Until." + end + ")) ";

        private static void WriteStore(Code code, SchemaTable table)
        {
            string row = Row(table);
            code.Line("/// <summary>Appends the row and enters it under its keys. A row whose first key is taken already is left out (false).</summary>");
            code.Open("public bool Add(" + row + " row)");
            if (table.Keys.Length > 0)
            {
                code.Open("if (" + Index(table, table.Keys[0]) + ".ContainsKey(row." + table.Keys[0] + "))");
                code.Line("TellRepeat(\"" + table.Name + "." + table.Keys[0] + "\", row." + table.Keys[0] + ");");
                code.Line("return false;");
                code.Close();
            }
            code.Line(table.Name + ".Add(row);");
            if (table.Keys.Length > 0)
                code.Line("EnterKeys(row);");
            code.Line("return true;");
            code.Close();
            code.Line();
            code.Line("/// <summary>Takes the row out of the list and out of the indexes; whoever holds it may keep it.</summary>");
            code.Open("public bool Remove(" + row + " row)");
            if (table.Keys.Length > 0)
                code.Line("LeaveKeys(row);");
            code.Line("return " + table.Name + ".Remove(row);");
            code.Close();
            code.Line();
            code.Open("public void Clear" + table.Name + "()");
            code.Line(table.Name + ".Clear();");
            foreach (string key in table.Keys)
                code.Line(Index(table, key) + ".Clear();");
            code.Close();
            code.Line();
            if (table.Keys.Length == 0)
                return;
            code.Line("/// <summary>Enters the row under its keys. To change a key: <c>LeaveKeys</c>, change, <c>EnterKeys</c>.</summary>");
            code.Open("public void EnterKeys(" + row + " row)");
            foreach (string key in table.Keys)
                code.Line("EnterKey(" + Index(table, key) + ", row." + key + ", row, \"" + table.Name + "." + key + "\");");
            code.Close();
            code.Line();
            code.Open("public void LeaveKeys(" + row + " row)");
            foreach (string key in table.Keys)
                code.Line("LeaveKey(" + Index(table, key) + ", row." + key + ", row);");
            code.Close();
            code.Line();
        }

        private static void WriteNames(Code code, Schema schema, SchemaRoot root, List<SchemaTable> tables)
        {
            code.Open("private static readonly System.Collections.Generic.Dictionary<string, rowpak.TableAccess> tablesByName = new(System.StringComparer.Ordinal)");
            foreach (SchemaTable table in tables)
            {
                string self = "((" + root.Name + ")root).";
                List<string> ints = table.Keys.Where(key => KeyType(schema, table, key) == "int").ToList();
                string? text = table.Keys.FirstOrDefault(key => KeyType(schema, table, key) == "string");
                string access = "[\"" + table.Name + "\"] = new(typeof(" + Row(table) + "), static root => " + self + table.Name + ")";
                var parts = new List<string>();
                if (ints.Count > 0)
                    parts.Add("ById = static (root, id) => " + self + Lookup(table, ints[0]) + "(id)");
                if (ints.Count > 1)
                    parts.Add("SecondKey = \"" + ints[1] + "\", BySecondId = static (root, id) => " + self + Lookup(table, ints[1]) + "(id)");
                if (text != null)
                    parts.Add("ByText = static (root, id) => " + self + Lookup(table, text) + "(id)");
                code.Line(access + (parts.Count > 0 ? " { " + string.Join(", ", parts) + " }" : "") + ",");
            }
            code.Close("};");
            code.Line();
            code.Line("protected override System.Collections.Generic.Dictionary<string, rowpak.TableAccess> Tables => tablesByName;");
            code.Line();
        }

        private static List<SchemaRow> Reached(Schema schema, List<SchemaTable> tables)
        {
            var reached = new List<SchemaRow>();
            var open = new Stack<string>(tables.Select(table => table.Name).Reverse());
            while (open.Count > 0)
            {
                SchemaRow row = schema.Row(open.Pop());
                if (reached.Contains(row))
                    continue;
                reached.Add(row);
                foreach (SchemaColumn column in row.Columns.Where(column => column.Kind == ColumnKind.Row))
                    open.Push(column.TypeName);
            }
            return reached;
        }

        private static void WriteReader(Code code, SchemaRow row)
        {
            code.Line("public static readonly rowpak.DeserializeHandler<global::ZyQ." + row.Name + "> " + row.Name + "DeserializeHandler = Deserialize;");
            code.Line();
            code.Open("public static void Deserialize(global::ZyQ." + row.Name + " ins, rowpak.DataReader reader)");
            code.Open("for (int tag = reader.ReadTag(); tag != -1; tag = reader.ReadTag())");
            code.Open("switch (tag)");
            foreach (SchemaColumn column in row.Columns)
            {
                string value = Read(column);
                if (column.IsNameless)
                    code.Line("case " + column.Tag + ": " + value + "; break;");
                else if (column.IsList)
                    code.Line("case " + column.Tag + ": ins." + column.Name + ".Add(" + value + "); break;");
                else
                    code.Line("case " + column.Tag + ": ins." + column.Name + " = " + value + "; break;");
            }
            code.Close();
            code.Close();
            code.Close();
            code.Line();
        }

        private static string Read(SchemaColumn column)
        {
            switch (column.Kind)
            {
                case ColumnKind.Int: return "reader.ReadInt32()";
                case ColumnKind.Long: return "reader.ReadInt64()";
                case ColumnKind.Float: return "reader.ReadFloat()";
                case ColumnKind.Text: return "reader.ReadString()";
                case ColumnKind.Bool: return "reader.ReadBool()";
                case ColumnKind.Enum: return "reader.ReadEnum<" + RowWriter.ElementOf(column) + ">()";
                default: return "reader.ReadStruct(" + column.TypeName + "DeserializeHandler)";
            }
        }
    }
}
