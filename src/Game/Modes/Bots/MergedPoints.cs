namespace ZyQ;

/// <summary>The lists that a tree gives a task, as one.</summary>
public sealed class MergedRanges
{
    public readonly List<Range> ranges = new();

    public void Merge(SharedRangeList[] lists)
    {
        ranges.Clear();
        foreach (var list in lists)
            ranges.AddRange(list.Value ?? []);
    }

    public bool Contains(FixVector2 pos)
    {
        for (int i = 0; i < ranges.Count; i++)
        {
            if (ranges[i].Contains(pos))
                return true;
        }
        return false;
    }
}

/// <inheritdoc cref="MergedRanges"/>
public sealed class MergedPoints
{
    public readonly List<FixVector2> points = new();

    public void Merge(SharedVector2List[] lists)
    {
        points.Clear();
        foreach (var list in lists)
        {
            for (int i = 0; i < (list.Value?.Count ?? 0); i++)
                points.Add((FixVector2)list.Value[i]);
        }
    }

    /// <summary>Nearest first; equal distances keep their order.</summary>
    public void SortByDistance(FixVector2 from)
    {
        for (int i = 1; i < points.Count; i++)
        {
            FixVector2 point = points[i];
            Fix64 distance = (point - from).sqrMagnitude;
            int at = i;
            while (at > 0 && (points[at - 1] - from).sqrMagnitude > distance)
            {
                points[at] = points[at - 1];
                at--;
            }
            points[at] = point;
        }
    }
}
