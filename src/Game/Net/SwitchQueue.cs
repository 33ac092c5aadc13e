namespace ZyQ;

/// <summary>
/// Two queues between a producing and a consuming thread: the consumer exchanges them and empties its own, while the
/// producer fills the other.
/// </summary>
public sealed class SwitchQueue<T> where T : class
{
    private readonly System.Threading.Lock gate = new();
    private Queue<T> mProduceQueue;
    private Queue<T> mConsumeQueue;

    public SwitchQueue(int capacity = 16)
    {
        mProduceQueue = new Queue<T>(capacity);
        mConsumeQueue = new Queue<T>(capacity);
    }

    public void Push(T item)
    {
        lock (gate)
            mProduceQueue.Enqueue(item);
    }

    public void Switch()
    {
        lock (gate)
            (mProduceQueue, mConsumeQueue) = (mConsumeQueue, mProduceQueue);
    }

    public T Pop()
    {
        lock (gate)
            return mConsumeQueue.TryDequeue(out var item) ? item : null;
    }

    public bool Empty()
    {
        lock (gate)
            return mConsumeQueue.Count == 0;
    }

    public void Clear()
    {
        lock (gate)
        {
            mProduceQueue.Clear();
            mConsumeQueue.Clear();
        }
    }
}
