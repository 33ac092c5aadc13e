using ZyQBase;

namespace ZyQ;

/// <summary>Fading after-images of a dash.</summary>
public class GhostShadowEffect : Component
{
    public class GhostShadow
    {
        public Mesh mesh;
        public Material material;
        public Vec3 position, scale;
        public Rot rotation;
        public double showStartTime;
        public float duration, alpha;
        public bool needRemove;
    }

    /// <summary>Seconds between two images, and of one image's life.</summary>
    [Authored] public float spawnGhostTime, ghostDuration;
    [Authored] public Shader ghostShadowShader = Shader.Ghost;

    /// <summary>Its alpha is the opacity at the start.</summary>
    [Authored] public Color ghostShadowColor = Color.White;

    /// <summary>Particle effect that plays along; empty for none.</summary>
    [Authored] public string dashEffect;

    public SkeletonAnimation BoneAnim { protected get; set; }

    protected ParticleSystem effectObj;
    protected float curSpawnGhostTime;
    protected readonly List<GhostShadow> ghostShadows = new();

    public void CopyFrom(GhostShadowEffect copy) { /*shape*/ }

    public void Play(Vec2 dir) { /*shape*/ }

    public void Stop() => Enabled = false;

    protected override void OnCreated() => Enabled = false;

    protected override void OnUpdate() { /*shape*/ }

    protected override void OnLateUpdate() { /*shape*/ }

    protected override void OnDestroyed() { /*shape*/ }
}
