using rowpak;

namespace ZyQ;

/// <summary>Shows a column with a quality as stars.</summary>
public class QualityCell : Component, IShowsColumn
{
    [Authored] public QualityStars stars;

    void IShowsColumn.Show(DataObject record, DataField column) => stars.Show(column.GetInt(record));
}
