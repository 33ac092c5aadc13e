namespace ZyQ;

/// <summary>Gives the holder of the skill experience for hitting the host.</summary>
public class BuffAddXP : BuffBase
{
    [Authored] public BuffAddXPEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffAddXPEntity : BuffBaseEntity
{
    /// <summary>How many times the experience for each kind of host.</summary>
    [Authored] public float npcCoefflcient;
    [Authored] public float monsterCoefflcient;
    [Authored] public float heroCoefflcient;
    [Authored] public float towerCoefflcient;
    [Authored] public float brokensObstacleCoefflcient;
    [Authored] public float grassCoefflcient;
    /// <summary>The experience for one hit.</summary>
    [Authored] public int hurtAngerValue;
    public Player playerSkillHolder;

    protected override bool ApplyImpl()
    {
        var attacker = Attacker;
        playerSkillHolder = attacker as Player;
        return attacker.Alive() is not null;
    }

    protected override void ExecuteImpl()
    {
        var (coefficient, counts) = hostActorBase.actorType switch
        {
            ActorType.Player => (heroCoefflcient, playerValid),
            ActorType.NPC => (npcCoefflcient, NPCValid),
            ActorType.Monster => (monsterCoefflcient, monsterValid),
            ActorType.Building => (towerCoefflcient, towerValid),
            ActorType.BrokenObstacle => (brokensObstacleCoefflcient, isApplyBrokensObstacle),
            ActorType.Grass => (grassCoefflcient, isApplysGrass),
            _ => (0, false),
        };
        if (counts)
            playerSkillHolder.Alive()?.ChangeXP(Scalar.ToInt(coefficient * hurtAngerValue));
    }
}
