namespace ZyQ;

/// <summary>Marks on locked targets and the mirrored view.</summary>
public static partial class GameLogicProcess
{
    private const float DepthForY = 0.01f;
    private const float CameraDepth = -500;

    [Lasts(Until.Exit)] public static bool isMirror;

    /// <summary>What drawn things add to their depth for each unit of y; its sign follows the mirror.</summary>
    [Lasts(Until.Exit)] public static float zOffset = DepthForY;
    [Lasts(Until.Exit)] public static float zCamera = CameraDepth;

    [Lasts(Until.Exit)] public static ParticleSystem lockPlayerEffect;
    [Lasts(Until.Exit)] public static ParticleSystem lockTowerEffect;
    [Lasts(Until.Exit)] public static ParticleSystem lockDefenseTowerEffect;

    public static void LoadLockEffect()
    {
        lockPlayerEffect = LoadMark("PlayerSelect");
        lockTowerEffect = LoadMark("TowerSelect");
        lockDefenseTowerEffect = LoadMark("TowerSmallSelect");
    }

    public static void ShowLockEffect(AnimActorBase actor)
    {
        var mark = actor switch
        {
            DefenseTower => lockDefenseTowerEffect,
            Tower or Altar => lockTowerEffect,
            _ => lockPlayerEffect,
        };
        if (mark.Alive() is null)
            return;
        mark.Object.SetParent(actor.Object);
        mark.Transform.LocalPosition = Vec3.Zero;
        mark.Play();
    }

    public static void ClearLockEffect()
    {
        TakeOff(lockPlayerEffect);
        TakeOff(lockTowerEffect);
        TakeOff(lockDefenseTowerEffect);
    }

    public static void ClearActorLockEffect(AnimActorBase actor)
    {
        if (SitsOn(lockPlayerEffect, actor) || SitsOn(lockTowerEffect, actor) || SitsOn(lockDefenseTowerEffect, actor))
            ClearLockEffect();
    }

    /// <summary>A mark that stayed on somebody hidden would tell where he is.</summary>
    public static void HideActorLockEffect(AnimActorBase actor, bool hide)
    {
        if (SitsOn(lockPlayerEffect, actor))
            lockPlayerEffect.Transform.LocalPosition = hide ? Common.InvisiblePos.ToVector3 : Vec3.Zero;
    }

    public static void SetMirror()
    {
        isMirror = true;
        zOffset = -zOffset;
        zCamera = -zCamera;
        Obstacle.PlaceAll();
        SideLook.ExchangeAll();
    }

    public static void MirrorRestore()
    {
        if (!isMirror)
            return;
        isMirror = false;
        zOffset = DepthForY;
        zCamera = CameraDepth;
        Obstacle.PlaceAll();
        if (GameManager.Ins.Alive()?.mainCamera.Alive()?.Transform is not { } camera)
            return;
        camera.LocalPosition = new Vec3(camera.LocalPosition.X, camera.LocalPosition.Y, zCamera);
        camera.Rotation = Rot.Identity;
    }

    public static void MirrorTransform(Transform tm) => tm.LocalRotation = isMirror ? new Rot(0, 1, 0, 0) : Rot.Identity;

    internal static partial bool Sees(Vec2 pos) => !IsFillUpFrame && GameManager.Ins.Alive()?.InMainPlayerView(pos) == true;

    /// <summary>What lies before the body of an effect lies there for those as well who look from the other side.</summary>
    public static partial void MirrorDepth(Transform tm)
    {
        var scale = tm.LocalScale;
        if (scale.Z < 0 != isMirror)
            tm.LocalScale = new Vec3(scale.X, scale.Y, -scale.Z);
    }

    public static void SetCameraShakeEffectUpdate(Action callback) => CameraShaker.OnUpdate = callback;

    public static void SetCameraShakeCamera(Camera camera) => CameraShaker.g_camera = camera;

    private static ParticleSystem LoadMark(string effect)
    {
        var mark = ObjectPool.CreateParticleEffect(effect);
        mark.Alive()?.Stop();
        return mark;
    }

    private static void TakeOff(ParticleSystem mark)
    {
        if (mark.Alive() is null)
            return;
        mark.Object.SetParent(null);
        mark.Stop(clear: true);
    }

    private static bool SitsOn(ParticleSystem mark, AnimActorBase actor) =>
        mark.Alive()?.Object.Parent is { } parent && ReferenceEquals(parent, actor.Object);
}
