/*
 * Keeps what the bush needs to be drawn: sprites, colours, durations and names set in the scene,
 * and beside them the protected state of its fading, which subclasses can reach too.
 */
using ZyQBase;

namespace ZyQ;

public partial class Grass
{
    /// <summary>
    /// White like the default target colour, so the two differ in opacity alone.
    /// </summary>
    public static readonly Color alpha0 = new(1, 1, 1, 0);

    [Authored] public Sprite spriteIdle;
    [Authored] public Sprite spriteBroken;
    [Authored] public int brokenOrderLayer = -1;
    /// <summary>
    /// White at half opacity: as a tint it would thin the sprite without changing its hue.
    /// </summary>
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
    public void Transluncent(bool transluncent) { /*shape*/ }

    public override void UpdateRender() { /*shape*/ }
}
