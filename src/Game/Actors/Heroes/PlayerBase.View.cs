using ZyQBase;

namespace ZyQ;

/// <summary>How the drawn hero follows the logic, and what the main player sees of it. Never read back by the battle.</summary>
public partial class PlayerBase
{
    [Authored] public Sprite miniMapSelf;
    [Authored] public float moveLerpCoff = 0.07f;
    [Authored] public float stopLerpCoff = 0.15f;
    [Authored] public float dashLerpCoff = 0.15f;

    public bool isInMainPlayerView;
    public Box2 mapDisplayRange;

    /// <summary>The logic position at the last prediction while frames were late.</summary>
    protected FixVector2 lastTimeOutPos;
    protected bool PredictionFrame;

    public bool cansyncpos => default /*shape*/;

    public override void UpdateRender() { /*shape*/ }

    public void CheckInMainPlayerView() { /*shape*/ }

    public void SmoothRenderPosToLogicPos() { /*shape*/ }

    public void TimeOutBeforeMove(float time) { /*shape*/ }

    public virtual void InitMapDisplayRange() { /*shape*/ }

    public override bool InMapDisplayRange(ActorBase actor) => default /*shape*/;
}
