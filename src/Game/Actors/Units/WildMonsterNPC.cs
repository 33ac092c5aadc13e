using ZyQBase;

namespace ZyQ;

/// <summary>Gives its killer a follower, and comes back once that has fallen.</summary>
public class WildMonsterNPC : WildMonster
{
    [Authored] public string summonNpcId;
    [Authored] public float delaySummonNpcDuration;
    [Authored] public string delaySummonNpcEffect;

    public override void OnWildDeath() { /*shape*/ }

    public void NpcDead_EventCallback(object[] p) { /*shape*/ }

    public void StartRespawn() { /*shape*/ }
}
