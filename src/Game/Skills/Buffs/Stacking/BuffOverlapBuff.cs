namespace ZyQ;

/// <summary>When the buff of a layer is applied.</summary>
public enum BuffTriggerType
{
    BTT_MaxLayer = 0,
    /// <summary>When a buff of a certain name arrives.</summary>
    BTT_SpeicalBuff = 1,
    /// <summary>At every layer.</summary>
    BTT_ImmediatelyBuff = 2,
}

public struct OverlapLayerConfig
{
    /// <summary>On the host while he has so many layers.</summary>
    [Authored, TemplateName] public string effect;
    /// <summary>What this layer gives when it is set off.</summary>
    [Authored] public BuffBase triggerBuff;
}

public struct OverlapLayer
{
    public string effect;
    public BuffBaseEntity triggerBuffEntity;
}

/// <summary>Turns repeated applications of one buff into layers.</summary>
public class BuffOverlapBuff : BuffBase
{
    [Authored] public BuffOverlapBuffEntity _config = new();
    /// <summary>The lowest first.</summary>
    [Authored] public OverlapLayerConfig[] overlapLayerConfigs;

    /// <summary>Asked of templates too, which are never created.</summary>
    public override BuffBaseEntity Config
    {
        get
        {
            if (_config.overlapLayers is null)
                BuildLayers();
            return _config;
        }
    }

    protected override void OnCreated() => BuildLayers();

    /// <summary>Layers that grow by what they give would never stop.</summary>
    protected override string ErrorCheck()
    {
        foreach (var layer in overlapLayerConfigs ?? [])
        {
            string given = layer.triggerBuff.Alive() is BuffOverlapBuff stack ? stack._config.name : layer.triggerBuff.Alive()?.Config.name;
            if (given is not null && (given == _config.name || _config.buffTriggerType == BuffTriggerType.BTT_SpeicalBuff && given == _config.triggerBuffName))
                return $"it is set off by '{given}', which it gives itself: name that buff otherwise";
        }
        return null;
    }

    private void BuildLayers()
    {
        if (overlapLayerConfigs is { Length: > 0 } layers)
            _config.overlapLayers = Array.ConvertAll(layers, ToLayer);
    }

    private static OverlapLayer ToLayer(OverlapLayerConfig layer) => new()
    {
        effect = layer.effect,
        triggerBuffEntity = layer.triggerBuff.Alive()?.Config,
    };
}
