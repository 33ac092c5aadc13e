using ZyQBase;

namespace ZyQ;

/// <summary>What a building that shoots shows to an enemy main player who comes near: three rings and a beam.</summary>
public sealed class AttackWarning(string alertEffectId, string safeEffectId, string attackEffectId, string chainLineId, float firePointHeight)
{
    /// <summary>Pooled ids, and the height of the beam's origin above the building.</summary>
    public readonly string AlertEffectId = alertEffectId, SafeEffectId = safeEffectId, AttackEffectId = attackEffectId, ChainLineId = chainLineId;
    public readonly float FirePointHeight = firePointHeight;

    public SceneObject AlertEffect { get; private set; }
    public SceneObject SafeEffect { get; private set; }
    public SceneObject AttackEffect { get; private set; }
    public ChainSprite ChainLine { get; private set; }

    /// <summary>Creates the effects on first need and switches those whose state must change.</summary>
    public void Refresh(AnimActorBase building, float alertDistanse) { /*shape*/ }

    public void Follow(AnimActorBase building) { /*shape*/ }

    public void Recycle() { /*shape*/ }
}
