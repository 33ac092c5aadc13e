using ZyQBase;

namespace ZyQ;

public class BuffOverlapBuffEntity : BuffBaseEntity
{
    [Authored] public BuffTriggerType buffTriggerType;
    [Authored] public string triggerBuffName;
    [Authored] public string triggerEffectRes;
    [Authored] public bool clearSelfOnTriggerBuff = true;
    public OverlapLayer[] overlapLayers;
    /// <summary>Layers reached so far.</summary>
    public int curOverlapLayerIndex;
    public ParticleSystem curOverlapEffect;
    public BuffBaseEntity preTriggerBuff;
    /// <summary>This copy only refreshed the buff that was there.</summary>
    public bool delayRemoveSelf;

    public override void UpdateRender() { /*shape*/ }
    public override void WriteLogicLog(AnimActorBase actor) { /*shape*/ }
    protected override bool ApplyImpl() => default /*shape*/;
    protected override void TickImpl() { /*shape*/ }
    protected override void CancelImpl() { /*shape*/ }
    protected void AccumlateOverlapLayer(BuffBaseEntity newBuff) { /*shape*/ }
}
