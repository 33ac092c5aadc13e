namespace ZyQ;

/// <summary>Puts cards of one size into the middle of a block, as large as they fit.</summary>
public static class CardBlocks
{
    private const float MostScale = 1.15f;

    /// <summary>Gives the size that they take up.</summary>
    public static Vec2 Arrange(List<UiRect> cards, Box2 block, Vec2 cell)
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
