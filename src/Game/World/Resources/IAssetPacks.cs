namespace ZyQ;

/// <summary>The downloaded packs as the way to assets sees them.</summary>
public interface IAssetPacks
{
    /// <summary>None when no pack holds the path, or the pack lacks the name. A kept pack stays loaded.</summary>
    EngineObject Load(Type type, string param, string name, bool keep);

    LoadJob LoadAsync(Type type, string param, string name, bool keep);

    /// <summary>0 when it can't be read.</summary>
    float GetResourceVersion();

    void UnloadUnused();
}
