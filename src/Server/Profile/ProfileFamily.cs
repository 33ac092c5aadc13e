using ZyQ;

namespace Server;

/// <summary>How a player shows himself to others: name, picture, frame, bubble and country.</summary>
internal sealed class ProfileFamily(World world) : IFamily, IAtCreation, IPresence, IAfterBattle
{
    private const int LongestBinding = 200;

    private enum ImageType
    {
        Icon = 1,
        Frame = 2,
        Bubble = 3,
    }

    public void Register(Requests on)
    {
        on.Login<game.UserInfoNtf>(Describe);
        on.Answer<game.RenameReq>(Rename);
        on.Answer<game.SetIconReq>(SetIcon);
        on.Answer<game.BindAccountReq>(Bind);
        on.Answer<game.RoleSettingReq>(static (player, request) =>
        {
            player.Part<Profile>().FightSetting = request.fightSetting;
            return game.ErrorCode.ec_none;
        });
    }

    public void Create(Player player)
    {
        var identity = player.Part<Identity>();
        var start = world.Tables.PlayerInitialDataInfo.FirstOrDefault()?.PlayerInitialIconList ?? [];
        identity.Icon = start.Find(id => IsOf(id, ImageType.Icon));
        identity.IconFrame = start.Find(id => IsOf(id, ImageType.Frame));
        identity.ChatBubble = start.Find(id => IsOf(id, ImageType.Bubble));
        identity.Country = world.Tables.CountryIconConfig[0].Id;
    }

    public void Enter(Player player) => UnlockImages(player);

    public void Leave(Player player) { }

    public void AfterBattle(Player player, BattleRecord record) => UnlockImages(player);

    /// <summary>Pictures that come with a hero, or with the player's level.</summary>
    public void UnlockImages(Player player)
    {
        var owned = player.Part<Identity>().Images;
        foreach (var image in world.Tables.AccountImageConfig)
        {
            bool isEarned = image.UnlockType switch
            {
                UnlockType.Hero => player.Part<Wardrobe>().Heroes.GetValueOrDefault(image.HeadCondition.ID) is { Until: 0 },
                UnlockType.Grade => player.Part<Purse>().Level >= image.HeadCondition.Count,
                _ => false,
            };
            if (isEarned && !owned.Contains(image.PlayerIconId))
                world.Gains.Give(player, image.PlayerIconId);
        }
    }

    private void Describe(Player player, game.UserInfoNtf notice)
    {
        var images = player.Part<Identity>().Images;
        notice.haveIcon.AddRange(images.Where(id => IsOf(id, ImageType.Icon)));
        notice.haveIconFrame.AddRange(images.Where(id => IsOf(id, ImageType.Frame)));
        notice.haveChatBunddle.AddRange(images.Where(id => IsOf(id, ImageType.Bubble)));
        var profile = player.Part<Profile>();
        notice.fightSetting = profile.FightSetting;
        notice.LiType = profile.Platform;
    }

    /// <summary>The first new name is free.</summary>
    private game.ErrorCode Rename(Player player, game.RenameReq request)
    {
        string name = request.name.Trim();
        if (!Names.IsGood(name))
            return game.ErrorCode.ec_nameillegal;
        if (world.Players.FindName(name) is { } other && other != player)
            return game.ErrorCode.ec_namerepeat;
        var identity = player.Part<Identity>();
        if (identity.RenameTimes > 0)
        {
            var refusal = world.Gains.Take(player, Gains.Diamond, world.Constant.RenamePrice);
            if (refusal != game.ErrorCode.ec_none)
                return refusal;
        }
        world.Players.Rename(player, name);
        identity.RenameTimes++;
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode SetIcon(Player player, game.SetIconReq request)
    {
        var identity = player.Part<Identity>();
        bool isHis = request.iconType == game.UserIconType.UIT_Country
            ? world.Tables._CountryIconConfigById.ContainsKey(request.iconId)
            : identity.Images.Contains(request.iconId) && IsOf(request.iconId, (ImageType)request.iconType);
        if (!isHis)
            return game.ErrorCode.ec_noitem;
        switch (request.iconType)
        {
            case game.UserIconType.UIT_Icon: identity.Icon = request.iconId; break;
            case game.UserIconType.UIT_IconFrame: identity.IconFrame = request.iconId; break;
            case game.UserIconType.UIT_ChatBubble: identity.ChatBubble = request.iconId; break;
            case game.UserIconType.UIT_Country: identity.Country = request.iconId; break;
        }
        return game.ErrorCode.ec_none;
    }

    private static game.ErrorCode Bind(Player player, game.BindAccountReq request)
    {
        if (request.bindId.Length is 0 or > LongestBinding)
            return game.ErrorCode.ec_tokeninvalid;
        var profile = player.Part<Profile>();
        (profile.Platform, profile.PlatformId) = (request.LiType, request.bindId);
        return game.ErrorCode.ec_none;
    }

    private bool IsOf(int id, ImageType type) => world.Tables.GetAccountImageConfigByPlayerIconId(id)?.Type == (int)type;
}

[Stored("profile")]
internal sealed class Profile
{
    public int FightSetting { get; set; }
    public game.LinkInType Platform { get; set; }
    public string PlatformId { get; set; } = "";
}
