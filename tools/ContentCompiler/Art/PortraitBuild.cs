/*
 * Poses characters from the content that was just built and draws each pose into a small picture.
 * Run reads the portrait files; Read fills in a Portrait for each entry and asks the cache, and
 * only a miss leads to Take, which loads, dresses, poses and paints. The first miss mounts the
 * content through Prepare, and Run unmounts it at the end even if a portrait fails. Drawings and
 * pixels gather in two lists of the same order, which Atlas.LayOut receives together.
 */
using ContentCompiler.Building;
using ContentCompiler.Preview;
using Engine;
using SkiaSharp;

namespace ContentCompiler.Art;

/// <summary>Takes the portraits that content/portraits asks for, so that a hero's face changes with the hero.</summary>
internal sealed class PortraitBuild(List<SourceFile> files, BuildCache cache)
{
    /// <summary>
    /// Pixels for each interface unit: a portrait of 96 by 96 units becomes 144 by 144 pixels.
    /// </summary>
    private const float Pixels = 1.5f;
    private static readonly Measures Scale = new(1, Pixels, default);

    /// <summary>
    /// Entry i here and entry i of the list below are the same portrait, so both must grow
    /// together.
    /// </summary>
    private readonly List<Drawing> drawings = [];
    private readonly List<Baked[]> baked = [];
    /// <summary>
    /// Both stay null until Prepare has run, which a build with every portrait in the cache never
    /// needs.
    /// </summary>
    private PoseDrawer? drawer;
    private ContentPack? pack;

    /// <summary>
    /// The entries must already hold the built characters and textures, for portraits are loaded
    /// from them and not from the sources.
    /// </summary>
    public void Run(IReadOnlyDictionary<(string Kind, string Path), byte[]> entries, Action<string, string, byte[], SourceFile?> add)
    {
        // Goes into every cache key: a change to one of these sources, or to the module that holds
        // SkeletonAnimation, takes all portraits anew.
        string[] looks = [.. files.Where(ShowsInPortraits).Select(static f => f.Relative + f.Hash), typeof(SkeletonAnimation).Module.ModuleVersionId.ToString()];
        try
        {
            foreach (var file in files.Where(static f => f.Room == "portraits"))
                Read(file, looks, entries);
        }
        finally
        {
            if (pack is not null)
            {
                App.Reset();
                Assets.Unmount(pack);
            }
        }
        Atlas.LayOut([.. drawings], [.. baked], "/Portraits", cache, add);
    }

    /// <summary>
    /// Whatever can change a portrait has to match here, or the cache would go on giving the old
    /// picture.
    /// </summary>
    private static bool ShowsInPortraits(SourceFile file) =>
        file.Room == "characters" || file.Relative.StartsWith("art/Char_Avatar", StringComparison.Ordinal) || file.Relative.StartsWith("art/_", StringComparison.Ordinal);

    private void Read(SourceFile file, string[] looks, IReadOnlyDictionary<(string Kind, string Path), byte[]> entries)
    {
        var node = ContentNode.ParseYaml(file.Text, file.Relative);
        node.AllowKeys("all", "pictures");
        var pictures = node["pictures"] ?? throw node.Error("'pictures' is missing");
        for (int i = 0; i < pictures.Keys.Length; i++)
        {
            var portrait = new Portrait();
            // The shared values come first, so that a portrait's own can override them.
            if (node["all"] is { } all)
                ValueReader.SetMembers(portrait, all);
            var own = pictures.Items[i];
            ValueReader.SetMembers(portrait, own);
            // The file's hash stands for all values in it, and the key tells its portraits apart.
            // A change to one entry therefore retakes the whole file.
            byte[] bytes = cache.Get("portrait", [.. looks, file.Hash, pictures.Keys[i]], () => Take(portrait, own, entries).ToBytes());
            baked.Add([Baked.FromBytes(bytes)]);
            // The pivot is the middle, in interface units: 48, 48 for a portrait of 96 by 96.
            drawings.Add(new Drawing(file, Scale, [], false, (portrait.Size.X / 2, portrait.Size.Y / 2), []) { Asset = pictures.Keys[i] });
        }
    }

    private Baked Take(Portrait portrait, ContentNode node, IReadOnlyDictionary<(string Kind, string Path), byte[]> entries)
    {
        Prepare(entries);
        var set = (ClipSet?)Assets.LoadStrictly(portrait.Character, typeof(ClipSet)) ?? throw node.Error($"there is no character '{portrait.Character}'");
        var skeleton = new SceneObject("portrait").Add<SkeletonAnimation>();
        skeleton.Clips = set;
        Dress(skeleton, portrait, node);
        if (!PoseDrawer.Pose(skeleton, portrait.Clip, portrait.Moment))
            throw node.Error($"{portrait.Character} has no clip '{portrait.Clip}'");
        var info = new SKImageInfo((int)(portrait.Size.X * Pixels), (int)(portrait.Size.Y * Pixels), SKColorType.Rgba8888, SKAlphaType.Premul);
        using var bitmap = new SKBitmap(info);
        bitmap.Erase(SKColors.Transparent);
        using (var canvas = new SKCanvas(bitmap))
        {
            // Half the width and height as radii make an ellipse, or a circle if the portrait is
            // square. Other corners are given in interface units and so are scaled to pixels; 0
            // means no clipping at all.
            var corner = portrait.Round ? new Vec2(info.Width, info.Height) * 0.5f : new Vec2(portrait.Corner, portrait.Corner) * Pixels;
            if (corner.X > 0)
                canvas.ClipRoundRect(new SKRoundRect(new SKRect(1, 1, info.Width - 1, info.Height - 1), corner.X, corner.Y), SKClipOperation.Intersect, antialias: true);
            if (portrait.Back != "none")
                PaintBack(canvas, info, SKColor.TryParse(portrait.Back, out var colour) ? colour : throw node.Error($"'{portrait.Back}' is no colour"));
            // Pixels for each unit of the character: 144 pixels over a height of 46 give about
            // 3.13.
            float zoom = info.Height / portrait.Height;
            // Puts Middle at the centre of the picture. With Middle at 0, 38 the origin lands near
            // y = 191, and 38 units up from there is y = 72, half of 144. The negative scale is
            // needed because the character's y points up and the canvas's down.
            canvas.Translate(info.Width / 2f - portrait.Middle.X * zoom, info.Height / 2f + portrait.Middle.Y * zoom);
            canvas.Scale(zoom, -zoom);
            drawer!.Draw(canvas, skeleton);
        }
        skeleton.Object.DestroyNow();
        return new Baked(info.Width, info.Height, 0, info.Height, bitmap.Bytes);
    }

    private static void Dress(SkeletonAnimation skeleton, Portrait portrait, ContentNode node)
    {
        // The field names double as the names of the materials, so renaming a field also changes
        // which material is looked for. An empty look keeps what the character wears.
        foreach (var (name, look) in new[] { (nameof(portrait.Body), portrait.Body), (nameof(portrait.Weapon), portrait.Weapon), (nameof(portrait.Head), portrait.Head) })
        {
            if (look.Length == 0)
                continue;
            var worn = skeleton.BaseMaterials.FirstOrDefault(material => material.Name == name) ?? throw node.Error($"{portrait.Character} has no material '{name}'");
            worn.SetTexture(Material.MainTexture, (Texture?)Assets.LoadStrictly(look, typeof(Texture)) ?? throw node.Error($"there is no look '{look}'"));
        }
    }

    /// <summary>Light behind the head, darker towards the edge.</summary>
    private static void PaintBack(SKCanvas canvas, SKImageInfo info, SKColor colour)
    {
        using var paint = new SKPaint();
        // The plain colour lies at half the radius. At 144 pixels the radius is about 104 while
        // the lower corners are about 115 from the centre, so Clamp fills them with the darkest
        // tone.
        paint.Shader = SKShader.CreateRadialGradient(new SKPoint(info.Width * 0.5f, info.Height * 0.38f), info.Height * 0.72f,
            [Palette.Mix(colour, SKColors.White, 0.35f), colour, Palette.Mix(colour, Palette.Shade, 0.45f)], [0, 0.5f, 1], SKShaderTileMode.Clamp);
        canvas.DrawRect(0, 0, info.Width, info.Height, paint);
    }

    /// <summary>
    /// Does its work once, on the first portrait that the cache lacks; later calls return at once.
    /// </summary>
    private void Prepare(IReadOnlyDictionary<(string Kind, string Path), byte[]> entries)
    {
        if (pack is not null)
            return;
        pack = ContentPack.Of(entries);
        _ = new HeadlessHost();
        Assets.Mount(pack);
        drawer = new PoseDrawer();
    }
}
