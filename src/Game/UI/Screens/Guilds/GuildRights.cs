using rowpak;

namespace ZyQ;

/// <summary>What the player's position in his guild allows.</summary>
internal static class GuildRights
{
    public static bool Has(JurisdictionType right) =>
        DataManager.GameData.GetGuildPositionConfigByPositionId(Login.guildData.curUserGuildPosition) is { } position && position.JurisdictionType.Contains(right);
}

/// <summary>Buttons beside a member, for those who stand above him and have the right.</summary>
public class ForSuperiors : Component, IShowsColumn
{
    [Authored] public JurisdictionType right;

    void IShowsColumn.Show(DataObject record, DataField column) =>
        Object.SetActive(GuildRights.Has(right) && column.GetInt(record) > Login.guildData.curUserGuildPosition);
}

/// <summary>A member's position in words.</summary>
public class PositionName : Component, IShowsColumn
{
    private const int BeforeFirst = 1469;

    void IShowsColumn.Show(DataObject record, DataField column) => Languages.Follow(Get<Text>(), BeforeFirst + column.GetInt(record));
}

/// <summary>Shows whether the player has applied: one of the two.</summary>
public class AppliedSign : Component, IShowsColumn
{
    [Authored] public SceneObject applied, open;

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        bool isApplied = column.GetValue(record) is true;
        applied.SetActive(isApplied);
        open.SetActive(!isApplied);
    }
}
