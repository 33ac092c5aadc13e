using ZyQBase;

namespace ZyQ;

/// <summary>The main tower of a camp, shielded until all its guards have fallen.</summary>
public class Tower : TowerBase
{
    [Authored] public float pathFindingRangeRadius = 60;

    /// <summary>The skill of the shield, and what plays when it goes.</summary>
    [Authored] public string protectSkillRes, protectSkillFinishEffect;

    protected SkillBase protectSkill;

    public void DefenseTowerDead_EventCallback(object[] args) { /*shape*/ }

    public override void SpawnImpl() { /*shape*/ }

    public override void Tick() { /*shape*/ }

    public override void DeathImpl() { /*shape*/ }

    public override void CreateHPBar() => LoadHPBar("HP_Bar_Tower", "HP_Bar_Enemy_Tower");
}
