using ZyQBase;

namespace ZyQ;

/// <summary>Marks on locked targets and the mirrored view.</summary>
public static partial class GameLogicProcess
{
    public static bool isMirror;

    /// <summary>What drawn things add to their depth for each unit of y; its sign follows the mirror.</summary>
    public static float zOffset = 0.01f;

    public static float zCamera = -500;

    public static ParticleSystem lockPlayerEffect;
    public static ParticleSystem lockTowerEffect;
    public static ParticleSystem lockDefenseTowerEffect;

    public static void LoadLockEffect() { /*shape*/ }

    public static void ShowLockEffect(AnimActorBase actor) { /*shape*/ }

    public static void ClearLockEffect() { /*shape*/ }

    public static void ClearActorLockEffect(AnimActorBase actor) { /*shape*/ }

    public static void SetMirror() { /*shape*/ }

    public static void MirrorRestore() { /*shape*/ }

    public static void MirrorTransform(Transform tm) { /*shape*/ }

    public static void SetCameraShakeEffectUpdate(Action callback) { /*shape*/ }

    public static void SetCameraShakeCamera(Camera camera) { /*shape*/ }
}
