using rowpak;

namespace ZyQ;

/// <summary>The sign of a guild in a list.</summary>
public class GuildMark : Component, IShowsColumn
{
    void IShowsColumn.Show(DataObject record, DataField column) => GuildSign.Draw(Get<Image>(), column.GetInt(record));
}
