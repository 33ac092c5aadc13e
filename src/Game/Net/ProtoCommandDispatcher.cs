/*
 * Forwards received packets and queue calls to one installed CommandHandlerBase. SetCommandHandle
 * must run before a packet is fired or the queue is processed or asked about, because those calls
 * use the handler without a null test; Clear accepts that there is none, so terminating early
 * works.
 */
namespace ZyQ;

/// <summary>Holds the one message registry, which every connection feeds.</summary>
public sealed class ProtoCommandDispatcher : Singleton<ProtoCommandDispatcher>
{
    private CommandHandlerBase _CommandHandler;

    public CommandHandlerBase CommandHandler => _CommandHandler;

    public void SetCommandHandle(CommandHandlerBase handler)
    {
        // Registration comes before the handler is stored, so FireMessage cannot reach it through
        // this class while its registry is still being filled.
        handler.RegisterMessage();
        _CommandHandler = handler;
    }

    /// <summary>Installs a registry of this class unless there is one already.</summary>
    public void SetCommandHandle<T>() where T : CommandHandlerBase, new()
    {
        if (_CommandHandler == null)
            SetCommandHandle(new T());
    }

    public void FireMessage(NetworkPacket packet, INetOwner sender = null)
    {
        if (packet != null)
            _CommandHandler.Handler(packet, sender);
    }

    public void ProcessMessage() => _CommandHandler.ProcessMessages();

    public bool IsMsgQueueEmpty() => _CommandHandler.IsMsgQueueEmpty();

    public void Clear() => _CommandHandler?.Clear();

    public override void OnTerminate() => Clear();
}
