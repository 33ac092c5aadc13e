using YamlDotNet.RepresentationModel;

namespace ContentCompiler.Tables;

/// <summary>What only holds between several columns or tables.</summary>
internal sealed class TableRules(IReadOnlyDictionary<string, SourceTable> tables, TableKeys keys, TableErrors errors)
{
    private const int WeaponQualities = 5;

    public void Check()
    {
        foreach (SourceTable table in tables.Values.Where(table => table.IsWhole && table.Rows.Count < table.Table.LeastRows))
            errors.Add(table.File, 1, 1, $"{table.Table.Name} needs at least {table.Table.LeastRows} rows and has {table.Rows.Count}");
        Action[] checks =
        [
            CheckHeroSkills, CheckButtons, CheckOffer, CheckQualities, CheckRanks, CheckMaps, CheckPlacements, CheckSeasons, CheckTimes, CheckTasks, CheckChests, CheckLevels,
            () => CheckSequence("HeroRankConfig", "Rank", 1), () => CheckSequence("PlayerExpInfo", "Level", 1),
            () => CheckSequence("TutorialRewardInfo", "Step", 0), () => CheckSequence("GuildPositionConfig", "PositionId", 1),
            () => CheckGear("SkinInfo", "SkinId", "SkinIds"), () => CheckGear("WeaponInfo", "WeaponID", "WeaponIds"),
            () => CheckGear("HeadWearInfo", "HeadWearId", "HeadWearIds"), () => CheckGear("ForceInfo", "ForceId", "ForceIds"),
        ];
        foreach (Action check in checks)
        {
            try
            {
                check();
            }
            catch (UnreadTable)
            {
                // What it lacks has been told; what others want of it can't be.
            }
        }
    }

    private sealed class UnreadTable : Exception;

    private IReadOnlyList<SourceRow> Rows(string table) => tables[table].IsWhole ? tables[table].Rows : throw new UnreadTable();

    private void Slip(SourceRow row, string column, string message) => errors.Add(row.Table.File, row.Place(column), $"{row.Name}.{column}: {message}");

    // A battle silently drops the cast of a skill that its hero doesn't list.
    private void CheckHeroSkills()
    {
        Dictionary<string, string> skillNames = Names("SkillInfo");
        Dictionary<string, string> heroNames = Names("HeroInfo");
        ILookup<string, SourceRow> weapons = Rows("WeaponInfo").ToLookup(row => Resolve(heroNames, row.Text("HeroId")));
        ILookup<string, SourceRow> skins = Rows("SkinInfo").ToLookup(row => Resolve(heroNames, row.Text("HeroId")));
        foreach (SourceRow hero in Rows("HeroInfo"))
        {
            string name = hero.Text("ResId") ?? "";
            IEnumerable<string> casts = hero.Texts("SkillIds").Concat(hero.Texts("CommonAttackSkillIdList"))
                .Concat(weapons[name].SelectMany(weapon => weapon.Texts("CommonAttackSkills").Concat(weapon.Texts("NewSkills"))))
                .Concat(skins[name].SelectMany(skin => skin.Texts("ReplaceSkills")))
                .Select(skill => Resolve(skillNames, skill));
            string[] missing = casts.Where(skill => skill.Length > 0).Distinct().Except(hero.Texts("ValidSkillNames")).ToArray();
            if (missing.Length > 0)
                Slip(hero, "ValidSkillNames", $"lacks {string.Join(", ", missing)}, which the hero or its gear casts");
        }
    }

    private void CheckButtons()
    {
        foreach (SourceRow skill in Rows("SkillInfo").Where(static skill => skill.Texts("SkillUpForm").Contains("Harm") && skill.Int("SkillHarm") == 0))
            Slip(skill, "SkillHarm", "is missing: by its SkillUpForm the skill hurts as much as stands here");
        Dictionary<string, string> names = Names("SkillInfo");
        ILookup<string, SourceRow> skills = Rows("SkillInfo").ToLookup(static skill => skill.Text("ResId") ?? "");
        foreach (var (hero, skill) in Rows("HeroInfo").SelectMany(hero => hero.Texts("SkillIds").SelectMany(skill => skills[Resolve(names, skill)]).Select(skill => (hero, skill))))
        {
            if (skill.Int("CostMP") > hero.Int("CriticalMpMax"))
                Slip(skill, "CostMP", $"{hero.Text("ResId")} never has more than {hero.Int("CriticalMpMax")}");
            if (skill.Length("SkillUpForm") > 0 && skill.Int("SkillCd") == 0)
                Slip(skill, "SkillCd", "is missing: by its SkillUpForm the skill cools down for as long as stands here");
        }
    }

    private void CheckOffer()
    {
        // What is won, or had elsewhere, may cost nothing.
        foreach (SourceRow product in Rows("ShopMallConfig").Where(static product =>
            product.Text("EnableOpen") == "true" && product.Text("BuyGenre") is null or "Buy" && product.Int("GoldPrice") + product.Int("DiamondPrice") == 0))
            Slip(product, "GoldPrice", "is missing, and so is DiamondPrice: nobody can buy it");
        if (Rows("HeroInfo").Count > 0 && Rows("HeroInfo").All(static hero => hero.Text("EnableSale") != "true"))
            Slip(Rows("HeroInfo")[0], "EnableSale", "no hero is offered, so nobody can play");
        // Any table may give it.
        if (tables.Values.Any(static table => !table.IsWhole))
            return;
        // What he wears from the start comes with the hero.
        HashSet<string?> worn = Rows("HeroInfo").SelectMany(static hero => new[] { hero.Text("SkinId"), hero.Text("WeaponID"), hero.Text("HeadWearId"), hero.Text("ForceId") }).ToHashSet();
        foreach (SourceRow good in new[] { "HeroInfo", "SkinInfo", "WeaponInfo", "HeadWearInfo", "ForceInfo" }.SelectMany(Rows)
            .Where(good => !keys.Given.Contains(good.Int("Id")) && !worn.Contains(good.Text("Id")) && !worn.Contains(good.Text("ResId"))))
            Slip(good, "ResId", "nothing sells or gives it, so nobody can have it");
    }

    private void CheckTimes()
    {
        foreach (SourceRow period in Rows("ActivityConfig").Where(static period => string.CompareOrdinal(period.Text("EndTime"), period.Text("BeginTime")) < 0))
            Slip(period, "EndTime", "comes before BeginTime");
        foreach (SourceRow mode in Rows("ModeMapConfig").Where(static mode => Nested(mode, "OpenTime").Any(static slot => string.CompareOrdinal(slot.Text("EndTime"), slot.Text("StartTime")) < 0)))
            Slip(mode, "OpenTime", "ends before it begins");
        // The clock of a battle begins at 1.
        foreach (var (table, column) in new[] { ("WildMonsterInfo", "AppearTime"), ("AbysmDungeonMonsterInfo", "AppearTime"), ("DungeonMonsterInfo", "AppearTime"), ("DungeonTrapInfo", "TrapStartTime") })
        {
            foreach (SourceRow row in Rows(table).Where(row => row.Int(column) < 1))
                Slip(row, column, "what comes before second 1 never comes");
        }
    }

    // The server draws a number between them, and none lies there.
    private void CheckChests()
    {
        foreach (SourceRow chest in Rows("ItemInfo").Where(static chest => Nested(chest, "MeltingOutcomeItem").Any(static find => find.Int("MIN") > find.Int("MAX"))))
            Slip(chest, "MeltingOutcomeItem", "MIN lies above MAX");
    }

    // What is sold for one hero and listed by another is never worn.
    private void CheckGear(string table, string worn, string all)
    {
        Dictionary<string, string> heroNames = Names("HeroInfo"), names = Names(table);
        ILookup<string, string> owned = Rows("HeroInfo")
            .SelectMany(hero => hero.Texts(all).Select(gear => (Hero: hero.Text("ResId") ?? "", Gear: Resolve(names, gear))))
            .ToLookup(static one => one.Hero, static one => one.Gear);
        foreach (SourceRow hero in Rows("HeroInfo").Where(hero => hero.Text(worn) is { } own && !owned[hero.Text("ResId") ?? ""].Contains(Resolve(names, own))))
            Slip(hero, worn, $"is not among his {all}");
        foreach (SourceRow gear in Rows(table))
        {
            string owner = Resolve(heroNames, gear.Text("HeroId"));
            string listing = string.Join(", ", owned.Where(hero => hero.Contains(gear.Text("ResId"))).Select(static hero => hero.Key));
            if (owner.Length > 0 && listing != owner)
                Slip(gear, "HeroId", $"it stands in the {all} of {(listing.Length > 0 ? listing : "nobody")}");
        }
        foreach (SourceRow bot in Rows("RobotRandomDataInfo"))
        {
            foreach (string gear in bot.Texts(all).Select(gear => Resolve(names, gear)).Where(names.ContainsValue).Except(owned[Resolve(heroNames, bot.Text("HeroId"))]))
                Slip(bot, all, $"{gear} is none of his hero's");
        }
    }

    // The page of the day shows the rows of DailyTask.
    private void CheckTasks()
    {
        HashSet<int> daily = Rows("DailyTask").Select(static row => row.Int("Id")).ToHashSet();
        foreach (SourceRow task in Rows("TaskInfo").Where(task => task.Text("HaveForcePass") != "true" && !daily.Contains(task.Int("Id"))))
            Slip(task, "Id", "no page shows this task: it needs a row in DailyTask, or HaveForcePass");
        HashSet<string> pages = Rows("UIConfig").Select(static page => page.Text("UI") ?? "").Append("Match").ToHashSet();
        foreach (SourceRow goal in new[] { "TaskInfo", "ActivityRewardConfig", "DailyActivityRewardConfig" }.SelectMany(Rows).Where(goal => goal.Text("TargetUI") is { } page && !pages.Contains(page)))
            Slip(goal, "TargetUI", $"no row of UIConfig leads to the page {goal.Text("TargetUI")}");
    }

    private void CheckQualities()
    {
        int highest = Rows("Constant").FirstOrDefault()?.Int("HeroHighestQuality") ?? 0;
        CheckSteps("HeroQualityConfig", highest, "HeroId", "HeroInfo",
            "Quality", "NeedSimilar", "NeedCoin", "AttackDamage", "HealthPoint", "AdditionSpeed", "AdditionSkillHarm", "AdditionSkillCD", "AdditionCriticalStrike", "AdditionCriticalDamage");
        CheckSteps("WeaponQualityConfig", WeaponQualities, "WeaponId", "WeaponInfo", "NeedSimilar");
    }

    private void CheckSteps(string table, int steps, string key, string owner, params string[] columns)
    {
        foreach (SourceRow row in Rows(table))
        {
            foreach (string column in columns.Where(column => row.Length(column) < steps))
                Slip(row, column, $"needs an entry for each of the {steps} qualities and has {row.Length(column)}");
        }
        Dictionary<string, string> names = Names(owner);
        HashSet<string> served = Rows(table).Select(row => Resolve(names, row.Text(key))).ToHashSet();
        foreach (SourceRow row in Rows(owner).Where(row => !served.Contains(row.Text("ResId") ?? "")))
            Slip(row, "ResId", $"has no row in {table}");
    }

    private void CheckRanks()
    {
        foreach (SourceRow row in Rows("HeroRankConfig"))
        {
            foreach (string column in new[] { "RankIcon", "RankStars", "RankDescribe" }.Where(column => row.Length(column) != row.Length("SmallRank")))
                Slip(row, column, $"needs an entry for each of the {row.Length("SmallRank")} sub-ranks and has {row.Length(column)}");
        }
    }

    // Whoever stands before a gap never gets any further.
    private void CheckSequence(string table, string column, int first)
    {
        int next = first;
        foreach (SourceRow row in Rows(table).OrderBy(row => row.Int(column)))
        {
            if (row.Int(column) != next)
                Slip(row, column, $"stands where {next} belongs: they run from {first} without gaps");
            next = row.Int(column) + 1;
        }
    }

    // The client shows the way to the next level, the server counts it from the first.
    private void CheckLevels()
    {
        SourceRow[] levels = [.. Rows("PlayerExpInfo").OrderBy(static row => row.Int("Level"))];
        foreach (var (level, next) in levels.Zip(levels.Skip(1)).Where(static pair => pair.Second.Int("Level") == pair.First.Int("Level") + 1))
        {
            int end = level.Int("AccumulationExp") + level.Int("LevelUpExp");
            if (next.Int("AccumulationExp") != end)
                Slip(next, "AccumulationExp", $"level {level.Int("Level")} ends at {end}");
        }
    }

    private void CheckMaps()
    {
        int players = Rows("Constant").FirstOrDefault()?.Int("Dungeon_MaxPlayersNum") ?? 0;
        ILookup<string?, SourceRow> points = Rows("DungeonHeroBornPointInfo").ToLookup(row => row.Text("MapId"));
        foreach (IGrouping<string?, SourceRow> map in points.Where(map => map.Count() < players))
            Slip(map.First(), "MapId", $"{players} players need a point each, and map {map.Key} has {map.Count()}");
        foreach (SourceRow map in Rows("MapConfig"))
        {
            CheckIndexes(map, "ElementForm", "SkillCrads");
            CheckIndexes(map, "PitfallForm", "PitfallSkill");
            List<string?> cards = Nested(map, "DropSkillCrads").Select(card => card.Text("SkillResources")).ToList();
            foreach (string? card in cards.Distinct().Where(card => cards.Count(other => other == card) > 1))
                Slip(map, "DropSkillCrads", $"has two rules for {card}");
        }
    }

    private void CheckIndexes(SourceRow map, string rules, string pool)
    {
        foreach (SourceRow rule in Nested(map, rules).Where(rule => rule.Text("Random") != "true" && rule.Int("index") >= map.Length(pool)))
            Slip(map, rules, $"index {rule.Int("index")} is past the end of {pool}");
    }

    private void CheckPlacements()
    {
        if (Rows("Constant").FirstOrDefault() is not { } constant)
            return;
        int players = constant.Int("Dungeon_MaxPlayersNum");
        foreach (string column in new[] { "Gold_Dungeon", "D_RankIntegral", "D_StarIntergral" }.Where(column => constant.Length(column) < players))
            Slip(constant, column, $"needs an entry for each of the {players} places and has {constant.Length(column)}");
    }

    // The awards common to all seasons and those of the season make one ladder.
    private void CheckSeasons()
    {
        SourceRow? common = Rows("SeasonConfig").FirstOrDefault(row => row.Int("Id") == 0);
        if (common is null)
        {
            errors.Add(tables["SeasonConfig"].File, 1, 1, "SeasonConfig needs a row with the Id 0 for the awards common to all seasons");
            return;
        }
        int top = Nested(common, "SeasonAwards").Select(award => award.Int("Score")).DefaultIfEmpty(-1).Max();
        string before = "";
        foreach (SourceRow season in Rows("SeasonConfig").Where(row => row != common))
        {
            foreach (string column in new[] { "OpenTime", "EndTime" })
            {
                string time = season.Text(column) ?? "";
                if (time.Length == 0)
                    Slip(season, column, "is missing");
                else if (string.CompareOrdinal(time, before) < 0)
                    Slip(season, column, $"comes before {before}, but one season follows the other");
                before = time;
            }
            if (Nested(season, "SeasonAwards").Any(award => award.Int("Score") <= top))
                Slip(season, "SeasonAwards", $"must begin above {top}, where the awards common to all seasons end");
        }
    }

    private static IEnumerable<SourceRow> Nested(SourceRow row, string column) =>
        row[column] is YamlSequenceNode list
            ? list.Children.OfType<YamlMappingNode>().Select(node => new SourceRow(row.Table, node, row.Name))
            : [];

    private Dictionary<string, string> Names(string table) => Rows(table)
        .Where(row => row.Text("Id") is not null)
        .GroupBy(row => row.Text("Id")!)
        .ToDictionary(rows => rows.Key, rows => rows.First().Text("ResId") ?? "");

    private static string Resolve(Dictionary<string, string> names, string? idOrName) =>
        idOrName is null or "0" ? "" : names.GetValueOrDefault(idOrName, idOrName);
}
