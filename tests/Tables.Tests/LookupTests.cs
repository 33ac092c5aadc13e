using rowpak;
using ZyQ;

namespace Tables.Tests;

public class LookupTests
{
    private sealed class Lines : LogTarget
    {
        public readonly List<string> All = [];

        public override void WriteLog(LogLevel level, string msg) => All.Add($"{level} {msg}");
    }

    [Fact]
    public void A_miss_is_told_unless_the_caller_brings_an_answer()
    {
        var data = new GameData();
        var lines = new Lines();
        data.TableLogger.AddTarget(lines);
        var other = new HeroInfo();

        Assert.Same(other, data.GetHeroInfoById(-5, other));
        Assert.Null(data.GetHeroInfoById(-5));
        Assert.Null(data.GetGuildInfoByGuildID("abc"));
        Assert.Null(data.GetSingleHonorConfigBySingleHonor(SingleHonor.ThreeKill));
        Assert.Null(data.GetSingleHonorConfigBySingleHonor((SingleHonor)4711));

        Assert.Equal(
        [
            "Error GetHeroInfoById failed, Id: -5",
            "Error GetGuildInfoByGuildID failed, GuildID: abc",
            "Error GetSingleHonorConfigBySingleHonor failed, SingleHonor: ThreeKill",
            "Error GetSingleHonorConfigBySingleHonor failed, SingleHonor: 4711",
        ], lines.All);
    }

    [Fact]
    public void By_name_the_key_column_chooses_only_where_a_table_has_two()
    {
        var data = new GameData();
        var sword = new Item { uuid = 1, itemId = 2 };
        var shield = new Item { uuid = 2, itemId = 1 };
        Assert.True(data.Add(sword));
        Assert.True(data.Add(shield));
        data._HeroInfoByResId.Add("Archer", new HeroInfo { Id = 3 });

        Assert.Same(sword, data.GetDataById("Item", 1, "uuid"));
        Assert.Same(shield, data.GetDataById("Item", 1, "itemId"));
        Assert.Same(sword, data.GetDataById("Item", 1, "ItemId"));
        Assert.Same(sword, data.GetDataById("Item", 1, null));
        Assert.Null(data.GetDataById("item", 1, null));
        Assert.Null(data.GetDataById("Item", "1", null));
        Assert.Same(data._HeroInfoByResId["Archer"], data.GetDataById("HeroInfo", "Archer", "Id"));
        Assert.All(["HeroAdditiveProperty", "GuildActionConfig", "Constant", "GuildInfo", null], name => Assert.Null(data.GetDataById(name, 0, null)));
    }

    [Fact]
    public void A_walk_sees_rows_that_are_added_and_the_list_that_is_there()
    {
        var data = new GameData();
        data.Add(new Mail { ClientID = 1 });
        var seen = new List<int>();
        data.IterateData("Mail", (row, position) =>
        {
            seen.Add(((Mail)row).ClientID * 10 + position);
            if (position == 0)
                data.Mail = [data.Mail[0], new Mail { ClientID = 2 }];
        });
        Assert.Equal([10, 21], seen);
        Assert.Null(data.GetDataByIndex("Mail", 2));
        Assert.Null(data.GetDataByIndex("Mail", -1));
    }

    [Fact]
    public void A_store_keeps_the_first_row_of_a_repeated_key()
    {
        var data = new GameData();
        var told = new List<string>();
        data.KeyRepeated += told.Add;
        var first = new Item { uuid = 1, itemId = 100 };
        var second = new Item { uuid = 2, itemId = 100 };

        Assert.True(data.Add(first));
        Assert.False(data.Add(new Item { uuid = 1, itemId = 7 }));
        Assert.False(data.Add(new Item { uuid = 1, itemId = 8 }));
        Assert.True(data.Add(second));
        Assert.Equal([first, second], data.Item);
        Assert.Same(first, data.GetItemByitemId(100));
        Assert.Equal(2, told.Count);

        data.Remove(second);
        Assert.Same(first, data.GetItemByitemId(100));
        data.LeaveKeys(first);
        first.uuid = 9;
        data.EnterKeys(first);
        Assert.Null(data.GetItemByuuid(1));
        Assert.Same(first, data.GetItemByuuid(9));
        data.ClearItem();
        Assert.Equal(0, data.GetDataCount("Item"));
        Assert.Null(data.GetItemByuuid(9));
    }

    [Fact]
    public void Columns_are_reached_by_name()
    {
        var hero = new HeroInfo { Id = 4 };
        DataField id = RowTypes.FieldsOf(typeof(HeroInfo))!.Find("Id")!;
        Assert.Equal(4, id.GetInt(hero));
        id.SetValue(hero, 5);
        id.At<int>(hero)++;
        Assert.Equal(6, hero.Id);
        Assert.Null(HeroInfo.Fields.Find("id"));
        Assert.Throws<InvalidCastException>(() => id.GetText(hero));

        var item = new ItemInfo { ItemType = ItemType.Weapon };
        DataField type = ItemInfo.Fields.Find("ItemType")!;
        Assert.Equal((int)ItemType.Weapon, type.GetInt(item));
        Assert.Equal(ItemType.Weapon, type.GetValue(item));
        Assert.True(item.IsFieldLangText("NameId"));
        Assert.False(item.IsFieldLangText("Id"));
    }

    [Fact]
    public void The_schema_holds_every_table()
    {
        var data = new GameData();
        List<Type> rowTypes = typeof(GameData).Assembly.GetTypes()
            .Where(type => type.Namespace == "ZyQ" && type.IsSubclassOf(typeof(DataObject)) && !type.IsSubclassOf(typeof(TableRoot))).ToList();
        // More may come, but what is there has its readers.
        Assert.InRange(data.TableNames.Count(), 101, int.MaxValue);
        Assert.InRange(rowTypes.Count, 158, int.MaxValue);
        Assert.InRange(rowTypes.Sum(type => RowTypes.FieldsOf(type)!.All.Count), 1620, int.MaxValue);
        Assert.All(rowTypes, type => Assert.NotNull(Activator.CreateInstance(type)));
    }
}
