using ZyQ;

namespace ZyQBase;

// Every draw counts for the sync check, so the order and number of draws are part of the rules.
public static partial class CommonHelper
{
    public static FixVector2 RandomDir() => RotateToDir((float)GameLogicProcess.RandomRange(0, 360));
    public static FixVector2 RandomCirclePos(FixVector2 centerPos, Fix64 radius) => default /*shape*/;
    public static FixVector2 RandomHaloPos(FixVector2 centerPos, Fix64 minRadius, Fix64 maxRadius) => default /*shape*/;
    public static FixVector2 RandomRectPos(FixVector2 minPos, FixVector2 maxPos) => default /*shape*/;

    /// <summary>A walkable place in the circle, moved so that a body of the valid radius fits.</summary>
    public static FixVector2 RandomCircleMapValidPos(FixVector2 centerPos, Fix64 radius, Fix64 validRadius) => default /*shape*/;
    public static FixVector2 GetValidPosByValidRadius(FixVector2 mapValidPos, FixVector2 centerPos, Fix64 validRadius) => default /*shape*/;

    /// <summary>True when the place was moved.</summary>
    public static bool _GetValidPosByValidRadius(FixVector2 dir, ref FixVector2 mapValidPos, FixVector2 centerPos, Fix64 validRadius) => default /*shape*/;

    /// <summary>A walkable place in the ring, which widens while none is found.</summary>
    public static FixVector2 RandomHaloMapValidPos(FixVector2 centerPos, Fix64 minRadius, Fix64 maxRadius) => default /*shape*/;

    /// <summary>The direction and distance of such a place.</summary>
    public static FixVector2 RandomHaloMapValidDir(FixVector2 centerPos, Fix64 minRadius, Fix64 maxRadius, Fix64 validRadius, out Fix64 distance)
    {
        distance = default;
        return default /*shape*/;
    }

    /// <summary>The place itself, or the first free one on the way to the middle of the map. No draws.</summary>
    public static FixVector2 FindMapValidPos(FixVector2 pos) => default /*shape*/;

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
