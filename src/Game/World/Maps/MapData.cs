namespace ZyQBase;

/// <summary>A grid file as it is.</summary>
public class MapData : SettingsAsset
{
    public byte[] data;

    public static MapData Load(AssetSource source) => new() { data = source.Bytes };
}
