namespace ZyQ;

/// <summary>The one notice for everything that the player wins, buys, spends or loses.</summary>
public static partial class Login
{
    // What was opened; its contents come with the next notice of gains.
    public static bool isUseTreasure;
    public static bool isUseGoodyBag;

    [ServerNotice]
    public static void OnGainDataNtf(game.GainDataNtf ntf)
    {
        uniqueHero.Clear();
        uniqueSkin.Clear();
        uniqueHeadWear.Clear();
        uniqueForce.Clear();
        uniqueWeapon.Clear();
        var news = new GainNews { FromChest = isUseTreasure || isUseGoodyBag };
        foreach (var gain in ntf.gds)
            Take(gain, news);
        MarkGrids();
        ShowFinds(ref isUseTreasure, "UseTreasureSuccessEvent", news);
        ShowFinds(ref isUseGoodyBag, "UseGoodyBagSuccessEvent", news);
        news.Tell();
        if (news.Has(News.Mail))
            SortMail();
    }

    /// <summary>Experience counts from the start of the current level.</summary>
    public static void CalcCurLevelExp()
    {
        if (DataManager.GameData.GetPlayerExpInfoByLevel(level) is { } row)
            curExp = userData.amountExp - row.AccumulationExp;
    }

    private static void Take(game.GainData gain, GainNews news)
    {
        switch (gain.dt)
        {
            case game.DataType.ITEM when gain.it is not null: GainItem(gain.it, news); break;
            case game.DataType.HERO when gain.idnum is not null: GainHero(gain.idnum, news); break;
            case game.DataType.SKIN when gain.idnum is not null: GainSkin(gain.idnum.ID, news); break;
            case game.DataType.HEADWEAR when gain.idnum is not null: GainHeadWear(gain.idnum.ID, news); break;
            case game.DataType.FORCE when gain.idnum is not null: GainForce(gain.idnum.ID, news); break;
            case game.DataType.WEAPON when gain.idnum is not null: GainWeapon(gain.idnum, news); break;
            case game.DataType.DEFHERO: Dress(gain.hdef); break;
            case game.DataType.MAIL when gain.mail is not null: GainMail(gain.mail, news); break;
            case game.DataType.DAILYTASK when gain.dti is not null: ModifyDailyTask(gain.dti); break;
            case game.DataType.SPECIALTASK when gain.dti is not null: ModifySpecialTask(gain.dti); break;
            default: TakeNumber(gain.dt, gain.dtInt, news); break;
        }
    }

    /// <summary>Kinds up to EXP and images are changes, all others new totals.</summary>
    private static void TakeNumber(game.DataType kind, int value, GainNews news)
    {
        switch (kind)
        {
            case game.DataType.GOLD: GainMoney(ref gold, DataManager.goldId, value, news); break;
            case game.DataType.DIAMOND: GainMoney(ref diamond, DataManager.diamondId, value, news); break;
            case game.DataType.RUBY: GainMoney(ref ruby, MoneyIds.Ruby, value, news); break;
            case game.DataType.ORIGINAL: GainMoney(ref userData.originalCurrency, DataManager.originalCurrencyId, value, news); break;
            case game.DataType.LEVEL when value != 0: GainLevels(value); break;
            case game.DataType.EXP when value != 0: GainExperience(value); break;
            case game.DataType.ICON or game.DataType.ICONFRAME or game.DataType.CHATBUBBLE: UnlockImage(value); break;
            case game.DataType.DIALYACTIVE: TakeDailyActivity(value); break;
            case game.DataType.SEASONACTIVE: TakeSeasonStars(value); break;
            case game.DataType.GOLDLUCKILYACTIVE: userData.goldSnatchNumber = value; break;
            case game.DataType.FORCELUCKILYACTIVE: userData.tokenSnatchNumber = value; break;
            case game.DataType.ABYSMSCORE: userData.abysmDungeonScoreNum = value; break;
            case game.DataType.ADMISSIONTICKET: TakeTotal(ref admissionTicket, value, news); break;
            case game.DataType.HONORINTEGRAL: TakeTotal(ref honorIntegral, value, news); break;
        }
    }

    private static void GainMoney(ref int purse, int itemId, int change, GainNews news)
    {
        purse += change;
        news.AddFind(itemId, change);
        news.Add(News.Currency);
    }

    private static void TakeTotal(ref int purse, int total, GainNews news)
    {
        purse = total;
        news.Add(News.Currency);
    }

    private static void GainLevels(int count)
    {
        var screens = UIManager.Ins.Alive();
        screens?.SetGlobalVariableValue("g_preLevel", level);
        level += count;
        screens?.SetGlobalVariableValue("g_gainLevel", count);
        screens?.BroadcastEvent("LevelUpEvent");
    }

    private static void GainExperience(int points)
    {
        var screens = UIManager.Ins.Alive();
        screens?.SetGlobalVariableValue("g_preAmountExp", userData.amountExp);
        userData.amountExp += points;
        CalcCurLevelExp();
        screens?.SetGlobalVariableValue("g_gainExp", points);
        screens?.BroadcastEvent("ExpUpEvent");
    }

    /// <summary>0 is the beginning of a new day.</summary>
    private static void TakeDailyActivity(int value)
    {
        const int daily = (int)RewardType.DailyReward;
        if (value == 0)
            BeginDay();
        userData.dailyRewardsActiveValue = value;
        ActiveReward(value, preAccumulateIndex[daily]);
        UIManager.Ins.Alive()?.BroadcastEvent("UpdateSeasonStarEvent");
    }

    private static void TakeSeasonStars(int value)
    {
        userData.seasonRankSumStar = value;
        SeasonReward(value, preAccumulateIndex[(int)RewardType.SeasonReward]);
        UIManager.Ins.Alive()?.BroadcastEvent("UpdateSeasonStarEvent");
    }

    private static void GainMail(game.MailInfo mail, GainNews news)
    {
        AddMail(mail);
        UIEventSystem.DispachEvent(ZyQUIEvent.NewMailNft);
        news.Add(News.Mail);
    }

    private static void ShowFinds(ref bool isAwaited, string eventName, GainNews news)
    {
        if (!isAwaited)
            return;
        isAwaited = false;
        var screens = UIManager.Ins.Alive();
        screens?.SetGlobalVariableValue("treasureItemIds", news.Ids);
        screens?.SetGlobalVariableValue("treasureItemCounts", news.Counts);
        screens?.BroadcastEvent(eventName);
    }
}
