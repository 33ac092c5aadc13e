using Engine;

namespace ContentCompiler.Art;

/// <summary>One picture of a character for the interface.</summary>
internal sealed class Portrait
{
    public string Character = "";
    public string Clip = "idle_BBS";

    /// <summary>The moment of the clip, from 0 to 1.</summary>
    public float Moment;

    /// <summary>What the character wears in place of its own, by the name of the material.</summary>
    public string Body = "", Weapon = "", Head = "";

    /// <summary>Interface units.</summary>
    public Vec2 Size = new(96, 96);

    /// <summary>What of the character's surroundings is seen: the middle, and the height, in its own units.</summary>
    public Vec2 Middle = new(0, 38);
    public float Height = 46;

    /// <summary>A colour; none leaves the ground clear.</summary>
    public string Back = "none";
    public bool Round;

    /// <summary>Of what isn't round: how far its corners are, in interface units.</summary>
    public float Corner;
}
