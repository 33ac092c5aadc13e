using rowpak;

namespace ZyQ;

/// <summary>Sorts the friends, or those who ask to be friends, by one column after the other.</summary>
public class SortFriendList : MachineAction
{
    /// <summary>The place of each status: who can be talked to comes first.</summary>
    private static readonly int[] transformStatus = [6, 0, 5, 2, 1, 3, 4];

    [Authored] public Param<string>[] fieldNames = [];

    /// <summary>One for each column.</summary>
    [Authored] public Param<bool>[] isDesc = [];

    /// <summary>Else the requests.</summary>
    [Authored] public bool isFriendList;

    public override void Enter()
    {
        if (isFriendList)
            Sort(DataManager.GameData.Friend);
        else
            Sort(DataManager.GameData.AddFriend);
        Finish();
    }

    public override string ErrorCheck()
    {
        if (fieldNames.Length != isDesc.Length)
            return "fieldNames and isDesc are not equally many";
        return TableCheck.Columns(isFriendList ? typeof(Friend) : typeof(AddFriend), fieldNames, []);
    }

    private void Sort<T>(List<T> friends) where T : DataObject
    {
        var columns = Array.ConvertAll(fieldNames, static name => GetDataValue.GetFieldInfo(name.Value, typeof(T)));
        StableSort.Sort(friends, (a, b) =>
        {
            for (int i = 0; i < columns.Length; i++)
            {
                int order = columns[i] is { } column ? Compare(column, a, b) : 0;
                if (order != 0)
                    return i < isDesc.Length && isDesc[i].Value ? -order : order;
            }
            return 0;
        });
    }

    private static int Compare(DataField column, DataObject a, DataObject b)
    {
        if (column.ValueType == typeof(int))
            return column.GetInt(a).CompareTo(column.GetInt(b));
        if (column.ValueType == typeof(float))
            return column.GetFloat(a).CompareTo(column.GetFloat(b));
        if (column.ValueType == typeof(bool))
            return column.GetBool(a).CompareTo(column.GetBool(b));
        if (column.ValueType == typeof(string))
            return CompareNames(column.GetText(a), column.GetText(b));
        return column.ValueType == typeof(FriendStatus) ? PlaceOf(column.GetInt(a)).CompareTo(PlaceOf(column.GetInt(b))) : 0;
    }

    /// <summary>As people look names up: "anna" stands before "Bert".</summary>
    private static int CompareNames(string a, string b)
    {
        int order = string.Compare(a, b, StringComparison.OrdinalIgnoreCase);
        return order != 0 ? order : string.CompareOrdinal(a, b);
    }

    private static int PlaceOf(int status) => (uint)status < (uint)transformStatus.Length ? transformStatus[status] : transformStatus[0];
}
