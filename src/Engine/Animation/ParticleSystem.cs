namespace Engine;

public sealed class ParticleDef : EngineObject;

/// <summary>A puff, a spark, a trail. Its life follows from its times alone, so that a skipped stretch costs a comparison.</summary>
public sealed class ParticleSystem : Renderer, IAnimated
{
    [Authored]
    public ParticleDef? Def { get; set; }

    [Authored]
    public bool PlayOnActivate { get; set; } = true;

    public bool IsPlaying => default /*shape*/;
    public int MaxParticles { get; set; } = 1000;
    public int ParticleCount => default /*shape*/;

    public void Play(bool children = true) { /*shape*/ }
    public void Stop(bool children = true, bool clear = false) { /*shape*/ }

    /// <summary>Still emitting, or with a particle left.</summary>
    public bool IsAlive(bool children = true) => default /*shape*/;
    public int ReadPositions(Span<Vec3> into) => default /*shape*/;
    public void WritePositions(ReadOnlySpan<Vec3> from) { /*shape*/ }

    /// <summary>For the drawing side: what to draw now, in order. Good until another system's are read.</summary>
    public ReadOnlySpan<ParticleQuad> Quads => [] /*shape*/;

    int IAnimated.AwakePlace { get; set; } = -1;

    void IAnimated.Advance(float dt) { /*shape*/ }
}
