using System.Globalization;
using System.Text;
using Engine;
using SkiaSharp;

namespace ContentCompiler.Maps;

/// <summary>Writes the template of a map: ground, walls, obstacles, bushes and the map's own actor.</summary>
internal sealed class MapTemplate(MapDrawing map, MapGround? ground = null)
{
    private const int LargestPiece = 3;
    private const string OwnPaving = "#b4d2ff", OtherPaving = "#ffbcb0";

    private readonly StringBuilder text = new();
    private readonly List<MapGround.Piece> pieces = [];

    /// <summary>Not baked with the ground, since each side sees them in other colours.</summary>
    private readonly List<MapGround.Piece> courts = [];

    private readonly string art = map.Node.GetText("art");
    private readonly List<int> lines = [];

    /// <summary>Of each line that is written: the one of the map that asked for it.</summary>
    public IReadOnlyList<int> Lines => lines;

    public string Write()
    {
        Line(0, $"name: {map.Name}");
        Line(0, "components:");
        Line(0, "- MapGenerator: { StaticObstacles: !ref Walls, BrokenObstacles: !ref Obstacles, Grasses: !ref Grasses }");
        Line(0, "children:");
        LayGround();
        Group("Walls", null);
        WriteWalls(Tile.Rock, "Rock");
        WriteWalls(Tile.Tree, "Tree");
        foreach (var item in MapScenery.Read(map, "stands"))
            Sprite(item.Sprite, item.X, item.Y, item.Y, 0, 0, 0, null, ", Obstacle" + SideLook(item.Sprite, OtherSide(item.Sprite)), item.Place);
        Group("Obstacles", "BrokenObstacleManager");
        WriteObstacles();
        Group("Grasses", "GrassManager");
        WriteBushes();
        Group("Ground", null);
        WriteGround();
        WriteActor();
        return text.ToString();
    }

    /// <summary>As one layer where somebody bakes it, else as it was laid.</summary>
    private void WriteGround()
    {
        foreach (var court in courts)
        {
            string other = court.Colour == OwnPaving ? OtherPaving : OwnPaving;
            Sprite(court.Sprite, court.X, court.Y, 0, court.Order, court.Width, court.Height, court.Colour, SideLook(court.Sprite, court.Sprite, other));
        }
        if (ground is null)
        {
            foreach (var piece in pieces)
                Sprite(piece.Sprite, piece.X, piece.Y, 0, piece.Order, piece.Width, piece.Height, piece.Colour);
            return;
        }
        foreach (var tile in ground.Bake(map, pieces))
            Sprite(tile.Sprite, tile.X, tile.Y, 0, tile.IsPlain ? -101 : -100, 0, 0, null);
    }

    /// <summary>From below: soil, paths and pools with their banks, small growth.</summary>
    private void LayGround()
    {
        const int soil = 600;
        for (int x = -2 * soil; x < map.Width + 2 * soil; x += soil)
        {
            for (int y = -soil; y < map.Height + soil; y += soil)
                Picture("Soil/Soil" + (1 + (x / soil + y / soil & 1)), x + soil / 2, y + soil / 2, -100);
        }
        WriteBlobs((x, y) => map[x, y] == Tile.Pool, "Ground/Pool", -93, "Foam");
        foreach (var square in MapCover.Over(map, IsDeep, LargestPiece, beyondEdge: false))
            Picture("Ground/PoolDeep", square.CentreX, square.CentreY, -91, square.Size * MapDrawing.Cell + 16, square.Size * MapDrawing.Cell + 16);
        WriteBlobs(IsPath, "Ground/Path", -96);
        LayPlaces();
        for (int x = 0; x < map.Columns; x++)
        {
            for (int y = 0; y < map.Rows; y++)
            {
                var (name, kinds, every) = map[x, y] switch
                {
                    Tile.Open => ("Growth", 4, 11),
                    Tile.Path => ("Wear", 3, 7),
                    Tile.Pool => ("Water", 3, 3),
                    _ => ("", 0, 0),
                };
                if (every > 0 && Chance(x, y, 7, every) == 0)
                    Picture($"Ground/{name}{1 + Chance(x, y, 8, kinds)}", Near(x, y, 9), Near(y, x, 10), -90);
            }
        }
        foreach (var item in MapScenery.Read(map, "lies"))
            pieces.Add(new MapGround.Piece(item.Sprite, item.X, item.Y, -89, 0, 0, null));
    }

    /// <summary>Paving that tells from afar whose place it is.</summary>
    private void LayPlaces()
    {
        bool hasSides = map.Node.GetText("mode") is "arena" or "forcerite";
        for (int x = 0; x < map.Columns; x++)
        {
            for (int y = 0; y < map.Rows; y++)
            {
                var (name, size) = map[x, y] switch
                {
                    'B' => ("Court", 270f),
                    'F' => ("Court", 150f),
                    'P' => ("Mat", 70f),
                    _ => ("", 0f),
                };
                if (size == 0)
                    continue;
                string colour = !hasSides ? "#8f86ac" : x < map.Columns / 2 ? OwnPaving : OtherPaving;
                float height = name == "Mat" ? size * 0.8f : size;
                (hasSides ? courts : pieces).Add(new MapGround.Piece($"Map/{art}/Ground/{name}", Middle(x), Middle(y), -94, size, height, colour));
            }
        }
    }

    /// <summary>Water all around.</summary>
    private bool IsDeep(int x, int y)
    {
        for (int i = 0; i < 9; i++)
        {
            if (map[x + i % 3 - 1, y + i / 3 - 1] != Tile.Pool)
                return false;
        }
        return true;
    }

    /// <summary>Squares with round corners that overlap: all banks lie under all fillings, so they melt into one shape.</summary>
    private void WriteBlobs(Func<int, int, bool> isKind, string name, int order, string? rim = null)
    {
        foreach (var square in MapCover.Over(map, isKind, LargestPiece, beyondEdge: false))
        {
            float size = square.Size * MapDrawing.Cell;
            Picture(name + "Bank", square.CentreX, square.CentreY, order, size + 34, size + 34);
            if (rim is not null)
                Picture(name + rim, square.CentreX, square.CentreY, order + 1, size + 21, size + 21);
            Picture(name, square.CentreX, square.CentreY, rim is null ? order + 1 : order + 2, size + (rim is null ? 20 : 14), size + (rim is null ? 20 : 14));
        }
    }

    /// <summary>A path runs on under what stands on it.</summary>
    private bool IsPath(int x, int y)
    {
        if (map[x, y] is Tile.Path or Tile.Open || map.IsWall(x, y))
            return map[x, y] == Tile.Path;
        int beside = 0;
        foreach (var (dx, dy) in new[] { (1, 0), (-1, 0), (0, 1), (0, -1) })
            beside += map[x + dx, y + dy] == Tile.Path ? 1 : 0;
        return beside >= 2;
    }

    private void WriteWalls(char tile, string name)
    {
        char edge = map.Node.GetText("edge", "#")[0];
        bool IsPiece(int x, int y)
        {
            bool inside = (uint)x < (uint)map.Columns && (uint)y < (uint)map.Rows;
            return (inside ? map[x, y] : edge) == tile;
        }
        foreach (var square in MapCover.Over(map, IsPiece, LargestPiece, beyondEdge: true))
        {
            string picture = name + square.Size + (Chance(square.X, square.Y, 11, 2) == 0 ? "a" : "b");
            // On the map a piece stands where its cells are; beyond the edge it only has to look grown.
            bool isBeyond = square.X + square.Size <= 0 || square.Y + square.Size <= 0 || square.X >= map.Columns || square.Y >= map.Rows;
            int loose = isBeyond ? 20 : 3;
            float x = square.CentreX + Chance(square.X, square.Y, 12, 2 * loose + 1) - loose;
            float y = square.CentreY + Chance(square.X, square.Y, 13, 2 * loose + 1) - loose;
            if (isBeyond)
                (x, y) = (Away(x, map.Width), Away(y, map.Height));
            if (IsSeenFromBelow(square, IsPiece))
            {
                float shadow = square.Size * MapDrawing.Cell + 30;
                Picture("Ground/Shadow", square.CentreX + 4, square.CentreY - 10, -80, shadow, shadow);
            }
            Sprite($"Map/{art}/{picture}", x, y, y, 0, 0, 0, Tone(square, tile == Tile.Tree, map.Node["tint"]?[name.ToLowerInvariant()]?.Text), ", Obstacle");
        }
    }

    /// <summary>Shadows fall down and to the right; behind other pieces nobody would see them.</summary>
    private bool IsSeenFromBelow(MapCover.Square square, Func<int, int, bool> isPiece)
    {
        for (int i = 0; i <= square.Size; i++)
        {
            if (IsOpen(square.X + i, square.Y - 1) || IsOpen(square.X + square.Size, square.Y + i - 1))
                return true;
        }
        return false;

        bool IsOpen(int x, int y) => (uint)x < (uint)map.Columns && (uint)y < (uint)map.Rows && !isPiece(x, y);
    }

    private void WriteObstacles()
    {
        for (int x = 0; x < map.Columns; x++)
        {
            for (int y = 0; y < map.Rows; y++)
            {
                int kind = Tile.Obstacles.IndexOf(map[x, y]);
                if (kind < 0)
                    continue;
                string piece = char.ToLowerInvariant(map[x, y]) switch
                {
                    'c' => "Crate",
                    'u' => "Urn",
                    'm' => "Mushroom",
                    _ => "Boulder",
                };
                string comes = char.IsUpper(map[x, y]) ? $", components: [ {{ {(piece == "Mushroom" ? "BrokenObstacle" : "MapObstacle")}: {{ isRandomSpawn: true }} }} ]" : "";
                Line(2, $"- {{ use: {MapCompiler.TemplateFolder}Pieces/{piece}, name: {piece}, at: {At(Middle(x), Middle(y), Middle(y))}{comes} }}");
            }
        }
    }

    /// <summary>A bush takes two letters by two.</summary>
    private void WriteBushes()
    {
        var taken = new HashSet<(int, int)>();
        for (int y = 0; y < map.Rows; y++)
        {
            for (int x = 0; x < map.Columns; x++)
            {
                if (map[x, y] != Tile.Bush || taken.Contains((x, y)))
                    continue;
                if (map[x + 1, y] != Tile.Bush || map[x, y + 1] != Tile.Bush || map[x + 1, y + 1] != Tile.Bush || taken.Contains((x + 1, y)))
                    throw map.Error(y, $"the bush in column {x + 1} is not two letters wide and high");
                taken.UnionWith([(x, y), (x + 1, y), (x, y + 1), (x + 1, y + 1)]);
                float atX = (x + 1) * MapDrawing.Cell;
                float atY = (y + 1) * MapDrawing.Cell;
                Line(2, $"- {{ use: {MapCompiler.TemplateFolder}Pieces/Bush_{art}, name: Bush, at: {At(atX, atY, atY)} }}");
            }
        }
    }

    /// <summary>In the middle: bots call it the centre.</summary>
    private void WriteActor()
    {
        Line(0, "- name: MapActor");
        Line(1, $"at: {At(map.Width / 2f, map.Height / 2f, 0)}");
        Line(1, "components:");
        if (map.Node["skills"] is not { Items.Length: > 0 } skills)
        {
            Line(1, "- MapActor");
            return;
        }
        Line(1, "- MapActor:");
        Line(3, "launchSkills:");
        foreach (var skill in skills.Items)
        {
            skill.AllowKeys("skill", "at", "camp");
            var at = skill["at"]!.ToFloats(2, 2);
            Line(3, Invariant($"- {{ launchSkill: {skill.GetText("skill")}, skillPos: [{at[0]}, {at[1]}], camp: {skill.GetText("camp", "Yellow")} }}"), skill);
        }
    }

    private void Group(string name, string? manager)
    {
        Line(0, $"- name: {name}");
        if (manager is not null)
            Line(1, $"components: [{manager}]");
        Line(1, "children:");
    }

    /// <summary>What lies on the ground waits until all of it is known.</summary>
    private void Picture(string name, float x, float y, int order, float width = 0, float height = 0)
    {
        pieces.Add(new MapGround.Piece($"Map/{art}/{name}", x, y, order, width, height, map.Node["tint"]?["ground"]?.Text));
    }

    /// <summary>Groves differ a little in colour from the next ones, and each piece from its neighbour.</summary>
    private static string Tone(MapCover.Square square, bool isGrown, string? tint)
    {
        const int grove = 7;
        int kind = isGrown ? Chance((square.X + 70) / grove, (square.Y + 70) / grove, 21, 4) : 3;
        var (red, green, blue) = kind switch
        {
            0 => (1f, 0.96f, 0.82f),
            1 => (0.9f, 1f, 0.94f),
            2 => (1f, 1f, 0.9f),
            _ => (1f, 1f, 1f),
        };
        float light = 1 - 0.04f * Chance(square.X, square.Y, 22, 4);
        var under = SKColor.Parse(tint ?? "#ffffff");
        return string.Create(CultureInfo.InvariantCulture, $"#{(int)(under.Red * red * light):x2}{(int)(under.Green * green * light):x2}{(int)(under.Blue * blue * light):x2}");
    }

    private void Sprite(string path, float x, float y, float depth, int order, float width, float height, string? colour, string sorted = "", ContentNode? place = null)
    {
        string size = width > 0 ? Invariant($", size: [{width}, {height}]") : "";
        string tinted = colour is null ? "" : $", color: \"{colour}\"";
        Line(2, Invariant($"- {{ at: {At(x, y, depth)}, components: [ {{ SpriteRenderer: {{ sprite: {path}, order: {order}{size}{tinted} }} }}{sorted} ] }}"), place);
    }

    private static string OtherSide(string path) =>
        path.EndsWith("Blue", StringComparison.Ordinal) ? path[..^4] + "Red" : path.EndsWith("Red", StringComparison.Ordinal) ? path[..^3] + "Blue" : path;

    /// <summary>Empty for what looks the same on both sides.</summary>
    private static string SideLook(string path, string other, string? tint = null)
    {
        if (path == other && tint is null)
            return "";
        return $", {{ SideLook: {{ picture: {other}{(tint is null ? "" : $", tint: \"{tint}\"")} }} }}";
    }

    /// <summary>What stands lower is nearer.</summary>
    private static string At(float x, float y, float depth) => Invariant($"[{x}, {y}, {depth * 0.01f}]");

    /// <summary>Without a place of its own it comes of the map's art.</summary>
    private void Line(int depth, string line, ContentNode? place = null)
    {
        text.Append(' ', depth * 2).Append(line).Append('\n');
        lines.Add((place ?? map.Node["art"]!).Line);
    }

    private static float Middle(int tile) => (tile + 0.5f) * MapDrawing.Cell;

    private static float Near(int tile, int other, int salt) => Middle(tile) + Chance(tile, other, salt, 41) - 20;

    /// <summary>What stands beyond the edge stays there with its roots.</summary>
    private static float Away(float at, float size) => at < 0 ? MathF.Min(at, -MapDrawing.Cell / 2f) : at > size ? MathF.Max(at, size + MapDrawing.Cell / 2f) : at;

    private static int Chance(int x, int y, int salt, int choices) => MapCover.Chance(x, y, salt) % choices;

    private static string Invariant(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
