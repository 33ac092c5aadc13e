namespace ZyQ;

/// <summary>In which pack an asset lies. Its names are compared by their checksums, which are worked out once.</summary>
public class AllABInfoData
{
    /// <summary>The pack, with the platform before it: "/Android/game".</summary>
    public string abpath { get; set; } = "";

    public string filename { get; set; } = "";

    /// <summary>The full name of its class.</summary>
    public string filetype { get; set; } = "";

    /// <summary>Where the asset was made.</summary>
    public string oldname { get; set; } = "";

    protected string tempoldname;
    protected string file;
    protected ulong _crc;
    protected ulong _nopathfilecrc;

    public string getoldname => tempoldname ??= oldname.ToLowerInvariant();
    public string nopathfile => file ??= LastPart(filename).ToLowerInvariant();
    public ulong crc => _crc != 0 ? _crc : _crc = CRC32Cls.ins.GetCRC32Str(getoldname);
    public ulong nopathfilecrc => _nopathfilecrc != 0 ? _nopathfilecrc : _nopathfilecrc = CRC32Cls.ins.GetCRC32Str(nopathfile);

    public static string LastPart(string path) => path[(path.LastIndexOf('/') + 1)..];
}
