namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Lasts as long as the hit clip; times in milliseconds.</summary>
    public sealed class StunState : FSMState<PlayerBase>
    {
        public Fix64 animTickTime, animDuration;

        public override void Enter(PlayerBase go)
        {
            go.Stop();
            go.PlayAnim(ACTION.HIT, false);
            go.isInUnusualState = true;
            animTickTime = Fix64.Zero;
            animDuration = (Fix64)go.GetCurAnimTickLength();
        }

        public override void Tick(PlayerBase go)
        {
            animTickTime += GameTime.deltaTick;
            if (animTickTime >= animDuration)
                go.fsm.ChangeState(HeroState.Idle);
        }

        public override void Exit(PlayerBase go) => go.isInUnusualState = false;
    }
}
