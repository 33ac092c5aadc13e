namespace ZyQ.Bots;

/// <summary>Brave (1) or careful (2), by personality and the state of the dungeon.</summary>
public sealed class Strategy : BotAction<AnimActorBase>
{
    /// <summary>As SetConstant drew it.</summary>
    [Authored] public Shared<int> Personality = 0;
    /// <summary>Gets 1 or 2.</summary>
    [Authored] public Shared<int> Choice = 0;
    /// <summary>Courage is held against a number drawn between these: higher ones make careful bots.</summary>
    [Authored] public Shared<int> randMin = 50;
    [Authored] public Shared<int> randMax = 90;
    /// <summary>With fewer heroes left it is always brave.</summary>
    [Authored] public Shared<int> playerMax = 3;

    public override void Begin()
    {
        if (BettleField.GetIntValue((int)StatField.DungeonAllAlive) < playerMax.Value)
        {
            Choice.Value = 1;
            return;
        }
        int lives = DataManager.Constant.Dungeon_LivesPerPlayer + 1 - BettleField.GetIntValue(actor.Object, (int)StatField.DeadCount);
        Fix64 value = Personality.Value + 50 * (actor.CurHPPercent + (lives - 1) / 10);
        Choice.Value = value > (Fix64)GameLogicProcess.RandomRange(randMin.Value, randMax.Value) ? 1 : 2;
    }
}
