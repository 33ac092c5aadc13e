namespace ZyQ.Bots;

/// <summary>The enemy with the lowest score of distance, health and the weight that the tree gives his hero.</summary>
public sealed class SearchNormal : BotAction<AnimActorBase>
{
    /// <summary>Self looks as far as <see cref="distanceBattle"/>; BaseOff as far as suits the hero's reach.</summary>
    [Authored] public SearchType searchType;
    /// <summary>Has no effect.</summary>
    [Authored] public Shared<float> distanceValueStrength = 0f;
    /// <summary>So far away an enemy scores 1, half as far a quarter. Not 0.</summary>
    [Authored] public Shared<float> distanceBattle = 0f;
    /// <summary>How far BaseOff looks for heroes who reach farther than <see cref="attackRange"/>.</summary>
    [Authored] public Shared<float> distanceForceBattle = 0f;
    /// <summary>How far it looks for all others.</summary>
    [Authored] public Shared<float> distanceSmallStep = 0f;
    /// <summary>What full health adds to the score.</summary>
    [Authored] public Shared<float> hpWeight = 0.5f;
    /// <summary>Heroes who aren't listed score 0 and come first.</summary>
    [Authored] public SharedCharWeightList charWeightList = new();
    [Authored] public Shared<float> attackRange = 0f;
    /// <summary>Gets 1 when somebody was found, else 0.</summary>
    [Authored] public Shared<int> targetInd = 0;
    /// <summary>Keeps its value when there is nobody.</summary>
    [Authored] public Shared<SceneObject> searchedActor = new();

    private readonly List<AnimActorBase> targets = new();

    public override void Begin()
    {
        targets.Clear();
        if (!actor.CanSearchEnemy || searchType is not (SearchType.Self or SearchType.BaseOff))
            return;
        float radius = searchType == SearchType.Self ? distanceBattle.Value
            : actor.attackRange > attackRange.Value ? distanceForceBattle.Value
            : distanceSmallStep.Value;
        actor.SearchActorByRange((Fix64)radius, AttackTarget.AT_Player, true, targets);
    }

    public override TaskStatus Tick()
    {
        if (!actor.CanSearchEnemy)
            return TaskStatus.Failure;
        AnimActorBase chosen = null;
        Fix64 best = Fix64.MaxValue;
        for (int i = 0; i < targets.Count; i++)
        {
            if (targets[i].Alive() is not { } target)
                continue;
            Fix64 score = ScoreOf(target);
            if (score >= best)
                continue;
            best = score;
            chosen = target;
        }
        targetInd.Value = chosen.Alive() is null ? 0 : 1;
        if (chosen.Alive() is not null)
            searchedActor.SetActor(chosen);
        return TaskStatus.Success;
    }

    private Fix64 ScoreOf(AnimActorBase target)
    {
        Fix64 share = target.CurHPPercent;
        Fix64 score = AICommon.SqrDistance(actor, target) / (Fix64)(distanceBattle.Value * distanceBattle.Value) + hpWeight.Value * share * share;
        return score * WeightOf(target.resId);
    }

    private Fix64 WeightOf(string hero)
    {
        var weights = charWeightList.Value;
        for (int i = 0; i < (weights?.Count ?? 0); i++)
        {
            if (weights[i].heroResId.Value == hero)
                return (Fix64)weights[i].weight.Value;
        }
        return Fix64.Zero;
    }
}
