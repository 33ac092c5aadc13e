using Engine;

namespace ContentCompiler.Maps;

/// <summary>Holds the drawing against the tables: what they place on the map is drawn there, has room, and can be reached.</summary>
internal sealed class MapPlaces(MapDrawing map, MapGrids grids)
{
    private const float Room = 60;

    private static readonly Dictionary<string, char> Buildings = new(StringComparer.Ordinal)
    {
        ["MainTower"] = 'B',
        ["DefenseTower"] = 'G',
        ["RecoverHPPoint"] = 'F',
        ["Altar"] = 'A',
    };

    /// <summary>Tables with a column of positions, and the letter of what they place.</summary>
    private static readonly Dictionary<string, (string Table, string Column, char Letter)[]> Tables = new(StringComparer.Ordinal)
    {
        ["arena"] = [("MobaBuildingInfo", "Position", '?'), ("WildMonsterInfo", "Position", 'W')],
        ["abyss"] =
        [
            ("AbysmDungeonBuildingInfo", "Position", '?'), ("AbysmDungeonMonsterInfo", "Position", 'W'),
            ("DungeonGoodsInfo", "Position", 'I'), ("DungeonHeroBornPointInfo", "BornPointPosition", 'P'),
        ],
        ["dungeon"] =
        [
            ("DungeonMonsterInfo", "Position", 'W'), ("DungeonGoodsInfo", "Position", 'I'),
            ("DungeonHeroBornPointInfo", "BornPointPosition", 'P'),
        ],
        ["forcerite"] = [],
    };

    /// <summary>Where heroes start in the modes that have no table for it.</summary>
    private static readonly Dictionary<string, string[]> Starts = new(StringComparer.Ordinal)
    {
        ["arena"] = ["Moba_BlueSpawnPoints", "Moba_RedSpawnPoints"],
        ["forcerite"] = ["Fr_BlueSpawnPoints", "Fr_RedSpawnPoints"],
    };

    private readonly HashSet<(int X, int Y)> named = [];

    public void Check(Func<string, string?> readTable)
    {
        var places = Drawn().ToList();
        if (places.Count == 0)
            throw map.Node.Error("a map shows at least one place where somebody starts");
        grids.KeepReachable(Middle(places[0].X), Middle(places[0].Y));
        Mistakes.Each(places, place =>
        {
            if (!grids.IsReachable(Middle(place.X), Middle(place.Y)))
                throw map.Error(place.Y, $"'{map[place.X, place.Y]}' in column {place.X + 1} can't be reached");
        });
        if (map.Node["mode"] is not { } mode)
            return;
        if (!Tables.TryGetValue(mode.Text, out var tables))
            throw mode.Error($"'{mode.Text}' is none of {string.Join(", ", Tables.Keys)}");
        foreach (var (table, column, letter) in tables)
        {
            if (readTable(table) is { } text)
                CheckTable(ContentNode.ParseYaml(text, $"tables/{table}.yaml"), column, letter);
        }
        if (readTable("MapConfig") is { } maps)
            CheckPickups(ContentNode.ParseYaml(maps, "tables/MapConfig.yaml"));
        if (readTable("Constant") is { } constant)
            CheckStarts(ContentNode.ParseYaml(constant, "tables/Constant.yaml"), mode.Text);
        Mistakes.Each(places, place =>
        {
            if (tables.Any(t => t.Letter == map[place.X, place.Y]) && !named.Contains(place))
                throw map.Error(place.Y, $"no table places anything at '{map[place.X, place.Y]}' in column {place.X + 1}");
        });
    }

    private void CheckTable(ContentNode table, string column, char letter)
    {
        Mistakes.Each(table.Items, row =>
        {
            if (row["MapId"] is { } id && id.Text != map.Node.GetText("id", id.Text))
                return;
            float[] at = Position(row[column] ?? throw row.Error($"{column} is missing"));
            char wanted = letter == '?' ? Buildings.GetValueOrDefault(row.GetText("Type")) : letter;
            // What no building is called, the table's own check tells.
            if (wanted == default)
                return;
            if (!FindBeside(at[0], at[1], wanted))
                throw row.Error($"{map.Name} shows no '{wanted}' at {at[0]}, {at[1]}");
            if (grids.IsNearWall(at[0], at[1], 0, Room))
                throw row.Error($"on {map.Name} a wall is nearer than {Room} units to {at[0]}, {at[1]}");
        });
    }

    private void CheckStarts(ContentNode constant, string mode)
    {
        Mistakes.Each(Starts.GetValueOrDefault(mode, []).SelectMany(constant.FindAll).SelectMany(static camp => camp.Items), point =>
        {
            float[] at = Position(point);
            if (!grids.IsReachable(at[0], at[1]))
                throw point.Error($"on {map.Name} nobody gets away from {at[0]}, {at[1]}");
        });
        if (mode != "forcerite" || constant.FindAll("Fr__OutputMineral").FirstOrDefault() is not { } source)
            return;
        float[] middle = Position(source);
        if (!FindBeside(middle[0], middle[1], 'O'))
            throw source.Error($"{map.Name} shows no 'O' at {middle[0]}, {middle[1]}");
    }

    /// <summary>What the map lays out by itself.</summary>
    private void CheckPickups(ContentNode maps)
    {
        Mistakes.Each(maps.Items.Where(row => row.GetText("MapRes") == map.Name).SelectMany(static row => row["SpawnSkills"]?.Items ?? []), pickup =>
        {
            float x = pickup.GetFloat("x"), y = pickup.GetFloat("y");
            if (pickup.GetText("SkillRes").StartsWith("Halo", StringComparison.Ordinal) && !FindBeside(x, y, 'H'))
                throw pickup.Error($"{map.Name} shows no 'H' at {x}, {y}");
        });
    }

    /// <summary>Tables write a row with the names of its columns or without.</summary>
    private static float[] Position(ContentNode row) => row.Kind == NodeKind.Map ? [row.GetFloat("x"), row.GetFloat("y")] : row.ToFloats(2, 2);

    /// <summary>A place on the line between letters belongs to all of them.</summary>
    private bool FindBeside(float x, float y, char wanted)
    {
        bool found = false;
        for (int tileX = (int)MathF.Ceiling(x / MapDrawing.Cell) - 1; tileX <= (int)(x / MapDrawing.Cell); tileX++)
        {
            for (int tileY = (int)MathF.Ceiling(y / MapDrawing.Cell) - 1; tileY <= (int)(y / MapDrawing.Cell); tileY++)
            {
                if (map[tileX, tileY] != wanted)
                    continue;
                named.Add((tileX, tileY));
                found = true;
            }
        }
        return found;
    }

    private IEnumerable<(int X, int Y)> Drawn()
    {
        for (int y = 0; y < map.Rows; y++)
        {
            for (int x = 0; x < map.Columns; x++)
            {
                if (Tile.Places.Contains(map[x, y]))
                    yield return (x, y);
            }
        }
    }

    private static float Middle(int tile) => (tile + 0.5f) * MapDrawing.Cell;
}
