using ZyQBase;

namespace ZyQ;

/// <summary>What one logic step left behind.</summary>
public struct StepDigest
{
    public int frameCount;
    public int randomCount;
    public ulong value;
}

/// <summary>The digests of the last steps, by which two runs of one battle are compared.</summary>
public static class BattleDigests
{
    public const int Kept = 1000;

    public static int Count => default /*shape*/;

    public static void Clear() { /*shape*/ }

    /// <summary>Takes the digest of the whole battle behind the step that has just run.</summary>
    public static void TakeStep(int frameCount) { /*shape*/ }

    public static bool TryGet(int frameCount, out StepDigest step)
    {
        step = default;
        return false /*shape*/;
    }
}
