namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Dragged along by a dash. Arguments: the dashing hero.</summary>
    public sealed class SufferDashState : FSMState<PlayerBase>
    {
        public PlayerBase dashPlayer;
        public Vec2 deltaPos;

        public override void Enter(PlayerBase go, object[] p)
        {
            dashPlayer = (PlayerBase)p[0];
            deltaPos = (dashPlayer.LogicPos - go.LogicPos).ToVector2;
            go.BeginControl();
        }

        public override void Tick(PlayerBase go)
        {
            if (dashPlayer.Alive() is { } dasher && dasher.IsDashing())
                go.TryMoveToLogicPos(dasher.LogicPos - (FixVector2)deltaPos);
            else
                go.fsm.ChangeState(HeroState.TransitionIdle);
        }

        public override void Exit(PlayerBase go)
        {
            dashPlayer = null;
            go.EndControl();
        }
    }
}
