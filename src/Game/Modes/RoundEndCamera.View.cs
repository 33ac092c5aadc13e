using ZyQBase;

namespace ZyQ;

/// <summary>The camera and its sky while a round ends; shared by the modes that zoom out.</summary>
public sealed class RoundEndCamera
{
    public float origCameraOrthograhicSize;
    public float origCameraBGScale;
    public float delayMoveCamera;
    public float delayMoveCameraMax = 1f;

    /// <summary>The camera's child "SkyBG", if it has one.</summary>
    public Transform tmSkyBG;

    public SpriteRenderer skySpriteRender;
    public Sprite defaultSkySprite;

    /// <param name="clearSky">Takes the sky picture away until <see cref="Restore"/>.</param>
    public void Remember(bool clearSky) { /*shape*/ }

    /// <summary>One drawn frame of the ending.</summary>
    /// <returns>The size reached as a share of the size at the start; 0 while the pause before the zoom lasts.</returns>
    public float ZoomOut(float frameTime) => default /*shape*/;

    public void Restore() { /*shape*/ }

    /// <summary>Brings a camera that has strayed back to the main player, or to the ghost's target when he is dead.</summary>
    public static void CorrectCameraPos() { /*shape*/ }
}
