using ZyQBase;

namespace ZyQ;

/// <summary>Gives the holder of the skill experience for hitting the host.</summary>
public class BuffAddXP : BuffBase
{
    [Authored] public BuffAddXPEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffAddXPEntity : BuffBaseEntity
{
    [Authored] public float npcCoefflcient;
    [Authored] public float monsterCoefflcient;
    [Authored] public float heroCoefflcient;
    [Authored] public float towerCoefflcient;
    [Authored] public float brokensObstacleCoefflcient;
    [Authored] public float grassCoefflcient;
    [Authored] public int hurtAngerValue;
    public Player playerSkillHolder;

    protected override bool ApplyImpl() => default /*shape*/;
    protected override void ExecuteImpl() { /*shape*/ }
}
