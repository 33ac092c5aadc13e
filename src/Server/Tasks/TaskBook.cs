namespace Server;

/// <summary>How far a player's tasks have come, by their numbers in the tables.</summary>
[Stored("tasks")]
internal sealed class TaskBook
{
    public Dictionary<int, int> Counts { get; } = [];
    public List<int> Rewarded { get; } = [];

    /// <summary>Prizes taken today.</summary>
    public List<int> Prizes { get; } = [];

    /// <summary>The Monday since which the weekly ones count.</summary>
    public DateOnly Week { get; set; }

    public int CountOf(int task) => Counts.GetValueOrDefault(task);

    public void Forget(int task)
    {
        Counts.Remove(task);
        Rewarded.Remove(task);
    }
}
