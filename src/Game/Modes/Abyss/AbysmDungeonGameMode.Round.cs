namespace ZyQ;

public partial class AbysmDungeonGameMode
{
    /// <summary>Each hero's respawn wait in seconds.</summary>
    public Dictionary<Player, int> playerReliveTimes = new();

    /// <summary>The ranking at the end of the time is still to come.</summary>
    public bool isResult;

    public override void BeginRound()
    {
        endCamera.Remember(clearSky: true);
        curBattleTime = 1;
        curAbysmDungeonBattleTime = DataManager.Constant.ADModeGameTime;
        UIBattle.Ins.Alive()?.InitDungeonUI();
        GameLogicProcess.SetCameraShakeEffectUpdate(GameManager.Ins.CorrectCameraPos);
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_DEAD, Hero_Dead_EventCallback);
        UpdateBettleTime();
        UpdateBettleCountDownTime();
        UIBattle.Ins.Alive()?.miniMap.Alive()?.InvisibleAllPoisonCircles();
        ShowHeadIcons(static player => GameManager.Ins.IsMainPlayerCamp(player.camp));
        StartSeconds();
    }

    public void OnEndRound(RoundResult result) => EndRanked(result, CorrectCameraPos, Hero_Dead_EventCallback);

    public void Hero_Dead_EventCallback(object[] args)
    {
        if (args[0] is not Player player || !battlePlayers.Contains(player))
            return;
        var tuning = DataManager.Constant;
        int drop = GetDeathDrop(tuning.ADModeDeathDrop, player.GrowPropertyCount);
        SpawnGrowProperty(drop, player.LogicPos, tuning.DropGrowMinRange, tuning.DropGrowMaxRange);
        player.GrowPropertyCount -= drop;
        RemovePlayerForce(player, SpawnForces(player.Force, player.LogicPos, tuning.DropForceMinRange, tuning.DropForceMaxRange, true));

        int wait = GetReviveTime(tuning.AD_DeathTime, tuning.AD_UpperLimitTime);
        playerReliveTimes[player] = wait;
        RespawnLater(player, wait - player.reliveReduces, static respawned => respawned.AddPlaySoulAttribute());
    }

    public void SpawnGrowProperty(int growCount, FixVector2 pos, float minRange, float maxRange) =>
        PickupScatter.Throw(growCount, DataManager.Constant.AD_DropOut, pos, minRange, maxRange);

    /// <param name="isCeil">Spawns half of the force only, rounded up.</param>
    /// <returns>The number of pickups spawned.</returns>
    public int SpawnForces(int force, FixVector2 pos, float minRange, float maxRange, bool isCeil)
    {
        if (isCeil && force > 1)
            force = (force + 1) / 2;
        PickupScatter.Throw(force, DataManager.Constant.Fr_DropOut, pos, minRange, maxRange);
        return force;
    }

    protected virtual void OnEndRoundImpl()
    {
        GameManager.Ins.EndRound(RoundResult.Win);
        UIManager.Ins.Alive()?.BroadcastEvent("EndGame");
    }

    protected override void OnSecond()
    {
        foreach (var row in DataManager.GameData.AbysmDungeonMonsterInfo)
        {
            if (row.AppearTime != curBattleTime)
                continue;
            var monster = ActorManager.SpawnWildMonster(row.Res, Common.Position2Vector(row.Position));
            SetUpMonster(monster, row.Function, row.RespawnTime, row.Direction, row.DropSkillCardRes);
        }
        if (ActorManager.mapActor.Alive() is { } map)
            map.camp = Camp.Trap;
        if (DataManager.Constant.AD_Count >= curAbysmDungeonBattleTime)
            StartCountDown();
        UpdateBettleTime();
        UpdateBettleCountDownTime();
        if (curAbysmDungeonBattleTime < 0 && isResult)
            EndByTime();
    }

    /// <summary>
    /// The ranking, and the report, of the very step in which the time ran out: a client that catches up shows its next drawn frame many
    /// steps later, and would tell of other kills than the others.
    /// </summary>
    private void EndByTime()
    {
        var place = RoundResult.Fourth;
        var camp = GameManager.Ins.MainPlayCamp;
        Log.Info($"time is up for camp {camp}");
        for (int i = 0; i < teamForceDicStart.Count; i++)
        {
            if (teamForceDicStart[i].team + 1 == (int)camp)
                place = Rank(i);
        }
        isResult = false;
        BettleField.StatSetValue((int)StatField.DungeonRank, place - RoundResult.First + 1);
        OnEndRound(place);
    }
}
