using ZyQBase;

namespace ZyQ;

/// <summary>Drops a skill card, and may attack heroes that come near.</summary>
public class WildMonsterSkillCard : WildMonster
{
    [Authored] public bool isSearchRange;
    [Authored] public float searchRange;

    /// <summary>Set by the mode; empty: no card, and no way back.</summary>
    public string dropSkillCardId;

    public override void Tick() { /*shape*/ }

    public override void OnWildDeath() { /*shape*/ }
}
