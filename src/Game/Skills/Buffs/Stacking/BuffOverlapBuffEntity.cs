namespace ZyQ;

public class BuffOverlapBuffEntity : BuffBaseEntity
{
    /// <summary>When the layers give their buffs.</summary>
    [Authored] public BuffTriggerType buffTriggerType;
    /// <summary>The buff whose arrival sets them off.</summary>
    [Authored] public string triggerBuffName;
    /// <summary>Plays at that moment.</summary>
    [Authored, TemplateName] public string triggerEffectRes;
    /// <summary>The layers are used up by it.</summary>
    [Authored] public bool clearSelfOnTriggerBuff = true;
    public OverlapLayer[] overlapLayers;
    /// <summary>Layers reached so far.</summary>
    public int curOverlapLayerIndex;
    public ParticleSystem curOverlapEffect;
    public BuffBaseEntity preTriggerBuff;
    /// <summary>This copy only refreshed the buff that was there.</summary>
    public bool delayRemoveSelf;
    [NoState] private bool isTriggering;

    private int LayerCount => overlapLayers?.Length ?? 0;

    public override void UpdateRender()
    {
        if (!isPendingDelete)
            hostActorBase.Alive()?.EffectFollowActor(curOverlapEffect);
        base.UpdateRender();
    }

    public override void WriteLogicLog(AnimActorBase actor)
    {
        GameLogicProcess.WriteLogicLog(
            "BuffOverlapBuffEntity->,curOverlapLayerIndex:" + curOverlapLayerIndex + ",delayRemoveSelf:" + delayRemoveSelf);
        base.WriteLogicLog(actor);
    }

    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(curOverlapLayerIndex);
        digest.Add(delayRemoveSelf);
    }

    protected override bool ApplyImpl()
    {
        if (hostActorBase.buffMgr.GetBuff(name) is { } stack)
        {
            stack.CurTime = Fix64.Zero;
            delayRemoveSelf = true;
        }
        else
        {
            Listen(ZyQEvent.EVENT_ADD_BUFF, AddBuff_Activate_EventCallback);
        }
        return true;
    }

    protected override void TickImpl()
    {
        if (delayRemoveSelf)
            RemoveSelf();
    }

    protected override void CancelImpl() => Recycle(ref curOverlapEffect);

    /// <summary>One more layer. The buff that joined may be this very one: it is the first.</summary>
    protected void AccumlateOverlapLayer(BuffBaseEntity newBuff)
    {
        int reached = curOverlapLayerIndex;
        if (buffTriggerType == BuffTriggerType.BTT_ImmediatelyBuff)
        {
            if (preTriggerBuff is not null)
                hostActorBase.RemoveBuff(preTriggerBuff);
            preTriggerBuff = Trigger(Math.Min(LayerCount - 1, reached), newBuff);
        }
        else if (buffTriggerType == BuffTriggerType.BTT_MaxLayer && reached == LayerCount - 1)
        {
            ShowTrigger();
            Trigger(reached, newBuff);
            hostActorBase.Alive()?.RemoveBuff(this);
        }
        if (hostActorBase.Alive() is null)
            return;
        if (reached < LayerCount)
        {
            Recycle(ref curOverlapEffect);
            if (!string.IsNullOrEmpty(overlapLayers[reached].effect))
                curOverlapEffect = ObjectPool.CreateParticleEffect(overlapLayers[reached].effect, hostActorBase.LogicPos.ToVector2);
        }
        curOverlapLayerIndex = Math.Min(LayerCount, reached + 1);
    }

    private void AddBuff_Activate_EventCallback(object[] p)
    {
        if (p[0] is not BuffBaseEntity newBuff || hostActorBase.Alive() is not { } actor || !newBuff.IsHost(actor))
            return;
        if (buffTriggerType == BuffTriggerType.BTT_SpeicalBuff && newBuff.name == triggerBuffName && curOverlapLayerIndex > 0)
        {
            ShowTrigger();
            Trigger(curOverlapLayerIndex - 1, newBuff);
            if (clearSelfOnTriggerBuff)
                actor.RemoveBuff(this);
        }
        if (newBuff.name == name && hostActorBase.Alive() is not null)
            AccumlateOverlapLayer(newBuff);
    }

    /// <summary>The live buff of that layer; none when the layer has no buff or the host refuses it.</summary>
    private BuffBaseEntity Trigger(int layer, BuffBaseEntity newBuff)
    {
        // What it gives may be what it waits for.
        if (isTriggering || (uint)layer >= (uint)LayerCount || overlapLayers[layer].triggerBuffEntity is not { } buff)
            return null;
        isTriggering = true;
        var given = hostActorBase.ApplyBuff(buff, newBuff.skillOwner);
        isTriggering = false;
        return given;
    }

    private void ShowTrigger()
    {
        if (hostActorBase.Alive() is { } actor && !string.IsNullOrEmpty(triggerEffectRes) && !GameLogicProcess.IsFillUpFrame)
            ObjectPool.CreateParticleEffect(triggerEffectRes, (actor.BoneAnim.Alive() ?? (Component)actor).Transform.Position.XY);
    }
}
