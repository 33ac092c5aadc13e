/*
 * Moves bytes over the current link with two loops, one receiving and one sending. PostReceive and
 * PostSend start an operation, ProcessReceive and ProcessSend judge its result, and IOCompleted
 * carries the loop on when the operation finished later on another thread. Received bytes are
 * copied out of a pooled buffer and told to the listeners; outgoing frames wait in the link's
 * queue and leave one by one. A failed operation ends its loop and goes to Fail, which closes the
 * link.
 */
using System.Net.Sockets;

namespace ZyQ;

/// <summary>Sending and receiving. One receive and one send are under way at a time.</summary>
public sealed partial class SocketClient
{
    public override void Send(byte[] frame)
    {
        Link current;
        lock (gate)
        {
            current = link;
            if (current == null || !current.IsUp)
                return;
            current.Waiting.Enqueue(frame);
            // Only the caller that finds IsSending false starts the loop; the others just leave
            // their frame in the queue. The array is queued without a copy, so it must not be
            // changed afterwards.
            if (current.IsSending)
                return;
            current.IsSending = true;
        }
        // Called outside the gate, because a send that ends at once may lead to Fail, which takes
        // the telling lock.
        PostSend(current);
    }

    private void IOCompleted(object sender, SocketAsyncEventArgs operation)
    {
        var owner = (Link)operation.UserToken;
        switch (operation.LastOperation)
        {
            case SocketAsyncOperation.Receive:
                if (ProcessReceive(owner))
                    PostReceive(owner);
                break;
            case SocketAsyncOperation.Send:
                if (ProcessSend(owner))
                    PostSend(owner);
                break;
            default:
                throw new ArgumentException("The last operation completed on the socket was not a receive or send");
        }
    }

    private void PostReceive(Link current)
    {
        bool pending;
        // ReceiveAsync returns false when it finished at once, and then Completed is not raised,
        // so the result is handled here. Looping instead of recursing keeps the stack flat when
        // much data is waiting.
        do
        {
            bool lent;
            lock (m_bufferMgr)
                lent = m_bufferMgr.SetBuffer(current.Receive);
            if (!lent)
            {
                Log.Error("SocketClient PostReceive ProcessError");
                Fail(current, SocketError.None);
                return;
            }
            lock (gate)
            {
                // Checked and started under the gate, under which Close also runs, so the socket
                // cannot be closed between the two steps.
                if (current != link)
                {
                    Free(current);
                    return;
                }
                pending = current.Socket.ReceiveAsync(current.Receive);
            }
        }
        while (!pending && ProcessReceive(current));
    }

    /// <summary>Hands on what came. False when nothing more will come.</summary>
    private bool ProcessReceive(Link current)
    {
        var result = current.Receive.SocketError;
        int count = current.Receive.BytesTransferred;
        // Success with 0 bytes means that the server closed its side; it is handled below as an
        // end.
        if (result == System.Net.Sockets.SocketError.Success && count > 0)
        {
            lastRecvTime = Now;
            // The copy lets the pooled block go back before the listeners run. Received is reused
            // by the next receive, so a listener must take what it needs before it returns.
            current.Receive.MemoryBuffer.Span.Slice(current.Receive.Offset, count).CopyTo(current.Received);
            Free(current);
            lock (telling)
            {
                // Tested under the telling lock, which Disconnect takes too: after Disconnect
                // returns, no bytes of this link are handed on.
                if (current == link)
                    FireReceiveEvent(current.Received, count);
            }
            return true;
        }
        Free(current);
        // Judged only when a receive ends. With the last bytes at second 1000, an end at 1060 is
        // not silent, one at 1061 is.
        bool silent = Now - lastRecvTime > SilenceLimit;
        if (silent)
            Log.Error($"nothing was received for {SilenceLimit} s");
        string end = $"SocketClient ProcessReceive ProcessError {result}";
        // Whoever closes his own end has no error to tell of.
        if (result == System.Net.Sockets.SocketError.OperationAborted || current != link)
            Log.Info(end);
        else
            Log.Error(end);
        // The battle driver tells a silent server from a broken line by the first of the two codes.
        if (!Fail(current, silent ? SocketError.Silence : (int)result))
            return false;
        // Fired directly, since Fail has already removed the link and would only log a second
        // code.
        if (silent)
            FireErrorEvent(new SocketError((int)result));
        return false;
    }

    private void PostSend(Link current)
    {
        bool pending;
        do
        {
            lock (gate)
            {
                if (current != link)
                    return;
                if (!current.Waiting.TryDequeue(out var frame))
                {
                    // Cleared under the same lock that found the queue empty. Otherwise a frame
                    // queued in between would see IsSending still true and stay there unsent.
                    current.IsSending = false;
                    return;
                }
                current.Send.SetBuffer(frame, 0, frame.Length);
                pending = current.Socket.SendAsync(current.Send);
            }
        }
        while (!pending && ProcessSend(current));
    }

    private bool ProcessSend(Link current)
    {
        var result = current.Send.SocketError;
        if (result != System.Net.Sockets.SocketError.Success)
        {
            Log.Error($"SocketClient ProcessSend ProcessError {result}");
            Fail(current, (int)result);
            return false;
        }
        FireSendEvent();
        return true;
    }

    /// <summary>
    /// The buffer manager is shared by successive links, and an old link's receive may still end
    /// while a new link borrows, hence the lock.
    /// </summary>
    private void Free(Link current)
    {
        lock (m_bufferMgr)
            m_bufferMgr.FreeBuffer(current.Receive);
    }
}
