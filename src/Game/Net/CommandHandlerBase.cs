using Protocol;

namespace ZyQ;

/// <summary>
/// Decoded messages on their way from the network thread to the main thread, and who handles them. Both servers'
/// messages go through one registry.
/// </summary>
public partial class CommandHandlerBase
{
    public delegate void MessageHandler(object message);

    private readonly record struct InternalMsg(string msgName, IMessage msgObj, INetOwner sender);

    private readonly Queue<InternalMsg> msgs = new();
    private readonly Dictionary<string, MessageHandler> _messageMap = new(StringComparer.Ordinal);

    /// <summary>Whose connection brought the message that is being handled; none between messages.</summary>
    public static INetOwner Sender { get; private set; }

    internal static partial bool LogsMessages { get; }

    public void Init() => RegisterMessage();

    /// <summary>Where a registry enters its fixed routes.</summary>
    public virtual void RegisterMessage()
    {
    }

    public void Register(string name, MessageHandler handler) => _messageMap[name] = handler;

    public bool Knows(string name) => _messageMap.ContainsKey(name);

    public void Clear() => _messageMap.Clear();

    public bool IsMsgQueueEmpty()
    {
        lock (msgs)
            return msgs.Count == 0;
    }

    public void Handler(NetworkPacket packet) => Handler(packet, null);

    /// <summary>Network thread. A message that can't be decoded waits in line too, so that its loss is told in its turn.</summary>
    public void Handler(NetworkPacket packet, INetOwner sender)
    {
        IMessage message = null;
        try
        {
            message = packet.UnSerialize();
        }
        catch (WireException e)
        {
            Log.Error(e.Message);
        }
        lock (msgs)
            msgs.Enqueue(new InternalMsg(packet.ProtoObjectName, message, sender));
    }

    /// <summary>
    /// Main thread. Handles the oldest waiting message. The lock is free while the handler runs: a handler may wait for
    /// the network thread, which needs the lock.
    /// </summary>
    public void ProcessMessages()
    {
        InternalMsg next;
        lock (msgs)
        {
            if (!msgs.TryDequeue(out next))
                return;
        }
        if (next.msgObj == null)
            throw new InvalidOperationException("ProcessMsg obj:" + next.msgName);
        if (Log.IsOn(LogLevel.Info) && LogsMessages)
            Log.Info($"RecvMsg {next.msgName} {MessageJson.WriteForLog(next.msgObj)}");
        if (!_messageMap.TryGetValue(next.msgName, out var handler))
            throw new InvalidOperationException("ProcessMsg name:" + next.msgName);
        var outer = Sender;
        Sender = next.sender;
        try
        {
            handler(next.msgObj);
        }
        finally
        {
            Sender = outer;
        }
    }
}
