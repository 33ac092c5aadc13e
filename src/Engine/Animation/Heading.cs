namespace Engine;

/// <summary>
/// The headings of a drawn character: nine from the front over the right to the back, and the seven between them mirrored to the left.
/// Angles are in degrees: 0 faces the viewer, 90 looks to the right, 180 away, -90 to the left.
/// </summary>
public static class Heading
{
    public const int Count = 9;
    public const float Step = 22.5f;

    /// <summary>Ends of clip names, by half turn. The left ones have "_M" behind them.</summary>
    public static readonly string[] Names = ["_B", "_BBS", "_BS", "_BTS", "_S", "_TBS", "_TS", "_TTS", "_T"];

    private static readonly float[] Limits = MakeLimits();

    /// <summary>Which of the nine a direction on the ground is nearest to; the side doesn't matter.</summary>
    internal static int Nearest(float x, float y)
    {
        float length = MathF.Sqrt(x * x + y * y);
        if (length < 1e-4f)
            return 0;
        float cosine = -y / length;
        int heading = 0;
        while (heading < Count - 1 && cosine < Limits[heading])
            heading++;
        return heading;
    }

    /// <summary>The shorter way from one angle to the other.</summary>
    internal static float Difference(float from, float to)
    {
        float difference = (to - from) % 360;
        return difference > 180 ? difference - 360 : difference < -180 ? difference + 360 : difference;
    }

    private static float[] MakeLimits()
    {
        var limits = new float[Count - 1];
        for (int i = 0; i < limits.Length; i++)
            limits[i] = MathF.Cos((i + 0.5f) * Step * Rot.RadiansPerDegree);
        return limits;
    }
}
