namespace ZyQBase;

/// <summary>
/// The blocked cells of the playable area once more, a bit each, so that a footprint is laid on a whole row at a time.
/// </summary>
internal sealed class WallBits(int columns, int rows)
{
    /// <summary>Cells in one window, and the margin around the grid that a window may reach into.</summary>
    public const int Window = 64;

    private readonly int stride = columns / Window + 4;
    private readonly ulong[] words = new ulong[(columns / Window + 4) * rows];

    public void Set(int x, int y, bool blocked)
    {
        ref ulong word = ref words[y * stride + (x + Window) / Window];
        ulong bit = 1UL << (x & (Window - 1));
        word = blocked ? word | bit : word & ~bit;
    }

    /// <summary>The 64 cells from x on, the first in the lowest bit. Cells outside the grid count as free.</summary>
    public ulong Read(int x, int y)
    {
        int from = x + Window;
        if ((uint)y >= (uint)rows || from < 0 || from > columns + Window)
            return 0;
        int at = y * stride + from / Window;
        int shift = from & (Window - 1);
        ulong low = words[at] >> shift;
        return shift == 0 ? low : low | words[at + 1] << (Window - shift);
    }
}
