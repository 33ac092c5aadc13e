namespace ZyQ;

public enum ResourceType
{
    RT_RESOURCES = 1,
    RT_ASSETBUNDLE = 2,
}

public enum UpdateType
{
    UP_LOCAL = 1,
    UP_NET = 2,
}

/// <summary>Says where assets come from and whether they are patched at the start.</summary>
public class ResourcesSystem : SettingsAsset
{
    [Authored] public ResourceType rt = ResourceType.RT_RESOURCES;
    [Authored] public UpdateType ut = UpdateType.UP_LOCAL;
}
