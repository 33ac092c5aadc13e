using System.IO;
using Protocol;

namespace ZyQ;

/// <summary>Zlib data for packets and for the list of an asset pack. Faults are logged and what was done till then is given.</summary>
public static class ZlibUtility
{
    public static byte[] CompressBytes(byte[] data) => Zlib.Deflate(data);

    public static Stream compressStream(MemoryStream source)
    {
        var output = new MemoryStream();
        output.Write(Zlib.Deflate(source.ToArray()));
        return output;
    }

    /// <summary>Inflates the bytes from <paramref name="offset"/> up to <paramref name="totalDataSize"/>.</summary>
    public static Stream DeCompressStream(byte[] source, int totalDataSize, int offset)
    {
        var output = new MemoryStream();
        string fault = Zlib.Inflate(source, offset, totalDataSize - offset, output);
        if (fault != null)
            Log.Error(fault);
        return output;
    }

    public static void copyStream(MemoryStream input, Stream output)
    {
        try
        {
            output.Write(input.ToArray());
            output.Flush();
        }
        catch (Exception e) when (e is IOException or NotSupportedException or ObjectDisposedException)
        {
            Log.Error($"copyStream Exception: {e.Message}");
        }
    }
}
