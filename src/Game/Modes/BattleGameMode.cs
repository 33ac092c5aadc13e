namespace ZyQ;

/// <summary>What the modes with a battle share: its seconds, its monsters, the way back from death, and the way to the settlement.</summary>
public abstract partial class BattleGameMode : GameMode
{
    /// <summary>Two steps: the monster's own first step turns it, too.</summary>
    private const float FacingDelay = 0.01f;

    /// <summary>Counts the battle seconds.</summary>
    public IntervalTick it;

    /// <summary>Once a second from a second after the start on.</summary>
    protected abstract void OnSecond();

    protected void StartSeconds()
    {
        StopSeconds();
        it = IntervalTick.New(1, _ => OnSecond(), float.MaxValue, null, false);
    }

    protected void StopSeconds()
    {
        if (it is not null)
            IntervalTick.Remove(it);
        it = null;
    }

    /// <summary>The end of a fight in which places count, not sides.</summary>
    protected void EndRanked(RoundResult result, Action correctCamera, EventSystem.Callback heroDied)
    {
        GameLogicProcess.SetCameraShakeEffectUpdate(correctCamera);
        StopSeconds();
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_DEAD, heroDied);
        GameManager.Ins.EndRound(result);
        UIBattle.Ins.Alive()?.ShowDungeonSkullCountDown(false);
    }

    /// <summary>What a monster gets from its table row when it appears.</summary>
    protected static void SetUpMonster(WildMonster monster, int function, int respawnTime, Position direction, string dropSkillCardRes = null)
    {
        if (monster.Alive() is null)
            return;
        monster.SetFunctionName(Lang.Text(function));
        monster.respawnTime = respawnTime;
        if (monster is WildMonsterSkillCard cardMonster)
            cardMonster.dropSkillCardId = dropSkillCardRes;
        AutoTick.DelayExecute(FacingDelay, () =>
        {
            if (monster.Alive() is not null)
                monster.SetInitDir(Common.Position2Vector(direction).normalized);
        });
    }

    /// <summary>The wait of the first band that lasts until now, in whole seconds.</summary>
    protected static int GetReviveTime(List<MobaTime> bands, int afterLast)
    {
        foreach (var band in bands)
        {
            if ((Fix64)band.GameTime >= GameTime.time)
                return (int)band.ReviveTime;
        }
        return afterLast;
    }

    /// <summary>Brings the hero back to its spawn point if the round still runs then.</summary>
    protected static void RespawnLater(Player player, int wait, Action<Player> respawned = null)
    {
        // Not even a wait of 0 ends now: the hero is still in the middle of dying.
        AutoTick.New(wait, null, () =>
        {
            if (player.Alive() is null || !GameManager.Ins.isRoundProcessing)
                return;
            player.Respawn(player.spawnPoint);
            respawned?.Invoke(player);
        });
        if (UIBattle.Ins.Alive() is not { } hud)
            return;
        // In the Maw only the own team has faces.
        if (player.icon.Alive() is not null)
            hud.ShowReliveCDIcon(player, wait, 0, "");
        if (player.IsMe())
            hud.ShowMainPlayerReliveCDUI(wait);
    }

    protected static void SpawnGoods()
    {
        foreach (var row in DataManager.GameData.DungeonGoodsInfo)
            SkillManager.SpawnSkill(row.Res, (Camp)row.Camp, Common.Position2Vector(row.Position), FixVector2.zero, ActorManager.mapActor, delayTime: 0);
    }

    /// <summary>What a hero drops of the items it carries; the last row holds for all above it.</summary>
    protected static int GetDeathDrop(List<D_DeathDrop> rows, int carried) =>
        rows.Count == 0 ? 0 : rows[Math.Clamp(carried, 0, rows.Count - 1)].Drop;

    /// <summary>The map's places for heroes, in table order.</summary>
    protected List<FixVector2> GetBornPoints()
    {
        var points = new List<FixVector2>();
        foreach (var row in DataManager.GameData.DungeonHeroBornPointInfo)
        {
            if (row.MapId == mapId)
                points.Add(new FixVector2(row.BornPointPosition.x, row.BornPointPosition.y));
        }
        int heroes = ActorManager.GetPlayers().Count;
        if (points.Count < heroes)
            Log.Error($"map {mapId} has {points.Count} places for {heroes} heroes");
        if (points.Count == 0)
            points.Add(CommonHelper.FindMapValidPos(Map.CurrentMap.Center));
        return points;
    }
}
