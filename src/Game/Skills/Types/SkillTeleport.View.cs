/*
 * Keeps the particle effects of a swap on those who swapped. ShowExchange creates them after the
 * positions have changed, the render update moves them along with the hero and maActor, and
 * ForgetEffects drops them when the skill ends.
 */
namespace ZyQ;

public partial class SkillTeleport
{
    public ParticleSystem targetEffect;
    public ParticleSystem selfEffect;

    protected override void UpdateRenderTransformImpl(float deltaTime)
    {
        if (selfEffect.Alive() is not null && player.Alive() is { } hero)
            selfEffect.Transform.Position = hero.Transform.Position;
        if (targetEffect.Alive() is not null && maActor.Alive() is { } other)
            targetEffect.Transform.Position = other.Transform.Position;
    }

    private void ShowExchange()
    {
        if (!string.IsNullOrEmpty(selfEffectName))
            selfEffect = ObjectPool.CreateParticleEffect(selfEffectName, player.LogicPos.ToVector2);
        // Scatter comes here too, but its many targets get no effect; only the hero's is shown.
        if (teleportType == TeleportType.Exchange && !string.IsNullOrEmpty(targetEffectName))
            targetEffect = ObjectPool.CreateParticleEffect(targetEffectName, maActor.LogicPos.ToVector2);
    }

    /// <summary>They end by themselves and may serve another skill by then.</summary>
    private void ForgetEffects() => selfEffect = targetEffect = null;
}
