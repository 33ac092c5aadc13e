using TablesGenerator;

namespace ContentCompiler.Tables;

/// <summary>
/// What belongs to a hero stands in many files, and one missing row hides what it would name. So a new hero is held against one who is
/// there: all that bears the other's name is wanted under his.
/// </summary>
internal sealed class HeroSet(IReadOnlyCollection<SourceTable> tables, Func<string, string, bool>? exists, Func<string, string, string>? whereOthersAre)
{
    private const string Prefix = "Hero_";

    /// <summary>Only for those who lack something: whoever is whole may be named as he likes.</summary>
    public void Tell(TableErrors errors)
    {
        var heroes = tables.First(static table => table.Table.Name == "HeroInfo").Rows;
        foreach (SourceRow hero in heroes.Where(hero => errors.Say($": {hero.Name}.")).ToList())
        {
            if (heroes.FirstOrDefault(other => !errors.Say($": {other.Name}.")) is not { } model || NameOf(hero).Length == 0)
                continue;
            foreach (string wanted in Wants(model, NameOf(model), NameOf(hero), []).Distinct().Where(wanted => !errors.Say(wanted)).ToList())
                errors.Add(hero.Table.File, hero.Node.Start, $"{hero.Name}: {wanted}");
        }
    }

    private static string NameOf(SourceRow hero) => hero.Text("ResId") is { } name && name.StartsWith(Prefix, StringComparison.Ordinal) ? name[Prefix.Length..] : "";

    private IEnumerable<string> Wants(SourceRow row, string model, string own, HashSet<SourceRow> seen)
    {
        // What belongs to a hero names him, too.
        if (!seen.Add(row))
            yield break;
        foreach (SchemaColumn column in row.Table.Schema.Columns)
        {
            if (row.Text(column.Name) is not { } value || !value.Contains(model, StringComparison.Ordinal))
                continue;
            if (column.Marks.GetValueOrDefault("asset")?.Split(':') is [var kind, var folders] && exists is not null)
            {
                string path = folders.Split('|').Select(folder => folder + value).First(path => exists(kind, path));
                string wanted = path.Replace(model, own);
                if (!exists(kind, wanted))
                    yield return $"there is no {kind} {wanted}{whereOthersAre?.Invoke(kind, wanted)}";
            }
            else if (column.Marks.GetValueOrDefault("to") is { } table && Find(table, "ResId", value) is { } other)
            {
                foreach (string wanted in WantsRow(other, "ResId", value, model, own).Concat(Wants(other, model, own, seen)))
                    yield return wanted;
            }
        }
        // Such as the steps of its quality.
        foreach (SourceTable table in tables.Where(table => table.Table.Keys.Any(key => table.Schema.Column(key)!.Marks.GetValueOrDefault("to") == row.Table.Table.Name)))
        {
            if (row.Text("ResId") is { } name && Find(table.Table.Name, table.Table.Keys[0], name) is { } beside)
            {
                foreach (string wanted in WantsRow(beside, table.Table.Keys[0], name, model, own))
                    yield return wanted;
            }
        }
    }

    private IEnumerable<string> WantsRow(SourceRow like, string column, string value, string model, string own)
    {
        string wanted = value.Replace(model, own);
        if (Find(like.Table.Table.Name, column, wanted) is null)
            yield return $"there is no row in {like.Table.Table.Name} with {column} {wanted}, like that in line {like.Node.Start.Line}";
    }

    private SourceRow? Find(string table, string column, string value) =>
        tables.FirstOrDefault(each => each.Table.Name == table)?.Rows.FirstOrDefault(row => row.Text(column) == value);
}
