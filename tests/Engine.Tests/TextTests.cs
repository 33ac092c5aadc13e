/*
 * Checks how Text lays out its value: line breaks, preferred size, best fit, markup, letter
 * distances and memory use. New makes a text outside any canvas, and the tests then change value,
 * size or flags and read Glyphs, which must reflect the latest change. Lines counts lines by the
 * heights of the glyphs, so blank lines and lines left out don't count.
 */
namespace Engine.Tests;

public class TextTests : IDisposable
{
    /// <summary>
    /// Made for its effect on the engine, which the texts need; nobody asks the host for anything.
    /// </summary>
    public TextTests() => _ = new HeadlessHost();

    public void Dispose() => App.Reset();

    private static Text New(string value, float width, float height, float size = 20)
    {
        var text = SceneObject.NewUi("Text").Add<Text>();
        text.Rect.SizeDelta = new Vec2(width, height);
        text.FontSize = size;
        text.Align = TextAlign.TopLeft;
        text.Value = value;
        return text;
    }

    private static int Lines(Text text)
    {
        // The letters of a line share one height; rounding keeps tiny differences from counting as
        // lines.
        var heights = new SortedSet<float>();
        foreach (var glyph in text.Glyphs)
            heights.Add(MathF.Round(glyph.Y, 2));
        return heights.Count;
    }

    [Fact]
    public void A_rectangle_of_the_preferred_size_holds_the_text_on_one_line()
    {
        foreach (string value in new[] { "Save the base", "Chào mừng đến", "güçlü", "AVAWA To. Ty" })
        {
            var text = New(value, 10, 10);
            text.Rect.SizeDelta = new Vec2(text.PreferredWidth, 100);
            Assert.Equal(1, Lines(text));
            // Two units less must force a break, which shows that the preferred width isn't simply
            // generous. A single word then breaks within itself.
            text.Rect.SizeDelta -= new Vec2(2, 0);
            Assert.True(Lines(text) > 1, value);
        }
    }

    [Fact]
    public void Lines_break_at_blanks_and_within_words_only_when_a_word_is_longer_than_a_line()
    {
        var text = New("one two three", 1000, 1000);
        text.Rect.SizeDelta = new Vec2(text.PreferredWidth * 0.7f, 1000);
        Assert.Equal(2, Lines(text));
        // Y grows upwards, so lower glyphs belong to the second line: the five of "three".
        Assert.Equal(5, text.Glyphs.ToArray().Count(g => g.Y < text.Glyphs[0].Y));
        text.Value = "onetwothree";
        Assert.Equal(2, Lines(text));
        text.Value = "one\u200btwothree";
        // The zero-width space allows a break after "one", which puts the eight letters of
        // "twothree" below.
        Assert.Equal(8, text.Glyphs.ToArray().Count(g => g.Y < text.Glyphs[0].Y));
        text.Value = "one\n\ntwo";
        // Line breaks have no glyph, so index 5 is the last "o". It stands two lines below the
        // first, which is two thirds of the height of three lines.
        Assert.Equal(text.Glyphs[0].Y - text.Glyphs[5].Y, text.PreferredHeight * 2 / 3, 0.01f);
    }

    [Fact]
    public void Both_ways_to_end_a_line_look_the_same()
    {
        var text = New("one\r\ntwo", 1000, 1000);
        Assert.Equal((2, 6), (Lines(text), text.Glyphs.Length));
        Assert.Equal(New("one", 10, 10).PreferredWidth, New("one\r", 10, 10).PreferredWidth);
    }

    [Fact]
    public void Lines_that_do_not_fit_are_left_out_and_counted()
    {
        // A height of 24 holds one line of size 20. VisibleCount counts characters of the value,
        // including the line break, hence 4, whereas Glyphs holds the three letters.
        var text = New("", 1000, 24);
        Assert.Equal(4, text.VisibleCount("one\ntwo"));
        Assert.Equal(3, text.VisibleCount("one"));
        Assert.Equal(0, text.VisibleCount(""));
        text.Value = "one\ntwo";
        Assert.Equal(3, text.Glyphs.Length);
    }

    [Fact]
    public void Best_fit_shrinks_only_what_is_too_large()
    {
        var text = New("a long headline of a screen", 120, 24);
        text.BestFit = true;
        text.Wrap = false;
        Assert.Equal(1, Lines(text));
        Assert.InRange(text.Glyphs[0].Size, 8, 19);
        text.Value = "short";
        // The font size is the upper limit: a short text doesn't grow beyond 20 to fill the room.
        Assert.Equal(20, text.Glyphs[0].Size);
    }

    [Fact]
    public void Marks_colour_and_size_their_part_and_unknown_ones_are_text()
    {
        var text = New("a<Color=#ff0000>b<size=40>c</size></color>d<x>", 1000, 100);
        // Without markup, all 46 characters are shown as written. With it, a, b, c, d and the
        // three of the unknown <x> remain. Upper and lower case don't matter in the names of
        // marks.
        Assert.Equal(46, text.Glyphs.Length);
        text.Markup = true;
        var glyphs = text.Glyphs.ToArray();
        Assert.Equal(7, glyphs.Length);
        Assert.Equal([false, true, true, false, false, false, false], glyphs.Select(static g => g.OwnColor));
        Assert.Equal([20f, 20, 40, 20, 20, 20, 20], glyphs.Select(static g => g.Size));
    }

    [Fact]
    public void Combining_marks_take_no_room()
    {
        float plain = New("e", 100, 100).PreferredWidth;
        Assert.Equal(plain, New("e\u0301", 100, 100).PreferredWidth, 0.5f);
    }

    [Fact]
    public void A_number_that_changes_in_every_frame_leaves_no_garbage()
    {
        var text = New("", 200, 40);
        string[] numbers = ["100", "2345", "99", "17:04"];
        long before = 0;
        for (int i = 0; i < 2000; i++)
        {
            // The first 1000 rounds warm up caches and compiled code, so that the rest can be held
            // to exactly zero bytes.
            if (i == 1000)
                before = GC.GetAllocatedBytesForCurrentThread();
            text.Value = numbers[i % 4];
            _ = text.Glyphs.Length;
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>Pairs of letters are looked up in the font's file when first met, which may be long after it was read.</summary>
    [Fact]
    public void Letters_keep_their_distance_however_much_memory_was_taken_since()
    {
        var text = SceneObject.NewUi("Text").Add<Text>();
        text.FontSize = 100;
        text.Value = "AV";
        Assert.True(text.PreferredWidth > 50);
        GC.Collect();
        // About 100 MB are taken after a collection, so memory that the font no longer holds is
        // likely to be written over before the new pairs are looked up.
        var taken = Enumerable.Range(0, 200).Select(static _ => new byte[500_000]).ToList();
        const string Late = "qzxjkQZXJK";
        text.Value = Late;
        float together = text.PreferredWidth;
        float apart = Late.Sum(letter =>
        {
            text.Value = letter.ToString();
            return text.PreferredWidth;
        });
        // Kerning moves letters a little; a sum more than a tenth off means that the pairs were
        // read wrongly.
        Assert.InRange(together, apart * 0.9f, apart * 1.1f);
        GC.KeepAlive(taken);
    }
}
