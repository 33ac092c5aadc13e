namespace Engine;

/// <summary>One particle as it is drawn, in world units.</summary>
public struct ParticleQuad
{
    public Sprite Sprite;
    public Vec2 Centre;

    /// <summary>Width and height, the turn left aside.</summary>
    public Vec2 Size;

    /// <summary>Where its right-hand side points, of length 1: the turn as cosine and sine.</summary>
    public Vec2 Right;

    /// <summary>Not multiplied by its alpha yet.</summary>
    public Color Color;

    /// <summary>0 covers what lies below, 1 only adds light: the share by which the premultiplied alpha is lowered.</summary>
    public float Glow;
}
