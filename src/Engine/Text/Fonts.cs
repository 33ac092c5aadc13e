/*
 * Chooses the typeface that draws a character and keeps what it finds in static caches. Callers
 * first take a base face from Base, then hand it with each character to For, which returns it
 * unless it lacks the glyph. Only then does Search go through the typefaces opened so far, the
 * embedded fonts and last the machine's font files. Its answer, even none, is remembered per
 * character, whatever font was asked for.
 */
using SkiaSharp;

namespace Engine;

/// <summary>Finds a face for each character: the font that was asked for, else one that came along, else one of the machine's that has it.</summary>
internal static class Fonts
{
    /// <summary>Looked at first, in this order: plain faces that read well on a screen.</summary>
    private static readonly string[] Liked = ["NotoSansCJK-Regular", "NotoSans-Regular", "wqy-microhei", "DroidSansFallback", "msyh", "PingFang", "Arial"];

    private static readonly string[] Disliked = ["Bold", "Italic", "Oblique", "Serif", "Mono", "Light", "Thin", "Black", "Typewriter"];

    /// <summary>What came along for the game's other scripts. Each is opened when the ones before it lack a character.</summary>
    private static readonly Queue<string> Shipped = new(["Thai.ttf", "Han.ttf"]);

    private static readonly FontFace?[] Common = new FontFace?[4];
    private static readonly List<SKTypeface> Opened = [];
    private static readonly Dictionary<(SKTypeface, FontStyle), FontFace> Faces = [];
    /// <summary>
    /// A null means that the search found nothing; without that entry each lookup of such a
    /// character would open the font files again.
    /// </summary>
    private static readonly Dictionary<int, SKTypeface?> Found = [];
    private static readonly HashSet<string> Told = new(StringComparer.Ordinal);
    private static List<string>? files;

    /// <summary>The face for most characters of a font; none is the common one.</summary>
    public static FontFace Base(FontDef? font, FontStyle style)
    {
        if (font.Alive()?.Typeface is { } own)
            return FaceOf(own, style);
        // The two style bits are the index: 0 normal, 1 bold, 2 italic, 3 both. Bold has a file of
        // its own, so nothing is thickened; italic only sets the slant flag.
        ref var face = ref Common[(int)style & 3];
        return face ??= new FontFace(ReadOwn((style & FontStyle.Bold) != 0 ? "Bold.ttf" : "Regular.ttf"), embolden: false, (style & FontStyle.Italic) != 0);
    }

    /// <summary>The base face when it has the character or nobody has it.</summary>
    public static FontFace For(int character, FontFace basis, FontStyle style)
    {
        // Control characters such as a tab stay with the base face, so they start no search and
        // log no error.
        if (basis.GlyphOf(character) != 0 || character < ' ')
            return basis;
        if (!Found.TryGetValue(character, out var typeface))
            Found[character] = typeface = Search(character);
        return typeface is null ? basis : FaceOf(typeface, style);
    }

    private static FontFace FaceOf(SKTypeface typeface, FontStyle style)
    {
        // Faces are shared per typeface and style because each one fills its own tables of glyphs,
        // widths and kernings.
        if (!Faces.TryGetValue((typeface, style), out var face))
            Faces[(typeface, style)] = face = new FontFace(typeface, (style & FontStyle.Bold) != 0, (style & FontStyle.Italic) != 0);
        return face;
    }

    private static SKTypeface ReadOwn(string name)
    {
        using var stream = typeof(Fonts).Assembly.GetManifestResourceStream(name)!;
        return SKTypeface.FromStream(stream);
    }

    private static SKTypeface? Search(int character)
    {
        foreach (var typeface in Opened)
        {
            if (Has(typeface, character))
                return typeface;
        }
        // Dequeuing opens each font once; one that lacks this character still joins Opened and can
        // serve a later one.
        while (Shipped.TryDequeue(out string? name))
        {
            var typeface = ReadOwn(name);
            Opened.Add(typeface);
            if (Has(typeface, character))
                return typeface;
        }
        foreach (string file in files ??= ListFiles())
        {
            using var first = SKTypeface.FromFile(file);
            if (first is null || !Has(first, character))
                continue;
            // The file is opened anew at the chosen index, since first is disposed at the end of
            // this pass.
            var typeface = SKTypeface.FromFile(file, RightOneOf(file, first));
            Opened.Add(typeface);
            return typeface;
        }
        Tell(character);
        return null;
    }

    private static bool Has(SKTypeface typeface, int character)
    {
        using var font = new SKFont(typeface);
        return font.ContainsGlyph(character);
    }

    /// <summary>Collections of Chinese characters hold a face for each country.</summary>
    private static int RightOneOf(string file, SKTypeface first)
    {
        if (!first.FamilyName.EndsWith(" JP", StringComparison.Ordinal))
            return 0;
        // With faces ending in JP, KR and SC the result is 2; a null marks the end of the
        // collection and leaves face 0.
        for (int i = 1; i < 10; i++)
        {
            using var other = SKTypeface.FromFile(file, i);
            if (other is null)
                return 0;
            if (other.FamilyName.EndsWith(" SC", StringComparison.Ordinal))
                return i;
        }
        return 0;
    }

    private static void Tell(int character)
    {
        string name = $"U+{character:X4}";
        if (Told.Add(name))
            Log.Error($"no font on this machine has {name}");
    }

    private static List<string> ListFiles()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string[] folders =
        [
            "/usr/share/fonts", "/usr/local/share/fonts", Path.Combine(home, ".local/share/fonts"), Path.Combine(home, ".fonts"),
            "/System/Library/Fonts", "/Library/Fonts", Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
        ];
        var found = new List<string>();
        var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        foreach (string folder in folders)
        {
            if (folder.Length == 0 || !Directory.Exists(folder))
                continue;
            foreach (string file in Directory.EnumerateFiles(folder, "*", options))
            {
                if (Path.GetExtension(file).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc" or ".otc")
                    found.Add(file);
            }
        }
        // The order decides which font wins, as Search takes the first file that has the
        // character. Ties go by path, so the order in which folders are enumerated does not
        // matter.
        return [.. found.Distinct().OrderBy(Rank).ThenBy(static f => f, StringComparer.Ordinal)];
    }

    private static int Rank(string file)
    {
        string name = Path.GetFileName(file);
        bool plain = !Disliked.Any(word => name.Contains(word, StringComparison.OrdinalIgnoreCase));
        int liked = Array.FindIndex(Liked, word => name.StartsWith(word, StringComparison.OrdinalIgnoreCase));
        // Lower comes first: NotoSans-Regular.ttf gets 1, an unlisted plain name 50, "Arial
        // Bold.ttf" 106 and an unlisted bold one 150.
        return (plain ? 0 : 100) + (liked >= 0 ? liked : 50);
    }
}
