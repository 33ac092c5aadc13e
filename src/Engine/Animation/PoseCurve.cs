namespace Engine;

/// <summary>One moving number of a clip over the clip's whole length, from 0 to 1. It passes through its keys smoothly and never beyond them.</summary>
internal sealed class PoseCurve
{
    private readonly float[] times;
    private readonly float[] values;
    private readonly float[] slopes;

    /// <summary>Keys in order of time. A loop joins its last key to its first.</summary>
    public PoseCurve(float[] times, float[] values, bool loop)
    {
        if (loop && times.Length > 1)
            (times, values) = Close(times, values);
        this.times = times;
        this.values = values;
        slopes = new float[times.Length];
        for (int i = 0; i < times.Length; i++)
            slopes[i] = SlopeAt(i, loop);
    }

    public float At(float time)
    {
        int last = times.Length - 1;
        if (time <= times[0])
            return values[0];
        if (time >= times[last])
            return values[last];
        int i = 1;
        while (time >= times[i])
            i++;
        float span = times[i] - times[i - 1];
        float t = (time - times[i - 1]) / span;
        float t2 = t * t;
        float t3 = t2 * t;
        float swing = 3 * t2 - 2 * t3;
        return values[i - 1] * (1 - swing) + values[i] * swing
            + ((t3 - 2 * t2 + t) * slopes[i - 1] + (t3 - t2) * slopes[i]) * span;
    }

    /// <summary>The loop's end is its beginning, also when no key stands on the seam.</summary>
    private static (float[] Times, float[] Values) Close(float[] times, float[] values)
    {
        var t = new List<float>(times);
        var v = new List<float>(values);
        if (t[0] <= 0 && t[^1] < 1)
        {
            t.Add(1);
            v.Add(v[0]);
        }
        else if (t[0] > 0)
        {
            float gap = t[0] + 1 - t[^1];
            float seam = gap <= 0 ? v[0] : v[^1] + (v[0] - v[^1]) * ((1 - t[^1]) / gap);
            if (t[^1] < 1)
            {
                t.Add(1);
                v.Add(seam);
            }
            t.Insert(0, 0);
            v.Insert(0, v[^1]);
        }
        return ([.. t], [.. v]);
    }

    /// <summary>Flat at a turning point, else the harmonic mean of both sides, which can't overshoot.</summary>
    private float SlopeAt(int i, bool loop)
    {
        int last = times.Length - 1;
        if (last < 1)
            return 0;
        bool seam = i == 0 || i == last;
        if (seam && !loop)
            return 0;
        float before = seam ? Rise(last) : Rise(i);
        float after = seam ? Rise(1) : Rise(i + 1);
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }

    private float Rise(int i) => (values[i] - values[i - 1]) / MathF.Max(1e-4f, times[i] - times[i - 1]);
}
