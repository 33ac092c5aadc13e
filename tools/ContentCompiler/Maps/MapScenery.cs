using Engine;

namespace ContentCompiler.Maps;

/// <summary>Pictures that somebody put on a map by hand. Nobody collides with them.</summary>
internal static class MapScenery
{
    public readonly record struct Item(string Sprite, float X, float Y, ContentNode Place);

    /// <summary>Mirrored like the letters; what is blue on the drawn side is red on the other.</summary>
    public static IEnumerable<Item> Read(MapDrawing map, string key)
    {
        if (map.Node[key] is not { } pictures)
            yield break;
        string mirror = map.Node.GetText("mirror", "none");
        for (int i = 0; i < pictures.Keys.Length; i++)
        {
            string near = "Map/Scenery/" + pictures.Keys[i];
            string far = near.Replace("Blue", "Red", StringComparison.Ordinal);
            foreach (var place in pictures.Items[i].Items)
            {
                var at = place.ToFloats(2, 2);
                bool hasRight = mirror != "none" && at[0] != map.Width / 2f;
                bool hasLower = mirror == "corners" && at[1] != map.Height / 2f;
                yield return new Item(near, at[0], at[1], place);
                if (hasRight)
                    yield return new Item(far, map.Width - at[0], at[1], place);
                if (hasLower)
                    yield return new Item(near, at[0], map.Height - at[1], place);
                if (hasRight && hasLower)
                    yield return new Item(far, map.Width - at[0], map.Height - at[1], place);
            }
        }
    }
}
