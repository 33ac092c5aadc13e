using ZyQ;

namespace ZyQBase;

// Every draw counts for the sync check, so the order and number of draws are part of the rules.
public static partial class CommonHelper
{
    /// <summary>A search that needs more tries has no place to find; it then ends at its centre, on every client alike.</summary>
    private const int MostTries = 5000;

    private const int TriesBeforeWidening = 20;
    private const int Widening = 30;

    public static FixVector2 RandomDir() => RotateToDir((float)GameLogicProcess.RandomRange(0, 360));

    public static FixVector2 RandomCirclePos(FixVector2 centerPos, Fix64 radius) => RandomHaloPos(centerPos, Fix64.Zero, radius);

    public static FixVector2 RandomHaloPos(FixVector2 centerPos, Fix64 minRadius, Fix64 maxRadius)
    {
        var dir = RandomDir();
        return centerPos + dir * GameLogicProcess.RandomRange(minRadius, maxRadius);
    }

    public static FixVector2 RandomRectPos(FixVector2 minPos, FixVector2 maxPos)
    {
        var x = GameLogicProcess.RandomRange(minPos.x, maxPos.x);
        var y = GameLogicProcess.RandomRange(minPos.y, maxPos.y);
        return new FixVector2(x, y);
    }

    /// <summary>A walkable place in the circle, moved so that a body of the valid radius fits.</summary>
    public static FixVector2 RandomCircleMapValidPos(FixVector2 centerPos, Fix64 radius, Fix64 validRadius)
    {
        for (int i = 0; i < MostTries; i++)
        {
            var pos = RandomCirclePos(centerPos, radius);
            if (NavMap.CurrentMap.IsValid(pos))
                return GetValidPosByValidRadius(pos, centerPos, validRadius);
        }
        return centerPos;
    }

    public static FixVector2 GetValidPosByValidRadius(FixVector2 mapValidPos, FixVector2 centerPos, Fix64 validRadius)
    {
        var outward = (mapValidPos - centerPos).normalized;
        _ = _GetValidPosByValidRadius(outward, ref mapValidPos, centerPos, validRadius) ||
            _GetValidPosByValidRadius(new FixVector2(-outward.y, outward.x), ref mapValidPos, centerPos, validRadius) ||
            _GetValidPosByValidRadius(new FixVector2(outward.y, -outward.x), ref mapValidPos, centerPos, validRadius);
        return mapValidPos;
    }

    /// <summary>True when the place was moved.</summary>
    public static bool _GetValidPosByValidRadius(FixVector2 dir, ref FixVector2 mapValidPos, FixVector2 centerPos, Fix64 validRadius)
    {
        if (NavMap.CurrentMap.IsValid(mapValidPos + dir * validRadius))
            return false;
        mapValidPos -= dir * Fix64Tools.Min(validRadius, (centerPos - mapValidPos).magnitude);
        return true;
    }

    /// <summary>A walkable place in the ring, which widens while none is found.</summary>
    public static FixVector2 RandomHaloMapValidPos(FixVector2 centerPos, Fix64 minRadius, Fix64 maxRadius)
    {
        for (int attempt = 1; attempt <= MostTries; attempt++)
        {
            if (attempt % TriesBeforeWidening == 0)
            {
                Log.Error($"随机了 {attempt} 次还没有随机到有效范围 当前范围 {minRadius},{maxRadius} 扩展到 {minRadius + Widening},{maxRadius + Widening}");
                minRadius += Widening;
                maxRadius += Widening;
            }
            var pos = RandomHaloPos(centerPos, minRadius, maxRadius);
            if (NavMap.CurrentMap.IsValid(pos))
                return pos;
        }
        return centerPos;
    }

    /// <summary>The direction and distance of such a place.</summary>
    public static FixVector2 RandomHaloMapValidDir(FixVector2 centerPos, Fix64 minRadius, Fix64 maxRadius, Fix64 validRadius, out Fix64 distance)
    {
        var pos = RandomHaloMapValidPos(centerPos, minRadius, maxRadius);
        var way = GetValidPosByValidRadius(pos, centerPos, validRadius) - centerPos;
        distance = way.magnitude;
        return distance == Fix64.Zero ? way : way / distance;
    }

    public static int RandomIndex<T>(T[] array) => GameLogicProcess.RandomRange(0, array.Length);
    public static T Random<T>(T[] array) => array[RandomIndex(array)];
    public static T Random<T>(List<T> list) => list[GameLogicProcess.RandomRange(0, list.Count)];

    /// <summary>Takes the element out of the list.</summary>
    public static T RandomUnique<T>(List<T> list)
    {
        int i = GameLogicProcess.RandomRange(0, list.Count);
        var item = list[i];
        list.RemoveAt(i);
        return item;
    }
}
