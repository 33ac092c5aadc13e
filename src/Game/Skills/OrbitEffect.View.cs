namespace ZyQ;

/// <summary>An effect that travels from the holder to the place the skill was aimed at.</summary>
public class OrbitEffect
{
    public float orbitTime;
    public ParticleSystem orbitEffect;
    public float orbitTickTime;
    public float orbitEffectSpeed;
    public Vec2 orbitEffectDir;

    public void Play(string orbitEffectRes, float orbitTime, Vec2 startPos, Vec2 endPos)
    {
        Stop();
        this.orbitTime = orbitTime;
        orbitTickTime = 0;
        // Without a travel time it is there at once.
        orbitEffect = ObjectPool.CreateParticleEffect(orbitEffectRes, orbitTime > 0 ? startPos : endPos);
        orbitEffectSpeed = orbitTime > 0 ? Vec2.Distance(startPos, endPos) / orbitTime : 0;
        orbitEffectDir = (endPos - startPos).Normalised;
    }

    public void Update(float deltaTime)
    {
        if (orbitEffect.Alive() is null)
            return;
        if (orbitTickTime >= orbitTime)
        {
            Stop();
            return;
        }
        orbitEffect.Transform.Position += (Vec3)(orbitEffectDir * orbitEffectSpeed * deltaTime);
        orbitTickTime += deltaTime;
    }

    public void Stop()
    {
        ObjectPool.RecycleParticleSystem(orbitEffect);
        orbitEffect = null;
    }
}
