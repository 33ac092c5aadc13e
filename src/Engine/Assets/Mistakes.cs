namespace Engine;

/// <summary>
/// A mistake in content ends the reading of it, so a program hears of the first alone. Who checks content listens here: reading
/// goes on behind each mistake, and he hears of them all.
/// </summary>
public static class Mistakes
{
    private static Action<ContentException>? listener;

    public static void HearAll(Action<ContentException> hear, Action read)
    {
        var before = listener;
        listener = hear;
        try
        {
            read();
        }
        catch (ContentException e)
        {
            hear(e);
        }
        finally
        {
            listener = before;
        }
    }

    /// <summary>False when nobody listens: then the mistake has to be thrown.</summary>
    internal static bool Hears(ContentException mistake)
    {
        listener?.Invoke(mistake);
        return listener is not null;
    }

    /// <summary>Reads parts that stand side by side. False when one of them had a mistake.</summary>
    public static bool Each<T>(IEnumerable<T> parts, Action<T> read)
    {
        bool isRight = true;
        foreach (var part in parts)
        {
            try
            {
                read(part);
            }
            catch (ContentException e) when (Hears(e))
            {
                isRight = false;
            }
        }
        return isRight;
    }
}
