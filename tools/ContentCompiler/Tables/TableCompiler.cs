using System.Text;
using rowpak;
using TablesGenerator;

namespace ContentCompiler.Tables;

/// <summary>Makes "Data/GameData" and "Data/LanguageData" from content/tables and content/texts.</summary>
public static class TableCompiler
{
    /// <summary>Writes both files. Writes nothing when there is any error; a file whose bytes stay the same keeps its date.</summary>
    public static bool Run(string contentFolder, string outputFolder, ICollection<string> errors)
    {
        IReadOnlyDictionary<string, byte[]> files = Compile(contentFolder, errors);
        foreach ((string path, byte[] bytes) in files)
            Write(Path.Combine(outputFolder, path), bytes);
        return files.Count > 0;
    }

    /// <summary>
    /// Both files by their asset path, or none when there is any error. <paramref name="exists"/> knows the other content
    /// by kind and path; without it nobody asks whether what the rows name is there. <paramref name="whereOthersAre"/> says what
    /// files make the neighbours of something missing.
    /// </summary>
    public static IReadOnlyDictionary<string, byte[]> Compile(string contentFolder, ICollection<string> errors, Func<string, string, bool>? exists = null,
        Func<string, string, string>? whereOthersAre = null)
    {
        var none = new Dictionary<string, byte[]>();
        var slips = new TableErrors(errors);
        Schema schema = Schema.Parse(ReadSchema());
        SchemaRoot game = schema.Roots.Single(root => root.Name == "GameData");
        SchemaRoot language = schema.Roots.Single(root => root.Name == "LanguageData");

        TextSource texts = TextSource.Read(contentFolder, language.Tables.Select(table => table.Name).ToList(), slips);
        List<SourceTable> tables = game.Tables.OrderBy(table => table.Number)
            .Select(table => SourceTable.Read(contentFolder, table, schema.Row(table.Name), slips)).ToList();
        TellStrangers(contentFolder, tables, slips);
        var keys = new TableKeys(tables, slips);
        byte[] gameFile = EncodeTables(game, tables, new RowEncoder(schema, keys, texts, slips, exists, whereOthersAre));
        new TableRules(tables.ToDictionary(table => table.Table.Name), keys, slips).Check();
        new HeroSet(tables, exists, whereOthersAre).Tell(slips);
        if (slips.Count > 0)
            return none;
        return new Dictionary<string, byte[]>
        {
            ["Data/GameData"] = gameFile,
            ["Data/LanguageData"] = EncodeTexts(schema, language, texts),
        };
    }

    private static string ReadSchema()
    {
        using Stream stream = typeof(TableCompiler).Assembly.GetManifestResourceStream("tables.schema")!;
        return new StreamReader(stream).ReadToEnd();
    }

    private static void TellStrangers(string contentFolder, List<SourceTable> tables, TableErrors errors)
    {
        string folder = Path.Combine(contentFolder, "tables");
        if (!Directory.Exists(folder))
            return;
        HashSet<string> known = tables.Select(table => table.File).ToHashSet(StringComparer.Ordinal);
        foreach (string file in Directory.GetFiles(folder, "*.yaml").Where(file => !known.Contains(file)).Order(StringComparer.Ordinal))
            errors.Add(file, 1, 1, $"there is no table {Path.GetFileNameWithoutExtension(file)}");
    }

    private static byte[] EncodeTables(SchemaRoot root, List<SourceTable> tables, RowEncoder encoder)
    {
        var rows = new MemoryStream();
        foreach (SourceTable table in tables)
        {
            foreach (SourceRow row in table.Rows)
                encoder.Encode(row, root.Prefix + table.Table.Number, rows);
        }
        return TableFile.Pack(rows.ToArray());
    }

    private static byte[] EncodeTexts(Schema schema, SchemaRoot root, TextSource texts)
    {
        var rows = new MemoryStream();
        var output = new BinaryWriter(rows);
        foreach (SchemaTable table in root.Tables.OrderBy(table => table.Number))
        {
            SchemaRow row = schema.Row(table.Name);
            foreach ((int id, string text) in texts.In(table.Name))
            {
                byte[] encoded = Encoding.UTF8.GetBytes(text);
                output.Write(root.Prefix + table.Number);
                output.Write(16 + encoded.Length);
                output.Write(row.Column("Id")!.Tag);
                output.Write(id);
                output.Write(row.Column("Text")!.Tag);
                output.Write(encoded.Length);
                output.Write(encoded);
            }
        }
        return TableFile.Pack(rows.ToArray());
    }

    private static void Write(string file, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        if (File.Exists(file) && File.ReadAllBytes(file).AsSpan().SequenceEqual(bytes))
            return;
        string beside = file + ".new";
        File.WriteAllBytes(beside, bytes);
        File.Move(beside, file, overwrite: true);
    }
}
