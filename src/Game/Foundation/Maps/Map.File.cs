using ZyQ;

namespace ZyQBase;

public partial class Map
{
    public static void LoadMap(string mapDataRes) => OpenFile(mapDataRes);

    /// <summary>A map that is there already stays. A damaged file leaves no map at all.</summary>
    public static bool OpenFile(string mapDataRes) => default /*shape*/;
}
