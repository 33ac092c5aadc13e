namespace ZyQ;

/// <summary>Rows of the friends' lists, made of what the server tells.</summary>
internal static class FriendRows
{
    public static Friend Friend(game.FriendInfoNtf info, bool isNew) => new()
    {
        UserId = info.userId,
        RoleName = info.roleName,
        RoleIcon = info.roleIcon,
        RoleFrame = info.RoleFrame,
        Level = info.level,
        FriendStatus = (FriendStatus)info.fs,
        Score = info.seasonScore,
        OnlineTick = info.onlineTick,
        OfflineTick = info.offlineTick,
        IsNew = isNew,
        Country = info.country,
        UnionName = info.unionName,
        UnionIcon = info.unionIcon,
        IsHaveForcePass = info.haveGoldForce,
    };

    public static AddFriend Request(game.AddFriendNtf info, int second) => new()
    {
        UserId = info.userId,
        RoleName = info.roleName,
        RoleIcon = info.roleIcon,
        RoleFrame = info.RoleFrame,
        Level = info.level,
        Score = info.seasonScore,
        AddTick = second,
        Country = info.country,
        UnionName = info.unionName,
        UnionIcon = info.unionIcon,
        IsHaveForcePass = info.haveGoldForce,
    };

    public static SearchFriend Found(game.SearchUserInfo info) => new()
    {
        UserId = info.userId,
        RoleName = info.roleName,
        RoleIcon = info.roleIcon,
        RoleFrame = info.RoleFrame,
        Level = info.level,
        Score = info.score,
        Country = info.country,
        UnionName = info.unionName,
        UnionIcon = info.unionIcon,
        IsHaveForcePass = info.haveGoldForce,
    };
}
