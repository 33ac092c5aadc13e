using ZyQBase;

namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Arguments: skill id, position, direction, SpawnSkillCallback or null, attack power.</summary>
    public sealed class UseSkillState : FSMState<PlayerBase>
    {
        public SkillBase skill;
        public float skillAniDuration, skillDelayTime, skillPostDuration;
        public Fix64 skillAniTickTime, skillDelayTickTime, skillPostTime;
        public DIRECTION actorPreDir;

        public override void Enter(PlayerBase go, object[] p) { /*shape*/ }

        public override void Tick(PlayerBase go) { /*shape*/ }

        public override void Exit(PlayerBase go) { /*shape*/ }
    }
}
