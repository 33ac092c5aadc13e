using ZyQBase;

namespace ZyQ;

public class SkillSummonMonster : SkillAOE
{
    [Authored] public string[] monsterIds;

    protected override void InitSkillImpl() { /*shape*/ }
}
