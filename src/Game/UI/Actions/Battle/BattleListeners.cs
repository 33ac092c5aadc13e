namespace ZyQ;

// These run inside of a battle's step, and while a client catches up: they look, and change nothing.

/// <summary>This player's hero hits a tower of the others.</summary>
public class ListenMainPlayerAttackTowerEvent : ListenGameEventBase
{
    /// <summary>One of the towers or guards on the way, not the main tower.</summary>
    [Authored] public Param<bool> isDefenseTower = false;

    public override void Reset() => gameEvent = ZyQEvent.EVENT_BEHIT;

    public override void EventCallback(object[] args)
    {
        if (args[0] is not AnimActorBase tower || !(isDefenseTower.Value ? tower is DefenseTower or Defender : tower is Tower) || GameManager.Ins.IsMainPlayerCamp(tower.camp))
            return;
        if (CommonHelper.GetActuralAttackPlayer(tower.CurAttackActor, false) is not { } attacker || !GameManager.Ins.IsMe(attacker))
            return;
        // A record tells again what was counted when it happened.
        if (!GameLogicProcess.IsReplaying)
            Count((int)args[1]);
        Fire(sendEvent);
    }

    private void Count(int damage)
    {
        string key = StoredValues.UserKey(isDefenseTower.Value ? "TotalDamageToTower" : "TotalDamageToBase");
        Prefs.SetInt(key, Prefs.GetInt(key) + damage);
    }
}

/// <summary>A side takes an altar.</summary>
public class ListenAltarHoldEvent : ListenGameEventBase
{
    /// <summary>The own side, not the others.</summary>
    [Authored] public Param<bool> isAlly = false;

    public override void Reset() => gameEvent = ZyQEvent.EVENT_HOLD_ALTAR;

    public override void EventCallback(object[] args)
    {
        if ((bool)args[0] == isAlly.Value)
            Fire(sendEvent);
    }
}

/// <summary>A side loses one of the towers or guards on the way.</summary>
public class ListenDefenseTowerDestroyEvent : ListenGameEventBase
{
    /// <summary>The own side, not the others.</summary>
    [Authored] public Param<bool> isAlly = false;

    public override void Reset() => gameEvent = ZyQEvent.EVENT_DEFENSE_TOWER_DEAD;

    public override void EventCallback(object[] args)
    {
        if (args[0] is AnimActorBase tower && GameManager.Ins.IsMainPlayerCamp(tower.camp) == isAlly.Value)
            Fire(sendEvent);
    }
}

/// <summary>This player's hero calls a helper.</summary>
public class ListenMainPlayerSummonNPC : ListenGameEventBase
{
    public override void Reset() => gameEvent = ZyQEvent.EVENT_SUMMON_NPC;

    public override void EventCallback(object[] args)
    {
        if (args[0] is NPC { MasterPlayer: { } master } && GameManager.Ins.IsMe(master))
            Fire(sendEvent);
    }
}

/// <summary>An event of this player's hero. It has to be one that names a player first.</summary>
public class ListenMainPlayerEvent : ListenGameEvent
{
    public override void EventCallback(object[] args)
    {
        if (args is [Player player, ..] && GameManager.Ins.IsMe(player))
            base.EventCallback(args);
    }
}
