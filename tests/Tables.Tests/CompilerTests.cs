using ContentCompiler.Tables;
using rowpak;
using ZyQ;

namespace Tables.Tests;

public sealed class CompilerTests : IDisposable
{
    private readonly string work = Directory.CreateTempSubdirectory("tables").FullName;

    public void Dispose() => Directory.Delete(work, recursive: true);

    [Fact]
    public void The_games_own_tables_read_back_as_written()
    {
        var errors = new List<string>();
        Assert.True(TableCompiler.Run(Content(), work, errors), string.Join('\n', errors));
        byte[] game = File.ReadAllBytes(Path.Combine(work, "Data", "GameData"));
        byte[] texts = File.ReadAllBytes(Path.Combine(work, "Data", "LanguageData"));
        var data = new GameData();
        var language = new LanguageData();
        Assert.True(TableFile.TryRead(game, data));
        Assert.True(TableFile.TryRead(texts, language));

        // Written once more from the rows themselves, by other means, the files come out the same.
        Assert.Equal(game, RowBytes.File(data));
        Assert.Equal(texts, RowBytes.File(language));
        Assert.Equal("Torvin", language.GetEnById(data.GetHeroInfoByResId("Hero_Torvin").NameId).Text);
        Assert.Equal("Torvin", language.GetPhById(data.GetHeroInfoByResId("Hero_Torvin").NameId).Text);
        Assert.Equal(data.GetSkillInfoByResId("Torvin_Quake").Id, data.GetHeroInfoByResId("Hero_Torvin").SkillIds[3]);
        Assert.Equal(data.MapConfig[0].SkillCrads.Count, data.MapConfig[1].SkillCrads.Count);

        DateTime written = File.GetLastWriteTimeUtc(Path.Combine(work, "Data", "GameData"));
        Assert.True(TableCompiler.Run(Content(), work, errors));
        Assert.Equal(written, File.GetLastWriteTimeUtc(Path.Combine(work, "Data", "GameData")));
    }

    public static TheoryData<string, string, string, string> Slips => new()
    {
        { "HeroInfo", "SkillIds: [Torvin_Charge,", "SkillIds: [Torvin_Chrage,", "HeroInfo Hero_Torvin.SkillIds[0]: there is no SkillInfo Torvin_Chrage" },
        { "HeroInfo", "NameId: 30001", "NameId: 39999", "HeroInfo Hero_Torvin.NameId: there is no text 39999; 30506 stands in texts/heroes.txt" },
        { "HeroInfo", "  Attack: ", "  Atack: ", "HeroInfo Hero_Torvin: HeroInfo has no column Atack" },
        { "HeroInfo", "  Attack: ", "  Attack: much # ", "HeroInfo Hero_Torvin.Attack: 'much' is no int" },
        { "HeroInfo", "Id: 11000002", "Id: 11000001", "HeroInfo Hero_Wrenna.Id: the key 11000001 is there already" },
        { "HeroInfo", "Torvin_Quake, Torvin_Maul1", "Torvin_Maul1", "HeroInfo Hero_Torvin.ValidSkillNames: lacks Torvin_Quake, which the hero or its gear casts" },
        { "HeroInfo", "  EnableSale: true", "  EnableSale: true\n  ShowTime: \"2026-13-01 00:00:00\"", "HeroInfo Hero_Torvin.ShowTime: '2026-13-01 00:00:00' is no time; it is written as yyyy-MM-dd HH:mm:ss" },
        { "HeroQualityConfig", "HealthPoint: [0, 30, 30, 40, 40]", "HealthPoint: [0, 30]", "HeroQualityConfig Hero_Torvin.HealthPoint: needs an entry for each of the 5 qualities and has 2" },
        { "Constant", "AD_Tips: [180, 120, 60]", "AD_Tips: []", "Constant [0].AD_Tips: needs at least 1 entries and has 0" },
        { "Constant", "QuestEvent_Refresh: [8, 20]", "QuestEvent_Refresh: [20, 8]", "Constant [0].QuestEvent_Refresh: 8 stands behind 20, but the list must rise" },
        { "Constant", "Fr_DropOut: Item_Force", "Fr_DropOut: Item_Farce", "Constant [0].Fr_DropOut: there is no SkillInfo Item_Farce" },
        { "SkillInfo", "SkillType: NormalSkill", "SkillType: Normal", "SkillInfo Torvin_Attack1.SkillType: 'Normal' is no SkillType; there are BasicSkillCard" },
        { "SkillInfo", "SkillHarm: 90, SkillCd: 9,", "SkillCd: 9,", "SkillInfo Torvin_Charge.SkillHarm: is missing" },
        { "SkillInfo", "SkillCd: 9, CostMP: 80,", "CostMP: 80,", "SkillInfo Torvin_Charge.SkillCd: is missing" },
        { "SkillInfo", "CostMP: 80,", "CostMP: 8000,", "SkillInfo Torvin_Charge.CostMP: Hero_Torvin never has more than 600" },
        { "SeasonConfig", "Score: 57", "Score: 45", "SeasonConfig 1.SeasonAwards: must begin above 45, where the awards common to all seasons end" },
        { "SeasonConfig", "OpenTime: \"2026-04-01", "OpenTime: \"2026-01-01", "SeasonConfig 2.OpenTime: comes before 2026-04-01 00:00:00, but one season follows the other" },
        { "SeasonConfig", "EndTime: \"2026-04-01", "EndTime: \"2025-04-01", "SeasonConfig 1.EndTime: comes before 2026-01-01 00:00:00" },
        { "ShopMallConfig", "GoldPrice: 400, Id: 1,", "Id: 1,", "ShopMallConfig 1.GoldPrice: is missing, and so is DiamondPrice" },
        { "DungeonMonsterInfo", "AppearTime: 10", "AppearTime: 0", "DungeonMonsterInfo [0].AppearTime: what comes before second 1 never comes" },
        { "ItemInfo", "MIN: 40, MAX: 120", "MIN: 400, MAX: 120", "ItemInfo 24000011.MeltingOutcomeItem: MIN lies above MAX" },
        { "PlayerExpInfo", "- { Level: 7,", "# ", "PlayerExpInfo 8.Level: stands where 7 belongs" },
        { "PlayerExpInfo", "AccumulationExp: 900,", "AccumulationExp: 90,", "PlayerExpInfo 6.AccumulationExp: level 5 ends at 900" },
        { "SkinInfo", "HeroId: Hero_Torvin", "HeroId: Hero_Vesk", "SkinInfo Skin_Torvin_01.HeroId: it stands in the SkinIds of Hero_Torvin" },
        { "TaskInfo", "TargetUI: GoldTreasure", "TargetUI: Packedex", "TaskInfo 6.TargetUI: no row of UIConfig leads to the page Packedex" },
        { "TaskInfo", "Id: 1, ", "Id: 9, ", "TaskInfo 9.Id: no page shows this task" },
        { "HeroInfo", "  Icon: ", "  # ", "HeroInfo Hero_Torvin.Icon: is missing" },
        { "HeroInfo", "MoveSpeed: ", "MoveSpeed: -", "HeroInfo Hero_Torvin.MoveSpeed: -118 lies below 0" },
        { "HeroQualityConfig", "HeroId: Hero_Wrenna", "HeroId: 11000001", "HeroQualityConfig 11000001.HeroId: the key 11000001 is there already, in line 2" },
        { "ActivityConfig", "BeginTime: \"2026-01-01 00:00:00\", ", "", "ActivityConfig 1.BeginTime: is missing" },
        { "ModeMapConfig", ", EndTime: \"23:59:59\"", "", "ModeMapConfig 0.OpenTime[0].EndTime: is missing" },
        { "SeasonConfig", "  EndTime: ", "  # ", "SeasonConfig 1.EndTime: is missing" },
        { "TaskInfo", "AccomplishTimes: 3", "AccomplishTimes: 0", "TaskInfo 1.AccomplishTimes: can't be empty or 0" },
        { "TaskInfo", "[[21000000, 40]]", "[[21000000, -40]]", "TaskInfo 1.QuestRewards[0].Count: -40 lies below 0" },
        { "TaskInfo", "[[21000000, 40]]", "[[21000000]]", "TaskInfo 1.QuestRewards[0].Count: is missing" },
        { "MapConfig", "Probability: 0.8", "Probability: 80", "ElementForm[0].Probability: 80 is more than 1" },
        { "MobaBuildingInfo", "Position: [270, 750]", "Position: [270, 750, 0]", "MobaBuildingInfo [0].Position: Position has only 2 columns" },
    };

    [Theory]
    [MemberData(nameof(Slips))]
    public void A_designers_slip_is_one_line_with_its_place(string table, string right, string wrong, string message)
    {
        string content = CopyContent();
        string file = Path.Combine(content, "tables", table + ".yaml");
        string text = File.ReadAllText(file);
        int at = text.IndexOf(right, StringComparison.Ordinal);
        Assert.True(at >= 0, right);
        File.WriteAllText(file, text[..at] + wrong + text[(at + right.Length)..]);

        var errors = new List<string>();
        Assert.False(TableCompiler.Run(content, work, errors));
        string line = Assert.Single(errors, error => error.Contains(message));
        Assert.Matches(@"\.yaml\(\d+,\d+\): error: ", line);
        Assert.StartsWith(file + "(", line);
        Assert.False(File.Exists(Path.Combine(work, "Data", "GameData")));
    }

    [Fact]
    public void What_rows_name_must_be_there()
    {
        var errors = new List<string>();
        Assert.Empty(TableCompiler.Compile(Content(), errors, (_, path) => !path.EndsWith("UI/Heroes/Head_Vesk") && !path.EndsWith("/Altar_Golem")));
        Assert.Collection(
            errors,
            head => Assert.EndsWith("HeroInfo Hero_Vesk.BattleIcon: there is no sprite UI/Heroes/Head_Vesk", head),
            golem => Assert.EndsWith("or Prefab/Moba/Moba_Boss/Altar_Golem or Prefab/AbyssDungeon/AbyssDungeon_Boss/Altar_Golem or Prefab/Skill/Altar_Golem", golem));
    }

    [Theory]
    [InlineData("30001 | Torvin", "3000x | Torvin", "'3000x' is no text id")]
    [InlineData("30001 | Torvin | = |", "30001 | Torvin | |", "text 30001 is missing in Vi")]
    [InlineData("30001 | Torvin | = |", "30001 | Torvin |", "text 30001 has 6 cells for 7 languages")]
    [InlineData("{0} phút trước |", "phút trước |", "text 10011 has other placeholders in Vi than in the first language")]
    [InlineData("30002 | Wrenna", "30001 | Wrenna", "text 30001 is there already, in line 5 of heroes.txt")]
    public void A_slip_in_the_texts_is_told_too(string right, string wrong, string message)
    {
        string content = CopyContent();
        string file = Directory.GetFiles(Path.Combine(content, "texts")).Single(text => File.ReadAllText(text).Contains(right));
        File.WriteAllText(file, File.ReadAllText(file).Replace(right, wrong));
        var errors = new List<string>();
        Assert.False(TableCompiler.Run(content, work, errors));
        Assert.Contains(errors, error => error.StartsWith(file + "(", StringComparison.Ordinal) && error.EndsWith(message, StringComparison.Ordinal));
    }

    /// <summary>Whoever makes a hero hears at once of all that others have, not of each row when the one before it is there.</summary>
    [Fact]
    public void A_new_hero_is_held_against_the_others()
    {
        string content = CopyContent();
        File.AppendAllText(Path.Combine(content, "tables", "HeroInfo.yaml"), "\n- { Id: 11000099, ResId: Hero_Bram }\n");
        var errors = new List<string>();
        Assert.Empty(TableCompiler.Compile(content, errors, static (_, path) => !path.Contains("Bram")));
        foreach (string wanted in new[]
        {
            "Hero_Bram.PosterId: is missing",
            "Hero_Bram: there is no row in SkinInfo with ResId Skin_Bram_01, like that in line 1",
            "Hero_Bram: there is no row in WeaponQualityConfig with WeaponId Weapon_Bram_01, like that in line 1",
            "Hero_Bram: there is no sprite UI/Goods/Skin_Bram_01",
            "Hero_Bram.ResId: nothing sells or gives it, so nobody can have it",
        })
            Assert.Contains(errors, error => error.EndsWith(wanted, StringComparison.Ordinal));
    }

    /// <summary>What a season gives need not be sold.</summary>
    [Fact]
    public void An_award_needs_no_price()
    {
        string content = CopyContent();
        string shop = Path.Combine(content, "tables", "ShopMallConfig.yaml");
        File.WriteAllLines(shop, File.ReadAllLines(shop).Where(static line => !line.Contains("Skin_Torvin_02")));
        var errors = new List<string>();
        Assert.True(TableCompiler.Run(content, work, errors), string.Join('\n', errors));
    }

    /// <summary>Neither a text nor a table that can't be read hides what is wrong elsewhere, and nobody is blamed for naming what stands in them.</summary>
    [Fact]
    public void One_slip_hides_no_other()
    {
        string content = CopyContent();
        Spoil("texts/heroes.txt", "30001 |", "3000x |");
        Spoil("tables/SkinInfo.yaml", "\n- {", "\n\t- {");
        Spoil("tables/TaskInfo.yaml", "AccomplishTimes: 3", "AccomplishTimes: 0");
        Spoil("tables/HeroInfo.yaml", "  Icon: ", "  # ");
        var errors = new List<string>();
        Assert.False(TableCompiler.Run(content, work, errors));
        Assert.Equal(["HeroInfo.yaml", "SkinInfo.yaml", "TaskInfo.yaml", "heroes.txt"], errors.Select(static error => Path.GetFileName(error[..error.IndexOf('(')])).Order(StringComparer.Ordinal));

        void Spoil(string name, string right, string wrong)
        {
            string file = Path.Combine(content, name);
            string text = File.ReadAllText(file);
            int at = text.IndexOf(right, StringComparison.Ordinal);
            Assert.True(at >= 0, name);
            File.WriteAllText(file, text[..at] + wrong + text[(at + right.Length)..]);
        }
    }

    private string CopyContent()
    {
        string copy = Path.Combine(work, "content");
        foreach (string folder in new[] { "tables", "texts" })
        {
            Directory.CreateDirectory(Path.Combine(copy, folder));
            foreach (string file in Directory.GetFiles(Path.Combine(Content(), folder)))
                File.Copy(file, Path.Combine(copy, folder, Path.GetFileName(file)));
        }
        return copy;
    }

    private static string Content()
    {
        string? folder = AppContext.BaseDirectory;
        while (folder is not null && !File.Exists(Path.Combine(folder, "BattleClient.slnx")))
            folder = Path.GetDirectoryName(folder);
        return Path.Combine(folder!, "content");
    }
}
