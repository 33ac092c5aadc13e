/*
 * Holds the states that an Animator plays, and reads them from content. Read takes the states in
 * written order and has ReadTrack split each track's key into a child path and a kind, then turn
 * its values into curves, sprites or switches. The Animator samples tracks with a share of the
 * state's length, so a key at 0.5 lies halfway, however long the state is.
 */
namespace Engine;

/// <summary>
/// The ends of track keys are parsed into these names, whatever their case, so renaming one changes
/// what content may say. A new kind also needs its numbers in NumbersOf, or a case of its own in
/// ReadTrack, and a case in Animator.Show.
/// </summary>
internal enum TrackKind
{
    At,
    Scale,
    Turn,
    Color,
    Fill,
    Sprite,
    Active,
}

/// <summary>What one state does to one child over its length.</summary>
internal sealed class AnimatorTrack
{
    public required string Path { get; init; }
    public required TrackKind Kind { get; init; }

    /// <summary>One for each number of the value; empty for pictures and switches.</summary>
    public PoseCurve[] Curves { get; init; } = [];
    public float[] Times { get; init; } = [];
    public Sprite?[] Sprites { get; init; } = [];
    public bool[] Switches { get; init; } = [];

    /// <summary>
    /// Index of the last key at or before the time, or 0 if there is none; the times have to
    /// ascend. With keys at 0, 0.5 and 0.75, a time of 0.6 gives 1.
    /// </summary>
    public int StepAt(float time)
    {
        int at = 0;
        while (at + 1 < Times.Length && Times[at + 1] <= time)
            at++;
        return at;
    }
}

internal sealed class AnimatorState
{
    public required string Name { get; init; }
    public required int Layer { get; init; }
    public required float Length { get; init; }
    public required bool Loop { get; init; }
    public required AnimatorTrack[] Tracks { get; init; }
}

/// <summary>Named states with tracks over time, for sprites and interface objects. The first state of a layer is its default.</summary>
public sealed class AnimatorDef : EngineObject
{
    internal AnimatorState[] States { get; private init; } = [];
    internal int LayerCount { get; private init; }

    internal static AnimatorDef Load(AssetSource source) => Read(source.Node);

    /// <summary>From "states: { name: { length, loop, layer, tracks: { "child/path.scale": { time: value } } } }".</summary>
    public static AnimatorDef Read(ContentNode node)
    {
        node.AllowKeys("states");
        var states = node["states"] ?? throw node.Error("'states' is missing");
        var made = new AnimatorState[states.Keys.Length];
        int layers = 0;
        for (int i = 0; i < made.Length; i++)
        {
            var text = states.Items[i];
            text.AllowKeys("length", "loop", "layer", "tracks");
            bool loop = text.GetBool("loop");
            // The Animator divides by the length, so zero, negative numbers and NaN are refused.
            made[i] = new AnimatorState
            {
                Name = states.Keys[i],
                Layer = text.GetInt("layer"),
                Length = text.GetFloat("length", 1) is > 0 and var length ? length : throw text.Error("a state is longer than nothing"),
                Loop = loop,
                Tracks = ReadTracks(text["tracks"], loop),
            };
            // The number becomes an index into the Animator's layers and decides how many of them
            // are made.
            if (made[i].Layer is < 0 or > 15)
                throw text.Error("layers go from 0 to 15");
            // States in layers 0 and 3 give a count of 4, with layers 1 and 2 empty.
            layers = Math.Max(layers, made[i].Layer + 1);
        }
        return new AnimatorDef { States = made, LayerCount = layers };
    }

    internal AnimatorState? Find(string name, int layer)
    {
        foreach (var state in States)
        {
            if (state.Name == name && (layer < 0 || state.Layer == layer))
                return state;
        }
        return null;
    }

    private static AnimatorTrack[] ReadTracks(ContentNode? node, bool loop)
    {
        if (node is null)
            return [];
        var tracks = new AnimatorTrack[node.Keys.Length];
        for (int i = 0; i < tracks.Length; i++)
            tracks[i] = ReadTrack(node.Keys[i], node.Items[i], loop);
        return tracks;
    }

    private static AnimatorTrack ReadTrack(string target, ContentNode keys, bool loop)
    {
        // "child/path.scale" gives the path "child/path" and the kind Scale. Without a dot the
        // index is -1, so the whole key is the kind, and the empty path means the Animator's own
        // object.
        int dot = target.LastIndexOf('.');
        if (!Enum.TryParse<TrackKind>(target[(dot + 1)..], ignoreCase: true, out var kind))
            throw keys.Error($"'{target}' ends in none of .at, .scale, .turn, .color, .fill, .sprite, .active");
        var times = KeyTimes.Read(keys);
        string path = dot < 0 ? "" : target[..dot];
        return kind switch
        {
            TrackKind.Sprite => new AnimatorTrack { Path = path, Kind = kind, Times = times, Sprites = Array.ConvertAll(keys.Items, static i => (Sprite?)ValueReader.Read(i, typeof(Sprite))) },
            TrackKind.Active => new AnimatorTrack { Path = path, Kind = kind, Times = times, Switches = Array.ConvertAll(keys.Items, static i => i.ToBool()) },
            _ => new AnimatorTrack { Path = path, Kind = kind, Curves = CurvesOf(kind, times, keys.Items, loop) },
        };
    }

    private static PoseCurve[] CurvesOf(TrackKind kind, float[] times, ContentNode[] items, bool loop)
    {
        var values = Array.ConvertAll(items, i => NumbersOf(kind, i));
        // Goes from values by key to values by number: the keys [0, 0] and [10, 5] make one curve
        // through 0 and 10 and another through 0 and 5.
        var curves = new PoseCurve[values[0].Length];
        for (int i = 0; i < curves.Length; i++)
            curves[i] = new PoseCurve(times, Array.ConvertAll(values, v => v[i]), loop);
        return curves;
    }

    /// <summary>
    /// Count and order have to match the curves that Animator.Show reads: two for At and Scale,
    /// four for Color, one for Turn and Fill.
    /// </summary>
    private static float[] NumbersOf(TrackKind kind, ContentNode node)
    {
        switch (kind)
        {
            case TrackKind.At:
                return node.ToFloats(2, 2);
            case TrackKind.Scale:
                return node.Kind == NodeKind.Scalar ? [node.ToFloat(), node.ToFloat()] : node.ToFloats(2, 2);
            case TrackKind.Color:
                var color = ValueReader.ToColor(node);
                return [color.R, color.G, color.B, color.A];
            default:
                return [node.ToFloat()];
        }
    }
}
