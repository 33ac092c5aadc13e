namespace ZyQ;

/// <summary>Calls helpers for a hero or an NPC that has none yet.</summary>
public class SkillSummonNpc : SkillAOE
{
    [Authored, TemplateName] public string[] npcIds;
    /// <summary>Seconds that they stay.</summary>
    [Authored] public float npcLifeDuration = float.MaxValue;

    protected override void InitSkillImpl()
    {
        if (holder is PlayerBase { actorType: ActorType.Player or ActorType.NPC } master)
        {
            Pos = master.GetValidPoint(LogicPos);
            if (!ActorManager.IsSummonedNpc(master))
                Summon(master);
        }
        base.InitSkillImpl();
    }

    private void Summon(PlayerBase master)
    {
        for (int i = 0; i < (npcIds?.Length ?? 0); i++)
        {
            if (ActorManager.SpawnNPC(npcIds[i], master, LogicPos).Alive() is { } npc)
                npc.duration = npcLifeDuration;
        }
    }
}
