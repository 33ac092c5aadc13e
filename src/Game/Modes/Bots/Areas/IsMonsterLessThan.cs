namespace ZyQ.Bots;

/// <summary>Counts the monsters around a side's main tower.</summary>
public sealed class IsMonsterLessThan : ReversibleCondition<AnimActorBase>
{
    /// <summary>Whose tower.</summary>
    [Authored] public AICampType campType;
    [Authored] public Shared<int> monsterCount = 0;
    /// <summary>How far around it they count.</summary>
    [Authored] public Shared<float> baseRange = 0f;

    private AnimActorBase tower;

    public override void Begin() => tower = GameManager.Ins.GetTower(actor.camp, campType == AICampType.Ally);

    protected override bool Holds()
    {
        int count = tower.Alive()?.SearchActorByRangeCount(tower.LogicPos.ToFixVector3, (Fix64)baseRange.Value, AttackTarget.AT_Monster, true) ?? 0;
        return count < monsterCount.Value;
    }
}
