/*
 * Writes the counters, timers and flags of a buff as one line of the logic log, and prints how
 * many buffs are alive. Overrides write their own values and then call the base method.
 */
namespace ZyQ;

public partial class BuffBaseEntity
{
    /// <summary>A type with values of its own writes their line first.</summary>
    public virtual void WriteLogicLog(AnimActorBase actor)
    {
        // The ids come from the actor passed in, which must not be null, since hostActorBase is
        // cleared by Cancel.
        GameLogicProcess.WriteLogicLog(
            "BuffBaseEntity->:,name:" + name + ",host userId:" + actor.userID + ",host serverId:" + actor.serverID + "applyCount" + applyCount
            + ",curTime:" + curTime + ",applySubBuffs:" + applySubBuffs + ",curBehitTimes:" + curBehitTimes
            + ",curCancelBeHitTimes:" + curCancelBeHitTimes + ",curCommonAttackTimes:" + curCommonAttackTimes
            + ",curExecCommonAttackTimes:" + curExecCommonAttackTimes + ",curExeContinuousTime:" + curExeContinuousTime
            + ",curTimeOutTime:" + curTimeOutTime + ",curUserCount:" + curUserCount + ",disposed:" + disposed + ",id:" + id
            + ",isApplied:" + isApplied + ",isBehitEventCallbackProcessed:" + isBehitEventCallbackProcessed
            + ",isPendingDelete:" + isPendingDelete + ",preCommonAttackTime:" + preCommonAttackTime);
    }

    public static void PrintAliveBuffEntityCount()
    {
        Log.Info("AliveBuffEntityCount = " + aliveBuffEntities);
        // Printing restarts the count, so the next print gives the change since this one, not a
        // total.
        aliveBuffEntities = 0;
    }
}
