namespace Engine;

/// <summary>Named states with tracks over time, for sprites and interface objects.</summary>
public sealed class AnimatorDef : EngineObject;

public sealed class Animator : Component, IAnimated
{
    [Authored]
    public AnimatorDef? Def { get; set; }

    /// <summary>Layer -1 is the first that has the state; a negative time keeps the running one.</summary>
    public void Play(string state, int layer = -1, float time = float.NegativeInfinity) { /*shape*/ }

    /// <summary>The default state from its start; nothing on an inactive object.</summary>
    public void Restart() { /*shape*/ }

    /// <summary>Grows past 1 when looping, stays 1 at the end otherwise.</summary>
    public float NormalisedTime(int layer = 0) => default /*shape*/;

    public bool IsPlaying(string state) => default /*shape*/;

    int IAnimated.AwakePlace { get; set; } = -1;

    void IAnimated.Advance(float dt) { /*shape*/ }
}
