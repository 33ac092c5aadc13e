using Engine;

namespace ContentCompiler.Maps;

/// <summary>
/// Turns a drawn map into what a battle loads: the grid that bodies collide with, the grid that paths are found on, and the
/// template of all that stands on it. How a map is drawn is told in content/maps/Example.map.
/// </summary>
internal static class MapCompiler
{
    /// <summary>The game's setting for where grids lie.</summary>
    public const string GridFolder = "Map/";

    public const string TemplateFolder = "Prefab/Map/";
    public const string PictureFolder = "MiniMap/";

    /// <param name="readTable">Gives the text of a table by its name, or null.</param>
    /// <param name="add">Takes kind, path and bytes of each thing made.</param>
    /// <param name="ground">Bakes the ground into one layer. Without it each piece is drawn for itself.</param>
    public static void Compile(string text, string file, Func<string, string?> readTable, Action<string, string, byte[]> add, MapGround? ground = null)
    {
        var map = MapDrawing.Read(ContentNode.ParseYaml(text, file));
        var grids = new MapGrids(map);
        new MapPlaces(map, grids).Check(readTable);
        add("grid", GridFolder + map.GridName, grids.LogicFile());
        add("grid", GridFolder + map.GridName + "_Nav", grids.PathFile());
        if (map.Node["picture"] is { } name)
        {
            var picture = new MapPicture(map);
            string path = PictureFolder + name.Text;
            add("page", path, picture.Draw());
            add("sprite", path, ContentNode.ParseYaml(picture.Describe(path), file).ToBytes());
        }
        var template = new MapTemplate(map, ground);
        add("template", TemplateFolder + map.Name, Place(ContentNode.ParseYaml(template.Write(), file), template.Lines).ToBytes());
    }

    /// <summary>Nobody sees the template itself: what is wrong in it is told where the map says so.</summary>
    private static ContentNode Place(ContentNode node, IReadOnlyList<int> lines) => new()
    {
        Kind = node.Kind,
        Tag = node.Tag,
        Text = node.Text,
        Keys = node.Keys,
        Items = Array.ConvertAll(node.Items, item => Place(item, lines)),
        File = node.File,
        Line = lines[node.Line - 1],
    };
}
