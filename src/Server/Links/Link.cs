using System.Net;
using System.Net.Sockets;
using Protocol;

namespace Server;

/// <summary>The server's end of one connection. One thread uses it, and nothing here waits.</summary>
internal abstract class Link(int mostBytes, IPAddress from)
{
    /// <summary>Bytes that may wait for a client before nobody listens to him any more: his answers would wait as well.</summary>
    protected const int MostUnread = 256 << 10;

    /// <summary>Seconds that he has then.</summary>
    private const double Patience = 30;

    private readonly FrameBuffer received = new(mostBytes);
    private ArraySegment<byte> next;
    private double unread;

    public IPAddress From => from;

    /// <summary>He has proved who he is.</summary>
    public bool IsKnown { get; set; }

    public abstract bool IsOpen { get; }

    /// <summary>Where its client is heard; null when he has no socket of his own, or nobody listens to him.</summary>
    public virtual Socket? Socket => null;

    /// <summary>He takes less than he is sent.</summary>
    protected abstract bool IsBehind { get; }

    /// <summary>Whether a whole message waits. Who sends anything else, or more than he may, is cut off.</summary>
    public bool HasMessage()
    {
        if (next.Count > 0)
            return true;
        if (IsBehind)
            return false;
        if (received.TryTake(out next))
            return true;
        Receive(received);
        bool isWhole = received.TryTake(out next);
        if (received.IsBroken)
            Close();
        return isWhole;
    }

    /// <summary>The next whole message, or null.</summary>
    public IMessage? Read()
    {
        if (!HasMessage())
            return null;
        var frame = next;
        next = default;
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

    public void Pass(double seconds)
    {
        unread = IsBehind ? unread + seconds : 0;
        if (unread > Patience)
            Close();
    }

    /// <summary>Takes in what has arrived, up to a few frames.</summary>
    protected abstract void Receive(FrameBuffer into);
}
