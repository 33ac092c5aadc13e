namespace ZyQBase;

/// <summary>A grid file as it is.</summary>
public class MapData : SettingsAsset
{
    [Authored] public byte[] data;
}
