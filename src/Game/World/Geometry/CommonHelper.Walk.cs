using ZyQ;

namespace ZyQBase;

public static partial class CommonHelper
{
    /// <summary>The place itself, or the first free one on the way to the middle of the map. No draws.</summary>
    public static FixVector2 FindMapValidPos(FixVector2 pos)
    {
        var map = Map.CurrentMap;
        if (map.IsValid(pos))
            return pos;
        var step = map.CenterNormalized(pos) * (Fix64)0.001f;
        if (step == FixVector2.zero)
            return map.Center;
        // A direction that leads past the map and off into nowhere ends at the centre too.
        for (long away = DistanceToMap(pos); ;)
        {
            pos += step * StepsInUnit(pos, step);
            if (map.IsValid(pos))
                return pos;
            long now = DistanceToMap(pos);
            if (now > 0 && now >= away)
                return map.Center;
            away = now;
        }
    }

    /// <summary>
    /// The steps are tiny and a cell is whole units wide, so all steps that stay in one unit square are taken at once:
    /// the place reached is the same to the bit.
    /// </summary>
    private static int StepsInUnit(FixVector2 pos, FixVector2 step)
    {
        long steps = Math.Min(StepsInUnit(pos.x.RawValue, step.x.RawValue), StepsInUnit(pos.y.RawValue, step.y.RawValue));
        return (int)Math.Max(1, steps);
    }

    private static long StepsInUnit(long at, long step)
    {
        // From here on positions are rounded on their way to a cell, and below zero they are truncated upwards.
        if (at < 0 || at >= 4096 * Fix64.ONE)
            return 1;
        long inUnit = at & (Fix64.ONE - 1);
        if (step == 0)
            return Fix64.ONE;
        return step > 0 ? (Fix64.ONE - inUnit + step - 1) / step : inUnit / -step + 1;
    }

    /// <summary>Places on their way to a cell are truncated towards zero, so the first cells reach one cell beyond the left and lower rim.</summary>
    private static long DistanceToMap(FixVector2 pos) =>
        Outside(pos.x, Map.minX - Map.gridSize, Map.maxX) + Outside(pos.y, Map.minY - Map.gridSize, Map.maxY);

    private static long Outside(Fix64 at, int min, int max) =>
        Math.Max(0, Math.Max(((Fix64)min - at).RawValue, (at - max).RawValue));
}
