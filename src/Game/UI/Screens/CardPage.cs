namespace ZyQ;

/// <summary>A player's card: himself, his battles and his heroes. On the own one there is more to change.</summary>
public class CardPage : Component
{
    private const int Wait = 10;
    private const int LongestName = 14;

    [Authored] public Image face;
    [Authored] public Image frame;

    /// <summary>On the own card a tap takes the next one.</summary>
    [Authored] public Button country;

    [Authored] public SceneObject own;
    [Authored] public SceneObject others;
    [Authored] public TextField newName;
    [Authored] public Button rename;
    [Authored] public Price renamePrice;
    [Authored] public Button addFriend;
    [Authored] public Button inviteToGuild;

    /// <summary>Tabs of the own card alone.</summary>
    [Authored] public Toggle[] ownTabs = [];

    private int user;

    private static GameManager Root => GameManager.Ins;

    /// <summary>Asks for everything. What comes is shown as it comes.</summary>
    [Scripted]
    public void Ask()
    {
        user = Globals.Find("CardUserId")?.Int ?? 0;
        if (user == 0)
            user = Root.loginServerID;
        bool isOwn = user == Root.loginServerID;
        own.SetActive(isOwn);
        others.SetActive(!isOwn);
        foreach (var tab in ownTabs)
            tab.SetActive(isOwn);
        inviteToGuild.SetActive(false);
        UIEventSystem.DispachEvent(ZyQUIEvent.GetPlayerData, user, Wait);
        UIEventSystem.DispachEvent(ZyQUIEvent.GetPlayerWarData, user, 0);
        UIEventSystem.DispachEvent(ZyQUIEvent.GetPlayerFightData, user, 0);
        UIEventSystem.DispachEvent(ZyQUIEvent.GetFightHeroLog, user, 0);
        if (!isOwn)
            UIEventSystem.DispachEvent(ZyQUIEvent.UserGuildIdReq, user, 0);
    }

    [Scripted]
    public void Refresh()
    {
        var card = DataManager.GameData.PlayerData[0];
        GameArt.Show(face, GameArt.Named(card.RoleIcon != 0 ? DataManager.GetUserIconRes(card.RoleIcon) : "Avatar_Default"));
        GameArt.Show(frame, GameArt.Named(card.IconFrame != 0 ? DataManager.GetUserIconRes(card.IconFrame) : "Frame_Default"));
        addFriend.SetActive(!Root.IsFriend(user));
        newName.Value = card.RoleName;
        // The first new name is free.
        renamePrice.SetActive(Login.renameTimes > 0);
        renamePrice.Show(ItemType.Diamond, DataManager.Constant.RenamePrice);
    }

    /// <summary>It is known who is in which guild. One's own takes in whoever has none.</summary>
    [Scripted]
    public void OfferGuild() => inviteToGuild.SetActive(GuildRights.Has(JurisdictionType.InviteGuild) && Login.guildData.curUserGuildID.Length > 0 && Login.guildData.RestsUserGuilID.Length == 0);

    /// <summary>Opens the report of one of the listed battles.</summary>
    [Scripted]
    public void ShowReport(string battleId)
    {
        if (DataManager.GameData.PlayerFightData.Find(fight => fight.BId == battleId) is { } fight)
            ReportPage.Open(fight, user);
    }

    /// <summary>Puts on a picture, a frame or a bubble that is the player's.</summary>
    [Scripted]
    public void Wear(int image)
    {
        if (DataManager.GameData.GetAccountImageConfigByPlayerIconId(image) is not { } row)
            return;
        if (row.IsUnLock)
            UIEventSystem.DispachEvent(ZyQUIEvent.SetIcon, (game.UserIconType)row.Type, image, Wait);
        else
            Notice.Show(Lang.Text(row.DescId));
    }

    protected override void OnStart()
    {
        newName.MaxLength = LongestName;
        rename.Clicked.Add(() =>
        {
            string name = newName.Value.Trim();
            if (name.Length > 0 && name != Login.roleName)
                UIEventSystem.DispachEvent(ZyQUIEvent.Rename, name, Wait);
        });
        addFriend.Clicked.Add(() => UIEventSystem.DispachEvent(ZyQUIEvent.AddFriend, user, Wait));
        inviteToGuild.Clicked.Add(() => UIEventSystem.DispachEvent(ZyQUIEvent.GuildInviteJoinReq, user, Wait));
        country.Clicked.Add(() =>
        {
            if (user != Root.loginServerID)
                return;
            var countries = DataManager.GameData.CountryIconConfig;
            int next = (countries.FindIndex(static row => row.Id == Login.country) + 1) % countries.Count;
            UIEventSystem.DispachEvent(ZyQUIEvent.SetIcon, game.UserIconType.UIT_Country, countries[next].Id, Wait);
        });
    }
}
