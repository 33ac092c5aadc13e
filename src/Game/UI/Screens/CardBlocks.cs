namespace ZyQ;

/// <summary>Blocks of players' cards, one for each side, that share a room.</summary>
public static class CardBlocks
{
    public const float Gap = 12;

    private const float MostScale = 1.45f;

    /// <summary>A card with its distance to the next.</summary>
    private static readonly Vec2 cell = new(172, 214);

    /// <summary>One or two stand side by side; further ones go below.</summary>
    public static Box2[] Split(Box2 room, int count, float between = Gap)
    {
        int columns = count > 1 ? 2 : 1;
        int rows = (count + columns - 1) / columns;
        var size = new Vec2((room.Width - between * (columns - 1)) / columns, (room.Height - Gap * (rows - 1)) / rows);
        var blocks = new Box2[count];
        for (int i = 0; i < count; i++)
        {
            blocks[i] = new Box2(
                -room.Width * 0.5f + i % columns * (size.X + between),
                room.Height * 0.5f - size.Y - i / columns * (size.Y + Gap),
                size.X,
                size.Y);
        }
        return blocks;
    }

    /// <summary>Puts the cards into the middle of the block, as large as they fit, and the field behind them.</summary>
    public static void Fill(Box2 block, UiRect field, List<UiRect> cards)
    {
        var taken = Arrange(cards, new Box2(block.X + Gap, block.Y + Gap, block.Width - Gap * 2, block.Height - Gap * 2));
        field.Anchored = block.Centre;
        field.SizeDelta = taken + new Vec2(Gap * 2, Gap * 2);
    }

    /// <summary>Gives the size that they take up.</summary>
    private static Vec2 Arrange(List<UiRect> cards, Box2 block)
    {
        if (cards.Count == 0)
            return Vec2.Zero;
        int perLine = 1;
        float scale = 0;
        for (int tried = 1; tried <= cards.Count; tried++)
        {
            int lines = (cards.Count + tried - 1) / tried;
            float fits = MathF.Min(MostScale, MathF.Min(block.Width / (tried * cell.X), block.Height / (lines * cell.Y)));
            if (fits > scale + 0.001f)
                (perLine, scale) = (tried, fits);
        }
        int rows = (cards.Count + perLine - 1) / perLine;
        for (int i = 0; i < cards.Count; i++)
        {
            int row = i / perLine;
            int inRow = Math.Min(perLine, cards.Count - row * perLine);
            var card = cards[i];
            card.LocalScale = new Vec3(scale, scale, 1);
            card.Anchored = new Vec2(
                block.X + block.Width * 0.5f + (i % perLine - (inRow - 1) * 0.5f) * cell.X * scale,
                block.Y + block.Height * 0.5f - (row - (rows - 1) * 0.5f) * cell.Y * scale);
        }
        return new Vec2(perLine * cell.X, rows * cell.Y) * scale;
    }
}
