namespace ZyQ;

/// <summary>Hides the HP bar of the host.</summary>
public class BuffHideHpBar : BuffBase
{
    [Authored] public BuffHideHpBarEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffHideHpBarEntity : BuffBaseEntity
{
    protected override void TickImpl() => hostActorBase.ShowHPBar(false);
}
