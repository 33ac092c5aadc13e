/*
 * Runs the main tower's shield and reports its hit points. SpawnImpl casts the shield skill and
 * starts to listen for fallen guards; the callback removes the shield once the last of the camp's
 * guards is down. Tick passes the hit points on to the statistics and the battle screen. Death and
 * recycling both take the listener off.
 */
namespace ZyQ;

/// <summary>The main tower of a camp, shielded until all its guards have fallen.</summary>
public class Tower : TowerBase
{
    [Authored] public float pathFindingRangeRadius = 60;

    /// <summary>The skill of the shield, and what plays when it goes.</summary>
    [Authored, TemplateName] public string protectSkillRes, protectSkillFinishEffect;

    protected SkillBase protectSkill;

    public void DefenseTowerDead_EventCallback(object[] args)
    {
        // DefenseTower sends this event too, but only a Defender of the same camp gets past the
        // first two tests.
        if (args[0] is not Defender defender || defender.camp != camp || !ActorManager.AllDefenseTowerDestroyed(camp))
            return;
        // The skill may be unset or already gone; the effect and the screen animation play all the
        // same.
        if (protectSkill.Alive() is { } shield)
            SkillManager.DestorySkill(shield);
        protectSkill = null;
        if (!string.IsNullOrEmpty(protectSkillFinishEffect))
            ObjectPool.CreateParticleEffect(protectSkillFinishEffect, LogicPos.ToVector2);
        UIBattle.Ins.Alive()?.PlayTowerInvincibleAni(camp);
    }

    public override void SpawnImpl()
    {
        base.SpawnImpl();
        if (!string.IsNullOrEmpty(protectSkillRes))
            protectSkill = SkillManager.SpawnSkill(protectSkillRes, camp, LogicPos, FixVector2.zero, this);
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_DEFENSE_TOWER_DEAD, DefenseTowerDead_EventCallback);
    }

    public override void Tick()
    {
        bool isMine = GameManager.Ins.IsMainPlayerCamp(camp);
        float share = (float)CurHPPercent;
        BettleField.StatSetValue((int)(isMine ? StatField.MyTowerHP : StatField.EnemyTowerHP), share);
        UIBattle.Ins.Alive()?.ChangeTowerHP(share, isMine);
        base.Tick();
    }

    public override void DeathImpl()
    {
        base.DeathImpl();
        BattleEventSystem.DispachEvent(ZyQEvent.EVENT_MAIN_TOWER_DEAD, this);
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_DEFENSE_TOWER_DEAD, DefenseTowerDead_EventCallback);
    }

    public override void OnRecycle()
    {
        // Repeated here for a tower that is recycled without having died.
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_DEFENSE_TOWER_DEAD, DefenseTowerDead_EventCallback);
        base.OnRecycle();
    }
}
