/*
 * Adds reverberation to finished samples in place. Four decaying loops of different length run
 * side by side over the dry sound, then two short filters in a row smear their sum, which is mixed
 * in by share.
 */
namespace ContentCompiler.Sounds;

/// <summary>Walls that throw a sound back, so densely that no single echo is heard.</summary>
internal static class Room
{
    /// <summary>Seconds that it goes on sounding.</summary>
    public const float Tail = 1.2f;

    private static readonly float[] Walls = [0.0297f, 0.0371f, 0.0411f, 0.0437f];
    private static readonly float[] Corners = [0.005f, 0.0017f];

    public static void Add(float[] samples, int rate, float share)
    {
        float[] thrown = new float[samples.Length];
        // The factor per round makes a loop fall to a thousandth after Tail seconds: for 0.0297 it
        // is about 0.84.
        foreach (float wall in Walls)
            AddWall(samples, thrown, (int)(wall * rate), MathF.Pow(0.001f, wall / Tail));
        foreach (float corner in Corners)
            Blur(thrown, (int)(corner * rate));
        for (int i = 0; i < samples.Length; i++)
            samples[i] += thrown[i] * share;
    }

    private static void AddWall(float[] from, float[] to, int delay, float kept)
    {
        float[] ring = new float[delay];
        float soft = 0;
        for (int i = 0, at = 0; i < from.Length; i++)
        {
            float back = ring[at];
            // Smoothing inside the loop takes more from high tones on each round, so they die away
            // sooner.
            soft += (back - soft) * 0.6f;
            ring[at] = from[i] + soft * kept;
            to[i] += back * 0.25f;
            at = at + 1 == delay ? 0 : at + 1;
        }
    }

    private static void Blur(float[] samples, int delay)
    {
        float[] ring = new float[delay];
        for (int i = 0, at = 0; i < samples.Length; i++)
        {
            float back = ring[at];
            float value = samples[i] + back * 0.6f;
            ring[at] = value;
            // Feeding back and subtracting the same 0.6 spreads the sound in time but keeps the
            // balance of its frequencies.
            samples[i] = back - value * 0.6f;
            at = at + 1 == delay ? 0 : at + 1;
        }
    }
}
