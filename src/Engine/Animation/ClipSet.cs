namespace Engine;

/// <summary>What a curve does to the rest pose.</summary>
internal enum CurveUse
{
    Add,
    Scale,
    Replace,
}

/// <summary>One action of a character as it was written: its length, and what moves in it.</summary>
internal sealed class ActionClip
{
    public required string Name { get; init; }
    public required float Length { get; init; }
    public required bool Loop { get; init; }

    public required (int Channel, CurveUse Use, PoseCurve Curve)[] Curves { get; init; }

    /// <summary>From a time on, a slot shows another of its pictures.</summary>
    public required (int Slot, float[] Times, int[] Pictures)[] Changes { get; init; }

    /// <summary>How much of the curves is played: turning on the spot shows the first moments of a step.</summary>
    public float Share { get; init; } = 1;
}

/// <summary>An action seen from one side. A turn goes from one heading to another.</summary>
internal sealed record HeadedClip(string Name, ActionClip Action, float From, float To);

/// <summary>The rig, slots and clips of one character. Lengths and loop flags are inputs of the battle.</summary>
public sealed class ClipSet : EngineObject
{
    private readonly Dictionary<string, HeadedClip> clips;
    private readonly HashSet<string> missed = new(StringComparer.Ordinal);

    internal ClipSet(Rig rig, float size, Material[] materials, Dictionary<string, HeadedClip> clips)
    {
        Rig = rig;
        Size = size;
        Materials = materials;
        this.clips = clips;
    }

    internal Rig Rig { get; }
    internal float Size { get; }

    /// <summary>As authored; every character draws with copies of its own.</summary>
    internal Material[] Materials { get; }

    public IEnumerable<string> ClipNames => clips.Keys;

    /// <summary>Seconds; 0 and one log line for a clip that is missing.</summary>
    public float Length(string clip) => Find(clip)?.Action.Length ?? 0;

    public bool IsLoop(string clip) => Find(clip)?.Action.Loop ?? false;

    public bool Has(string clip) => clips.ContainsKey(clip);

    internal HeadedClip? Find(string clip)
    {
        if (clips.TryGetValue(clip, out var found))
            return found;
        if (missed.Add(clip))
            Log.Warn($"{Name} has no clip '{clip}'");
        return null;
    }

    internal static ClipSet Load(AssetSource source) => ClipSetReader.Read(source.Node);
}
