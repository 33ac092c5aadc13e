using ZyQBase;

namespace ZyQ;

/// <summary>Knocks the host back.</summary>
public class BuffBackward : BuffBase
{
    [Authored] public BuffBackwardEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffBackwardEntity : BuffBaseEntity
{
    [Authored] public float hitBackRate = 0.8f;
    [Authored] public float hitBackDistance = 10;
    [Authored] public float minAttractDistance;
    [Authored] public float hitBackInitSpeed = 300;
    [Authored] public float hitBackAccel = 10;
    /// <summary>Away from the attacker.</summary>
    [Authored] public bool skillOwnerDir;
    /// <summary>The roll succeeded.</summary>
    public bool avalible;
    public AnimActorBase attackActor;

    public override void WriteLogicLog(AnimActorBase actor) { /*shape*/ }
    protected override bool ApplyImpl() => default /*shape*/;
    protected override void ExecuteImpl() { /*shape*/ }
}
