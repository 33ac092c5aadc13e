namespace ZyQ;

public partial class PlayerBase
{
    public sealed class FreezeState : FSMState<PlayerBase>
    {
        public override void Enter(PlayerBase go) => go.BeginControl();

        public override void Exit(PlayerBase go) => go.EndControl();
    }
}
