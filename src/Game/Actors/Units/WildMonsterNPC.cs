/*
 * Replaces what follows a wild death: after a delay the killing player gets a follower, and this
 * monster waits out of sight, listening for that follower's death. Only then does the respawn
 * timer start; without a killer it starts at once. As the base version is not called, no minimap
 * countdown appears.
 */
namespace ZyQ;

/// <summary>Gives its killer a follower, and comes back once that has fallen.</summary>
public class WildMonsterNPC : WildMonster
{
    /// <summary>What fights for whoever beats it.</summary>
    [Authored, TemplateName] public string summonNpcId;
    /// <summary>Seconds between the two.</summary>
    [Authored] public float delaySummonNpcDuration;
    /// <summary>Plays meanwhile.</summary>
    [Authored, TemplateName] public string delaySummonNpcEffect;

    private NPC summoned;

    public override void OnWildDeath()
    {
        if (CommonHelper.GetActuralAttackPlayer(CurAttackActor, true).Alive() is not { } killer)
        {
            StartRespawn();
            return;
        }
        ObjectPool.CreateParticleEffectInMainPlayerView(delaySummonNpcEffect, LogicPos.ToVector2);
        AutoTick.New(delaySummonNpcDuration, null, () => Summon(killer));
    }

    public void NpcDead_EventCallback(object[] p)
    {
        // Every summoned unit's death arrives here; only that of its own follower counts.
        if (IsAlive || !ReferenceEquals(p[0], summoned))
            return;
        StopWaiting();
        StartRespawn();
    }

    public void StartRespawn() => AutoTick.New(respawnTime, null, () => RespawnAtHome());

    public override void OnRecycle()
    {
        StopWaiting();
        base.OnRecycle();
    }

    private void Summon(Player killer)
    {
        if (this.Alive() is null)
            return;
        // The killer may be gone after the delay; then, as when no unit comes out, the respawn
        // timer starts right away.
        summoned = killer.Alive() is null ? null : ActorManager.SpawnNPC(summonNpcId, killer, LogicPos);
        if (summoned.Alive() is null)
        {
            StartRespawn();
            return;
        }
        summoned.FaceDir(GetDirVector());
        // Written after the spawn, which resets npcId to null.
        summoned.npcId = summonNpcId;
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_NPC_DEAD, NpcDead_EventCallback);
        LogicPos = Common.InvisiblePos;
    }

    private void StopWaiting()
    {
        summoned = null;
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_NPC_DEAD, NpcDead_EventCallback);
    }
}
