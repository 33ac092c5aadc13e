/*
 * Entering the state ends any path following, turns the hero to the ordered direction, then starts
 * the walk: the local hero may turn from its old direction first, others play the walk animation
 * at once.
 */
namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>The hero's own step moves it. The order holds the direction.</summary>
    public sealed class WalkState : FSMState<PlayerBase>
    {
        public override void Enter(PlayerBase go, object[] p)
        {
            FixVector2 direction = ActionOrder.Of(p).dir;
            go.StopPathFinding();
            DIRECTION before = go.ChangeDir(direction);
            var main = go.IsMe() ? go as Player : null;
            if (main.Alive() is not null && GameManager.Ins.mainPlayerRotateTransition)
                main.TurnFrom(before);
            else
                go.PlayAnim(ACTION.WALK, false);
            main.Alive()?.PlayWalkEffect();
        }
    }
}
