using System.Collections.Generic;
using System.Linq;

namespace TablesGenerator
{
    /// <summary>Row classes: public columns with their start values, what an id in them stands for, access by name.</summary>
    internal static class RowWriter
    {
        public static string Write(Schema schema)
        {
            var code = new Code();
            foreach (SchemaRow row in schema.Rows)
                WriteRow(code, row);
            code.Open("public static class RowTypes");
            code.Summary("The columns of each row class by name.");
            code.Open("private static readonly System.Collections.Generic.Dictionary<System.Type, rowpak.DataFields> all = new()");
            foreach (SchemaRow row in schema.Rows)
                code.Line("[typeof(global::ZyQ." + row.Name + ")] = global::ZyQ." + row.Name + ".Fields,");
            code.Close("};");
            code.Line();
            code.Line("public static rowpak.DataFields FieldsOf(System.Type rowType) => all.GetValueOrDefault(rowType);");
            code.Close();
            return code.ToString();
        }

        public static string TypeOf(SchemaColumn column)
        {
            string element = ElementOf(column);
            return column.IsList ? "System.Collections.Generic.List<" + element + ">" : element;
        }

        public static string ElementOf(SchemaColumn column)
        {
            switch (column.Kind)
            {
                case ColumnKind.Int: return "int";
                case ColumnKind.Long: return "long";
                case ColumnKind.Float: return "float";
                case ColumnKind.Text: return "string";
                case ColumnKind.Bool: return "bool";
                default: return "global::ZyQ." + column.TypeName;
            }
        }

        private static void WriteRow(Code code, SchemaRow row)
        {
            List<SchemaColumn> columns = row.Columns.Where(column => !column.IsNameless).ToList();
            code.Summary(row.Comment);
            code.Open("public sealed partial class " + row.Name + " : rowpak.DataObject");
            foreach (SchemaColumn column in columns)
            {
                code.Summary(column.Comment);
                code.Line("public " + TypeOf(column) + " " + column.Name + StartOf(column) + ";");
            }
            code.Line();
            WritePredicate(code, "IsFieldLangText", columns.Where(column => column.Has("text")));
            WritePredicate(code, "IsFieldCountryIcon", columns.Where(column => column.Has("country")));
            WritePredicate(code, "IsFieldUserIcon", columns.Where(column => column.Has("icon")));
            code.Open("public static readonly rowpak.DataFields Fields = new(static () => new rowpak.DataField[]");
            foreach (SchemaColumn column in columns)
            {
                code.Line("new rowpak.DataField<" + TypeOf(column) + ">(\"" + column.Name + "\", (rowpak.FieldType)" + (int)column.Kind +
                    ", " + (column.IsList ? "true" : "false") + ", typeof(" + ElementOf(column) + "), static row => ref ((" + row.Name + ")row)." + column.Name + "),");
            }
            code.Close("});");
            code.Close();
            code.Line();
        }

        internal static string StartOf(SchemaColumn column)
        {
            if (column.IsList || column.Kind == ColumnKind.Row)
                return " = new()";
            if (column.Kind == ColumnKind.Text)
                return " = \"\"";
            if (column.Default.Length == 0)
                return "";
            return column.Kind == ColumnKind.Enum ? " = global::ZyQ." + column.TypeName + "." + column.Default : " = " + column.Default;
        }

        private static void WritePredicate(Code code, string name, IEnumerable<SchemaColumn> marked)
        {
            string names = string.Join(" or ", marked.Select(column => "\"" + column.Name + "\""));
            if (names.Length == 0)
                return;
            code.Line("public override bool " + name + "(string fieldName) => fieldName is " + names + ";");
            code.Line();
        }
    }
}
