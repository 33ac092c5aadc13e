using ZyQBase;

namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Arguments: speed, maximum distance, spacing of the trail, target point, trail or null, start delay, keep skill uses, stay after arrival, through obstacles.</summary>
    public sealed class DashState : FSMState<PlayerBase>
    {
        public Fix64 maxDashDistance, dashFinishedStayTime, dashDelayTime;
        public Fix64 curAbsDashSpeed, speedSign, maxSpawnGhostShadowOffset;
        public FixVector2 mDashDirection;
        public bool isThroughObstacle, isPlayGhostShadowEffect;
        public GhostShadowEffect ghostShadowEffect;

        public override void Enter(PlayerBase go, object[] p) { /*shape*/ }

        public override void Tick(PlayerBase go) { /*shape*/ }

        public override void Exit(PlayerBase go) { /*shape*/ }
    }
}
