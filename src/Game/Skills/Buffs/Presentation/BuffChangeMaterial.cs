using ZyQBase;

namespace ZyQ;

/// <summary>Replaces a material of the host.</summary>
public class BuffChangeMaterial : BuffBase
{
    [Authored] public BuffChangeMaterialEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffChangeMaterialEntity : BuffBaseEntity
{
    [Authored] public string origMatName;
    [Authored] public Material matReplace;
    [Authored] public ParticleSystem sourceEffect;
    [Authored] public string boneName;
    public ParticleSystem weaponEffect;
    public Material origMat;
    public Material preMat;

    protected override bool ApplyImpl() => default /*shape*/;
    protected override void TickImpl() { /*shape*/ }
    protected override void CancelImpl() { /*shape*/ }
}
