/*
 * Runs the actions that fill lists for screens (guilds, heroes, bag, shop, friends, battles, pass
 * rewards, login servers, skills) on small tables and checks what they leave behind. A test
 * usually fills the static tables behind DataManager, hands one action line to Run, and compares
 * the variables it reads back as text. Where an action works on shared data instead, the test
 * looks at the tables or at Login. That state is static, so the constructor prepares it before
 * each test and Dispose puts it back afterwards.
 */
using Game.Tests.Data;
using ZyQ;

namespace Game.Tests.UI.Actions;

/// <summary>Lists that screens show of the account.</summary>
public sealed class ListBuilderTests : IDisposable
{
    private readonly GameData data;

    public ListBuilderTests()
    {
        TestTables.Use();
        // Fetched only after TestTables.Use, so that the tests fill the same tables that the
        // actions read.
        data = DataManager.GameData;
        Login.userData = new UserData { seasonId = 77 };
        Log.Kept = true;
        Log.Output = null;
        // Empties what the log has kept so far, so that a later Take sees only lines of this test.
        Log.Take();
    }

    /// <summary>
    /// Tables, login and log are static and outlive the test; what stayed in them would be found by
    /// the next one.
    /// </summary>
    public void Dispose()
    {
        DataManager.Reset();
        Lang.Reset();
        Login.userData = new UserData();
        Login.authServers = new Login.AuthServers();
        Log.Kept = false;
        Log.Output = Console.Error;
    }

    /// <summary>
    /// Executes one action and joins the variables named in shown with " / ", so "ids all" may give
    /// "1 2 / 3". ActionRun wants the variables first and the action second, the reverse of the
    /// order here; both are strings, so a swap would still compile.
    /// </summary>
    private static string Run(string action, string variables, string shown)
    {
        using var run = new ActionRun(variables, action);
        // An empty text split at spaces yields one empty name, not none, so the case without
        // variables is answered before any look-up.
        return shown.Length == 0 ? "" : string.Join(" / ", shown.Split(' ').Select(run.Show));
    }

    /// <summary>Guilds without members keep their places, the others come by how near their average is.</summary>
    [Theory]
    [InlineData("", "far empty full near", 1)]
    [InlineData("isFilterFullMember=true", "far empty near", 1)]
    [InlineData("isFilterFitMe=true", "near empty far full", 3)]
    public void Guilds_are_numbered_as_they_are_listed(string fields, string ids, int rankOfFar)
    {
        // Averages are measured against these 20 stars. With isFilterFitMe, near has 43 / 2,
        // between 21 and 22, far has 20 / 2 = 10 and full has 5000 / 50 = 100: distances of under
        // 2, 10 and 80. The order is therefore near, far, full, with empty still in second place.
        // Without that flag the guilds stay as they were added.
        Login.userData.seasonRankSumStar = 20;
        data.ClearGuildInfo();
        foreach (var (id, members, stars) in new[] { ("far", 2, 20), ("empty", 0, 999), ("full", 50, 5000), ("near", 2, 43) })
            data.Add(new GuildInfo { GuildID = id, MemberCount = members, HonorStar = stars });
        Assert.Equal(ids, Run($"FilterGuildInfo guildInfos=$ids {fields}", "ids : text[]", "ids"));
        // Row 0 is still far when far is listed third: the action writes the rank into the row and
        // leaves the table's own order alone.
        Assert.Equal(rankOfFar, data.GuildInfo[0].GuildRank);
    }

    /// <summary>
    /// Hero 11000001 is neither bought nor free for a time, so it is missing from the list in spite
    /// of its 9 stars, yet allHeroCount still counts it: two ids, but 3. The position filter does
    /// lower the count, to 1. filterSort=1 puts 5 stars before 1.
    /// </summary>
    [Theory]
    [InlineData("", "11000002 11000003 / 3")]
    [InlineData("filterSort=1", "11000003 11000002 / 3")]
    [InlineData("filterPosition=30102", "11000002 / 1")]
    public void Own_heroes_are_listed_when_they_can_be_played(string fields, string expected)
    {
        data.ClearHero();
        data.Add(new Hero { HeroId = 11000001, Stars = 9 });
        data.Add(new Hero { HeroId = 11000003, Stars = 5, IsLimitFree = true });
        data.Add(new Hero { HeroId = 11000002, Stars = 1, IsBuy = true });
        Assert.Equal(expected, Run($"FilterHero {fields} heroIds=$ids allHeroCount=$all", "ids : int[]; all : int", "ids all"));
    }

    /// <summary>
    /// The owned 11000003 leads, and filterSort=1 puts 11000002 with its 3 stars before it.
    /// 11000005 is not on sale and appears only with showEnableSaleHeros=false, which also raises
    /// the count to 5. filterNoHas drops the heroes that are not owned but leaves the count at 4,
    /// whereas filterSmokeHero drops 11000002, whose product is a ForceTreasure, and counts 3.
    /// </summary>
    [Theory]
    [InlineData("", "11000003 11000001 11000002 11000004 / 1 / 4")]
    [InlineData("filterNoHas=true", "11000003 / 1 / 4")]
    [InlineData("filterSmokeHero=true", "11000003 11000001 11000004 / 1 / 3")]
    [InlineData("filterSort=1", "11000002 11000003 11000001 11000004 / 1 / 4")]
    [InlineData("showEnableSaleHeros=false", "11000003 11000001 11000002 11000004 11000005 / 1 / 5")]
    public void Heroes_are_listed_whether_owned_or_not(string fields, string expected)
    {
        // Cuts the table down to the ids that the expected lists name.
        data.HeroInfo.RemoveAll(hero => hero.Id > 11000005);
        data.GetHeroInfoById(11000005).EnableSale = false;
        data.GetHeroInfoById(11000003).IsHaveHero = true;
        data.GetHeroInfoById(11000002).Stars = 3;
        data.ShopMallConfig.Clear();
        Product(1, 11000002, 3, BuyGenre.ForceTreasure);
        Assert.Equal(expected, Run($"FilterHeroInfo {fields} heroIds=$ids ownedHeroCount=$own allHeroCount=$all", "ids : int[]; own : int; all : int", "ids own all"));
    }

    /// <summary>
    /// Entries 5 and 6 never show: one is a LiveGift, the other has no ItemInfo row. The rest add
    /// up to 1 + 2 + 4 + 7 = 14. enableFilterAll overrides the rank filter, so Level9 changes
    /// nothing. Sorting by count works only within an item: 4 and 7 of item 902 still stand before
    /// 1 and 2 of item 901. Each mention in excludeItemIds takes away one whole entry, so 902 twice
    /// and 901 once leave entry 2.
    /// </summary>
    [Theory]
    [InlineData("enableFilterAll=true", "3 4 1 2 / 14")]
    [InlineData("enableFilterAll=true filterRankVar=Level9", "3 4 1 2 / 14")]
    [InlineData("filterItemTypes=[Key]", "1 2 / 3")]
    [InlineData("filterItemTypes=[Key, HeroTicket] filterRankVar=Level2", "3 4 / 11")]
    [InlineData("enableFilterAll=true isSortByCount=true isCountSortAsc=true", "3 4 1 2 / 14")]
    [InlineData("enableFilterAll=true isSortByTime=true", "2 1 3 4 / 14")]
    [InlineData("enableFilterAll=true filterTime=true", "1 2 / 3")]
    [InlineData("enableFilterAll=true excludeItemIds=[902, 902, 901]", "2 / 2")]
    public void The_bag_is_listed(string fields, string expected)
    {
        // Item times are in seconds while getTime is divided down from milliseconds. The ages
        // 90000 and 90001 are both more than a day (86400), and filterTime drops those two
        // entries.
        int now = (int)(Common.getTime() / 1000);
        foreach (var (id, type, rank, index) in new[] { (901, ItemType.Key, Rank.Level1, 1), (902, ItemType.HeroTicket, Rank.Level2, 5), (903, ItemType.LiveGift, Rank.Level1, 9) })
        {
            data.ItemInfo.Add(new ItemInfo { Id = id, ItemType = type, Rank = rank, SortIndex = index });
            // The same object goes into the list and under its id, so that both ways of finding it
            // agree.
            data._ItemInfoById[id] = data.ItemInfo[^1];
        }
        data.ClearItem();
        foreach (var (uuid, item, count, age) in new[] { (1, 901, 1, 100), (2, 901, 2, 0), (3, 902, 4, 90000), (4, 902, 7, 90001), (5, 903, 1, 0), (6, 999, 1, 0) })
            data.Item.Add(new Item { uuid = uuid, itemId = item, count = count, dateTime = now - age });
        Assert.Equal(expected, Run($"FilterItems {fields} uuids=$ids itemCountAmount=$all", "ids : int[]; all : int", "ids all"));
    }

    /// <summary>
    /// Without a product type the products of tab 3 are listed. 5 is not open and drops out, 4
    /// comes last because its hero is owned, and the GoldTreasure 2 stands behind the two that are
    /// bought. filterSort=2 puts the gold price 5 before 9, hence 3 before 1. Recommend takes tab 1
    /// without 13, which is no new hero, and puts 11 before 12, whose hero is owned.
    /// </summary>
    [Theory]
    [InlineData("curProductType=Recommend", "11 12")]
    [InlineData("", "1 3 2 4")]
    [InlineData("filterSort=2", "3 1 2 4")]
    [InlineData("filterPosition=30102", "2")]
    [InlineData("curProductType=Sale", "")]
    public void The_shop_shows_first_what_the_player_lacks(string fields, string expected)
    {
        data.ShopMallConfig.Clear();
        // Products are added out of their expected order, so that a list which was never sorted
        // fails the test.
        Product(4, 11000004, 3, BuyGenre.Buy).EnableOpen = true;
        Product(5, 11000004, 3, BuyGenre.Buy).EnableOpen = false;
        Product(2, 11000002, 3, BuyGenre.GoldTreasure);
        Product(3, 11000003, 3, BuyGenre.Buy).GoldPrice = 5;
        Product(1, 11000001, 3, BuyGenre.Buy).GoldPrice = 9;
        Product(12, 11000004, 1, BuyGenre.Buy).NewHero = true;
        Product(11, 11000005, 1, BuyGenre.Buy).NewHero = true;
        Product(13, 11000006, 1, BuyGenre.Buy).NewHero = false;
        // Ownership is kept twice, as a flag on the HeroInfo row and as a Hero row; both are set
        // so that they tell the same.
        data.GetHeroInfoById(11000004).IsHaveHero = true;
        data.ClearHero();
        data.Add(new Hero { HeroId = 11000004 });
        Assert.Equal(expected, Run($"FilterShopMallConfig {fields} productIds=$ids", "ids : int[]", "ids"));
    }

    /// <summary>
    /// Returns the very object that is already in the table, so a caller can still set a price or a
    /// flag on it after it was added.
    /// </summary>
    private ShopMallConfig Product(int id, int item, int tab, BuyGenre way)
    {
        var product = new ShopMallConfig { Id = id, ItemId = item, ShopType = tab, BuyGenre = way, EnableOpen = true };
        data.ShopMallConfig.Add(product);
        return product;
    }

    /// <summary>
    /// A later column decides only where the earlier ones are equal: Bert and anna are both online,
    /// so the name puts anna first. Upper case does not go before lower case as a whole, or Bert
    /// would precede anna. Falling order on Level brings the two friends of level 5 to the front,
    /// and the status then orders each pair.
    /// </summary>
    [Theory]
    [InlineData("""fieldNames=["FriendStatus", "RoleName"] isDesc=[false, false]""", "anna Bert carl Anna")]
    [InlineData("""fieldNames=["RoleName"] isDesc=[true]""", "carl Bert anna Anna")]
    [InlineData("""fieldNames=["Level", "FriendStatus"] isDesc=[true, true]""", "Anna Bert carl anna")]
    public void Friends_are_sorted_by_one_column_after_the_other(string fields, string names)
    {
        data.ClearFriend();
        foreach (var (name, status, level) in new[] { ("Bert", FriendStatus.online, 5), ("Anna", FriendStatus.none, 5), ("carl", FriendStatus.room, 1), ("anna", FriendStatus.online, 1) })
            data.Add(new Friend { UserId = data.Friend.Count, RoleName = name, FriendStatus = status, Level = level });
        Run($"SortFriendList isFriendList=true {fields}", "", "");
        // The action has no variable to store into; it reorders the Friend table itself.
        Assert.Equal(names, string.Join(' ', data.Friend.Select(friend => friend.RoleName)));
    }

    [Fact]
    public void Saved_battles_are_listed_from_the_newest()
    {
        // With no replay list at all the action still writes its results: the ids are empty and
        // the count goes from 3 to 0.
        GameLogicProcess.replayList = null;
        Assert.Equal(" / 0", Run("FilterBattleRecords heroIndexs=$ids ownedHeroCount=$all", "ids : int[]; all : int = 3", "ids all"));
        GameLogicProcess.replayList = new ReplayList();
        foreach (var (time, mode) in new[] { ("2025-01-02-10:00:00", game.GameMode.MOBA), ("2026-01-02-10:00:00", game.GameMode.GANK), ("2025-11-02-10:00:00", game.GameMode.MOBA) })
            GameLogicProcess.replayList.replayInfos.Add(new ReplayInfo { saveTime = time, gameMode = mode });
        Assert.Equal("1 2 / 2", Run("FilterBattleRecords filterSort=2 heroIndexs=$ids ownedHeroCount=$all", "ids : int[]; all : int", "ids all"));
        GameLogicProcess.replayList = null;
    }

    /// <summary>
    /// Amounts of one currency or chest are summed over the paid and the free side: gold 100 + 50 =
    /// 150, chest 950 1 + 2 = 3. Skins are not merged, so the same skin stands there twice. 951 has
    /// no ItemInfo row and is left out. f starts as [3] and must come back empty.
    /// </summary>
    [Fact]
    public void A_pass_sums_up_money_and_chests()
    {
        int gold = DataManager.goldId;
        data.ItemInfo.Add(new ItemInfo { Id = 950, ItemType = ItemType.TreasureChest });
        data._ItemInfoById[950] = data.ItemInfo[^1];
        int skin = data.SkinInfo[0].Id;
        // Filed under 77, the season that the constructor gave to the user.
        data._SeasonConfigById[77] = new SeasonConfig
        {
            ForcePassPayAwards = [Award(gold, 100), Award(skin, 1), Award(skin, 1)],
            ForcePassFreeAwards = [Award(gold, 50), Award(950, 1), Award(950, 2), Award(951, 4)],
        };
        Assert.Equal($"{gold} / 150 / 950 / 3 / {skin} {skin} / ", Run(
            "ZyqPassRewardOverview currencyIds=$a currencyCounts=$b treasureIds=$c treasureCounts=$d payHeroACCIds=$e freeHeroACCIds=$f",
            "a : int[]; b : int[]; c : int[]; d : int[]; e : int[]; f : int[] = [3]",
            "a b c d e f"));
    }

    private static ForcePassAwards Award(int id, int count) => new() { ID = id, Count = count };

    /// <summary>
    /// 100 is the last sum with the small picture and 101 the first with the middle one. A type
    /// without pictures leaves the variable as it was.
    /// </summary>
    [Theory]
    [InlineData("currenctType=Gold currenctCoutn=100", "Gold_Small")]
    [InlineData("currenctType=Gold currenctCoutn=101", "Gold_Middle")]
    [InlineData("currenctType=Diamond currenctCoutn=999999", "Diamond_Large")]
    [InlineData("currenctType=Hero currenctCoutn=1", "old")]
    public void A_sum_has_its_picture(string fields, string icon) =>
        Assert.Equal(icon, Run($"GetCurrenctIcon {fields} currenctIcon=$icon", "icon : text = \"old\"", "icon"));

    [Fact]
    public void Login_servers_stay_when_the_text_is_no_list()
    {
        const string Variables = "names : text[]; urls : text[]; ids : int[]";
        // The backslashes are meant to stay in this raw text, because it is placed between the
        // quotes of an action's field.
        const string Text = """{\"servers\": [{\"name\": \"East\", \"authurl\": \"x\", \"areas\": [{\"id\": 4, \"name\": \"One\"}]}, {\"name\": \"West\"}]}""";
        Assert.Equal("East West", Run($"GetAuthServers jsonContent=\"{Text}\" serverNames=$names authUrls=$urls", Variables, "names"));
        // Finds its areas in Login.authServers, which the action before has filled, so the two
        // can't change places.
        Assert.Equal("One / 4", Run("GetLoginAeras authServerName=\"East\" serverNames=$names ids=$ids", Variables, "names ids"));
        // No JSON, a list instead of an object, an object with something behind it, and nothing at
        // all: after each the two servers must still be there.
        foreach (string bad in new[] { "<html>", "[1]", "{}x", "" })
            Run($"GetAuthServers jsonContent=\"{bad}\" serverNames=$names", Variables, "names");
        Assert.Equal(2, Login.authServers.servers.Count);
    }

    [Fact]
    public void Heroes_on_offer_are_owned_or_have_a_trial_card()
    {
        data.ClearHero();
        data.Add(new Hero { HeroId = 11000003, DefSkinId = 5, DefWeaponId = 6 });
        // A trial card's id is the hero's id plus 15000000, here 26000002.
        int card = 11000002 + 15000000;
        data._ItemInfoById[card] = new ItemInfo { Id = card };
        data.ClearItem();
        data.Add(new Item { uuid = 1, itemId = card });
        Run("InitHeroTemp", "", "");
        // The hero with the card wears the skin of its table row, the owned one the skin 5 from
        // its Hero row.
        Assert.Equal([(11000002, data.GetHeroInfoById(11000002).SkinId), (11000003, 5)], data.HeroTemp.Select(hero => (hero.HeroId, hero.PresentSkinId)));
        // The missing weapon 6 is only logged as an error; its hero stays in the list.
        Assert.Contains("武器 ID 6 不存在！", Log.Take(Engine.LogLevel.Error));
        Run("InitHeroTemp isClear=true", "", "");
        Assert.Empty(data.HeroTemp);
    }

    [Fact]
    public void Skills_are_told_for_each_quality()
    {
        // Takes a skill that grows in harm and nothing else, so that a single factor explains the
        // numbers.
        var growing = data.SkillInfo.First(skill => skill.SkillUpForm is [SkillUpForm.Harm]);
        var steps = data.GetHeroQualityConfigByHeroId(11000001);
        // One number for each quality: the harm times that quality's factor, cut to an int.
        // Qualities count from 1 and the factors from 0, hence q - 1.
        Assert.Equal(
            string.Join(' ', steps.Quality.Select(q => (int)(growing.SkillHarm * steps.AdditionSkillHarm[q - 1]))),
            Run($"GetAllQualitylAttribute heroId=11000001 skillId={growing.Id} skillHurtArray=$hurt", "hurt : int[]", "hurt"));
        // An unknown skill sends failEvent but still fills the array with one entry for each
        // quality.
        using var none = new ActionRun("hurt : int[]", "GetAllQualitylAttribute heroId=11000001 skillId=1 skillHurtArray=$hurt successEvent=Good failEvent=Bad");
        Assert.Equal(("Bad", steps.Quality.Count), (none.State, ((object[])none["hurt"]).Length));
    }
}
