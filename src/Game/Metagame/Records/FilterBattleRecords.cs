namespace ZyQ;

/// <summary>Lists the saved battles, the newest first, as places in the list that it sorts.</summary>
public class FilterBattleRecords : MachineAction
{
    /// <summary>0 for all modes, else the mode's number and 1.</summary>
    [Authored] public Param<int> filterSort = new();

    [Authored, ListOf(VariableKind.Int)] public Variable heroIndexs;
    [Authored] public Param<int> ownedHeroCount = new();

    public override void Enter()
    {
        var places = new List<int>();
        // There is no list before somebody has counted the records, and behind each battle that was saved.
        if (GameLogicProcess.replayList?.replayInfos is { } records)
        {
            var sorted = new List<ReplayInfo>(records);
            StableSort.Sort(sorted, static (a, b) => string.CompareOrdinal(b.saveTime, a.saveTime));
            GameLogicProcess.replayList.replayInfos = sorted;
            for (int i = 0; i < sorted.Count; i++)
            {
                if (filterSort.Value == 0 || (int)sorted[i].gameMode == filterSort.Value - 1)
                    places.Add(i);
            }
        }
        ownedHeroCount.Value = places.Count;
        heroIndexs?.TrySetRaw(places);
        Finish();
    }
}
