/*
 * Renders one asset of a content pack to a PNG file: a sheet of poses for a clip set, the enlarged
 * picture for a sprite, the laid-out scene for a template. Run mounts the pack, splits the wishes
 * into a zoom and clip names, and tries the path as each of these kinds in turn. Poses go through
 * one shared PoseDrawer, whose cache of decoded pages TemplatePreview reaches through PageOf too.
 * The pack has to be mounted before the first load.
 */
using Engine;
using SkiaSharp;

namespace ContentCompiler.Preview;

/// <summary>Draws content into a file, so that an author sees it without starting the game.</summary>
internal static class CharacterPreview
{
    /// <summary>
    /// Steps, not pictures: the loop takes in both ends, so a row shows nine poses at 0, 0.125 and
    /// so on up to 1.
    /// </summary>
    private const int Moments = 8;
    private const float CellWidth = 96;
    private const float CellHeight = 92;

    /// <summary>
    /// Its length sets the width of the whole sheet, 12 * 96 * 2 = 2304 pixels at zoom 2. With
    /// fewer than nine entries the clip rows would run off the right side.
    /// </summary>
    private static readonly string[] Headings = ["_B", "_BBS", "_BS", "_BTS", "_S", "_TBS", "_TS", "_TTS", "_T", "_TS_M", "_S_M", "_BS_M"];
    private static readonly PoseDrawer Drawer = new();

    public static int Run(string packFile, string path, string picture, string[] wishes)
    {
        if (ContentPack.Open(packFile) is not { } pack)
        {
            Console.Error.WriteLine($"there is no pack {packFile}");
            return 1;
        }
        ZyQ.GameContent.Register();
        _ = new HeadlessHost();
        Assets.Mount(pack);
        float zoom = 2;
        var clips = new List<string>();
        foreach (string wish in wishes)
        {
            // The prefix is seven characters long, so "--zoom=1.5" leaves "1.5", read with a point
            // in any locale. The last zoom given wins, and text that is no number throws.
            if (wish.StartsWith("--zoom=", StringComparison.Ordinal))
                zoom = float.Parse(wish[7..], System.Globalization.CultureInfo.InvariantCulture);
            else
                clips.Add(wish);
        }
        // The first kind that loads decides. Clip names matter only to a clip set; the other two
        // ignore them.
        using var bitmap = Assets.Load<ClipSet>(path) is { } set ? Character(set, clips, zoom)
            : Assets.Load<Sprite>(path) is { } sprite ? One(sprite, zoom)
            : Assets.Load<Template>(path) is { } template ? TemplatePreview.Draw(template, zoom)
            : null;
        if (bitmap is null)
        {
            Console.Error.WriteLine($"there is no character, picture or template '{path}'");
            return 1;
        }
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(picture, data.ToArray());
        return 0;
    }

    /// <summary>First all headings of the standing character, then a row of moments for each clip.</summary>
    private static SKBitmap Character(ClipSet set, List<string> clips, float zoom)
    {
        var skeleton = new SceneObject("preview").Add<SkeletonAnimation>();
        skeleton.Clips = set;
        // Cuts off the "_B" so that each heading can be appended: "Hero_I_B" gives "Hero_I", then
        // "Hero_I_BBS". First throws when the set has no clip with that ending.
        string idle = set.ClipNames.First(static n => n.EndsWith("_I_B", StringComparison.Ordinal))[..^2];
        var bitmap = New(Headings.Length * CellWidth * zoom, (clips.Count + 1) * CellHeight * zoom);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(new SKColor(0x7d, 0xa4, 0x5a));
        for (int i = 0; i < Headings.Length; i++)
            Draw(canvas, skeleton, idle + Headings[i], 0, i, 0, zoom);
        for (int row = 0; row < clips.Count; row++)
        {
            for (int i = 0; i <= Moments; i++)
                Draw(canvas, skeleton, clips[row], (float)i / Moments, i, row + 1, zoom);
        }
        return bitmap;
    }

    private static void Draw(SKCanvas canvas, SkeletonAnimation skeleton, string clip, float share, int column, int row, float zoom)
    {
        canvas.Save();
        // Puts the character's origin in the middle of the cell and 82% of the way down: at zoom 2
        // the first cell has it at (96, 150.88). The negative scale after it turns the y axis
        // upwards, as PoseDrawer expects.
        canvas.Translate((column + 0.5f) * CellWidth * zoom, (row + 0.82f) * CellHeight * zoom);
        canvas.Scale(zoom, -zoom);
        // A clip that the set lacks leaves its cell empty and the rest of the sheet goes on.
        if (PoseDrawer.Pose(skeleton, clip, share))
            Drawer.Draw(canvas, skeleton);
        canvas.Restore();
    }

    private static SKBitmap One(Sprite sprite, float zoom)
    {
        var bitmap = New(sprite.Texture.Width * zoom, sprite.Texture.Height * zoom);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(new SKColor(0x7d, 0xa4, 0x5a));
        using var image = SKImage.FromBitmap(PageOf(sprite.Texture));
        var t = sprite.Texture;
        canvas.DrawImage(image, new SKRect(t.PageX, t.PageY, t.PageX + t.Width, t.PageY + t.Height), new SKRect(0, 0, bitmap.Width, bitmap.Height), new SKSamplingOptions(SKFilterMode.Linear));
        return bitmap;
    }

    internal static SKBitmap New(float width, float height) => new(new SKImageInfo((int)width, (int)height, SKColorType.Rgba8888, SKAlphaType.Premul));

    internal static SKBitmap PageOf(Texture texture) => Drawer.PageOf(texture);
}
