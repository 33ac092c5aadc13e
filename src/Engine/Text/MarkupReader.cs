/*
 * Tracks the style, size and colour that marks give to the text behind them. The layout calls
 * TryRead at a '<' and, on success, goes on behind the mark with the changed state; on false the
 * position stays and the bracket is set as a letter. Opening marks push or count up, closing ones
 * undo the latest of their kind.
 */
using System.Globalization;

namespace Engine;

/// <summary>Marks inside a text: color=#rrggbb, size=24, b and i in angle brackets, each closed by its name with a slash. Anything else is plain text.</summary>
internal struct MarkupReader(float size, FontStyle style)
{
    /// <summary>Marks within each other; deeper ones are plain text.</summary>
    private const int Deepest = 6;

    /// <summary>
    /// The stacks lie inside the struct, so a reader needs no arrays on the heap.
    /// </summary>
    [System.Runtime.CompilerServices.InlineArray(Deepest)]
    private struct Depths<T>
    {
        private T first;
    }

    private readonly float ownSize = size;
    private readonly FontStyle ownStyle = style;
    private Depths<Color> colors;
    private Depths<float> sizes;
    private int colorCount;
    private int sizeCount;
    /// <summary>
    /// Counted, not flagged, so that an inner closing mark leaves the outer one in force.
    /// </summary>
    private int bold;
    private int italic;

    public readonly bool HasColor => colorCount > 0;
    public readonly Color Color => colorCount > 0 ? colors[colorCount - 1] : default;
    public readonly float Size => sizeCount > 0 ? sizes[sizeCount - 1] : ownSize;
    public readonly FontStyle Style => ownStyle | (bold > 0 ? FontStyle.Bold : 0) | (italic > 0 ? FontStyle.Italic : 0);

    /// <summary>Moves behind the mark that begins here; false when there is none.</summary>
    public bool TryRead(string text, ref int at)
    {
        int end = text.IndexOf('>', at);
        // At most 23 characters may stand between the brackets. A "<b>" at 5 ends at 7 and moves
        // the position to 8.
        if (end < 0 || end - at > 24)
            return false;
        var mark = text.AsSpan(at + 1, end - at - 1);
        if (!Take(mark))
            return false;
        at = end + 1;
        return true;
    }

    private bool Take(ReadOnlySpan<char> mark)
    {
        switch (mark)
        {
            case "b":
                bold++;
                return true;
            case "/b":
                // A closing mark without an opening one is still swallowed, and the count stays at
                // 0.
                bold = Math.Max(0, bold - 1);
                return true;
            case "i":
                italic++;
                return true;
            case "/i":
                italic = Math.Max(0, italic - 1);
                return true;
            case "/color":
                colorCount = Math.Max(0, colorCount - 1);
                return true;
            case "/size":
                sizeCount = Math.Max(0, sizeCount - 1);
                return true;
        }
        if (mark.StartsWith("color=", StringComparison.OrdinalIgnoreCase) && colorCount < Deepest && Color.TryParse(mark[6..].Trim('"'), out var color))
        {
            colors[colorCount++] = color;
            return true;
        }
        // NaN, 0 and 500 fail the range and stay plain text; the invariant culture reads "1.5"
        // alike on every machine.
        if (mark.StartsWith("size=") && sizeCount < Deepest && float.TryParse(mark[5..], NumberStyles.Float, CultureInfo.InvariantCulture, out float size) && size is > 0 and < 500)
        {
            sizes[sizeCount++] = size;
            return true;
        }
        return false;
    }
}
