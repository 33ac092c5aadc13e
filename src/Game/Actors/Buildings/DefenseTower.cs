using ZyQBase;

namespace ZyQ;

public class DefenseTower : TowerBase
{
    public override void DeathImpl() { /*shape*/ }

    public override void CreateHPBar() => LoadHPBar("HP_Bar_Tower", "HP_Bar_Enemy_Tower");
}
