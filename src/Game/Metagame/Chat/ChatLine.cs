namespace ZyQ;

/// <summary>Somebody said something. Each channel keeps its lines in rows of its own, and one list holds them all.</summary>
internal sealed class ChatLine
{
    public int UserId { get; private init; }
    public int Time { get; private init; }
    public string Text { get; private init; }

    private string name;
    private int icon, frame, bubble, position;
    private bool hasPass;

    public static ChatLine Of(game.GameTalkNtf said) => new()
    {
        UserId = said.userId,
        Time = (int)said.chatTime,
        Text = said.chatText,
        name = said.roleName,
        icon = said.roleIcon,
        frame = said.iconFrame,
        bubble = said.chatBubble,
        position = said.guildPosition,
        hasPass = said.haveGoldForce,
    };

    public static ChatLine Mine(string text) => new()
    {
        UserId = GameManager.Ins.loginServerID,
        Time = Login.GameServerSeconds,
        Text = text,
        name = Login.roleName,
        icon = Login.roleIcon,
        frame = Login.roleIconFrame,
        bubble = Login.chatBubble,
        hasPass = Login.IsHaveForcePass,
    };

    /// <summary>An invitation to a battle reads "room|mode"; one that doesn't is an ordinary line.</summary>
    public AllTalk ForAll(int id, game.TalkChannel channel)
    {
        var row = new AllTalk
        {
            Id = id, UserID = UserId, RoleName = name, RoleIcon = icon, RoleFrame = frame, ChatBubble = bubble,
            DateTime = Time, Content = Text, IsHaveForcePass = hasPass, TalkChannel = (int)channel, Position = position,
        };
        if (channel != game.TalkChannel.tc_battleInvit)
            return row;
        string[] parts = Text.Split('|', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length < 2 || !int.TryParse(parts[1], out int mode))
            return row;
        row.IsInvite = true;
        row.RoomId = parts[0];
        row.GameMode = mode;
        return row;
    }

    public WorldTalk ForWorld(int id) => new()
    {
        Id = id, UserID = UserId, RoleName = name, RoleIcon = icon, RoleFrame = frame, ChatBubble = bubble,
        DateTime = Time, Content = Text, IsHaveForcePass = hasPass,
    };

    public GuildTalk ForGuild(int id) => new()
    {
        Id = id, UserID = UserId, RoleName = name, RoleIcon = icon, RoleFrame = frame, ChatBubble = bubble,
        DateTime = Time, Content = Text, IsHaveForcePass = hasPass, Position = position,
    };

    public TeamTalk ForTeam(int id) => new()
    {
        Id = id, UserID = UserId, RoleName = name, RoleIcon = icon, RoleFrame = frame, ChatBubble = bubble,
        DateTime = Time, Content = Text, IsHaveForcePass = hasPass,
    };

    /// <param name="toFriend">Whom the player wrote to; 0 for what a friend wrote.</param>
    public FriendTalk ForFriend(int id, int toFriend) => new()
    {
        Id = id, UserID = UserId, RoleName = name, RoleIcon = icon, RoleFrame = frame, ChatBubble = bubble,
        DateTime = Time, Content = Text, IsHaveForcePass = hasPass, TalkChannel = (int)game.TalkChannel.tc_friend,
        Position = position, ChatObjUserId = toFriend,
    };
}
