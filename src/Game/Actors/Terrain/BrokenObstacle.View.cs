namespace ZyQ;

public partial class BrokenObstacle
{
    public static readonly Color alpha0 = new(1, 1, 1, 0);

    [Authored] public Sprite spriteIdle, spriteDamaged, spriteBroken;
    [Authored, Signed] public int idleOrderLayer;
    [Authored, Signed] public int brokenOrderLayer = -1;
    [Authored, TemplateName] public string behitEffect, brokenEffect;
    [Authored] public string behitAnim = "Default";

    /// <summary>Seconds of the fade-in.</summary>
    [Authored] public float spawnTransDuration = 0.2f;

    public bool inMainPlayerView;

    protected Animator animator;
    protected SpriteRenderer spriteRenderer;
    protected float spawnTranTickTime;

    /// <summary>Hit since the last drawn frame.</summary>
    protected bool isBehit;

    public void SpawnInMainPlayerView()
    {
        inMainPlayerView = GameManager.Ins.InMainPlayerView(LogicPos.ToVector2);
        spawnTranTickTime = inMainPlayerView ? spawnTransDuration : 0;
        if (spriteRenderer.Alive() is { } picture)
            picture.Color = inMainPlayerView ? alpha0 : Color.White;
    }

    public override void UpdateRender()
    {
        if (isBehit)
        {
            isBehit = false;
            if (!inMainPlayerView)
                return;
            ShowHit();
        }
        if (!inMainPlayerView)
            return;
        if (spawnTranTickTime > 0)
        {
            spawnTranTickTime = Math.Max(0, spawnTranTickTime - Clock.FrameTime);
            if (spriteRenderer.Alive() is { } picture)
                picture.Color = Color.Lerp(alpha0, Color.White, 1 - spawnTranTickTime / spawnTransDuration);
        }
        UpdateHPUI();
        base.UpdateRender();
    }

    private void FindLooks()
    {
        animator = Get<Animator>();
        spriteRenderer = Get<SpriteRenderer>();
    }

    private void ShowRenderer(bool shown)
    {
        if (spriteRenderer.Alive() is { } picture)
            picture.Enabled = shown;
    }

    private void ShowIntact()
    {
        isBehit = false;
        inMainPlayerView = false;
        spawnTranTickTime = spawnTransDuration;
        Show(spriteIdle, idleOrderLayer);
        if (spriteRenderer.Alive() is { } picture)
            picture.Color = Color.White;
    }

    private void ShowHit()
    {
        if (IsAlive)
        {
            animator.Alive()?.Play(behitAnim, 0, 0);
            if (CurHPPercent < 0.5f && spriteDamaged.Alive() is not null)
                Show(spriteDamaged, idleOrderLayer);
        }
        ObjectPool.CreateParticleEffectInMainPlayerView(behitEffect, Transform.Position.XY);
    }

    private void ShowBroken()
    {
        Show(spriteBroken, brokenOrderLayer);
        ObjectPool.CreateParticleEffectInMainPlayerView(brokenEffect, Transform.Position.XY);
    }

    private void Show(Sprite sprite, int order)
    {
        if (spriteRenderer.Alive() is not { } picture)
            return;
        picture.Sprite = sprite;
        picture.Order = order;
    }
}
