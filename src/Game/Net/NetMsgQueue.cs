namespace ZyQ;

public enum NetMsgType
{
    MsgType_None = 0,
    MsgType_Connected = 1,
    MsgType_Error = 2,
    MsgType_Data = 3,
}

/// <summary>A received packet or something that happened to the connection. Pooled: whoever takes one sets every field.</summary>
public sealed class NetMsgItem
{
    private static readonly Stack<NetMsgItem> pool = new();

    public NetMsgType type;
    public NetworkPacket np;
    public SocketError error;

    public static NetMsgItem New()
    {
        lock (pool)
            return pool.TryPop(out var item) ? item : new NetMsgItem();
    }

    public static void Delete(NetMsgItem item)
    {
        // A waiting item must not keep a rejoin's megabytes.
        item.np = null;
        lock (pool)
            pool.Push(item);
    }

    public static void Clear()
    {
        lock (pool)
            pool.Clear();
    }
}

/// <summary>A queue for any threads. It is locked for each single operation only.</summary>
public sealed class NetMsgQueue
{
    private readonly Queue<NetMsgItem> m_msgQueue = new();

    public void Put(NetMsgItem item)
    {
        lock (m_msgQueue)
            m_msgQueue.Enqueue(item);
    }

    /// <summary>The oldest item, or null.</summary>
    public NetMsgItem Get()
    {
        lock (m_msgQueue)
            return m_msgQueue.TryDequeue(out var item) ? item : null;
    }

    public bool Empty()
    {
        lock (m_msgQueue)
            return m_msgQueue.Count == 0;
    }

    public void Clear()
    {
        lock (m_msgQueue)
            m_msgQueue.Clear();
    }
}
