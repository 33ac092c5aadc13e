/*
 * Carries an effect's pool settings and runs its life after each activation. The first update
 * plays the sound, and later ones poll the particle systems until none is alive, then hand the
 * effect to ObjectPool for reuse.
 */
namespace ZyQ;

/// <summary>On effect templates: how the pool keeps them, their sound, and their way home when the last particle is gone.</summary>
[Unsigned]
public partial class PoolConfig : Component
{
    private const double CheckInterval = 0.1;

    /// <summary>
    /// ObjectPool copies this and the three cull values from the template when the effect is first
    /// created, so changing them on an instance does nothing to the pool.
    /// </summary>
    [Authored] public int preloadAmount = 1;
    [Authored] public int cullAbove = 1;
    [Authored] public int cullDelay = 5;
    [Authored] public int cullMaxPerPass = 1;
    [Authored] public bool autoRecycle = true;
    [Authored] public AudioClip clip;
    [Authored] public MixerGroup mixerGroup;
    [Authored, Share] public float volume = 1;
    [Authored] public bool forcePlayClip;

    /// <summary>The sound is dealt with for this activation.</summary>
    protected bool playClip;
    protected readonly List<ParticleSystem> particleSystems = new();
    protected float curCheckTime;

    protected override void OnCreated()
    {
        if (autoRecycle)
            Object.GetAllInChildren(particleSystems, inactive: true);
    }

    protected override void OnUpdate()
    {
        if (!playClip)
        {
            PlaySound();
            playClip = true;
        }
        if (!autoRecycle)
            return;
        curCheckTime += Clock.FrameTime;
        if (curCheckTime < CheckInterval)
            return;
        // The surplus is dropped: with frames of 0.04 s the check comes on the third, at 0.12, and
        // counting restarts from zero.
        curCheckTime = 0;
        foreach (var particles in particleSystems)
        {
            if (particles.IsAlive(children: false))
                return;
        }
        // The first system must sit on the object the pool handed out, as RecycleObject ignores
        // others. Without particles nothing is recycled here.
        if (particleSystems.Count > 0)
            ObjectPool.RecycleParticleSystem(particleSystems[0]);
    }

    /// <summary>
    /// A reused instance is not created anew, so without this reset its sound would play only the
    /// first time.
    /// </summary>
    protected override void OnDeactivated() => playClip = false;

    partial void PlaySound();
}
