using ZyQBase;

namespace ZyQ;

public partial class GameMode
{
    /// <summary>Whole seconds of battle.</summary>
    public int curBattleTime;

    /// <summary>Seconds left on the abyss countdown; below 0 the display stands still.</summary>
    public int curAbysmDungeonBattleTime;

    public int nextBrokenObstacleTime;
    public List<int> brokenObstacleIndex = new();

    public int CurBattleTime => curBattleTime;

    /// <summary>One battle second: regeneration, obstacles, clock text, then the clock itself.</summary>
    public void UpdateBettleTime() { /*shape*/ }

    public void UpdateBettleCountDownTime() { /*shape*/ }
}
