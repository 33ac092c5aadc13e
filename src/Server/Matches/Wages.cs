using ZyQ;

namespace Server;

/// <summary>Battles that a player has fought, and the gold that they paid him this week.</summary>
[Stored("fights")]
internal sealed class Fights
{
    /// <summary>Between them everybody comes to win somewhat more than every second battle.</summary>
    private const int ForVictory = 4, ForDefeat = -5;

    private const int OfMasters = 20, LowestSkill = -10, HighestSkill = 30;

    public int Count { get; set; }
    public int Dungeons { get; set; }

    /// <summary>The Monday of the week that the gold belongs to.</summary>
    public DateOnly Week { get; set; }

    public int Gold { get; set; }

    /// <summary>How well he plays, as far as his battles have told.</summary>
    public Dictionary<game.GameMode, int> Skill { get; } = [];

    /// <summary>0 is that of learners, 1 that of masters.</summary>
    public double SkillIn(game.GameMode mode) => (double)Skill.GetValueOrDefault(mode) / OfMasters;

    /// <summary>Who fought before anybody counted his skill begins with his share of victories, not among learners.</summary>
    public void Recall(BattleLog log)
    {
        foreach (var total in log.Modes.Values)
            Skill.TryAdd(total.gameMode, OfMasters * total.win / total.count);
    }

    public void Learn(game.GameMode mode, BattleVerdict verdict)
    {
        int step = verdict switch { BattleVerdict.Win => ForVictory, BattleVerdict.Defeat => ForDefeat, _ => 0 };
        Skill[mode] = Math.Clamp(Skill.GetValueOrDefault(mode) + step, LowestSkill, HighestSkill);
    }
}

/// <summary>Pays a player for his battle, and lets everybody know who cares.</summary>
internal sealed class Wages(World world) : IFamily, IOnCard
{
    private const int GoldForRank = 100;

    /// <summary>Who hasn't been at home since the end of his last battle.</summary>
    private readonly HashSet<int> away = [];

    public void Register(Requests on)
    {
        on.Login<game.UserInfoNtf>((player, notice) => notice.fightCoinNum = ThisWeek(player).Gold);
        on.Login<game.GuideInfoNtf>(static (player, notice) =>
        {
            var fights = player.Part<Fights>();
            fights.Recall(player.Look<BattleLog>());
            (notice.fightCount, notice.gankCount) = (fights.Count, fights.Dungeons);
        });
    }

    public void Describe(Player player, PlayerCard card) => card.Activity = player.Part<Fights>().Count;

    public void Pay(Player player, BattleRecord record)
    {
        var fights = ThisWeek(player);
        // His client counts no others, either.
        if (record.IsMatch)
            fights.Count++;
        if (record.Mode == game.GameMode.GANK)
            fights.Dungeons++;
        int gold = BattlePay.CapGold(world.Constant, record.Pay.Gold, fights.Gold, world.CardOf(player).HasGoldPass);
        fights.Gold += gold;
        // His client counts the same victories. The abyss has places in their stead.
        bool hasWon = record is { Verdict: BattleVerdict.Win, Mode: not game.GameMode.ABYSMGANK };
        var times = record.IsMatch ? player.Part<Bonuses>().Use(world.Now, hasWon) : (Gold: 1, Experience: 1);
        world.Gains.Give(player, Gains.Gold, gold * times.Gold);
        if (record.Pay.Experience > 0)
            world.Gains.GiveExperience(player, record.Pay.Experience * times.Experience);
        if (record.Pay.AbyssScore != 0)
            world.Gains.Add(player, game.DataType.ABYSMSCORE, record.Pay.AbyssScore);
        ChangeStars(player, record);
        // What a bot lost in his place makes nobody weaker.
        if (record.Verdict == BattleVerdict.Win || !record.WasAway)
            fights.Learn(record.Mode, record.Verdict);
        foreach (var family in world.All<IAfterBattle>())
            family.AfterBattle(player, record);
    }

    /// <summary>Behind a battle's end. Without a record it pays nothing.</summary>
    public void Settle(Player player, BattleRecord? record, bool hasLeft)
    {
        if (record is not null)
            Pay(player, record);
        if (hasLeft)
            HeroesFamily.TellAll(player);
        // What he said at home may have come when his next battle had begun: then he hasn't left it.
        away.Add(player.Id);
    }

    /// <summary>His client has counted the stars by itself, if it has seen the end: at home it hears of all his heroes anew.</summary>
    public void GoHome(Player player)
    {
        if (away.Remove(player.Id))
            HeroesFamily.TellAll(player);
    }

    /// <summary>For a battle that he left. His client doesn't know of it.</summary>
    public void Fine(Player player, (int HeroId, int Stars) fine)
    {
        if (fine.Stars == 0 || !player.Part<Wardrobe>().Heroes.TryGetValue(fine.HeroId, out var hero))
            return;
        hero.Stars = Math.Max(0, hero.Stars + fine.Stars);
        HeroesFamily.TellAll(player);
    }

    /// <summary>His client counts the stars by itself.</summary>
    private void ChangeStars(Player player, BattleRecord record)
    {
        var wardrobe = player.Part<Wardrobe>();
        if (!wardrobe.Heroes.TryGetValue(record.Member.heroId, out var hero))
            return;
        wardrobe.LastHero = record.Member.heroId;
        hero.Stars = Math.Max(0, hero.Stars + record.Pay.HeroStars);
        var rank = HeroRank.Of(world.Tables, hero.Stars);
        if (rank.Row is null || rank.Row.Rank <= hero.HighestRank)
            return;
        hero.HighestRank = rank.Row.Rank;
        // Everybody begins at the first one.
        if (rank.Row.Rank == 1)
            return;
        var mail = MailFamily.Write(MailTemplate.RankReached, ("/rank", rank.Title.ToString(System.Globalization.CultureInfo.InvariantCulture)));
        mail.atchs.Add(new game.IDNum { ID = Gains.Gold, Num = rank.Row.Rank * GoldForRank });
        world.Family<MailFamily>().Post(player, mail);
    }

    private Fights ThisWeek(Player player)
    {
        var fights = player.Part<Fights>();
        if (fights.Week != world.Monday)
            (fights.Week, fights.Gold) = (world.Monday, 0);
        return fights;
    }
}
