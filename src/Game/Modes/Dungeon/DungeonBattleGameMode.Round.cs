namespace ZyQ;

public partial class DungeonBattleGameMode
{
    public override void BeginRound()
    {
        endCamera.Remember(clearSky: true);
        curBattleTime = 1;
        UIBattle.Ins.Alive()?.InitDungeonUI();
        GameLogicProcess.SetCameraShakeEffectUpdate(GameManager.Ins.CorrectCameraPos);
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_DEAD, Hero_Dead_EventCallback);
        UpdateBettleTime();
        UIBattle.Ins.Alive()?.miniMap.Alive()?.InvisibleAllPoisonCircles();
        ShowHeadIcons(static _ => true);
        StartSeconds();
    }

    public void OnEndRound(RoundResult result) => EndRanked(result, CorrectCameraPos, Hero_Dead_EventCallback);

    public void SpawnGrowProperty(int growCount, FixVector2 pos, float minRange, float maxRange) =>
        PickupScatter.Throw(growCount, DataManager.Constant.Dg_DropOut, pos, minRange, maxRange);

    protected override void OnSecond()
    {
        foreach (var row in DataManager.GameData.DungeonMonsterInfo)
        {
            if (row.AppearTime != curBattleTime)
                continue;
            var monster = ActorManager.SpawnWildMonster(row.Res, Common.Position2Vector(row.Position));
            SetUpMonster(monster, row.Function, row.GenerateTime, row.Direction);
        }
        LayTraps();
        UpdateBettleTime();
    }

    /// <summary>The safe area follows the poison circle, and ghosts whose time is up come back.</summary>
    protected override void TickBattleUI()
    {
        if (posionCircle.Alive() is { } circle)
            safeAreaRange = Box2.Around(circle.LogicPos.ToVector2, circle.curSafeRange);
        for (int i = 0; i < deadPlayerGhosts.Count; i++)
        {
            var ghost = deadPlayerGhosts[i];
            if (ghost.curCDTime <= 0)
            {
                respawnPlayers.Add(ghost.player);
                continue;
            }
            ghost.curCDTime -= GameTime.deltaTime;
            ShowGhostTime(ghost);
        }
        for (int i = 0; i < respawnPlayers.Count; i++)
        {
            var player = respawnPlayers[i];
            deadPlayerGhosts.Remove(FindGhost(player));
            player.EndGhostDungeon(player, ghostData);
            player.ShowGrowProperty(true);
            player.GrowPropertyCount = 0;
        }
        respawnPlayers.Clear();
    }

    protected void Hero_Dead_EventCallback(object[] args)
    {
        if (args[0] is not Player player)
            return;
        if (FindGhost(player) is not { } ghost)
        {
            deadPlayerGhosts.Add(new PlayerGhost { player = player, curCDTime = (Fix64)ghostData.AnimalTime });
            player.BeginGhostDungeon(player, ghostData);
            if (player.IsMe())
                UIBattle.Ins.Alive()?.ShowGhostHint(ghostData.AnimalTime);
            player.ShowGrowProperty(false);
            return;
        }
        ghost.deadTwice = true;
        deadPlayerGhosts.Remove(ghost);
        if (battlePlayers.Contains(player))
            Leave(player);
    }

    private void Leave(Player player)
    {
        var tuning = DataManager.Constant;
        int drop = GetDeathDrop(tuning.DungeonDeathDrop, player.GrowPropertyCount);
        SpawnGrowProperty(drop, player.LogicPos, tuning.DropGrowMinRange, tuning.DropGrowMaxRange);
        allLifeAmount--;
        BettleField.StatSetValue((int)StatField.DungeonAllAlive, allLifeAmount);
        battlePlayers.Remove(player);
        NoteEnd(player);

        var me = GameManager.Ins.mainPlayer.Alive();
        var hud = UIBattle.Ins.Alive();
        if (ReferenceEquals(player, me))
        {
            hud.Alive()?.ShowReliveCDIcon(player, 0, 0, "");
            BettleField.StatSetValue((int)StatField.DungeonRank, battlePlayers.Count + 1);
            OnEndRound(RoundResult.Lose);
            return;
        }
        hud.Alive()?.PlayDungeonPlayerDeadAni();
        if (me is not null && battlePlayers.Count == 1 && ReferenceEquals(battlePlayers[0], me))
        {
            BettleField.StatSetValue((int)StatField.DungeonRank, 1);
            GameLogicProcess.AutoMoveStop();
            OnEndRound(RoundResult.Win);
            ObjectPool.CreateParticleEffect(tuning.DungeonWinEffect, me.LogicPos.ToVector2);
            return;
        }
        hud.Alive()?.ShowReliveCDIcon(player, 0, 0, "");
    }

    private void LayTraps()
    {
        if (ActorManager.mapActor.Alive() is not { } map)
            return;
        map.camp = Camp.Trap;
        foreach (var row in DataManager.GameData.DungeonTrapInfo)
        {
            if (row.TrapStartTime != curBattleTime)
                continue;
            var trap = SkillManager.SpawnSkill(
                row.TrapRes, Camp.Trap, Common.Position2Vector(row.TrapGeneratePosition), Common.Position2Vector(row.TrapGenerateDirection), map, delayTime: 0);
            if (trap is SkillPosionCircle circle)
                posionCircle = circle;
        }
    }

    private PlayerGhost FindGhost(Player player)
    {
        for (int i = 0; i < deadPlayerGhosts.Count; i++)
        {
            if (ReferenceEquals(deadPlayerGhosts[i].player, player))
                return deadPlayerGhosts[i];
        }
        return null;
    }
}
