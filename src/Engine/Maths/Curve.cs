namespace Engine;

/// <summary>A key of a curve. Without slopes it joins its neighbours by straight lines.</summary>
public readonly record struct CurveKey(float Time, float Value, float In = float.NaN, float Out = float.NaN);

/// <summary>A value over time. Outside its keys it keeps the end value.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    public CurveKey[] Keys { get; } = keys;

    public float At(float time)
    {
        if (Keys.Length == 0)
            return 0;
        if (time <= Keys[0].Time)
            return Keys[0].Value;
        for (int i = 1; i < Keys.Length; i++)
        {
            if (time < Keys[i].Time)
                return Between(Keys[i - 1], Keys[i], time);
        }
        return Keys[^1].Value;
    }

    private static float Between(CurveKey a, CurveKey b, float time)
    {
        float span = b.Time - a.Time;
        float t = (time - a.Time) / span;
        if (float.IsNaN(a.Out) && float.IsNaN(b.In))
            return a.Value + (b.Value - a.Value) * t;
        float line = (b.Value - a.Value) / span;
        float outSlope = float.IsNaN(a.Out) ? line : a.Out;
        float inSlope = float.IsNaN(b.In) ? line : b.In;
        float t2 = t * t;
        float t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * outSlope
            + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * inSlope;
    }
}
