namespace ZyQ;

public partial class ForceRiteGameMode
{
    /// <summary>Battle second of the last force release.</summary>
    public int lastGenerateForceTime;

    public override void BeginRound()
    {
        endCamera.Remember(clearSky: false);
        StartBattleTime();
        ShowHeadIcons(static _ => true);
        BreakCountDown();
    }

    public void OnEndRound()
    {
        GameLogicProcess.SetCameraShakeEffectUpdate(CorrectCameraPos);
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_DEAD, Hero_Dead_EventCallback);
        OnEndRoundImpl();
    }

    public void Hero_Dead_EventCallback(object[] args)
    {
        if (args[0] is not Player player)
            return;
        var tuning = DataManager.Constant;
        int force = player.Force;
        SpawnForces(force, player.LogicPos, tuning.DropForceMinRange, tuning.DropForceMaxRange);
        RemovePlayerForce(player, force);
        if (isHeroCanRespawn)
            RespawnLater(player, tuning.Fr__DeathTime);
    }

    public void SpawnForces(int force, FixVector2 pos, float minRange, float maxRange) =>
        PickupScatter.Throw(force, DataManager.Constant.Fr_DropOut, pos, minRange, maxRange);

    protected override void OnStartRound()
    {
        base.OnStartRound();
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_DEAD, Hero_Dead_EventCallback);
    }

    protected override void OnSecond()
    {
        var tuning = DataManager.Constant;
        if (curBattleTime - lastGenerateForceTime >= tuning.Fr__OreMineral)
        {
            lastGenerateForceTime = curBattleTime;
            SpawnForces(tuning.Fr__Mineral, Common.Position2Vector(tuning.Fr__OutputMineral), tuning.SpawnForceMinRange, tuning.SpawnForceMaxRange);
        }
        UpdateBettleTime();
    }
}
