/*
 * Draws grass that can be whole, broken, freshly grown or see-through. Two timers drive the colour
 * in UpdateRender: transluncentTickTime fades from sourceColor to targetColor, and
 * spawnTranTickTime fades new grass in from alpha0. The fade has priority and ends the growing.
 * The Show methods set sprites, order and timers for the state they show, and nothing is animated
 * here while the grass is out of the main player's view.
 */
namespace ZyQ;

public partial class Grass
{
    public static readonly Color alpha0 = new(1, 1, 1, 0);

    [Authored] public Sprite spriteIdle;
    [Authored] public Sprite spriteBroken;
    [Authored, Signed] public int brokenOrderLayer = -1;
    [Authored] public Color transColor = new(1, 1, 1, 0.5f);
    [Authored] public string behitAnim = "Default";
    [Authored] public SpriteRenderer spriteRenderer;
    [Authored] public string behitEffect = "";
    [Authored] public float transluncentDuration = 0.2f;
    [Authored] public float spawnTransDuration = 0.2f;

    public bool isTranslucent;

    protected Animator animator;
    protected float transluncentTickTime;
    protected float spawnTranTickTime;
    protected Color sourceColor;
    protected Color targetColor = Color.White;

    /// <summary>Once true, it stays so for the step.</summary>
    public void Transluncent(bool transluncent)
    {
        if (!inMainPlayerView || isTranslucent)
            return;
        // A call with false gets here only when the flag is false already, so it changes nothing;
        // fading starts with true.
        isTranslucent = transluncent;
        if (transluncent)
            FadeTo(transColor);
    }

    public override void UpdateRender()
    {
        if (!inMainPlayerView)
            return;
        if (transluncentTickTime > 0)
        {
            // A fade that starts during the growing takes over, and begins from a full end colour
            // instead of the half-grown one.
            if (spawnTranTickTime > 0)
            {
                spawnTranTickTime = 0;
                sourceColor = isTranslucent ? transColor : Color.White;
            }
            transluncentTickTime = Math.Max(0, transluncentTickTime - Clock.FrameTime);
            // With a duration of 0.2 and 0.05 left the share is 1 - 0.05 / 0.2 = 0.75. At zero it
            // is exactly 1, so the fade ends on the target colour.
            spriteRenderer.Color = Color.Lerp(sourceColor, targetColor, 1 - transluncentTickTime / transluncentDuration);
        }
        else if (spawnTranTickTime > 0)
        {
            spawnTranTickTime = Math.Max(0, spawnTranTickTime - Clock.FrameTime);
            spriteRenderer.Color = Color.Lerp(alpha0, Color.White, 1 - spawnTranTickTime / spawnTransDuration);
        }
        if (GameManager.Ins.enableDrawLine)
            CommonHelper.DrawRect(rcRange, new Color(0, 1, 0));
        base.UpdateRender();
    }

    private void FadeTo(Color color)
    {
        // Without this a repeated call would take the half-faded colour as a new source each time.
        if (targetColor.SameAs(color))
            return;
        // A fade that changes its target half-way keeps the time it has left and does not get the
        // full duration again.
        if (transluncentTickTime == 0)
            transluncentTickTime = transluncentDuration;
        sourceColor = spriteRenderer.Color;
        targetColor = color;
    }

    private void ShowWhole()
    {
        EnableAnimator(true);
        spriteRenderer.Sprite = spriteIdle;
        spriteRenderer.Order = 0;
        // UpdateRender looks at this timer first, so a leftover fade would cut the growing short.
        transluncentTickTime = 0;
        spawnTranTickTime = spawnTransDuration;
        targetColor = Color.White;
    }

    private void ShowBroken()
    {
        EnableAnimator(false);
        spriteRenderer.Sprite = spriteBroken;
        spriteRenderer.Order = brokenOrderLayer;
    }

    private void ShowHit()
    {
        ObjectPool.CreateParticleEffectInMainPlayerView(behitEffect, Transform.Position.XY);
        if (IsAlive)
            animator.Alive()?.Play(behitAnim, 0, 0);
    }

    private void ShowGrowing()
    {
        // Out of view UpdateRender returns early and the growing would not advance, so the full
        // colour is set at once.
        spriteRenderer.Color = inMainPlayerView ? alpha0 : Color.White;
        spawnTranTickTime = inMainPlayerView ? spawnTransDuration : 0;
    }

    private void EnableAnimator(bool on)
    {
        if (animator.Alive() is not null)
            animator.Enabled = on;
    }
}
