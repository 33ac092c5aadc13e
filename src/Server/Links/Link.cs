using Protocol;

namespace Server;

/// <summary>The server's end of one connection. One thread uses it, and nothing here waits.</summary>
internal abstract class Link(int mostBytes)
{
    private readonly FrameBuffer received = new(mostBytes);

    public abstract bool IsOpen { get; }

    /// <summary>The next whole message, or null. Who sends anything else, or more than he may, is cut off.</summary>
    public IMessage? Read()
    {
        if (!received.TryTake(out var frame))
        {
            Receive(received);
            bool isWhole = received.TryTake(out frame);
            if (received.IsBroken)
                Close();
            if (!isWhole)
                return null;
        }
        try
        {
            return Frame.Read(frame, mostBytes);
        }
        catch (WireException)
        {
            Close();
            return null;
        }
    }

    public void Send(IMessage message) => Send(Frame.Write(message));

    /// <summary>Goes out with the next <see cref="Flush"/>. Who doesn't take what he is sent is cut off in the end.</summary>
    public abstract void Send(byte[] frame);

    public abstract void Flush();

    public abstract void Close();

    /// <summary>Takes in what has arrived, up to a few frames.</summary>
    protected abstract void Receive(FrameBuffer into);
}
