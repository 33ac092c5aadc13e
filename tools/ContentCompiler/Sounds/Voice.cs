/*
 * Makes the samples of a single tone. A Voice reads its settings once and can then add itself to a
 * buffer many times, at other places, pitches and loudnesses, because AddTo keeps its running
 * state in locals. For each sample AddTo works out the pitch, takes a value from Sample or from a
 * PluckedString, filters it, and scales it by volume and fades. A Slide gives pitch, volume and
 * filter limits as they move over the length.
 */
using Engine;

namespace ContentCompiler.Sounds;

internal enum Tone
{
    Sine,
    Triangle,
    Saw,
    Square,
    Noise,

    /// <summary>A string of gut: bright at first, and the higher the shorter.</summary>
    Pluck,
}

/// <summary>A number that may move over a voice's life: one value, or keys by the share of its length.</summary>
internal readonly struct Slide
{
    /// <summary>
    /// At reads these from the front and relies on their times rising.
    /// </summary>
    private readonly (float Time, float Value)[] keys;

    public Slide(float value) => keys = [(0, value)];

    /// <summary>From "5", "[from, to]" or "{ 0: 5, 0.3: 8, 1: 0 }".</summary>
    public Slide(ContentNode node, Func<ContentNode, float> read)
    {
        keys = node.Kind switch
        {
            NodeKind.Scalar => [(0, read(node))],
            NodeKind.List when node.Items.Length == 2 => [(0, read(node.Items[0])), (1, read(node.Items[1]))],
            NodeKind.Map => [.. KeyTimes.Read(node).Zip(node.Items.Select(read))],
            _ => throw node.Error("a value, [from, to], or values by time are wanted here"),
        };
    }

    public float At(float time)
    {
        if (time <= keys[0].Time)
            return keys[0].Value;
        for (int i = 1; i < keys.Length; i++)
        {
            // For "{ 0: 5, 0.3: 8, 1: 0 }" a time of 0.15 gives 5 + 3 * 0.5 = 6.5. The span can't
            // be zero, as time is at or past the earlier key and before the later one.
            if (time < keys[i].Time)
                return keys[i - 1].Value + (keys[i].Value - keys[i - 1].Value) * ((time - keys[i - 1].Time) / (keys[i].Time - keys[i - 1].Time));
        }
        return keys[^1].Value;
    }
}

/// <summary>One tone with its pitch, loudness and filters.</summary>
internal sealed class Voice
{
    private static readonly string[] Fields =
        ["tone", "at", "length", "pitch", "volume", "attack", "release", "low", "high", "vibrato", "width", "detune", "bell"];

    private readonly Tone tone;
    private readonly Slide pitch;
    private readonly Slide volume;
    private readonly Slide low;
    private readonly Slide high;
    private readonly float attack;
    private readonly float release;
    private readonly float[] vibrato;
    private readonly float width;
    private readonly float detune;
    private readonly float[] bell;

    public Voice(ContentNode node, params ReadOnlySpan<string> more)
    {
        // The caller names further keys that it reads itself, as a track does with "notes" and
        // "step"; without that they would be refused.
        node.AllowKeys([.. Fields, .. more]);
        tone = Enum.TryParse<Tone>(node.GetText("tone", "Sine"), ignoreCase: true, out var known)
            ? known
            : throw node["tone"]!.Error($"'{node.GetText("tone")}' is none of {string.Join(", ", Enum.GetNames<Tone>())}");
        At = node.GetFloat("at");
        Length = node.GetFloat("length", 0.2f);
        // Written as a negation so that a length that is not a number is refused as well.
        if (At < 0 || !(Length > 0) || At + Length > 600)
            throw node.Error("a voice lies between 0 and 600 seconds and is longer than nothing");
        // With the default of 440 a note sounds at exactly its own pitch, since AddTo multiplies
        // by note / 440.
        pitch = node["pitch"] is { } p ? new Slide(p, Notes.ToHertz) : new Slide(440);
        volume = node["volume"] is { } v ? new Slide(v, static n => n.ToFloat()) : new Slide(0.5f);
        low = node["low"] is { } l ? new Slide(l, static n => n.ToFloat()) : new Slide(0);
        high = node["high"] is { } h ? new Slide(h, static n => n.ToFloat()) : new Slide(0);
        // The lower bound keeps AddTo from dividing by zero and leaves a short fade against
        // clicks.
        attack = MathF.Max(0.001f, node.GetFloat("attack", 0.003f));
        release = MathF.Max(0.001f, node.GetFloat("release", 0.02f));
        vibrato = node["vibrato"]?.ToFloats(2, 2) ?? [0, 0];
        width = node.GetFloat("width", 0.5f);
        detune = node.GetFloat("detune");
        bell = node["bell"]?.ToFloats(2, 2) ?? [0, 0];
    }

    public float At { get; }
    public float Length { get; }

    /// <summary>Adds itself; a note gives a pitch of its own, to which the authored one is then a ratio to A4.</summary>
    public void AddTo(float[] samples, int rate, float at, float length, float note = 0, float loudness = 1)
    {
        int start = (int)(at * rate);
        // Cut where the buffer ends. It is negative for a voice that starts beyond the end, and
        // then the loop doesn't run.
        int count = Math.Min((int)(length * rate), samples.Length - start);
        // Depends on the start alone, so a build repeats its noise while voices at different times
        // differ. For a start of 0 or more the top bit stays set; a seed of 0 would make Noise
        // give -1 forever.
        uint seed = 0x9e3779b9u ^ (uint)start;
        // A string takes its pitch once, at the start; later slides and vibrato don't bend it.
        var gut = tone == Tone.Pluck ? new PluckedString(rate, pitch.At(0) * (note > 0 ? note / 440 : 1), seed) : null;
        double phase = 0;
        double second = 0.37;
        float lowKept = 0, highKept = 0, highBefore = 0;
        for (int i = 0; i < count; i++)
        {
            float seconds = (float)i / rate;
            float share = seconds / length;
            float hertz = pitch.At(share) * (note > 0 ? note / 440 : 1);
            // Vibrato is swings per second and depth in semitones: [5, 1] moves one semitone up
            // and down five times a second.
            if (vibrato[1] != 0)
                hertz *= MathF.Pow(2, MathF.Sin(seconds * vibrato[0] * MathF.Tau) * vibrato[1] / 12);
            // Summed step by step, so that a moving pitch doesn't make the wave jump, and wrapped
            // to stay below 1.
            phase += hertz / rate;
            phase -= Math.Floor(phase);
            float value = gut?.Next() ?? Sample((float)phase + Ringing((float)phase, share), ref seed);
            if (detune > 0)
            {
                // Detune is in percent: 1 sets a second tone of 444.4 beside 440, and the two beat
                // 4.4 times a second.
                second += hertz * (1 + detune * 0.01f) / rate;
                second -= Math.Floor(second);
                value = (value + Sample((float)second, ref seed)) * 0.6f;
            }
            // Moves a part of the way to each new value: a limit of 1000 hertz at rate 44100 gives
            // about 0.13. A limit of 0 turns the filter off.
            if (low.At(share) is > 0 and var cut)
                value = lowKept += (value - lowKept) * (1 - MathF.Exp(-MathF.Tau * cut / rate));
            if (high.At(share) is > 0 and var floor)
            {
                float keep = MathF.Exp(-MathF.Tau * floor / rate);
                highKept = keep * (highKept + value - highBefore);
                highBefore = value;
                value = highKept;
            }
            // The smaller of the two fades counts, so a voice shorter than attack and release
            // together never reaches full loudness.
            float edge = MathF.Min(1, MathF.Min(seconds / attack, (length - seconds) / release));
            samples[start + i] += value * volume.At(share) * edge * loudness;
        }
    }

    /// <summary>What a faster swing adds to this one: metal or wood, fading before the tone does.</summary>
    private float Ringing(float phase, float share)
    {
        if (bell[1] == 0)
            return 0;
        // The cube makes the ringing fade early: halfway through, an eighth is left. The result
        // shifts the phase, counted in swings, hence the division by Tau.
        float left = 1 - share;
        return bell[1] * left * left * left * MathF.Sin(phase * bell[0] * MathF.Tau) / MathF.Tau;
    }

    private float Sample(float phase, ref uint seed)
    {
        switch (tone)
        {
            case Tone.Sine:
                return MathF.Sin(phase * MathF.Tau);
            case Tone.Triangle:
                // Ringing can push the phase outside 0 to 1, so it is wrapped here. Phase 0 gives
                // 1, and 0.5 gives -1.
                return 4 * MathF.Abs(phase - MathF.Floor(phase) - 0.5f) - 1;
            case Tone.Saw:
                return 2 * phase - 1;
            case Tone.Square:
                return phase < width ? 0.7f : -0.7f;
            default:
                return Noise.Next(ref seed);
        }
    }
}
