using System.Globalization;
using rowpak;

namespace ZyQ;

/// <summary>The name of a goal with how often in it, so that the steps of one road don't all read alike.</summary>
public class GoalTitle : Component, IShowsColumn
{
    void IShowsColumn.Show(DataObject record, DataField column) =>
        Get<Text>().Value = string.Format(CultureInfo.InvariantCulture, Lang.Text(column.GetInt(record)), Goal.Of(record).Needed);
}
