using rowpak;
using ZyQ;

namespace Tables.Tests;

public class ReaderTests
{
    private const int HeroInfoTable = 3;
    private const int ItemInfoTable = 10;

    [Fact]
    public void Rows_of_several_tables_may_interleave()
    {
        GameData data = FileBytes.WithHeader()
            .Table(ItemInfoTable, row => row.Int(0x10000).Int(7))
            .Table(HeroInfoTable, row => row.Int(0x10000).Int(1))
            .Table(37, row => row.Int(0x10000).Int(99))
            .Table(ItemInfoTable, row => row.Int(0x10000).Int(-5))
            .Read<GameData>();

        Assert.Equal([7, -5], data.ItemInfo.Select(row => row.Id));
        Assert.Same(data.ItemInfo[1], data.GetItemInfoById(-5));
        Assert.Equal("", data.GetHeroInfoById(1).ResId);
        Assert.Equal(ItemType.Key, data.ItemInfo[0].ItemType);
        Assert.Equal(3, data.TableNames.Sum(data.GetDataCount));
    }

    [Fact]
    public void Lists_keep_their_order_and_a_single_column_its_last_value()
    {
        // HeroInfo.SkinIds and HeroInfo.Id
        int skinIds = 0x10000 | Array.FindIndex(HeroInfo.Fields.All.ToArray(), field => field.Name == "SkinIds");
        GameData data = FileBytes.WithHeader()
            .Table(HeroInfoTable, row => row.Int(0x10000).Int(1).Int(skinIds).Int(5).Int(skinIds).Int(7).Int(0x10000).Int(2).Int(skinIds).Int(5))
            .Read<GameData>();

        Assert.Equal([5, 7, 5], data.HeroInfo[0].SkinIds);
        Assert.Equal(2, data.HeroInfo[0].Id);
    }

    [Theory]
    [InlineData("ROWPAK", 3)]
    [InlineData("rowpak", 2)]
    [InlineData("", 2)]
    public void Another_header_is_no_table_file(string header, int version) =>
        Assert.False(TableFile.TryRead(FileBytes.WithHeader(header, version).Done(), new GameData()));

    [Fact]
    public void A_row_that_runs_past_its_bound_fails()
    {
        byte[] file = FileBytes.WithHeader().Int(0xA0000 + HeroInfoTable).Int(6).Int(0x10000).Int(1).Done();
        var error = Assert.Throws<InvalidDataException>(() => TableFile.TryRead(file, new GameData()));
        Assert.Equal("Out of struct bound", error.Message);
    }

    [Fact]
    public void A_repeated_key_fails_the_load_and_a_repeat_without_key_does_not()
    {
        FileBytes sameResId = FileBytes.WithHeader()
            .Table(0, row => row.Int(0x10000).Int(1))
            .Table(0, row => row.Int(0x10000).Int(2));
        Assert.Throws<InvalidDataException>(() => sameResId.Read<GameData>());

        GameData buildings = FileBytes.WithHeader().Table(39, _ => { }).Table(39, _ => { }).Read<GameData>();
        Assert.Equal(2, buildings.MobaBuildingInfo.Count);
    }

    [Fact]
    public void Each_language_has_its_own_texts()
    {
        LanguageData texts = FileBytes.WithHeader()
            .Table(5, row => row.Int(0x10000).Int(1).Int(0x60001).Text("胜利"))
            .Table(0, row => row.Int(0x10000).Int(2).Int(0x60001).Text("Victory"))
            .Read<LanguageData>();

        Assert.Equal("胜利", texts.GetChsById(1).Text);
        Assert.Null(texts.GetEnById(1));
        Assert.Same(texts.En[0], texts.GetDataById("En", 2, null));
        Assert.Null(texts.GetDataById("En", 2L, null));
        Assert.Null(texts.GetDataByIndex("Cht", 0));
    }

    [Fact]
    public void A_sealed_file_reads_whole_or_not_at_all()
    {
        byte[] rows = new FileBytes()
            .Table(HeroInfoTable, row => row.Int(0x10000).Int(1).Int(0x60001).Text("One"))
            .Table(HeroInfoTable, row => row.Int(0x10000).Int(2).Int(0x60001).Text("Two"))
            .Done();
        byte[] file = TableFile.Seal(TableFile.Pack(rows));
        var whole = new GameData();
        Assert.True(TableFile.TryRead(TableFile.Unseal(file)!, whole));
        Assert.Equal(2, whole.HeroInfo.Count);
        Assert.Equal(2, whole.TableNames.Sum(whole.GetDataCount));

        for (int length = 0; length < file.Length; length++)
            Assert.Null(TableFile.Unseal(file[..length]));
        Assert.Null(TableFile.Unseal([.. file, 0]));
        for (int bit = 0; bit < file.Length * 8; bit++)
        {
            byte[] flipped = [.. file];
            flipped[bit / 8] ^= (byte)(1 << (bit % 8));
            Assert.Null(TableFile.Unseal(flipped));
        }
    }

    [Theory]
    [InlineData(12)]
    [InlineData(20)]
    public void A_file_may_begin_with_a_row_of_the_table_that_nobody_has(int size)
    {
        GameData data = FileBytes.WithHeader()
            .Table(37, row => Enumerable.Range(0, size / 4).ToList().ForEach(i => row.Int(i)))
            .Table(HeroInfoTable, row => row.Int(0x10000).Int(1))
            .Read<GameData>();
        Assert.Equal(1, Assert.Single(data.HeroInfo).Id);
    }
}
