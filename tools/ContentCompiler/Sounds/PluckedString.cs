namespace ContentCompiler.Sounds;

/// <summary>A short noise that runs in a ring as long as one swing. Each round takes some of its edge.</summary>
internal sealed class PluckedString
{
    /// <summary>Seconds until a string at A4 can't be heard any more.</summary>
    private const float Ring = 2.6f;

    private readonly float[] ring;
    private readonly float loss;
    private readonly float tuning;
    private int at;
    private float before;
    private float softBefore;
    private float tunedBefore;

    public PluckedString(int rate, float hertz, uint seed)
    {
        // Softening delays by half a sample; what is left of a sample is made up by the tuning filter.
        float period = MathF.Max(3, rate / hertz - 0.5f);
        ring = new float[(int)period];
        float rest = period - ring.Length;
        tuning = (1 - rest) / (1 + rest);
        loss = MathF.Pow(0.001f, 1 / (hertz * Ring * MathF.Sqrt(440 / hertz)));
        Pluck(seed | 1);
    }

    public float Next()
    {
        float value = ring[at];
        float soft = (value + before) * 0.5f * loss;
        before = value;
        float tuned = tuning * (soft - tunedBefore) + softBefore;
        softBefore = soft;
        tunedBefore = tuned;
        ring[at] = tuned;
        at = at + 1 == ring.Length ? 0 : at + 1;
        return value;
    }

    /// <summary>A soft finger: the noise is rounded, and has no share that would only push the speaker out.</summary>
    private void Pluck(uint seed)
    {
        float kept = 0, sum = 0;
        for (int i = 0; i < ring.Length * 2; i++)
        {
            kept += (Noise.Next(ref seed) - kept) * 0.45f;
            ring[i % ring.Length] = kept * 1.6f;
        }
        foreach (float value in ring)
            sum += value;
        for (int i = 0; i < ring.Length; i++)
            ring[i] -= sum / ring.Length;
    }
}
