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

    /// <summary>One step up or down, where there is one that the player may give.</summary>
    [Authored] public SceneObject promote, demote;

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        int position = column.GetInt(record);
        bool isBelow = GuildRights.Has(right) && position > Login.guildData.curUserGuildPosition;
        Object.SetActive(isBelow);
        if (!isBelow)
            return;
        promote.SetActive(GuildRights.Has(ToAppoint(position - 1)));
        demote.SetActive(DataManager.GameData.GetGuildPositionConfigByPositionId(position + 1) is not null && GuildRights.Has(ToAppoint(position + 1)));
    }

    private static JurisdictionType ToAppoint(int position) => position switch
    {
        1 => JurisdictionType.AppointMaster,
        2 => JurisdictionType.AppointViceMaster,
        3 => JurisdictionType.AppointElite,
        _ => JurisdictionType.AppointMember,
    };
}

/// <summary>How many stars a guild asks for; nothing where everybody is welcome.</summary>
public class NeededStars : Component, IShowsColumn
{
    private const int FromText = 1430;

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        int needed = column.GetInt(record);
        Get<Text>().Value = needed > 0 ? Lang.Text(FromText).Replace("{0}", needed.ToString(System.Globalization.CultureInfo.InvariantCulture), StringComparison.Ordinal) : "";
    }
}

/// <summary>What a guild says of itself, or who leads one that says nothing.</summary>
public class GuildWords : Component, IShowsColumn
{
    private const int MasterText = 1470;

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        string words = column.GetText(record);
        Get<Text>().Value = string.IsNullOrWhiteSpace(words) ? $"{Lang.Text(MasterText)}: {((GuildInfo)record).GuildMasterUserName}" : words;
    }
}

/// <summary>A member's position in words.</summary>
public class PositionName : Component, IShowsColumn
{
    private const int BeforeFirst = 1469;

    void IShowsColumn.Show(DataObject record, DataField column) => Languages.Follow(Get<Text>(), BeforeFirst + column.GetInt(record));
}

/// <summary>What a member does, or how long ago he was there.</summary>
public class MemberStatus : Component, IShowsColumn
{
    void IShowsColumn.Show(DataObject record, DataField column) =>
        Get<Text>().Value = record is GuildMembers { IsOnline: FriendStatus.offline, FinallyOnlineTime.Length: > 0 } away ? away.FinallyOnlineTime : column.GetText(record);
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
