namespace ZyQ.Bots;

public sealed class IsAltarOpen : BotCondition<AnimActorBase>
{
    /// <summary>Gets the altar, open or not; stays empty for a seal.</summary>
    [Authored] public Shared<SceneObject> altarActor = new();

    protected override bool Holds()
    {
        altarActor.Value = null;
        switch (GameManager.Ins.gameMode)
        {
            case MobaGameMode arena:
                altarActor.SetActor(arena.altarActor);
                return arena.IsAltarOpen();
            case AbysmDungeonGameMode abyss:
                altarActor.SetActor(abyss.altarActor);
                return abyss.IsAltarOpen();
            default:
                return IsSealOpen();
        }
    }

    private bool IsSealOpen()
    {
        foreach (var skill in SkillManager.skills)
        {
            if (skill is SkillAltar seal && seal.IsOpen(actor.camp))
                return true;
        }
        return false;
    }
}
