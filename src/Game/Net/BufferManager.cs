using System.Net.Sockets;

namespace ZyQ;

/// <summary>One array, lent in slices to receive operations. The caller locks it.</summary>
public sealed class BufferManager
{
    private readonly int m_numBytes;
    private readonly int m_bufferSize;
    private readonly Stack<int> m_freeIndexPool = new();
    private byte[] m_buffer;
    private int m_currentIndex;

    public BufferManager(int totalBytes, int bufferSize)
    {
        m_numBytes = totalBytes;
        m_bufferSize = bufferSize;
    }

    public void InitBuffer() => m_buffer = new byte[m_numBytes];

    /// <summary>False when every slice is lent.</summary>
    public bool SetBuffer(SocketAsyncEventArgs operation)
    {
        if (!m_freeIndexPool.TryPop(out int offset))
        {
            if (m_numBytes - m_bufferSize < m_currentIndex)
                return false;
            offset = m_currentIndex;
            m_currentIndex += m_bufferSize;
        }
        operation.SetBuffer(m_buffer, offset, m_bufferSize);
        return true;
    }

    public void FreeBuffer(SocketAsyncEventArgs operation)
    {
        m_freeIndexPool.Push(operation.Offset);
        operation.SetBuffer(null, 0, 0);
    }
}
