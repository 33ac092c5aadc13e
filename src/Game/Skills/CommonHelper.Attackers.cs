using ZyQ;

namespace ZyQBase;

public static partial class CommonHelper
{
    /// <summary>The player behind a skill; for an NPC's skill its master, when asked for.</summary>
    public static Player GetActuralAttackPlayer(SkillBase attackSkill, bool isGetNPCMaster) => GetActuralAttackActor(attackSkill) switch
    {
        Player player => player,
        NPC npc when isGetNPCMaster => npc.MasterPlayer,
        _ => null,
    };

    public static AnimActorBase GetActuralAttackActor(SkillBase attackSkill) => attackSkill.Alive()?.holder;
}
