namespace ZyQ.Bots;

/// <summary>Whether the enemies around are stronger than the own side there, by number and hit points.</summary>
public sealed class StrengthComparison : ReversibleCondition<AnimActorBase>
{
    /// <summary>They have to be more than so many times as strong; 1 is even.</summary>
    [Authored] public Shared<float> a1 = 0f;
    /// <summary>How far around the bot heroes count, itself included.</summary>
    [Authored] public Shared<float> d1 = 0f;

    protected override bool Holds()
    {
        Fix64 range = (Fix64)d1.Value;
        int enemyCount = 0, allyCount = 0, enemyHP = 0, allyHP = 0;
        var players = ActorManager.GetPlayers();
        for (int i = 0; i < players.Count; i++)
        {
            var player = players[i];
            if (player.IsDead || !CommonHelper.InRange(actor.LogicPos.ToFixVector3, player.LogicPos.ToFixVector3, range * range))
                continue;
            if (player.camp == actor.camp)
            {
                allyCount++;
                allyHP += player.hp;
            }
            else
            {
                enemyCount++;
                enemyHP += player.hp;
            }
        }
        if (enemyCount == 0)
            return Fix64.Zero > (Fix64)a1.Value;
        if (allyCount == 0)
            return true;
        float byNumber = MathF.Sqrt((float)(enemyCount / (Fix64)allyCount));
        return byNumber * (enemyHP / (Fix64)allyHP) > (Fix64)a1.Value;
    }
}
