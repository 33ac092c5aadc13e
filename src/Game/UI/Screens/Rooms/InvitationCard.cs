using System.Globalization;

namespace ZyQ;

/// <summary>Who invites the player, and to what. Shows the current invitation to a room, or to a guild.</summary>
public class InvitationCard : Component
{
    private const int ToRoom = 820;
    private const int ToGuild = 860;

    [Authored] public bool isGuild;
    [Authored] public Image face;
    [Authored] public Text words;
    [Authored] public Text about;

    protected override void OnActivated() => Refresh();

    [Scripted]
    public void Refresh()
    {
        if (isGuild && Login.GuildInviteInfo is { } guild)
            Show(ToGuild, guild.roleName, guild.icon, $"{guild.guildName}  ★ {guild.guildSeasonScore.ToString(CultureInfo.InvariantCulture)}");
        else if (!isGuild && Login.inviteInfo is { } room)
            Show(ToRoom, room.roleName, room.roleIcon == 0 ? "" : DataManager.GetUserIconRes(room.roleIcon), Lang.Text(FightSigns.Of(room.gameMode).Name));
    }

    /// <summary>Names are put in last, so that nothing in them counts as a blank.</summary>
    private void Show(int textId, string name, string icon, string what)
    {
        words.Value = Lang.Text(textId).Replace("{0}", name, StringComparison.Ordinal);
        about.Value = what;
        GameArt.Show(face, GameArt.Named(string.IsNullOrEmpty(icon) ? "Avatar_Default" : icon));
    }
}
