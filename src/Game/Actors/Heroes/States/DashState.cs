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

        public override void Enter(PlayerBase go, object[] p)
        {
            float speed = (float)p[0];
            curAbsDashSpeed = (Fix64)MathF.Abs(speed);
            speedSign = speed < 0 ? -Fix64.One : Fix64.One;
            maxDashDistance = Number(p[1]);
            maxSpawnGhostShadowOffset = Number(p[2]);
            FixVector2 target = p[3] is FixVector2 exact ? exact : (FixVector2)(Vec2)p[3];
            mDashDirection = (target - go.LogicPos).normalized;
            ghostShadowEffect = (GhostShadowEffect)p[4];
            dashDelayTime = Number(p[5]);
            go.canUseCacheSkill = false;
            go.EnableCacheSkill = (bool)p[6];
            dashFinishedStayTime = Number(p[7]);
            isThroughObstacle = (bool)p[8];
            isPlayGhostShadowEffect = false;
            if (ghostShadowEffect.Alive() is not { } trail)
                return;
            trail.Enabled = false;
            trail.BoneAnim = go.BoneAnim;
        }

        public override void Tick(PlayerBase go)
        {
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

        private static Fix64 Number(object value) => value is Fix64 exact ? exact : (Fix64)(float)value;
    }
}
