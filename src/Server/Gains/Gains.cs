using ZyQ;

namespace Server;

/// <summary>
/// The one way in which anything is given to a player or taken from him: it changes what he owns and tells him. All gains of a
/// request reach him as one notice, the first behind the answer.
/// </summary>
internal sealed partial class Gains(World world) : IFamily, IAtCreation
{
    public const int Gold = MoneyIds.Gold;
    public const int Diamond = MoneyIds.Diamond;
    public const int Ruby = MoneyIds.Ruby;
    public const int Original = MoneyIds.Original;

    public void Register(Requests on) => on.Login<game.UserInfoNtf>(Describe);

    public void Create(Player player)
    {
        if (world.Tables.PlayerInitialDataInfo.FirstOrDefault() is not { } start)
            return;
        var purse = player.Part<Purse>();
        purse.Level = Math.Max(1, start.PlayerInitialLevel);
        purse.Experience = start.PlayerInitialEXP;
        foreach (int hero in start.PlayerInitialHeroList)
            Give(player, hero);
        foreach (int image in start.PlayerInitialIconList)
            Give(player, image);
        Give(player, start.PlayerInitialItemsListForSever);
    }

    /// <summary>Whether that can be owned.</summary>
    public bool Knows(int id)
    {
        var tables = world.Tables;
        return MoneyOf(id) != game.DataType.DT_NONE || tables._HeroInfoById.ContainsKey(id) || tables._WeaponInfoById.ContainsKey(id)
            || tables._SkinInfoById.ContainsKey(id) || tables._HeadWearInfoById.ContainsKey(id) || tables._ForceInfoById.ContainsKey(id)
            || tables._AccountImageConfigByPlayerIconId.ContainsKey(id) || tables._ItemInfoById.ContainsKey(id);
    }

    public void Give(Player player, IEnumerable<OutcomeItem> goods)
    {
        foreach (var good in goods)
            Give(player, good.ID, good.Count);
    }

    /// <summary>Anything that can be owned, by its number in the tables: money, an item, a hero or his cards, gear, a picture.</summary>
    public void Give(Player player, int id, int count = 1)
    {
        if (count <= 0)
            return;
        var tables = world.Tables;
        if (MoneyOf(id) is var money and not game.DataType.DT_NONE)
            Add(player, money, count);
        else if (tables._HeroInfoById.ContainsKey(id))
            GiveHero(player, id, count);
        else if (tables._WeaponInfoById.ContainsKey(id))
            GiveWeapon(player, id, count);
        else if (tables.GetSkinInfoById(id) is { } skin)
            GiveGear(player, game.DataType.SKIN, player.Part<Wardrobe>().Skins, id, ActionId.GetSkin, skin.Rank);
        else if (tables.GetHeadWearInfoById(id) is { } headWear)
            GiveGear(player, game.DataType.HEADWEAR, player.Part<Wardrobe>().HeadWears, id, ActionId.GetHeadWear, headWear.Rank);
        else if (tables.GetForceInfoById(id) is { } force)
            GiveGear(player, game.DataType.FORCE, player.Part<Wardrobe>().Forces, id, ActionId.GetForce, force.Rank);
        else if (tables.GetAccountImageConfigByPlayerIconId(id) is { } image)
            GiveImage(player, image);
        else if (tables.GetItemInfoById(id) is { } item)
            GiveItem(player, item, count);
        else
            throw new ArgumentException($"nothing that can be owned has the id {id}");
    }

    /// <summary>Takes it if there is enough, else says what is missing and takes nothing.</summary>
    public game.ErrorCode Take(Player player, int id, int count)
    {
        if (count < 0)
            throw new ArgumentOutOfRangeException(nameof(count));
        if (MoneyOf(id) is var money and not game.DataType.DT_NONE)
            return Pay(player, money, count);
        int held = player.Part<Bag>().CountOf(id);
        if (held < count)
            return held == 0 ? game.ErrorCode.ec_noitem : game.ErrorCode.ec_itemcount;
        if (count > 0)
            ChangeItem(player, id, -count);
        return game.ErrorCode.ec_none;
    }

    /// <summary>The same for anything that is a mere number, tickets and honour among them.</summary>
    public game.ErrorCode Pay(Player player, game.DataType money, int price)
    {
        if (price < 0)
            throw new ArgumentOutOfRangeException(nameof(price));
        if (AmountOf(player.Part<Purse>(), money) < price)
            return MissingOf(money);
        if (price > 0)
            Add(player, money, -price);
        return game.ErrorCode.ec_none;
    }

    /// <summary>Changes a number that he owns. Where the client changes it by itself on the answer, he isn't told again.</summary>
    public void Add(Player player, game.DataType money, int change, bool isTold = true)
    {
        ref int amount = ref Place(player.Part<Purse>(), money);
        int before = amount;
        amount = (int)Math.Clamp((long)before + change, 0, int.MaxValue);
        if (isTold)
            Tell(player, new game.GainData { dt = money, dtInt = IsTotal(money) ? amount : amount - before });
        if (money == game.DataType.GOLD)
            world.Count(player, change > 0 ? Deed.EarnGold : Deed.SpendGold, Math.Abs(change));
        else if (money == game.DataType.DIAMOND && change < 0)
            world.Count(player, Deed.SpendDiamonds, -change);
    }

    /// <summary>Experience, and the levels and rewards that it brings.</summary>
    public void GiveExperience(Player player, int experience)
    {
        var purse = player.Part<Purse>();
        int before = purse.Level;
        purse.Experience += experience;
        while (world.Tables.GetPlayerExpInfoByLevel(purse.Level + 1) is { } next && next.AccumulationExp <= purse.Experience)
            purse.Level++;
        // The progress within a level is worked out when the experience comes: the level must be there before it.
        if (purse.Level > before)
            Tell(player, new game.GainData { dt = game.DataType.LEVEL, dtInt = purse.Level - before });
        Tell(player, new game.GainData { dt = game.DataType.EXP, dtInt = experience });
        for (int level = before + 1; level <= purse.Level; level++)
            RewardLevel(player, world.Tables.GetPlayerExpInfoByLevel(level)!);
    }

    /// <summary>For what families keep themselves, such as mails and tasks: it only tells.</summary>
    public void Tell(Player player, game.GainData gain)
    {
        if (player.Session is not null)
            world.Outbox.AddGain(player.Session, gain);
    }

    private static void Describe(Player player, game.UserInfoNtf notice)
    {
        var purse = player.Part<Purse>();
        notice.gold = purse.Gold;
        notice.diamond = purse.Diamond;
        notice.ruby = purse.Ruby;
        notice.originalCurrency = purse.Original;
        notice.AdmissionTicket = purse.Tickets;
        notice.AbysmScore = purse.AbyssScore;
        notice.HonorIntegral = purse.Honour;
        notice.level = purse.Level;
        notice.exp = purse.Experience;
    }

    private void RewardLevel(Player player, PlayerExpInfo level)
    {
        Give(player, Gold, level.LevelUpRewardGold);
        Give(player, Diamond, level.LevelUpRewardDiamond);
        Give(player, Ruby, level.LevelUpRewardRuby);
        if (level.LevelUpRewardHero != 0)
            Give(player, level.LevelUpRewardHero);
        Give(player, level.LevelUpRewardListForSever);
    }
}
