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
    }
}
