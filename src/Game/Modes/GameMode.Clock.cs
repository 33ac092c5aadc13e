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
    public void UpdateBettleTime()
    {
        RecoverHeroes();
        RefreshObstacles();
        BettleField.StatSetValue((int)StatField.BettleCD, Common.ClockText(curBattleTime));
        BettleField.StatSetValue((int)StatField.BattleTime, curBattleTime);
        curBattleTime++;
    }

    public void UpdateBettleCountDownTime()
    {
        if (curAbysmDungeonBattleTime < 0)
            return;
        BettleField.StatSetValue((int)StatField.BettleCountDownCD, $"{curAbysmDungeonBattleTime / 60:D2}:{curAbysmDungeonBattleTime % 60:D2}");
        curAbysmDungeonBattleTime--;
    }

    private void RecoverHeroes()
    {
        var tuning = DataManager.Constant;
        var players = ActorManager.GetPlayers();
        for (int i = 0; i < players.Count; i++)
        {
            var player = players[i];
            if (player.IsDead)
                continue;
            if (player.IsInUnusualState && player.IsBehitValid && !player.GetIsNoMove())
            {
                player.BreakAutoRecoverHP();
                continue;
            }
            if (player.IsFullHP || curBattleTime - player.decreaseHPTime < tuning.Recover)
                continue;
            if (player.autoRecoverHPAccumTime >= tuning.RecoverHPTime)
            {
                player.autoRecoverHPAccumTime = 0;
                player.IncreaseHP((int)(player.curMaxHP * tuning.RecoverHP), true);
                if (player.Visible)
                    ObjectPool.CreateParticleEffectInMainPlayerView(tuning.RecoverEffect, player.LogicPos.ToVector2);
            }
            player.autoRecoverHPAccumTime++;
        }
    }

    private void RefreshObstacles()
    {
        if (curBattleTime < nextBrokenObstacleTime)
            return;
        var pace = mapConfig.ElementGenerate;
        nextBrokenObstacleTime = curBattleTime + GameLogicProcess.RandomRange(pace.TimeMin, pace.TimeMax);
        int count = GameLogicProcess.RandomRange(pace.RefreshMin, pace.RefreshMax);
        if (BrokenObstacleManager.Ins.Alive() is not { } manager)
            return;
        var obstacles = manager.randomSpawnBrokenObstacles;
        for (int i = 0; i < obstacles.Count; i++)
        {
            if (obstacles[i].IsDead)
                brokenObstacleIndex.Add(i);
        }
        for (count = Math.Min(count, brokenObstacleIndex.Count); count > 0; count--)
            obstacles[CommonHelper.RandomUnique(brokenObstacleIndex)].Spawn();
        brokenObstacleIndex.Clear();
    }
}
