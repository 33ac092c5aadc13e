namespace ZyQ;

/// <summary>Calls helpers for a hero or an NPC.</summary>
public class SkillSummonNpc : SkillAOE
{
    [Authored, TemplateName] public string[] npcIds;
    /// <summary>Seconds that they stay.</summary>
    [Authored] public float npcLifeDuration = float.MaxValue;
    /// <summary>They come to whoever has helpers already, too; off, the call is lost on him.</summary>
    [Authored] public bool joinsOthers;

    protected override void InitSkillImpl()
    {
        if (holder is PlayerBase { actorType: ActorType.Player or ActorType.NPC } master)
        {
            Pos = master.GetValidPoint(LogicPos);
            if (joinsOthers || !ActorManager.IsSummonedNpc(master))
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
