namespace Server;

/// <summary>Players' cards in the forms in which lists of people want them.</summary>
internal static class Faces
{
    public static game.UserBaseInfo Base(PlayerCard card) => new()
    {
        userId = card.UserId, roleName = card.Name, icon = card.Icon, iconFrame = card.IconFrame, country = card.Country,
        level = card.Level, seasonScore = card.SeasonScore, activeValue = card.Activity, haveGoldForce = card.HasGoldPass,
    };

    public static game.FriendInfoNtf Friend(PlayerCard card) => new()
    {
        userId = card.UserId, roleName = card.Name, roleIcon = card.Icon, RoleFrame = card.IconFrame, country = card.Country,
        level = card.Level, seasonScore = card.SeasonScore, haveGoldForce = card.HasGoldPass, unionName = card.GuildName, unionIcon = card.GuildIcon,
        achievementId = card.AchievementId, achievementLevel = card.AchievementLevel,
    };

    public static game.AddFriendNtf Request(PlayerCard card) => new()
    {
        userId = card.UserId, roleName = card.Name, roleIcon = card.Icon, RoleFrame = card.IconFrame, country = card.Country,
        level = card.Level, seasonScore = card.SeasonScore, haveGoldForce = card.HasGoldPass, unionName = card.GuildName, unionIcon = card.GuildIcon,
        achievementId = card.AchievementId, achievementLevel = card.AchievementLevel,
    };

    public static game.SearchUserInfo Found(PlayerCard card) => new()
    {
        userId = card.UserId, roleName = card.Name, roleIcon = card.Icon, RoleFrame = card.IconFrame, country = card.Country,
        level = card.Level, score = card.SeasonScore, haveGoldForce = card.HasGoldPass, unionName = card.GuildName, unionIcon = card.GuildIcon,
        achievementId = card.AchievementId, achievementLevel = card.AchievementLevel,
    };

    public static game.BindInviterNtf Guest(PlayerCard card) => new()
    {
        userId = card.UserId, roleName = card.Name, roleIcon = card.Icon, RoleFrame = card.IconFrame, country = card.Country,
        level = card.Level, seasonScore = card.SeasonScore, haveGoldForce = card.HasGoldPass, unionName = card.GuildName, unionIcon = card.GuildIcon,
        achievementId = card.AchievementId, achievementLevel = card.AchievementLevel,
    };

    /// <param name="card">Of the inviter who refused.</param>
    public static game.InviterBindRefusedNtf Refusal(PlayerCard card, int guest) => new()
    {
        userId = guest, inviterUserId = card.UserId, roleName = card.Name, roleIcon = card.Icon, RoleFrame = card.IconFrame, country = card.Country,
        level = card.Level, seasonScore = card.SeasonScore, haveGoldForce = card.HasGoldPass, unionName = card.GuildName, unionIcon = card.GuildIcon,
        achievementId = card.AchievementId, achievementLevel = card.AchievementLevel,
    };
}
