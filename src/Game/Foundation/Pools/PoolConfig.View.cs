using ZyQBase;

namespace ZyQ;

/// <summary>On effect templates: how the pool keeps them, their sound, and their way home when the last particle is gone.</summary>
public class PoolConfig : Component
{
    [Authored] public int preloadAmount = 1;
    [Authored] public int cullAbove = 1;
    [Authored] public int cullDelay = 5;
    [Authored] public int cullMaxPerPass = 1;
    [Authored] public bool autoRecycle = true;
    [Authored] public AudioClip clip;
    [Authored] public MixerGroup mixerGroup;
    [Authored] public float volume = 1;
    [Authored] public bool forcePlayClip;

    /// <summary>The sound is dealt with for this activation.</summary>
    protected bool playClip;
    protected readonly List<ParticleSystem> particleSystems = new();
    protected float curCheckTime;

    protected override void OnCreated() { /*shape*/ }
    protected override void OnUpdate() { /*shape*/ }
    protected override void OnDeactivated() => playClip = false;
}
