using ZyQBase;

namespace ZyQ;

public partial class BrokenObstacle
{
    public static readonly Color alpha0 = new(1, 1, 1, 0);

    [Authored] public Sprite spriteIdle, spriteDamaged, spriteBroken;
    [Authored] public int idleOrderLayer;
    [Authored] public int brokenOrderLayer = -1;
    [Authored] public string behitEffect, brokenEffect;
    [Authored] public string behitAnim = "Default";

    /// <summary>Seconds of the fade-in.</summary>
    [Authored] public float spawnTransDuration = 0.2f;

    public bool inMainPlayerView;

    protected Animator animator;
    protected SpriteRenderer spriteRenderer;
    protected float spawnTranTickTime;

    /// <summary>Hit since the last drawn frame.</summary>
    protected bool isBehit;

    public void SpawnInMainPlayerView() { /*shape*/ }

    public override void UpdateRender() { /*shape*/ }
}
