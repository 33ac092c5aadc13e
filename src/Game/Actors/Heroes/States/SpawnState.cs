namespace ZyQ;

public partial class PlayerBase
{
    public sealed class SpawnState : FSMState<PlayerBase>
    {
        public override void Enter(PlayerBase go)
        {
            go.isInUnusualState = false;
            go.fsm.ChangeState(HeroState.Idle);
        }
    }
}
