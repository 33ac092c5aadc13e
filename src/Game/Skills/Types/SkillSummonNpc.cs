using ZyQBase;

namespace ZyQ;

/// <summary>Calls helpers for a hero or an NPC that has none yet.</summary>
public class SkillSummonNpc : SkillAOE
{
    [Authored] public string[] npcIds;
    [Authored] public float npcLifeDuration = float.MaxValue;

    protected override void InitSkillImpl() { /*shape*/ }
}
