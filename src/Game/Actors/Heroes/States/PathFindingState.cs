using ZyQBase;

namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Arguments: the goal, the completion callback or null.</summary>
    public sealed class PathFindingState : FSMState<PlayerBase>
    {
        public bool isLockedAttackTarget;
        public Action onFinished;

        public override void Enter(PlayerBase go, object[] p) { /*shape*/ }

        public override void Tick(PlayerBase go) { /*shape*/ }

        public override void Exit(PlayerBase go) { /*shape*/ }

        public void OnPathFindingOver(bool finished) { /*shape*/ }
    }
}
