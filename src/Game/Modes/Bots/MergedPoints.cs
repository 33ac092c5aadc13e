using ZyQBase;

namespace ZyQ;

/// <summary>The lists that a tree gives a task, as one.</summary>
public sealed class MergedRanges
{
    public readonly List<Range> ranges = new();

    public void Merge(SharedRangeList[] lists) { /*shape*/ }
    public bool Contains(FixVector2 pos) => default /*shape*/;
}

/// <inheritdoc cref="MergedRanges"/>
public sealed class MergedPoints
{
    public readonly List<FixVector2> points = new();

    public void Merge(SharedVector2List[] lists) { /*shape*/ }

    /// <summary>Nearest first; equal distances keep their order.</summary>
    public void SortByDistance(FixVector2 from) { /*shape*/ }
}
