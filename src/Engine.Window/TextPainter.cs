namespace Engine.Window;

/// <summary>Draws texts with each character where the engine placed it.</summary>
internal sealed class TextPainter(Batch batch) : IDisposable
{
    private const float LargestSize = 160;

    private readonly GlyphSheet sheet = new(batch);

    /// <summary>The place leads from local units to -1..1; the other two are half the picture's size in pixels.</summary>
    public void Draw(Text text, in Affine at, float halfWidth, float halfHeight)
    {
        if (text.Glyphs.IsEmpty || text.Color.A <= 0)
            return;
        float scale = MathF.Sqrt(at.Bx * at.Bx * halfWidth * halfWidth + at.By * at.By * halfHeight * halfHeight);
        if (scale < 0.01f)
            return;
        // Upright texts at the size of their pixels begin on whole ones, and stay sharp.
        bool upright = at.Ay == 0 && at.Bx == 0 && at.Ax > 0 && at.By > 0;
        if (text.Outline.A > 0)
        {
            var outline = text.Outline;
            outline.A *= text.Color.A;
            Pass(text, Paint.Of(outline, text.Material.Alive()), true, at, scale, upright, halfWidth, halfHeight);
        }
        Pass(text, Paint.Of(text.Color, text.Material.Alive()), false, at, scale, upright, halfWidth, halfHeight);
    }

    public void Dispose() => sheet.Dispose();

    private void Pass(Text text, Paint paint, bool outlined, in Affine at, float scale, bool upright, float halfWidth, float halfHeight)
    {
        const float Unit = 1f / GlyphSheet.Side;
        foreach (ref readonly var glyph in text.Glyphs)
        {
            float wanted = glyph.Size * scale;
            float size = Step(wanted);
            bool exact = upright && size == wanted;
            // A thin line around small letters would be lost on a bright ground.
            int outline = outlined ? Math.Clamp((int)MathF.Round(size * 0.07f), size < 12 ? 1 : 2, 8) : 0;
            var pen = at[glyph.X, glyph.Y];
            int step = 0;
            if (exact)
            {
                float x = MathF.Round((pen.X + 1) * halfWidth * GlyphSheet.Steps) / GlyphSheet.Steps;
                float whole = MathF.Floor(x);
                step = (int)((x - whole) * GlyphSheet.Steps);
                pen = new Vec2(whole / halfWidth - 1, MathF.Round((pen.Y + 1) * halfHeight) / halfHeight - 1);
            }
            var cell = sheet.Find(glyph.Face, glyph.Glyph, size, step, outline);
            if (cell.Width == 0)
                continue;
            var own = outlined ? paint : PaintOf(glyph, cell.IsPicture, text, paint);
            // From pixels of the sheet to local units, and through the text's place to the picture.
            float unit = glyph.Size / size;
            float ax = at.Ax * unit, ay = at.Ay * unit, bx = at.Bx * unit, by = at.By * unit;
            if (exact)
                (ax, by) = (1 / halfWidth, 1 / halfHeight);
            float left = cell.Left, right = cell.Left + cell.Width, top = cell.Top, low = cell.Top - cell.Height;
            float u0 = cell.X * Unit, u1 = (cell.X + cell.Width) * Unit, v0 = cell.Y * Unit, v1 = (cell.Y + cell.Height) * Unit;
            var room = batch.AddQuad(sheet.Page);
            room[0] = new Vertex(pen.X + ax * left + bx * low, pen.Y + ay * left + by * low, u0, v1, own.Color, own.Added);
            room[1] = new Vertex(pen.X + ax * left + bx * top, pen.Y + ay * left + by * top, u0, v0, own.Color, own.Added);
            room[2] = new Vertex(pen.X + ax * right + bx * top, pen.Y + ay * right + by * top, u1, v0, own.Color, own.Added);
            room[3] = new Vertex(pen.X + ax * right + bx * low, pen.Y + ay * right + by * low, u1, v1, own.Color, own.Added);
        }
    }

    /// <summary>Coloured pictures and marks inside the text have colours of their own, which fade with the text.</summary>
    private static Paint PaintOf(in PlacedGlyph glyph, bool isPicture, Text text, Paint common)
    {
        if (isPicture)
            return Paint.Of(Color.White.WithAlpha(text.Color.A), text.Material.Alive());
        if (glyph.OwnColor)
            return Paint.Of(glyph.Color.WithAlpha(glyph.Color.A * text.Color.A), text.Material.Alive());
        return common;
    }

    /// <summary>Growing texts would fill the sheet with every size: odd ones share the next step up.</summary>
    private static float Step(float size) =>
        size >= LargestSize ? LargestSize
        : size <= 32 ? MathF.Ceiling(size * 2 - 0.01f) * 0.5f
        : size <= 64 ? MathF.Ceiling(size - 0.01f)
        : MathF.Ceiling(size / 4 - 0.01f) * 4;
}
