namespace ZyQ.Bots;

/// <summary>One of the three nearest monsters, kept until it is dead.</summary>
public sealed class SearchRandomMonster : BotAction<AnimActorBase>
{
    private const int Nearest = 3;

    [Authored] public Shared<SceneObject> searchedActor = new();
    /// <summary>Has no effect: monsters are found anywhere.</summary>
    [Authored] public Shared<float> searchRange = 0f;

    private readonly List<WildMonster> near = new();
    private WildMonster target;

    public override TaskStatus Tick()
    {
        if (!actor.CanSearchEnemy)
            return TaskStatus.Failure;
        if (target.Alive() is not { IsAlive: true })
            target = Choose();
        bool isFit = target.Alive() is not null;
        if (isFit && GameManager.Ins.IsDungeonBattleGameMode)
        {
            Vec2 place = target.LogicPos.ToVector2;
            isFit = GameManager.Ins.gameMode.InSafeArea(place.X, place.Y);
        }
        searchedActor.SetActor(isFit ? target : null);
        return isFit ? TaskStatus.Success : TaskStatus.Failure;
    }

    private WildMonster Choose()
    {
        near.Clear();
        var monsters = ActorManager.GetWildMonsters();
        for (int i = 0; i < monsters.Count; i++)
        {
            if (monsters[i].IsDead)
                continue;
            Fix64 distance = AICommon.SqrDistance(actor, monsters[i]);
            int at = near.Count;
            while (at > 0 && AICommon.SqrDistance(actor, near[at - 1]) > distance)
                at--;
            near.Insert(at, monsters[i]);
        }
        return near.Count == 0 ? null : near[GameLogicProcess.RandomRange(0, Math.Min(Nearest, near.Count))];
    }
}
