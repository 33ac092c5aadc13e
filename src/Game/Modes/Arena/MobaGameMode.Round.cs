/*
 * Runs the arena's round by events: deaths, fallen towers and summoned units arrive through
 * BattleEventSystem, while OnSecond brings the wild monsters. OnStartRound adds four listeners and
 * OnEndRound removes the same four, so a new one belongs in both. The fall of a main tower sets
 * the result and the camera's path before it ends the round.
 */
namespace ZyQ;

public partial class MobaGameMode
{
    /// <summary>Each hero's current respawn delay in seconds.</summary>
    public Dictionary<Player, int> playerReliveTimes = new();

    public override void BeginRound()
    {
        StartBattleTime();
        ShowHeadIcons(static _ => true);
    }

    public void OnEndRound()
    {
        // Needs the result, which the caller has already set, and must come before StartTravel,
        // which puts the camera on the start point chosen here.
        AimAtFallenTower();
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_MAIN_TOWER_DEAD, MainTower_Dead_EventCallback);
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_DEAD, Hero_Dead_EventCallback);
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_DEFENSE_TOWER_DEAD, DefenseTower_Dead_EventCallback);
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_SUMMON_NPC, Summon_NPC_EventCallback);
        OnEndRoundImpl();
        StartTravel();
    }

    protected override void OnStartRound()
    {
        base.OnStartRound();
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_MAIN_TOWER_DEAD, MainTower_Dead_EventCallback);
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_DEAD, Hero_Dead_EventCallback);
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_DEFENSE_TOWER_DEAD, DefenseTower_Dead_EventCallback);
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_SUMMON_NPC, Summon_NPC_EventCallback);
    }

    protected override void OnSecond()
    {
        if (isSpawnWildMonsters)
        {
            foreach (var row in DataManager.GameData.WildMonsterInfo)
            {
                // An exact match makes a row appear in its own second only. The rows are compared
                // before UpdateBettleTime runs.
                if (row.AppearTime != curBattleTime)
                    continue;
                var monster = ActorManager.InitWildMonster(row.Res, Common.Position2Vector(row.Position));
                SetUpMonster(monster, row.Function, row.RespawnTime, row.Direction, row.DropSkillCardRes);
            }
        }
        UpdateBettleTime();
    }

    protected void MainTower_Dead_EventCallback(object[] args)
    {
        var tower = (Tower)args[0];
        // The fallen tower's side loses: if it belongs to the main player's camp, ResultFor gets
        // false.
        result = ResultFor(!GameManager.Ins.IsMainPlayerCamp(tower.camp));
        LookFromMainPlayer(tower);
        OnEndRound();
    }

    protected void Hero_Dead_EventCallback(object[] args)
    {
        switch (args[0])
        {
            // When heroes cannot respawn, a dead player matches no case and nothing is scheduled.
            case Player player when isHeroCanRespawn:
                var tuning = DataManager.Constant;
                int delay = GetReviveTime(tuning.Moba_DeathTime, tuning.Moba_UpperLimitTime);
                playerReliveTimes[player] = delay;
                // The table keeps the full delay, while the wait is shortened: a delay of 20 with
                // reliveReduces 5 stores 20 and waits 15.
                RespawnLater(player, delay - player.reliveReduces);
                break;
            case NPC npc:
                // This keeps the lists to living units, on which the minimap check relies.
                NpcsOf(npc.camp).Remove(npc);
                break;
        }
    }

    protected void DefenseTower_Dead_EventCallback(object[] args)
    {
        if (!ActorManager.AllAnyCampDefenseTowerDestroyed())
            return;
        // Only a Defender is announced, but the overtime flag below is set in either case.
        if (args[0] is Defender fallen)
            TellOpenBase(fallen.camp);
        // The bots play by this flag, so no screen may decide when it is set.
        GameManager.Ins.IsOverTime = true;
        UIManager.Ins.Alive()?.SendEvent("BattleOverTimeEvent");
    }

    protected void Summon_NPC_EventCallback(object[] args)
    {
        if (args[0] is not NPC npc)
            return;
        npc.InitMapDisplayRange();
        NpcsOf(npc.camp).Add(npc);
    }

    /// <summary>
    /// Any camp other than Red shares the blue list, for adding and removing alike.
    /// </summary>
    private List<NPC> NpcsOf(Camp camp) => camp == Camp.Red ? redNpcs : blueNpcs;
}
