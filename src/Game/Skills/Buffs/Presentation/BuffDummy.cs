namespace ZyQ;

/// <summary>Does nothing by itself: a name for other buffs to look for.</summary>
public class BuffDummy : BuffBase
{
    [Authored] public BuffDummyEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffDummyEntity : BuffBaseEntity;
