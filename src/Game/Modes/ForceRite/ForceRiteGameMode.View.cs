using ZyQBase;

namespace ZyQ;

public partial class ForceRiteGameMode
{
    public readonly RoundEndCamera endCamera = new();
    public bool hasShowBattleSettle;

    /// <summary>The victory or defeat effect on screen.</summary>
    public ParticleSystem battleResultEffect;

    public override void End() { /*shape*/ }
    public override void PhysicsStep() { /*shape*/ }
    public void CorrectCameraPos() => RoundEndCamera.CorrectCameraPos();

    protected override void UpdateImpl() { /*shape*/ }
    protected override void TickBattleUI() { /*shape*/ }
    protected virtual void OnShowSettle() { /*shape*/ }
}
