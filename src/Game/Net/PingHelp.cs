/*
 * Measures the round trip to an IPv4 host with one ICMP echo request over a raw socket. PingHost
 * serializes the packet twice: first with CheckSum still 0, so that IcmpPacket.Sum can work over
 * those bytes, then with the result filled in, for sending. The call blocks its thread until an
 * answer or a socket error, and a SocketException becomes the time-out value instead of reaching
 * the caller.
 */
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;

namespace ZyQ;

/// <summary>An echo request of the internet's control protocol.</summary>
public sealed class IcmpPacket
{
    public byte Type;
    public byte SubCode;
    public ushort CheckSum;
    public ushort Identifier;
    public ushort SequenceNumber;
    public byte[] Data;

    /// <summary>
    /// Numbers are written in this machine's byte order, the same in which Sum reads its words, so
    /// the stored checksum fits the bytes on either kind of machine.
    /// </summary>
    public byte[] ToBytes()
    {
        var bytes = new byte[8 + Data.Length];
        bytes[0] = Type;
        bytes[1] = SubCode;
        BitConverter.TryWriteBytes(bytes.AsSpan(2), CheckSum);
        BitConverter.TryWriteBytes(bytes.AsSpan(4), Identifier);
        BitConverter.TryWriteBytes(bytes.AsSpan(6), SequenceNumber);
        Data.CopyTo(bytes, 8);
        return bytes;
    }

    /// <summary>The internet checksum (RFC 1071) over words in this machine's byte order.</summary>
    public static ushort Sum(ReadOnlySpan<byte> bytes)
    {
        uint sum = 0;
        foreach (ushort word in MemoryMarshal.Cast<byte, ushort>(bytes))
            sum += word;
        // Folds the carries back in; the second step catches a carry made by the first. The
        // little-endian packet of PingHost adds up to 0x1A5D9, which folds to 0xA5DA and is
        // inverted to 0x5A25.
        sum = (sum >> 16) + (sum & 0xFFFF);
        sum += sum >> 16;
        return (ushort)~sum;
    }
}

public static class PingHelp
{
    /// <summary>Milliseconds until the host answers, or the time-out. Systems that refuse raw sockets answer the time-out.</summary>
    public static int PingHost(string address, int timeout)
    {
        // Takes literal addresses only: a host name fails to parse and gives the time-out without
        // any traffic.
        if (!IPAddress.TryParse(address, out var host) || host.AddressFamily != AddressFamily.InterNetwork)
            return timeout;
        var packet = new IcmpPacket { Type = 8, Identifier = 45, Data = new byte[24] };
        Array.Fill(packet.Data, (byte)0x23);
        packet.CheckSum = IcmpPacket.Sum(packet.ToBytes());
        try
        {
            using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Raw, ProtocolType.Icmp) { SendTimeout = 1000, ReceiveTimeout = 10 };
            long start = Environment.TickCount64;
            socket.SendTo(packet.ToBytes(), new IPEndPoint(host, 0));
            if (socket.Receive(new byte[256]) < 1)
                return timeout;
            return (int)Math.Min(Environment.TickCount64 - start, timeout);
        }
        catch (SocketException e)
        {
            Log.Info($"ping {address}: {e.SocketErrorCode}");
            return timeout;
        }
    }
}
