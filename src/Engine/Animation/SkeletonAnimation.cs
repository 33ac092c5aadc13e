namespace Engine;

/// <summary>The rig, slots and clips of one character. Lengths and loop flags are inputs of the battle.</summary>
public sealed class ClipSet : EngineObject
{
    /// <summary>Seconds; 0 and one log line for a clip that is missing.</summary>
    public float Length(string clip) => default /*shape*/;
    public bool IsLoop(string clip) => default /*shape*/;
    public bool Has(string clip) => default /*shape*/;
}

/// <summary>A clip as it runs on one skeleton.</summary>
public sealed class ClipState
{
    public string Name { get; internal set; } = "";
    public float Speed { get; set; } = 1;
    public float Time { get; set; }
    public float NormalisedTime { get; set; }
}

/// <summary>Plays the clips of a character.</summary>
public sealed class SkeletonAnimation : Renderer, IAnimated
{
    [Authored]
    public ClipSet? Clips { get; set; }

    /// <summary>Played when first activated.</summary>
    [Authored]
    public string StartClip { get; set; } = "";

    public bool IsPlaying => default /*shape*/;
    public ClipState? Current => default /*shape*/;
    public bool Visible { get; set; } = true;

    /// <summary>Red, green and blue are added, alpha multiplies. At rest (0, 0, 0, 1).</summary>
    public Color Tint { get; set; } = new(0, 0, 0, 1);

    public void Play(string clip) { /*shape*/ }

    /// <summary>Starts when the running pass of the current clip ends.</summary>
    public ClipState? PlayQueued(string clip) => default /*shape*/;
    public void Stop() { /*shape*/ }
    public bool IsPlayingClip(string clip) => default /*shape*/;
    public float Length(string clip) => default /*shape*/;
    public bool IsLoop(string clip) => default /*shape*/;
    public ClipState? State(string clip) => default /*shape*/;

    /// <summary>The speed of all clips.</summary>
    public void SetSpeed(float speed) { /*shape*/ }

    /// <summary>The materials that the character was drawn with first, by name.</summary>
    public IReadOnlyList<Material> BaseMaterials => [] /*shape*/;
    public IReadOnlyList<Material> Materials => [] /*shape*/;

    /// <summary>Draws another material in place of a base one; none puts it back.</summary>
    public void Replace(Material baseMaterial, Material? with) { /*shape*/ }

    /// <summary>An object that follows the bone; none if the rig has no such bone.</summary>
    public SceneObject? Bone(string name) => default /*shape*/;

    /// <summary>
    /// What to draw now, in order, in the object's own units: place the corners with <see cref="Transform.ToWorld"/>.
    /// Worked out when first read after a change, so that an unseen character costs nothing. Empty when there is nothing to draw.
    /// Tint and Visible are left to the reader. The span is good until the next frame.
    /// </summary>
    public ReadOnlySpan<PoseQuad> Quads => default /*shape*/;

    /// <summary>The pose as it is now. The buffer is used again by the next call with the same mesh.</summary>
    public Mesh Snapshot(Mesh? into = null) => new() /*shape*/;

    int IAnimated.AwakePlace { get; set; } = -1;

    void IAnimated.Advance(float dt) { /*shape*/ }
}

/// <summary>Corners, texture places and colours of a drawn surface.</summary>
public sealed class Mesh : EngineObject
{
    public Vec3[] Vertices = [];
    public Vec2[] Uvs = [];
    public Color[] Colors = [];
    public int[] Indices = [];
    public int VertexCount;
    public int IndexCount;
}
