using rowpak;

namespace ZyQ;

/// <summary>Shows a column of a record in a way of its own. What lies below it isn't looked at.</summary>
public interface IShowsColumn
{
    void Show(DataObject record, DataField column);
}
