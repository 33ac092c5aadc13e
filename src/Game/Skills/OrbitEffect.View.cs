using ZyQBase;

namespace ZyQ;

/// <summary>An effect that travels from the holder to the place the skill was aimed at.</summary>
public class OrbitEffect
{
    public float orbitTime;
    public ParticleSystem orbitEffect;
    public float orbitTickTime;
    public float orbitEffectSpeed;
    public Vec2 orbitEffectDir;

    public void Play(string orbitEffectRes, float orbitTime, Vec2 startPos, Vec2 endPos) { /*shape*/ }
    public void Update(float deltaTime) { /*shape*/ }
    public void Stop() { /*shape*/ }
}
