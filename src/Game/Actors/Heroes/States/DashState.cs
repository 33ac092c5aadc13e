namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Entered with a <see cref="DashOrder"/>.</summary>
    public sealed class DashState : FSMState<PlayerBase>
    {
        public Fix64 maxDashDistance, dashFinishedStayTime, dashDelayTime;
        public Fix64 curAbsDashSpeed, speedSign, maxSpawnGhostShadowOffset;
        public FixVector2 mDashDirection;
        public bool isThroughObstacle, isPlayGhostShadowEffect;
        public GhostShadowEffect ghostShadowEffect;

        public override void Enter(PlayerBase go, object[] p)
        {
            var order = DashOrder.Of(p);
            // A chain may pull him while he walks.
            go.Stop();
            curAbsDashSpeed = (Fix64)MathF.Abs(order.speed);
            speedSign = order.speed < 0 ? -Fix64.One : Fix64.One;
            maxDashDistance = order.maxDistance;
            maxSpawnGhostShadowOffset = (Fix64)order.trailRest;
            mDashDirection = (order.target - go.LogicPos).normalized;
            ghostShadowEffect = order.trail;
            dashDelayTime = order.delay;
            go.canUseCacheSkill = false;
            go.EnableCacheSkill = order.keepsSkills;
            dashFinishedStayTime = (Fix64)order.stay;
            isThroughObstacle = order.isThroughObstacle;
            isPlayGhostShadowEffect = false;
            if (ghostShadowEffect.Alive() is not { } trail)
                return;
            trail.Enabled = false;
            trail.BoneAnim = go.BoneAnim;
        }

        public override void Tick(PlayerBase go)
        {
            // Whoever is rooted stops where he is, and lets go of whom he carried along.
            if (go.GetIsNoMove())
            {
                go.GoOn();
                return;
            }
            if (dashDelayTime > Fix64.Zero)
            {
                dashDelayTime -= GameTime.deltaTime;
                return;
            }
            if (!isPlayGhostShadowEffect)
            {
                isPlayGhostShadowEffect = true;
                ghostShadowEffect.Alive()?.Play(mDashDirection.ToVector2);
            }
            if (maxDashDistance <= Fix64.Zero)
            {
                StopTrail();
                if (dashFinishedStayTime > Fix64.Zero)
                    dashFinishedStayTime -= GameTime.deltaTime;
                else
                    go.GoOn();
                return;
            }
            Fix64 step = Fix64Tools.Min(GameTime.deltaTime * curAbsDashSpeed * (Fix64)go.speedRate, maxDashDistance);
            if (isThroughObstacle && Map.CurrentMap.IsValid(go.LogicPos + mDashDirection * maxDashDistance * speedSign))
                go.LogicPos += mDashDirection * step * speedSign;
            else
                go.HighSpeedMoveLogicObject(mDashDirection, curAbsDashSpeed * speedSign);
            if (maxDashDistance <= maxSpawnGhostShadowOffset)
                StopTrail();
            maxDashDistance -= step;
        }

        public override void Exit(PlayerBase go)
        {
            go.EndCaching();
            dashDelayTime = maxDashDistance = Fix64.Zero;
            mDashDirection = FixVector2.zero;
            StopTrail();
            go.LogicActorStaticCollisionDetection();
        }

        private void StopTrail() => ghostShadowEffect.Alive()?.Stop();
    }
}
