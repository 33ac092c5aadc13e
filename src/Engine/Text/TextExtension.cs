namespace Engine;

public static class TextExtension
{
    private const string Rest = "...";

    /// <summary>Shows as much of a value as its rectangle holds, and dots in place of the rest.</summary>
    public static void SetTextWithEllipsis(this Text text, string value)
    {
        int count = text.VisibleCount(value);
        if (count < value.Length)
        {
            // The dots want room of their own.
            while (count > 0 && (char.IsLowSurrogate(value[count]) || text.VisibleCount(value[..count] + Rest) < count + Rest.Length))
                count--;
            value = value[..count] + Rest;
        }
        text.Value = value;
    }
}
