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

    /// <summary>In a pass, all before this place are still to be advanced.</summary>
    private static int current = -1;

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
        if (place < current)
        {
            Move(current - 1, place);
            place = --current;
        }
        int last = Awake.Count - 1;
        if (place < last)
            Move(last, place);
        Awake.RemoveAt(last);
        item.AwakePlace = -1;
    }

    internal static void Advance(float dt)
    {
        for (current = Awake.Count - 1; current >= 0; current--)
        {
            var item = Awake[current];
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
        current = -1;
    }

    private static void Move(int from, int to)
    {
        Awake[to] = Awake[from];
        Awake[to].AwakePlace = to;
    }
}
