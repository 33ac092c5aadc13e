using System.Text;

namespace ZyQ;

/// <summary>The common checksum of archives, over a text: the key by which the list of packs is searched.</summary>
public class CRC32Cls
{
    private const uint Polynomial = 0xEDB88320;

    private static CRC32Cls known;

    protected ulong[] Crc32Table;

    public static CRC32Cls ins => known ??= new CRC32Cls();

    public void GetCRC32Table()
    {
        if (Crc32Table is not null)
            return;
        var table = new ulong[256];
        for (uint i = 0; i < table.Length; i++)
        {
            uint value = i;
            for (int bit = 0; bit < 8; bit++)
                value = (value & 1) != 0 ? value >> 1 ^ Polynomial : value >> 1;
            table[i] = value;
        }
        Crc32Table = table;
    }

    /// <summary>Letters outside of ASCII count as question marks.</summary>
    public ulong GetCRC32Str(string text)
    {
        GetCRC32Table();
        ulong value = uint.MaxValue;
        foreach (byte letter in Encoding.ASCII.GetBytes(text))
            value = Crc32Table[(byte)(value ^ letter)] ^ value >> 8;
        return value ^ uint.MaxValue;
    }
}
