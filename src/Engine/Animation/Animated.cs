namespace Engine;

/// <summary>Goes on by itself after the updates of a frame, for as long as it is awake.</summary>
public interface IAnimated
{
    void Advance(float dt);

    /// <summary>Kept by <see cref="AnimationClock"/>; -1 at first.</summary>
    int AwakePlace { get; set; }
}

/// <summary>Advances what is awake. A sleeper costs nothing.</summary>
public static class AnimationClock
{
    private static readonly List<IAnimated> Awake = [];

    public static void Wake(IAnimated item)
    {
        if (item.AwakePlace >= 0)
            return;
        item.AwakePlace = Awake.Count;
        Awake.Add(item);
    }

    public static void Sleep(IAnimated item)
    {
        int place = item.AwakePlace;
        if (place < 0)
            return;
        var last = Awake[^1];
        Awake[place] = last;
        last.AwakePlace = place;
        Awake.RemoveAt(Awake.Count - 1);
        item.AwakePlace = -1;
    }

    internal static void Advance(float dt)
    {
        for (int i = Awake.Count - 1; i >= 0; i--)
        {
            if (i >= Awake.Count)
                continue;
            var item = Awake[i];
            try
            {
                item.Advance(dt);
            }
            catch (Exception e)
            {
                Sleep(item);
                Log.Error($"{item.GetType().Name} stopped: {e}");
            }
        }
    }

    internal static void Reset()
    {
        foreach (var item in Awake)
            item.AwakePlace = -1;
        Awake.Clear();
    }
}
