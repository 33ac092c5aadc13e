/*
 * Reports a fallen tower to the battle screen and to listeners, and sets its clip last because the
 * base death starts another.
 */
namespace ZyQ;

public class DefenseTower : TowerBase
{
    public override void DeathImpl()
    {
        UIBattle.Ins.Alive()?.PlayDestroyDefenseUIAnim(GameManager.Ins.IsMainPlayerCamp(camp));
        base.DeathImpl();
        BattleEventSystem.DispachEvent(ZyQEvent.EVENT_DEFENSE_TOWER_DEAD, this);
        PlaySmooth("Idle_3", true);
    }
}
