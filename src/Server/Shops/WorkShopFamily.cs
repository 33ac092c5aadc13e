using ZyQ;

namespace Server;

/// <summary>Two cards that give something each day, and thanks for who spends diamonds.</summary>
internal sealed class WorkShopFamily(World world) : IFamily, IDaily, ISeasonal, ICountsDeeds
{
    /// <summary>The products that are cards have the tabs from here on.</summary>
    private const int FirstTab = 10;

    public void Register(Requests on)
    {
        on.Login<game.RedPointNtf>(Mark);
        on.Answer<game.BuyWorkShopReq>(Buy);
        on.Answer<game.ReceiveWorkShopReq>(Take);
    }

    public void BeginDay(Player player) => Tell(player);

    public void BeginSeason(Player player)
    {
        var cards = player.Part<WorkShopCards>();
        cards.Spent = 0;
        cards.IsThanked = false;
    }

    public void Count(Player player, Deed deed, int times)
    {
        var cards = player.Part<WorkShopCards>();
        if (deed != Deed.SpendDiamonds || cards.Spent >= world.Constant.GiftCardTF)
            return;
        cards.Spent = Math.Min(cards.Spent + times, world.Constant.GiftCardTF);
        Tell(player);
    }

    /// <summary>Once a day. What is left of a card stays.</summary>
    private game.ErrorCode Buy(Player player, game.BuyWorkShopReq request)
    {
        if (world.Tables.GetShopMallConfigById(request.id) is not { BuyGenre: BuyGenre.WorkShop } product || product.ShopType != FirstTab + (int)request.mode)
            return game.ErrorCode.ec_shopmail_itemerr;
        var card = player.Part<WorkShopCards>()[request.mode];
        if (card.Bought == world.Today)
            return game.ErrorCode.ec_buylimit;
        var code = product.DiamondPrice > 0
            ? world.Gains.Pay(player, game.DataType.DIAMOND, product.DiamondPrice)
            : world.Gains.Pay(player, game.DataType.GOLD, product.GoldPrice);
        if (code != game.ErrorCode.ec_none)
            return code;
        card.Bought = world.Today;
        card.End = (card.End > world.Today ? card.End : world.Today).AddDays(world.Constant.GiftCardLT);
        Tell(player);
        return code;
    }

    private game.ErrorCode Take(Player player, game.ReceiveWorkShopReq request)
    {
        var cards = player.Part<WorkShopCards>();
        if (request.mode == game.WorkShopMode.accumulativeWork)
        {
            if (cards.IsThanked || cards.Spent < world.Constant.GiftCardTF)
                return game.ErrorCode.ec_accumulative_no;
            cards.IsThanked = true;
        }
        else
        {
            var card = cards[request.mode];
            if (!HasGift(player, card))
                return request.mode == game.WorkShopMode.forceWork ? game.ErrorCode.ec_force_no : game.ErrorCode.ec_diamond_no;
            card.Taken = player.Part<LoginDays>().Last;
        }
        foreach (var gift in world.Constant.GiftCard.Where(gift => gift.Type == (int)request.mode))
            world.Gains.Award(player, gift.ID, gift.Num);
        Tell(player);
        return game.ErrorCode.ec_none;
    }

    private bool HasGift(Player player, WorkShopCard card) => card.End > world.Today && card.Taken != player.Part<LoginDays>().Last;

    private int DaysOf(WorkShopCard card) => Math.Max(0, card.End.DayNumber - world.Today.DayNumber);

    private void Tell(Player player)
    {
        var notice = new game.RedPointNtf();
        Mark(player, notice);
        player.Send(notice);
    }

    private void Mark(Player player, game.RedPointNtf notice)
    {
        var cards = player.Part<WorkShopCards>();
        Add(game.RedPoint.forceWorkNum, DaysOf(cards.Force));
        Add(game.RedPoint.diamondWorkNum, DaysOf(cards.Diamond));
        Add(game.RedPoint.forceRewarded, HasGift(player, cards.Force) ? 1 : 0);
        Add(game.RedPoint.diamondRewarded, HasGift(player, cards.Diamond) ? 1 : 0);
        Add(game.RedPoint.accumulativeWorkType, cards.IsThanked ? 1 : 2);
        Add(game.RedPoint.accumulativeWorkSpend, world.Constant.GiftCardTF - cards.Spent);

        void Add(game.RedPoint point, int value) => notice.rp.Add(new game.RedPointData { rp = point, adtimes = value });
    }
}

[Stored("workshop")]
internal sealed class WorkShopCards
{
    public WorkShopCard Force { get; } = new();
    public WorkShopCard Diamond { get; } = new();

    /// <summary>Diamonds in this season, as far as they count.</summary>
    public int Spent { get; set; }

    public bool IsThanked { get; set; }

    public WorkShopCard this[game.WorkShopMode mode] => mode == game.WorkShopMode.forceWork ? Force : Diamond;
}

internal sealed class WorkShopCard
{
    public DateOnly Bought { get; set; }

    /// <summary>On which of his days he took the last gift.</summary>
    public DateOnly Taken { get; set; }

    /// <summary>The first day without it.</summary>
    public DateOnly End { get; set; }
}
