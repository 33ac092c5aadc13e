namespace ZyQ;

/// <summary>The player's own name tag and purse, as the server sends them at each login.</summary>
public static partial class Login
{
    /// <summary>Whom this program knows.</summary>
    [Lasts(Until.Exit)] private static (string Server, int Port, int Number) player;

    [ServerNotice]
    public static void OnGetUserInfo(game.UserInfoNtf info)
    {
        var before = player;
        player = (gameServerIp, gameServerPort, info.userId);
        if (player != before)
            Begin(Until.AnotherPlayer);
        GameManager.Ins.LogIn(info.userId);
        TakeProfile(info);
        TakePurse(info);
        TakeAdverts(info);
        TakeImages(info);
        CalcCurLevelExp();
        if (TolvaneSDK.Instance.Alive() is { } publisher)
        {
            publisher.QQGroupKey = info.QQGroup;
            if (loginType == PublisherAccount)
                publisher.TolvaneSDKLoginReport();
        }
        var screens = UIManager.Ins.Alive();
        screens?.SetGlobalVariableValue("g_preLevel", level);
        screens?.SetGlobalVariableValue("g_preAmountExp", userData.amountExp);
        screens?.SetGlobalVariableValue("g_IsfreshCurrent", true);
        if (loginType == KavroAccount)
            screens?.BroadcastEvent("GetCharacterEvent");
        screens?.BroadcastEvent("RefreshCurrencyEvent");
    }

    /// <summary>1 for on.</summary>
    public static int GetFightSetting(int type) => CommonHelper.GetFightSetting(userData.fightSetting, (FightSettingType)type) ? 1 : 0;

    /// <summary>Here only: whoever wants to keep it sends it.</summary>
    public static void SetFightSetting(int type, bool on)
    {
        int bit = 1 << type;
        userData.fightSetting = on ? userData.fightSetting | bit : userData.fightSetting & ~bit;
    }

    private static void TakeProfile(game.UserInfoNtf info)
    {
        roleName = info.roleName;
        level = info.level;
        userData.amountExp = info.exp;
        roleIcon = info.icon;
        roleIconFrame = info.iconFrame;
        chatBubble = info.chatBubble;
        country = info.country;
        bindPlatformType = info.LiType;
        iphoneNumber = info.ma;
        createRoleTime = info.create;
        renameTimes = info.renameTimes;
        loginDays = info.loginDays;
        loginAccumDays = info.addLoginDays;
        receiveTodayAward = info.receiveTodayAward;
        curHeroId = info.lastHeroId;
        userData.fightSetting = info.fightSetting;
    }

    private static void TakePurse(game.UserInfoNtf info)
    {
        gold = info.gold;
        diamond = info.diamond;
        ruby = info.ruby;
        admissionTicket = info.AdmissionTicket;
        honorIntegral = info.HonorIntegral;
        userData.originalCurrency = info.originalCurrency;
        userData.acccumulateGoldInWeek = info.fightCoinNum;
        userData.abysmDungeonScoreNum = info.AbysmScore;
        userData.diamondPropsImprint = info.DiamondPropsImprint;
        userData.isBuyCoins = new List<int>(info.isBuyCoin);
        closeFishShop = info.closeFishShop;
        coinAddedField = info.coinAddedField;
        coinAddedTimeFinishSeconds = info.coinAddedTimeFinishTicks;
        expAddedField = info.expAddedField;
        expAddedTimeFinishSeconds = info.expAddedTimeFinishTicks;
    }

    /// <summary>Each list holds the gold pool's value, then the force pool's. An older server sends none.</summary>
    private static void TakeAdverts(game.UserInfoNtf info)
    {
        if (info.maskTodayAD.Count > 1)
            (userData.goldMaskTodayAD, userData.tokenMaskTodayAD) = (info.maskTodayAD[0], info.maskTodayAD[1]);
        if (info.lastWatchADId.Count > 1)
        {
            (userData.freeGold, userData.adIdGold) = Waiting(info.lastWatchADId[0], userData.adIdGold);
            (userData.freeToken, userData.adIdForce) = Waiting(info.lastWatchADId[1], userData.adIdForce);
        }
        if (info.nextWatchtime.Count > 1)
            (userData.nextWatchVideoGoldTime, userData.nextWatchVideoForceTime) = (info.nextWatchtime[0], info.nextWatchtime[1]);

        static (bool, long) Waiting(long advert, long before) => advert > 0 ? (true, advert) : (false, before);
    }

    private static void TakeImages(game.UserInfoNtf info)
    {
        HashSet<int> own = [.. info.haveIcon, .. info.haveIconFrame, .. info.haveChatBunddle];
        foreach (var image in DataManager.GameData.AccountImageConfig)
            image.IsUnLock = own.Contains(image.PlayerIconId);
    }

    private static void UnlockImage(int id)
    {
        if (DataManager.GameData.GetAccountImageConfigByPlayerIconId(id) is { } image)
            image.IsUnLock = true;
    }
}
