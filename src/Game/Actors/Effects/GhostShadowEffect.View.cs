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

    private const string Tint = "_Color";

    /// <summary>Used again with their meshes.</summary>
    private static readonly Stack<GhostShadow> spare = new();

    /// <summary>Seconds between two images, and of one image's life.</summary>
    [Authored] public float spawnGhostTime, ghostDuration;
    [Authored] public Shader ghostShadowShader = Shader.Ghost;

    /// <summary>Its alpha is the opacity at the start.</summary>
    [Authored] public Color ghostShadowColor = Color.White;

    /// <summary>Particle effect that plays along; empty for none.</summary>
    [Authored, TemplateName] public string dashEffect;

    public SkeletonAnimation BoneAnim { protected get; set; }

    protected ParticleSystem effectObj;
    protected float curSpawnGhostTime;
    protected readonly List<GhostShadow> ghostShadows = new();

    public void CopyFrom(GhostShadowEffect copy)
    {
        spawnGhostTime = copy.spawnGhostTime;
        ghostDuration = copy.ghostDuration;
        ghostShadowShader = copy.ghostShadowShader;
        ghostShadowColor = copy.ghostShadowColor;
        dashEffect = copy.dashEffect;
    }

    public void Play(Vec2 dir)
    {
        Enabled = true;
        if (!string.IsNullOrEmpty(dashEffect))
            effectObj = ObjectPool.CreateParticleEffect(dashEffect, Transform.Position.XY);
        if (effectObj.Alive() is { } effect)
            effect.Transform.Rotation = Rot.AboutZ(CommonHelper.CalcAngle(dir) + 90);
    }

    public void Stop() => Enabled = false;

    protected override void OnCreated() => Enabled = false;

    protected override void OnUpdate()
    {
        if (curSpawnGhostTime >= spawnGhostTime)
        {
            SpawnGhost();
            curSpawnGhostTime = 0;
        }
        curSpawnGhostTime += Clock.FrameTime;
        if (effectObj.Alive() is { } effect)
            effect.Transform.Position = Transform.Position;
    }

    protected override void OnLateUpdate()
    {
        double now = Clock.RealTime;
        foreach (var ghost in ghostShadows)
        {
            float elapsed = (float)(now - ghost.showStartTime);
            if (elapsed > ghost.duration)
            {
                ghost.needRemove = true;
                spare.Push(ghost);
                continue;
            }
            ghost.alpha = Math.Max(0, ghostShadowColor.A - elapsed / ghost.duration);
            ghost.material.SetColor(Tint, ghostShadowColor.WithAlpha(ghost.alpha));
            Draw.Mesh(ghost.mesh, ghost.position, ghost.rotation, ghost.scale, ghost.material, Object.Layer);
        }
        ghostShadows.RemoveAll(static g => g.needRemove);
    }

    protected override void OnDestroyed() => ghostShadows.Clear();

    private void SpawnGhost()
    {
        if (BoneAnim.Alive() is not { } body)
            return;
        var ghost = spare.Count > 0 ? spare.Pop() : new GhostShadow();
        ghost.mesh = body.Snapshot(ghost.mesh);
        ghost.material = body.Materials.Count > 0 ? body.Materials[0].Copy() : new Material();
        ghost.material.Shader = ghostShadowShader;
        // Behind him, from whichever side one looks.
        ghost.position = body.Transform.Position + new Vec3(0, 0, GameLogicProcess.isMirror ? -1 : 1);
        ghost.rotation = body.Transform.Rotation;
        ghost.scale = body.Transform.WorldScale;
        ghost.showStartTime = Clock.RealTime;
        ghost.duration = ghostDuration;
        ghost.needRemove = false;
        ghostShadows.Add(ghost);
    }
}
