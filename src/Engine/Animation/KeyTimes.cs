/*
 * Turns the keys of a map node into rising numbers from 0 to 1, and raises an error at the node
 * concerned when a key is out of range or order.
 */
using System.Globalization;

namespace Engine;

/// <summary>Values by their time, as authors write them.</summary>
public static class KeyTimes
{
    /// <summary>The keys' times, as shares of the length.</summary>
    public static float[] Read(ContentNode keys)
    {
        if (keys.Kind != NodeKind.Map || keys.Keys.Length == 0)
            throw keys.Error("keys by their time are wanted here, like { 0: ..., 0.5: ... }");
        var times = new float[keys.Keys.Length];
        for (int i = 0; i < times.Length; i++)
        {
            if (!float.TryParse(keys.Keys[i], NumberStyles.Float, CultureInfo.InvariantCulture, out times[i]) || times[i] < 0 || times[i] > 1)
                throw keys.Items[i].Error($"'{keys.Keys[i]}' is no time from 0 to 1");
            // Equal times are refused too: 0, 0.5, 0.5 stops at the third key.
            if (i > 0 && times[i] <= times[i - 1])
                throw keys.Items[i].Error("keys stand in the order of their times");
        }
        return times;
    }
}
