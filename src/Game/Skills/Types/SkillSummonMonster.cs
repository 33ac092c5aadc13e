/*
 * Spawns one wild monster for each listed id at the skill's own position; a null list spawns none.
 */
namespace ZyQ;

public class SkillSummonMonster : SkillAOE
{
    [Authored, TemplateName] public string[] monsterIds;

    protected override void InitSkillImpl()
    {
        for (int i = 0; i < (monsterIds?.Length ?? 0); i++)
            ActorManager.SpawnWildMonster(monsterIds[i], LogicPos);
        base.InitSkillImpl();
    }
}
