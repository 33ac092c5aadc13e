namespace Engine;

/// <summary>A character's picture in its place: the pen's point on the base line, in local units of the text.</summary>
internal struct PlacedGlyph
{
    public FontFace Face;
    public ushort Glyph;
    public float X;
    public float Y;
    public float Size;

    /// <summary>Set by a mark inside the text; else the text's own colour counts.</summary>
    public bool OwnColor;
    public Color Color;
}

/// <summary>How a text is to be set.</summary>
internal readonly record struct TextRequest(
    FontDef? Font, float Size, FontStyle Style, TextAlign Align, bool Markup, bool Wrap, bool BestFit, Box2 Rect);

/// <summary>Breaks a text into lines and places its characters. Both hosts use it, so lines break alike. Its room is used again.</summary>
internal sealed class TextLayout
{
    private const float SmallestFit = 8;

    /// <summary>The blank without width: scripts that write words together mark with it where a line may break.</summary>
    private const char WordEnd = '\u200b';

    [Flags]
    private enum Trait : byte
    {
        None = 0,
        Space = 1,
        LineEnd = 2,
        MayBreakBefore = 4,
        BeginsCharacter = 8,
    }

    private struct Cell
    {
        public FontFace Face;
        public ushort Glyph;
        public Trait Traits;
        public bool OwnColor;
        public Color Color;
        public float Size;
        public float Advance;
        public float ShiftX;
        public float ShiftY;
        public int Character;
    }

    private struct Line
    {
        public int First;
        public int End;
        public float Width;
        public float Height;
        public float Ascent;
    }

    private Cell[] cells = new Cell[16];
    private Line[] lines = new Line[2];
    private PlacedGlyph[] placed = new PlacedGlyph[16];
    private int cellCount;
    private bool wordsAreMarked;
    private int lineCount;
    private int placedCount;
    private FontFace basis = null!;

    /// <summary>What is drawn.</summary>
    public ReadOnlySpan<PlacedGlyph> Glyphs => placed.AsSpan(0, placedCount);

    /// <summary>Of the lines as they were broken, hidden ones included.</summary>
    public float Width { get; private set; }
    public float Height { get; private set; }

    /// <summary>By how much it was shrunk to fit; 1 is not at all.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Characters of the text that lie on the lines which fit.</summary>
    public int VisibleCharacters { get; private set; }

    public void Set(string text, in TextRequest request)
    {
        Collect(text, request);
        float scale = 1;
        Break(request.Wrap ? request.Rect.Width : float.MaxValue);
        if (request.BestFit && !Fits(request.Rect, 1))
            scale = FindFit(request);
        Scale = scale;
        Place(text, request, scale);
    }

    /// <summary>How far from the beginning a character stands, blanks included.</summary>
    public float PlaceOf(int character)
    {
        float place = 0;
        for (int i = 0; i < cellCount && cells[i].Character < character; i++)
            place += cells[i].Advance * cells[i].Size;
        return place;
    }

    /// <summary>The character whose beginning is nearest to that distance; one behind the last is the text's end.</summary>
    public int CharacterAt(float place, int end)
    {
        float begin = 0;
        for (int i = 0; i < cellCount;)
        {
            int next = i;
            float width = 0;
            do
                width += cells[next].Advance * cells[next].Size;
            while (++next < cellCount && (cells[next].Traits & Trait.BeginsCharacter) == 0);
            if (place < begin + width / 2)
                return cells[i].Character;
            begin += width;
            i = next;
        }
        return end;
    }

    /// <summary>Reads the text into cells: runs of simple letters one by one, others through the shaper.</summary>
    private void Collect(string text, in TextRequest request)
    {
        cellCount = 0;
        wordsAreMarked = text.Contains(WordEnd);
        basis = Fonts.Base(request.Font, request.Style);
        var marks = new MarkupReader(request.Size, request.Style);
        char before = '\0';
        for (int i = 0; i < text.Length;)
        {
            if (request.Markup && text[i] == '<' && marks.TryRead(text, ref i))
            {
                before = '\0';
                continue;
            }
            var face = marks.Style == request.Style ? basis : Fonts.Base(request.Font, marks.Style);
            char c = text[i];
            if (IsShaped(c))
            {
                int end = i + 1;
                while (end < text.Length && IsShaped(text[end]))
                    end++;
                // A mark belongs to the letter before it.
                if (c < 0x370 && i > 0 && cellCount > 0 && before != '\0')
                {
                    cellCount--;
                    i--;
                }
                AddShaped(text, i, end, Fonts.For(text[i], face, marks.Style), marks);
                i = end;
                before = '\0';
                continue;
            }
            int length = char.IsHighSurrogate(c) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1]) ? 2 : 1;
            AddSimple(length == 2 ? char.ConvertToUtf32(c, text[i + 1]) : c, i, before, face, marks);
            before = length == 2 ? '\0' : c;
            i += length;
        }
    }

    private void AddSimple(int character, int at, char before, FontFace face, in MarkupReader marks)
    {
        ref var cell = ref AddCell(at, marks);
        if (character == '\n')
        {
            cell.Face = face;
            cell.Traits = Trait.LineEnd | Trait.BeginsCharacter;
            return;
        }
        // Some line ends are written as "\r\n".
        if (character is WordEnd or '\r')
        {
            cell.Face = face;
            cell.Glyph = face.GlyphOf(' ');
            cell.Traits = Trait.Space | Trait.BeginsCharacter;
            return;
        }
        // They choose between forms of the picture before them, or join two, and are seen nowhere.
        if (character is >= 0xfe00 and <= 0xfe0f or 0x200d)
        {
            cell.Face = face;
            cell.Glyph = face.GlyphOf(' ');
            return;
        }
        var found = Fonts.For(character, face, marks.Style);
        cell.Face = found;
        cell.Glyph = found.GlyphOf(character);
        cell.Advance = found.AdvanceOf(cell.Glyph);
        cell.Traits = Trait.BeginsCharacter;
        if (character is ' ' or '\t' or '\u3000')
            cell.Traits |= Trait.Space;
        else if (before != '\0' && MayBreakBetween(before, character))
            cell.Traits |= Trait.MayBreakBefore;
        if (before != '\0' && found == face && cellCount > 1 && cells[cellCount - 2].Face == face)
            cells[cellCount - 2].Advance += face.KerningOf(before, (char)character);
    }

    private void AddShaped(string text, int from, int end, FontFace face, in MarkupReader marks)
    {
        face.Shape(text.AsSpan(from, end - from), out var glyphs, out var places);
        float unit = 1f / face.Typeface.UnitsPerEm;
        int last = -1;
        for (int i = 0; i < glyphs.Length; i++)
        {
            int character = from + (int)glyphs[i].Cluster;
            ref var cell = ref AddCell(character, marks);
            cell.Face = face;
            cell.Glyph = (ushort)glyphs[i].Codepoint;
            cell.Advance = places[i].XAdvance * unit;
            cell.ShiftX = places[i].XOffset * unit;
            cell.ShiftY = places[i].YOffset * unit;
            if (character == last)
                continue;
            last = character;
            // Vowels keep to their consonant, even where a line has to be broken anywhere.
            if (!IsThaiEnding(text[character]) && (character == from || !IsThaiLeading(text[character - 1])))
                cell.Traits = Trait.BeginsCharacter;
            // Where nobody marked the words of a Thai text: most begin with or before a leading vowel.
            if (!wordsAreMarked && IsThaiLeading(text[character]))
                cell.Traits |= Trait.MayBreakBefore;
        }
    }

    private ref Cell AddCell(int character, in MarkupReader marks)
    {
        if (cellCount == cells.Length)
            Array.Resize(ref cells, cellCount * 2);
        ref var cell = ref cells[cellCount++];
        cell = default;
        cell.Character = character;
        cell.Size = marks.Size;
        cell.OwnColor = marks.HasColor;
        cell.Color = marks.Color;
        return ref cell;
    }

    /// <summary>Fills each line up to the width; the blanks at its end take no room.</summary>
    private void Break(float width)
    {
        lineCount = 0;
        Width = Height = 0;
        int first = 0;
        do
        {
            int end = EndOfLine(first, width, out float inked);
            AddLine(first, end, inked);
            first = EndsLine(end) ? end + 1 : end;
        }
        while (first < cellCount || (first == cellCount && cellCount > 0 && EndsLine(cellCount - 1)));
    }

    private bool EndsLine(int cell) => cell >= cellCount || (cells[cell].Traits & Trait.LineEnd) != 0;

    /// <summary>The cell behind the line's last one, and how far its letters reach.</summary>
    private int EndOfLine(int first, float width, out float inked)
    {
        float x = 0, inkedAtBreak = 0;
        int breakAt = -1;
        inked = 0;
        int i = first;
        for (; !EndsLine(i); i++)
        {
            ref var cell = ref cells[i];
            bool isBlank = (cell.Traits & Trait.Space) != 0;
            if (i > first && ((cell.Traits & Trait.MayBreakBefore) != 0 || (!isBlank && (cells[i - 1].Traits & Trait.Space) != 0)))
                (breakAt, inkedAtBreak) = (i, inked);
            x += cell.Advance * cell.Size;
            if (isBlank)
                continue;
            // The tolerance lets a rectangle of just the preferred width hold its text.
            if (x > width + 0.01f && i > first)
            {
                if (breakAt > 0)
                {
                    inked = inkedAtBreak;
                    return breakAt;
                }
                if ((cell.Traits & Trait.BeginsCharacter) != 0)
                    return i;
            }
            inked = x;
        }
        return i;
    }

    private void AddLine(int first, int end, float width)
    {
        float size = 0;
        for (int i = first; i < end; i++)
            size = MathF.Max(size, cells[i].Size);
        if (size == 0)
            size = first < cellCount ? cells[first].Size : cellCount > 0 ? cells[cellCount - 1].Size : 0;
        if (lineCount == lines.Length)
            Array.Resize(ref lines, lineCount * 2);
        lines[lineCount++] = new Line { First = first, End = end, Width = width, Height = size * (basis.Ascent + basis.Descent), Ascent = size * basis.Ascent };
        Width = MathF.Max(Width, width);
        Height += lines[lineCount - 1].Height;
    }

    private bool Fits(Box2 rect, float scale) => Width * scale <= rect.Width + 0.01f && Height * scale <= rect.Height + 0.01f;

    private float FindFit(in TextRequest request)
    {
        float low = MathF.Min(1, SmallestFit / MathF.Max(request.Size, 1)), high = 1;
        for (int i = 0; i < 7; i++)
        {
            float middle = (low + high) * 0.5f;
            Break(request.Wrap ? request.Rect.Width / middle : float.MaxValue);
            if (Fits(request.Rect, middle))
                low = middle;
            else
                high = middle;
        }
        Break(request.Wrap ? request.Rect.Width / low : float.MaxValue);
        return low;
    }

    /// <summary>Lines below the rectangle are left out, but the first always shows.</summary>
    private void Place(string text, in TextRequest request, float scale)
    {
        placedCount = 0;
        var rect = request.Rect;
        int shown = 0;
        float height = 0;
        while (shown < lineCount && (shown == 0 || height + lines[shown].Height * scale <= rect.Height * 1.02f))
            height += lines[shown++].Height * scale;
        VisibleCharacters = shown == lineCount ? text.Length : cells[lines[shown].First].Character;

        int column = (int)request.Align % 3;
        int row = (int)request.Align / 3;
        float top = row == 0 ? rect.YMax : row == 1 ? rect.Centre.Y + height * 0.5f : rect.YMin + height;
        if (placed.Length < cellCount)
            placed = new PlacedGlyph[Math.Max(cellCount, placed.Length * 2)];
        for (int l = 0; l < shown; l++)
        {
            ref var line = ref lines[l];
            float width = line.Width * scale;
            float x = column == 0 ? rect.XMin : column == 1 ? rect.Centre.X - width * 0.5f : rect.XMax - width;
            float y = top - line.Ascent * scale;
            top -= line.Height * scale;
            for (int i = line.First; i < line.End; i++)
            {
                ref var cell = ref cells[i];
                float size = cell.Size * scale;
                if ((cell.Traits & Trait.Space) == 0 && size > 0)
                {
                    placed[placedCount++] = new PlacedGlyph
                    {
                        Face = cell.Face,
                        Glyph = cell.Glyph,
                        X = x + cell.ShiftX * size,
                        Y = y + cell.ShiftY * size,
                        Size = size,
                        OwnColor = cell.OwnColor,
                        Color = cell.Color,
                    };
                }
                x += cell.Advance * size;
            }
        }
        Width *= scale;
        Height *= scale;
    }

    /// <summary>Marks that combine, and the scripts from Hebrew to Tibetan and Khmer.</summary>
    private static bool IsShaped(char c) => c is >= '\u0300' and < '\u0370' or >= '\u0590' and < '\u1100' or >= '\u1780' and < '\u1800';

    private static bool IsThaiLeading(char c) => c is >= '\u0e40' and <= '\u0e44';

    private static bool IsThaiEnding(char c) => c is '\u0e2f' or '\u0e30' or '\u0e32' or '\u0e33' or '\u0e45' or '\u0e46';

    private static bool MayBreakBetween(char before, int character)
    {
        if (before == '-' && !char.IsDigit((char)character))
            return true;
        if (!IsIdeograph(before) && !IsIdeograph(character))
            return false;
        return "，。、！？：；）》」』】”’…,.!?:;)%".IndexOf((char)character) < 0 && "（《「『【“‘(".IndexOf(before) < 0;
    }

    private static bool IsIdeograph(int c) => c is >= 0x2e80 and < 0xa000 or >= 0xf900 and < 0xfb00 or >= 0xff00 and < 0xffef or >= 0x20000 and < 0x32000;
}
