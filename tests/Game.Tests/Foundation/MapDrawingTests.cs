using ContentCompiler.Maps;

namespace Game.Tests.Foundation;

public sealed class MapDrawingTests
{
    private const string Head = "template: M\ngrids: G\nart: Meadow\n";

    private static Dictionary<string, byte[]> Compile(string text, string table = null, string constant = null)
    {
        var made = new Dictionary<string, byte[]>();
        MapCompiler.Compile(Head + text, "maps/M.map", name => name switch { "WildMonsterInfo" => table, "Constant" => constant, _ => null }, (kind, path, bytes) => made.Add($"{kind} {path}", bytes));
        return made;
    }

    [Theory]
    [InlineData("size: [100, 30]\ntiles: |\n  P", 4, "whole letters")]
    [InlineData("size: [90, 60]\ntiles: |\n  P..", 5, "1 lines are drawn where 2 are due")]
    [InlineData("size: [90, 60]\ntiles: |\n  P..\n  ..", 7, "2 letters are drawn where 3 are due")]
    [InlineData("size: [90, 60]\ntiles: |\n  P..\n  .z.", 7, "'z' means nothing")]
    [InlineData("size: [240, 120]\nmirror: right\ntiles: |\n  ....\n  .P.\"\n  ....\n  ....", 8, "two letters wide")]
    [InlineData("size: [270, 90]\ntiles: |\n  ....#....\n  .P..#..B.\n  ....#....", 7, "'B' in column 8 can't be reached")]
    [InlineData("size: [150, 150]\nmode: arena\ntiles: |\n  .....\n  .....\n  ..W..\n  .....\n  .....", 9, "no table places anything at 'W'")]
    public void Slips_are_told_with_their_line(string text, int line, string message)
    {
        var error = Assert.Throws<ContentException>(() => Compile(text));
        Assert.Contains(message, error.Message);
        Assert.Equal(("maps/M.map", line), (error.File, error.Line));
    }

    [Theory]
    [InlineData("- { Position: [75, 75] }", null)]
    [InlineData("- { Position: { x: 75, y: 75 } }", null)]
    [InlineData("- { Position: [75, 75] }\n- { Position: [20, 75] }", "shows no 'W' at 20, 75")]
    public void What_the_tables_place_is_drawn(string table, string message)
    {
        const string text = "size: [150, 150]\nmode: arena\ntiles: |\n  .....\n  .....\n  ..W..\n  .....\n  .....";
        if (message is null)
        {
            Assert.Equal(["grid Map/G", "grid Map/G_Nav", "template Prefab/Map/M"], Compile(text, table).Keys.Order());
            return;
        }
        var error = Assert.Throws<ContentException>(() => Compile(text, table));
        Assert.Contains(message, error.Message);
        Assert.Equal(("tables/WildMonsterInfo.yaml", 2), (error.File, error.Line));
    }

    [Theory]
    [InlineData("Fr_RedSpawnPoints: [[75, 75], [1860, 75]]", "on M nobody gets away from 1860, 75")]
    [InlineData("Fr__OutputMineral: [20, 75]", "M shows no 'O' at 20, 75")]
    public void Where_heroes_start_and_force_comes_the_map_has_room(string constant, string message)
    {
        const string text = "size: [150, 150]\nmode: forcerite\ntiles: |\n  .....\n  .....\n  ..O..\n  .....\n  .....";
        Assert.Contains("Constant.yaml(1): " + message, Assert.Throws<ContentException>(() => Compile(text, constant: "- " + constant)).Message);
    }

    [Fact]
    public void Grids_hold_the_walls_and_keep_paths_a_body_away_from_them()
    {
        var made = Compile("size: [180, 210]\nmirror: right\ntiles: |\n  ...\n  .P.\n  ...\n  ..#\n  ...\n  ...\n  ...");
        TextMap.Clear();
        try
        {
            Assert.True(ZyQBase.Map.Open("G", made["grid Map/G"]));
            Assert.True(ZyQBase.NavMap.Open("G_Nav", made["grid Map/G_Nav"]));
            for (int x = 0; x < 60; x++)
            {
                Assert.Equal(x is < 20 or >= 40, ZyQBase.Map.CurrentMap.IsGridValid(x, 30));
                Assert.True(ZyQBase.Map.CurrentMap.IsGridValid(x, 29) && ZyQBase.Map.CurrentMap.IsGridValid(x, 40));
            }
            // The wall reaches from 60 to 120.
            Assert.Equal([2, 3, 14, 15], Enumerable.Range(0, 18).Where(x => ZyQBase.NavMap.CurrentMap.IsGridValid(x, 10)));
        }
        finally
        {
            TextMap.Clear();
        }
    }
}
