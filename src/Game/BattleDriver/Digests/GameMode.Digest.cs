/*
 * Adds the state of the round's rules, such as timers, countdowns and pending ticks, to a digest.
 * BattleDigests.TakeStep calls AddTo on the current mode after all objects and keeps the result as
 * an entry of its own. The special modes add their values after those of the base.
 */
namespace ZyQ;

public partial class GameMode
{
    /// <summary>Adds what the rules of the round know beside its objects.</summary>
    public virtual void AddTo(ref Digest digest)
    {
        digest.Add(curBattleTime);
        digest.Add(curAbysmDungeonBattleTime);
        digest.Add(nextBrokenObstacleTime);
        for (int i = 0; i < spawnSkillDatas.Count; i++)
            digest.Add(spawnSkillDatas[i].curTime);
        // Respawns and countdowns hang on these.
        AutoTick.AddTo(ref digest);
        IntervalTick.AddTo(ref digest);
    }
}

public partial class DungeonBattleGameMode
{
    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(battlePlayers.Count);
        // One cooldown for each entry in list order; an empty list adds nothing.
        for (int i = 0; i < deadPlayerGhosts.Count; i++)
            digest.Add(deadPlayerGhosts[i].curCDTime);
    }
}

public partial class ForceRiteGameMode
{
    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add((int)curCountDownCamp);
        digest.Add(curCountDown);
        digest.Add(lastGenerateForceTime);
    }
}

public partial class AbysmDungeonGameMode
{
    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        for (int i = 0; i < teamForceDicStart.Count; i++)
            digest.Add(teamForceDicStart[i].team);
    }
}
