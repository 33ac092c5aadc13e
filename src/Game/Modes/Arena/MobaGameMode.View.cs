using ZyQBase;

namespace ZyQ;

public partial class MobaGameMode
{
    public bool hasShowBattleSettle;

    /// <summary>Where the camera travels after the end; zero for no travel.</summary>
    public Vec2 cameraMoveEndPos;

    public Vec3 curCameraMovePos;

    /// <summary>The victory or defeat effect on screen.</summary>
    public ParticleSystem battleResultEffect;

    public override void End() { /*shape*/ }
    public override void PhysicsStep() { /*shape*/ }

    public bool IsInView(float x, float y) => default /*shape*/;
    public bool IsEnmeyMiniMapVisible(List<Player> allyPlayers, List<NPC> allyNpcs, List<AnimActorBase> allyTowers, AnimActorBase enemy) => default /*shape*/;
    public void CorrectCameraPos() { /*shape*/ }

    protected override void UpdateImpl() { /*shape*/ }

    /// <summary>Shows on the minimap the enemies that someone of the own camp sees.</summary>
    protected override void TickBattleUI() { /*shape*/ }

    protected virtual void OnShowSettle() { /*shape*/ }
}
