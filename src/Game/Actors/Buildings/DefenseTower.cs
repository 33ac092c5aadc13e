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

    public override void CreateHPBar() => LoadHPBar("HP_Bar_Tower", "HP_Bar_Enemy_Tower");
}
