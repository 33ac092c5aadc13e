namespace ZyQBase;

/// <summary>Timers of the battle, in the order in which they were made.</summary>
internal sealed class TimerList<T> where T : class, ITimer
{
    private readonly List<T> running = new();
    private readonly List<T> finished = new();

    public int Count => running.Count;
    public T this[int index] => running[index];

    public T Add(T timer)
    {
        running.Add(timer);
        return timer;
    }

    public void Remove(T timer) => running.Remove(timer);

    /// <summary>A timer made during the pass takes part in it.</summary>
    public void TickAll(float deltaTime)
    {
        finished.Clear();
        for (int i = 0; i < running.Count; i++)
        {
            var timer = running[i];
            if (!timer.Tick(deltaTime))
                finished.Add(timer);
        }
        for (int i = 0; i < finished.Count; i++)
            running.Remove(finished[i]);
    }

    public void Clear()
    {
        finished.Clear();
        running.Clear();
    }
}
