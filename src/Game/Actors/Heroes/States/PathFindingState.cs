namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>The order holds the goal and the completion callback, which may be null.</summary>
    public sealed class PathFindingState : FSMState<PlayerBase>
    {
        public bool isLockedAttackTarget;
        public Action onFinished;

        private Action<bool> pathFindingOver;
        private PlayerBase walker;

        public override void Enter(PlayerBase go, object[] p)
        {
            var order = ActionOrder.Of(p);
            FixVector2 goal = order.pos;
            onFinished = order.finished;
            walker = go;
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
                go.fsm.ChangeState(HeroState.Idle);
            else
                go.FaceAgentAndWalk();
        }

        public override void Exit(PlayerBase go) => go.StopPathFinding();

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
