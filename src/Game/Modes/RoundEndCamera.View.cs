namespace ZyQ;

/// <summary>The camera and its sky while a round ends; shared by the modes that zoom out.</summary>
public sealed class RoundEndCamera
{
    private const float FinalSize = 280;
    private const float Speed = 0.5f;
    private const float MostDrift = 15;

    public float origCameraOrthograhicSize;
    public float origCameraBGScale;
    public float delayMoveCamera;
    public float delayMoveCameraMax = 1f;

    /// <summary>The camera's child "SkyBG", if it has one.</summary>
    public Transform tmSkyBG;

    public SpriteRenderer skySpriteRender;
    public Sprite defaultSkySprite;

    /// <param name="clearSky">Takes the sky picture away until <see cref="Restore"/>.</param>
    public void Remember(bool clearSky)
    {
        delayMoveCamera = delayMoveCameraMax;
        if (GameManager.Ins.mainCamera.Alive() is not { } camera)
            return;
        origCameraOrthograhicSize = camera.Size;
        tmSkyBG = camera.Object.Child("SkyBG").Alive()?.Transform;
        if (tmSkyBG.Alive() is null)
            return;
        origCameraBGScale = tmSkyBG.LocalScale.X;
        skySpriteRender = clearSky ? tmSkyBG.Get<SpriteRenderer>() : null;
        if (skySpriteRender.Alive() is not { } sky)
            return;
        defaultSkySprite = sky.Sprite;
        sky.Sprite = null;
    }

    /// <summary>One drawn frame of the ending.</summary>
    /// <returns>The size reached as a share of the size at the start; 0 while the pause before the zoom lasts.</returns>
    public float ZoomOut(float frameTime)
    {
        delayMoveCamera -= frameTime;
        if (delayMoveCamera > 0 || GameManager.Ins.mainCamera.Alive() is not { } camera)
            return 0;
        camera.Size = Scalar.Lerp(camera.Size, FinalSize, frameTime * Speed);
        float share = camera.Size / origCameraOrthograhicSize;
        ScaleSky(share * origCameraBGScale);
        CorrectCameraPos();
        return share;
    }

    public void Restore()
    {
        if (GameManager.Ins.mainCamera.Alive() is { } camera && origCameraOrthograhicSize > 0)
            camera.Size = origCameraOrthograhicSize;
        ScaleSky(origCameraBGScale);
        GameLogicProcess.SetCameraShakeEffectUpdate(null);
        if (skySpriteRender.Alive() is { } sky)
            sky.Sprite = defaultSkySprite;
    }

    /// <summary>Brings a camera that has strayed back to the main player, or to the ghost's target when he is dead.</summary>
    public static void CorrectCameraPos()
    {
        var root = GameManager.Ins;
        if (root.mainCamera.Alive() is not { } camera || root.mainPlayer.Alive() is not { } me)
            return;
        var place = camera.Transform;
        float depth = place.LocalPosition.Z;
        bool hangs = camera.Object.Parent.Alive() is not null;
        if (me.IsDead)
        {
            if (!hangs && root.ghost.Alive()?.Transform.Position is { } target)
                place.LocalPosition = new Vec3(target.X, target.Y, depth);
            return;
        }
        var hero = me.Transform.Position.XY;
        if ((place.Position.XY - hero).Length > MostDrift)
            place.LocalPosition = hangs ? new Vec3(0, 0, depth) : new Vec3(hero.X, hero.Y, depth);
    }

    private void ScaleSky(float scale)
    {
        if (tmSkyBG.Alive() is { } sky)
            sky.LocalScale = new Vec3(scale, scale, scale);
    }
}
