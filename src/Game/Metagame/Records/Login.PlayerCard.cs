/*
 * Fills the card of a player, kept as the first entry of PlayerData, from the server's answer.
 * FillCard writes the plain values, then UpdateFriend, ListSeasons, ListShownAchievements and
 * ListHonours build what hangs on them, and the success event ends the chain. Since there is only
 * one card, each answer overwrites the player shown before. OnSetIconReq changes the look of the
 * own player, both on the card and in the fields that Login keeps for him.
 */
using System.Globalization;

namespace ZyQ;

/// <summary>What anybody may see of a player. One card is on screen at a time, the player's own one included.</summary>
public static partial class Login
{
    /// <summary>The next card only tells which honours were held before.</summary>
    public static bool isGetMainPlayerOldHonorData;

    /// <summary>
    /// PlayerData must already hold an entry, as indexing an empty list throws.
    /// </summary>
    private static PlayerData Card => DataManager.GameData.PlayerData[0];

    /// <summary>
    /// Puts what Login knows of the own player on the card without asking the server. The other
    /// values stay as the last card left them.
    /// </summary>
    public static void BuildMainPlayerData() => (Card.RoleName, Card.RoleIcon, Card.Level) = (roleName, roleIcon, level);

    [ScreenEvent(ZyQUIEvent.GetPlayerData)]
    public static void OnGetPlayerDataReq(int userId, int wait = 10) =>
        Ask<game.UserLogAck>(new game.UserLogReq { userId = userId }, wait, answer =>
        {
            // The flag is read when an answer arrives, not when the question is asked, and it
            // serves for one answer. That answer's data is dropped: the card stays as it was and
            // no success event is sent.
            if (isGetMainPlayerOldHonorData)
            {
                isGetMainPlayerOldHonorData = false;
                RememberHonours();
                return;
            }
            // Without a log the old card is left whole, and no success event is sent.
            if (answer.ulog is not { } log)
                return;
            // Has to come before UpdateFriend, which copies from the card and not from the answer.
            FillCard(log);
            if (DataManager.GameData.GetFriendByUserId(userId) is { } friend)
                UpdateFriend(friend);
            ListSeasons(log.seasonLog);
            ListShownAchievements(log.honorInfos);
            ListHonours();
            UIEventSystem.DispachEvent(ZyQUIEvent.GetPlayerDataSuccess);
        });

    [ScreenEvent(ZyQUIEvent.SetIcon)]
    public static void OnSetIconReq(game.UserIconType type, int id, int wait = 10) =>
        Ask<game.SetIconAck>(new game.SetIconReq { iconType = type, iconId = id }, wait, _ =>
        {
            // Each case sets the field of Login and the card together, so that BuildMainPlayerData
            // cannot bring an old icon back later. A type not listed here changes nothing and
            // sends no success event.
            switch (type)
            {
                case game.UserIconType.UIT_Icon: Card.RoleIcon = roleIcon = id; break;
                case game.UserIconType.UIT_IconFrame: Card.IconFrame = roleIconFrame = id; break;
                case game.UserIconType.UIT_ChatBubble: Card.chatBubble = chatBubble = id; break;
                case game.UserIconType.UIT_Country: Card.Country = country = id; break;
                default: return;
            }
            UIEventSystem.DispachEvent(ZyQUIEvent.SetIconSuccess);
        });

    private static void FillCard(game.UserLog log)
    {
        var card = Card;
        card.RoleName = log.roleName;
        card.RoleIcon = log.roleIcon;
        card.IconFrame = log.iconFrame;
        card.chatBubble = log.chatBubble;
        card.Country = log.country;
        card.Level = log.level;
        card.IsFriend = log.friend;
        card.HeroCount = log.heroCount;
        card.SkinCount = log.skinCount;
        card.WeaponCount = log.weaponCount;
        card.HeadWearCount = log.headWearCount;
        card.ForceCount = log.forceCount;
        card.SeasonScore = log.seasonScore;
        card.seasonRankSumStar = log.seasonImprint;
        card.LikeCount = log.likeCount;
        card.GuildId = log.guildId.ToString(CultureInfo.InvariantCulture);
        card.GuildName = log.guildName;
        card.GuildPosition = log.guildPosition;
        card.IsHaveForcePass = log.haveGoldForce;
        card.DiamondPropsImprint = log.DiamondPropsImprint;
        card.DiamondPropsImprintCount = log.DiamondPropsImprintCount;
        // The list is emptied and refilled instead of replaced, so the card does not share a list
        // with the answer, and whoever holds the card's list sees the new heroes.
        card.kingHeroList.Clear();
        card.kingHeroList.AddRange(log.kingHeros);
    }

    /// <summary>
    /// Brings the friend's row up to the newer values of the card. It must be called only while the
    /// card shows that same friend.
    /// </summary>
    private static void UpdateFriend(Friend friend)
    {
        var card = Card;
        friend.RoleName = card.RoleName;
        friend.RoleIcon = card.RoleIcon;
        friend.RoleFrame = card.IconFrame;
        friend.Level = card.Level;
        friend.Country = card.Country;
        friend.Score = card.SeasonScore;
    }

    /// <summary>The last season first.</summary>
    private static void ListSeasons(List<game.SeasonLogData> seasons)
    {
        var list = Card.SeasonLog;
        list.Clear();
        foreach (var season in seasons)
        {
            list.Add(new SeasonLogData
            {
                howManySeasons = season.seasonId,
                seasonScore = season.seasonScore,
                seasonImprint = season.seasonImprint,
                diamondPropsImprint = season.diamondPropsImprint,
            });
        }
        StableSort.Sort(list, static (a, b) => b.howManySeasons.CompareTo(a.howManySeasons));
    }

    private static void ListShownAchievements(List<game.UserLogAchievementInfo> shown)
    {
        var list = Card.HonorPresent;
        list.Clear();
        foreach (var info in shown)
        {
            // An achievement that is missing from the table is left out, so the list may be
            // shorter than the answer.
            if (DataManager.GameData.GetAchievementInfoById(info.honorId) is not { } row)
                continue;
            // The level chooses one of three icons and names of the row. Below 1 there is no icon
            // and text id 0, 1 is easy, 2 is middle, and 3 or more is hard. A level of 5 would
            // thus look like the hard one, though the entry keeps the 5.
            var (icon, name) = (int)info.level switch
            {
                < 1 => ("", 0),
                1 => (row.EasyAchievementRes, row.EasyNameId),
                2 => (row.MidAchievementRes, row.MidNameId),
                _ => (row.HardAchievementRes, row.HardNameId),
            };
            list.Add(new HonorPresent { Id = info.honorId, Icon = icon, Name = Lang.Text(name), level = (AchievementLevel)info.level });
        }
    }
}
