namespace ZyQ;

public partial class PlayerBase
{
    public sealed class IdleState : FSMState<PlayerBase>
    {
        public override void Enter(PlayerBase go)
        {
            go.Stop();
            // The main player's drawn hero may still be arriving; then its drawing chooses the clip.
            if (GameManager.Ins.Alive() is not { playWalkAnimOnSmoothRenderPos: true } || !go.IsMe())
                go.PlayAnim(ACTION.IDLE, false);
        }

        public override void Tick(PlayerBase go)
        {
            if (go.enableAISeaching && go.CanSearchEnemy)
                go.OnSearching();
        }
    }
}
