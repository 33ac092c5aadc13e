namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>The order holds the goal and the completion callback, which may be null.</summary>
    public sealed class PathFindingState : FSMState<PlayerBase>
    {
        private const int StepsBetweenLooks = 8;

        public bool isLockedAttackTarget;
        public Action onFinished;

        private Action<bool> pathFindingOver;
        private PlayerBase walker;
        private FixVector2 lastPlace;
        private int stepsSince;

        public override void Enter(PlayerBase go, object[] p)
        {
            var order = ActionOrder.Of(p);
            FixVector2 goal = order.pos;
            onFinished = order.finished;
            walker = go;
            (lastPlace, stepsSince) = (go.LogicPos, 0);
            go.AgentEnable = true;
            if (go.SetAgentDestination(goal, pathFindingOver ??= OnPathFindingOver))
                go.ChangeDirNoMove((goal - go.LogicPos).normalized);
            isLockedAttackTarget = go.IsLockedAttackTarget();
        }

        public override void Tick(PlayerBase go)
        {
            bool wasLocked = isLockedAttackTarget;
            isLockedAttackTarget = go.IsLockedAttackTarget();
            if (wasLocked && !isLockedAttackTarget)
            {
                go.fsm.ChangeState(HeroState.Idle);
                return;
            }
            if (++stepsSince == StepsBetweenLooks)
                LookForWayOn(go);
            go.FaceAgentAndWalk();
        }

        public override void Exit(PlayerBase go) => go.StopPathFinding();

        /// <summary>A path knows nothing of the crate that has come back on it: whoever hardly gets on looks for another.</summary>
        private void LookForWayOn(PlayerBase go)
        {
            Fix64 least = (Fix64)(go.curSpeed * go.speedRate) * GameTime.deltaTime * (StepsBetweenLooks / 4);
            bool isHeldUp = (go.LogicPos - lastPlace).sqrMagnitude < least * least;
            (lastPlace, stepsSince) = (go.LogicPos, 0);
            if (isHeldUp && go.agent is { hasPath: true } agent)
                go.SetAgentDestination(agent.primeGoal, pathFindingOver);
        }

        public void OnPathFindingOver(bool finished)
        {
            var callback = onFinished;
            walker.fsm.ChangeState(HeroState.Idle);
            if (walker.enableAfterPathFindingPosFixed)
                walker.LogicActorStaticCollisionDetection();
            callback?.Invoke();
        }
    }
}
