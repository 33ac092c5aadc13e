namespace ZyQ;

/// <summary>The host passes through others.</summary>
public class BuffVoid : BuffBase
{
    [Authored] public BuffVoidEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffVoidEntity : BuffBaseEntity
{
    protected override void ExecuteImpl()
    {
        if (hostActorBase.IsLogicCollisionEnable())
            hostActorBase.EnableLogicCollision(false);
    }

    protected override void CancelImpl() => hostActorBase.EnableLogicCollision(FindLatest<BuffVoidEntity>() is null);
}
