/*
 * Checks how DataManager turns raw tables into lists of what is on offer, sorted goods and kinds
 * of ids, and how Lang looks up texts. Tests fill a small GameData by hand and pass it to Adopt,
 * except the last, which loads the game's own tables through TestTables. DataManager, Lang and Log
 * hold static state, so it is reset around each test.
 */
using System.IO;
using ZyQ;

namespace Game.Tests.Data;

public sealed class DataManagerTests : IDisposable
{
    private readonly GameData data = new();

    public DataManagerTests()
    {
        DataManager.Reset();
        Lang.Reset();
        // Adopt refuses an empty GameData, as a test below shows, so even the smallest table set
        // here carries a Constant row.
        data.Constant.Add(new Constant { HurtTextRandomRange = 7 });
    }

    public void Dispose()
    {
        DataManager.Reset();
        Lang.Reset();
        Log.Kept = false;
    }

    [Fact]
    public void Only_heroes_whose_time_has_come_are_offered()
    {
        // ShowTime is written as local time. Five minutes to either side are far more than the
        // test takes to run.
        DateTime now = Clock.UtcNow.ToLocalTime();
        Hero(1, true, "");
        Hero(2, true, now.AddMinutes(5));
        Hero(3, true, now.AddMinutes(-5));
        Hero(4, false, "");
        // A time that can't be read keeps the hero back, while an empty one means he is there from
        // the start.
        Hero(5, true, "soon");
        // The ids run from 100 to 104 in this order. Only the weapons of heroes 3 and 1 are
        // offered, which leaves out 101 and also 104, whose hero 99 doesn't exist.
        foreach (int hero in new[] { 3, 2, 1, 3, 99 })
            data.WeaponInfo.Add(new WeaponInfo { Id = 100 + data.WeaponInfo.Count, HeroId = hero });
        DataManager.Adopt("GameData", data);

        Assert.Equal(new[] { 1, 3 }, DataManager.GameData is null ? null : DataManager.AllEnableHeroIDs);
        Assert.Equal(new[] { 100, 102, 103 }, DataManager.AllEnableWeaponIDs);
        Assert.Empty(DataManager.AllEnableSkinIDs);
        Assert.Equal(new[] { 4, 9 }, data.HeroInfo[0].SkinIds);
        // The skin ids of an offered hero are sorted in place; those of hero 2, who isn't offered
        // yet, keep their order.
        Assert.Equal(new[] { 9, 4 }, data.HeroInfo[1].SkinIds);
        Assert.Equal(7f, DataManager.HurtTextRandomRange);
        Assert.Same(data.Constant[0], DataManager.Constant);
    }

    [Fact]
    public void Goods_are_sorted_by_their_items()
    {
        Goods(1, sortIndex: 2, Rank.Level1);
        Goods(2, sortIndex: 1, Rank.Level3);
        Goods(4, sortIndex: 1, Rank.Level2);
        // This row has no item behind it and must go to the end instead of failing the sort.
        data.MaterialStore.Add(new MaterialStore { Id = 5 });
        Goods(3, sortIndex: 1, Rank.Level2);
        DataManager.Adopt("GameData", data);
        DataManager.Init();
        // Sorted by SortIndex, then Rank, then id: 3 and 4 tie on the first two, 2 has the higher
        // rank, and 1 the higher index.
        Assert.Equal(new[] { 3, 4, 2, 1, 5 }, data.MaterialStore.Select(goods => goods.Id));
    }

    [Fact]
    public void An_id_tells_its_kind_by_the_first_table_that_knows_it()
    {
        data._HeroInfoById.Add(5, new HeroInfo());
        data._SkinInfoById.Add(5, new SkinInfo());
        data._HeroInfoById.Add(DataManager.goldId, new HeroInfo());
        data._ItemInfoById.Add(6, new ItemInfo { ItemType = ItemType.TreasureChest });
        data._ItemInfoById.Add(7, new ItemInfo { ItemType = ItemType.Renaming });
        data._AccountImageConfigByPlayerIconId.Add(100, new AccountImageConfig { ResourcesIcon = "face" });
        DataManager.Adopt("GameData", data);

        // Gold wins even over a hero with the same id, and a hero over a skin. An item's own type
        // counts for a chest, but Renaming falls back to Default, just like an unknown id.
        Assert.Equal(ItemType.Gold, DataManager.GetItemType(DataManager.goldId));
        Assert.Equal(ItemType.Hero, DataManager.GetItemType(5));
        Assert.Equal(ItemType.TreasureChest, DataManager.GetItemType(6));
        Assert.Equal(ItemType.Default, DataManager.GetItemType(7));
        Assert.Equal(ItemType.Default, DataManager.GetItemType(8));
        Assert.Equal("face", DataManager.GetUserIconRes(100));
        // Icon 0 gives an empty name, whereas an unknown icon gives null.
        Assert.Equal("", DataManager.GetUserIconRes(0));
        Assert.Null(DataManager.GetUserIconRes(1));
    }

    [Fact]
    public void Without_a_file_every_request_tries_again_and_says_so()
    {
        Content.Unmount();
        Log.Kept = true;
        // Empties the log, so that the count below holds only this test's lines.
        Log.Take();
        Assert.Null(DataManager.GetDataClass("LanguageData"));
        Assert.Null(DataManager.GetDataClass("LanguageData"));
        Assert.Equal("", Lang.Text(1));
        // One line for each of the two direct requests and one for the text lookup: a failed load
        // must not be remembered.
        Assert.Equal(3, Log.Take().Count(line => line == "无法加载数据文件: Data/LanguageData"));
        Assert.Throws<ArgumentException>(() => DataManager.GetDataClass("HeroInfo"));
        Assert.Throws<InvalidDataException>(() => DataManager.Adopt("GameData", new GameData()));
    }

    [Fact]
    public void Texts_follow_the_language()
    {
        var texts = new LanguageData();
        texts._EnById.Add(1, new En { Text = "Victory" });
        texts._ThById.Add(2, new Th { Text = "ชัยชนะ" });
        DataManager.Adopt("LanguageData", texts);
        Assert.Equal("Victory", Lang.Text(1));
        Assert.Equal("", Lang.Text(2));
        Lang.CurLanguage = "Thai";
        Assert.Equal("ชัยชนะ", Lang.Text(2));
        Lang.CurLanguage = "thai";
        // The language name is matched with its case, so "thai" doesn't select the Thai table.
        Assert.Equal("", Lang.Text(2));
    }

    [Fact]
    public void The_games_own_tables_serve_its_heroes()
    {
        TestTables.Use();
        // This also demands that the time of every hero on sale has come: a row with a ShowTime
        // still ahead makes it fail.
        Assert.Equal(DataManager.GameData.HeroInfo.Count(static hero => hero.EnableSale), DataManager.AllEnableHeroIDs.Length);
        Assert.All(DataManager.EnableSelectHeros, hero => Assert.NotEqual("", Lang.Text(hero.NameId)));
        Assert.Equal(ItemType.Weapon, DataManager.GetItemType(DataManager.AllEnableWeaponIDs[0]));
        Assert.Equal("Avatar_Default", DataManager.GetUserIconRes(100));
    }

    private void Hero(int id, bool enableSale, DateTime showTime) => Hero(id, enableSale, showTime.ToString("yyyy-MM-dd HH:mm:ss"));

    private void Hero(int id, bool enableSale, string showTime) =>
        data.HeroInfo.Add(new HeroInfo { Id = id, EnableSale = enableSale, ShowTime = showTime, SkinIds = { 9, 4 } });

    /// <summary>
    /// Adds the store row and its item under one id, since the sort reads SortIndex and Rank from
    /// the item.
    /// </summary>
    private void Goods(int id, int sortIndex, Rank rank)
    {
        data.MaterialStore.Add(new MaterialStore { Id = id });
        data._ItemInfoById.Add(id, new ItemInfo { Id = id, SortIndex = sortIndex, Rank = rank });
    }
}
