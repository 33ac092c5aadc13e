using System.Buffers.Binary;
using System.IO.Compression;

namespace Protocol;

/// <summary>The zlib format (RFC 1950) over arrays.</summary>
public static class Zlib
{
    public static byte[] Deflate(ReadOnlySpan<byte> data)
    {
        var output = new MemoryStream(data.Length / 2 + 64);
        using (var deflater = new ZLibStream(output, CompressionLevel.Optimal, leaveOpen: true))
            deflater.Write(data);
        return output.ToArray();
    }

    /// <summary>
    /// Appends to <paramref name="output"/> what the bytes inflate to, and tells what was wrong with them, or null. The
    /// platform's inflater takes a cut stream for a short one, so the checksum at the end is compared here.
    /// </summary>
    public static string? Inflate(byte[] source, int offset, int count, MemoryStream output, int most = Frame.MostBytes)
    {
        long start = output.Position;
        try
        {
            using var inflater = new ZLibStream(new MemoryStream(source, offset, count), CompressionMode.Decompress);
            var chunk = new byte[8192];
            for (int read; (read = inflater.Read(chunk)) > 0;)
            {
                if (output.Position - start + read > most)
                    return $"the data inflates to more than {most} bytes";
                output.Write(chunk, 0, read);
            }
        }
        // A stream that asks for a dictionary is an error of another kind.
        catch (Exception e) when (e is InvalidDataException or IOException)
        {
            return e.Message;
        }
        if (count < 6)
            return "the compressed data is cut";
        uint sum = Adler32(output.GetBuffer().AsSpan((int)start, (int)(output.Position - start)));
        return sum == BinaryPrimitives.ReadUInt32BigEndian(source.AsSpan(offset + count - 4))
            ? null
            : "the compressed data is cut or its checksum is wrong";
    }

    private static uint Adler32(ReadOnlySpan<byte> data)
    {
        // 5552 bytes are the most whose sums fit 32 bits.
        uint a = 1;
        uint b = 0;
        while (!data.IsEmpty)
        {
            int count = Math.Min(data.Length, 5552);
            foreach (byte value in data[..count])
            {
                a += value;
                b += a;
            }
            a %= 65521;
            b %= 65521;
            data = data[count..];
        }
        return b << 16 | a;
    }
}
