using ZyQBase;

namespace ZyQ;

/// <summary>Disguises the host as an effect.</summary>
public class BuffFake : BuffBase
{
    [Authored] public BuffFakeEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffFakeEntity : BuffBaseEntity
{
    [Authored] public bool isMinxiMapHide;
    [Authored] public string fakeEffectName;
    public ParticleSystem fakeEffect;
    public Player curPlayer;
    [Authored] public bool isHideHalo;

    public override void UpdateRender() { /*shape*/ }
    protected override bool ApplyImpl() => default /*shape*/;
    protected override void TickImpl() { /*shape*/ }
    protected override void CancelImpl() { /*shape*/ }
}
