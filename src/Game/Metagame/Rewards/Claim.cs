using System.Globalization;

namespace ZyQ;

/// <summary>Asks for something, and shows what came of it when the answer is there. Only the latest is waited for.</summary>
[Lasts(Until.Line)]
public static class Claim
{
    private const int BuyText = 1530;

    private static readonly EventSystem.Callback hear = _ => OnAnswer();

    /// <summary>Listened to, whether or not its answer is still of interest.</summary>
    [Lasts(Until.Exit)] private static ZyQUIEvent awaited;

    private static Action succeeded;
    private static Action followUp;

    static Claim() => StaticState.Of(typeof(Claim));

    /// <summary>For goods that come as gains, which nobody else shows.</summary>
    public static void Goods(ZyQUIEvent request, ZyQUIEvent success, List<(int Id, int Count)> goods, params object[] args)
    {
        // A look that he has already comes as gold.
        var prizes = goods.ConvertAll(static good => IsOwnedLook(good.Id) ? (DataManager.goldId, DataManager.Constant.ConversionCoin) : good);
        Ask(request, success, () => Login.AddRewardItem(
            CommonRewardType.Other, prizes.ConvertAll(static prize => prize.Item1), prizes.ConvertAll(static prize => prize.Item2), -1), args);
    }

    public static void Ask(ZyQUIEvent request, ZyQUIEvent success, Action succeeded, params object[] args)
    {
        UIEventSystem.RemoveEventListen(awaited, hear);
        (awaited, Claim.succeeded, followUp) = (success, succeeded, null);
        UIEventSystem.AddEventListen(success, hear);
        UIEventSystem.DispachEvent(request, args);
    }

    /// <summary>On a new line nobody answers what was asked on the old one, and the same event is somebody else's.</summary>
    private static void OnAnswer()
    {
        UIEventSystem.RemoveEventListen(awaited, hear);
        var told = succeeded;
        succeeded = null;
        told?.Invoke();
        followUp?.Invoke();
    }

    /// <summary>Goes on when what was asked for last has come.</summary>
    public static void Then(Action next) => followUp = next;

    /// <summary>Asks the player first whether he wants to pay that much for it.</summary>
    public static void Confirm(int nameId, Price price, Action agreed)
    {
        int money = DataManager.GameData.ItemInfo.Find(item => item.ItemType == price.money)?.NameId ?? 0;
        Confirm(Lang.Text(nameId) + "\n" + string.Format(CultureInfo.InvariantCulture, Lang.Text(BuyText), price.amount, Lang.Text(money)), agreed);
    }

    /// <summary>Asks the player first.</summary>
    public static void Confirm(string question, Action agreed) =>
        Common_Tips.ShowTips(CommonTipsType.Common_CancelOK, default, 0, question, 0, isAgreed => { if (isAgreed) agreed(); });

    /// <summary>What he was asked about is gone.</summary>
    public static void TellClosed() => UIManager.Ins.Alive()?.ShowProtoErrorCodeUI((int)game.ErrorCode.ec_shop_notopen);

    /// <summary>The player has the look, or as many cards of the hero or weapon as it will ever take.</summary>
    public static bool IsOfNoUse(int id)
    {
        if (DataManager.GameData.GetWeaponById(id) is { } weapon)
            return weapon.HaveCardCount >= Cards.ToTop(DataManager.GameData.GetWeaponQualityConfigByWeaponId(id)?.NeedSimilar, weapon.Quality);
        return IsOwnedLook(id) || GameManager.Ins.HeroHaveCardMax(id) || IsVisitOfOwnHero(id);
    }

    private static bool IsVisitOfOwnHero(int id) =>
        DataManager.GameData.GetItemInfoById(id) is { ItemType: ItemType.HeroTicket } ticket && DataManager.GameData.GetHeroByHeroId(ticket.HeroId) is { IsBuy: true };

    public static bool IsOwnedLook(int id)
    {
        var data = DataManager.GameData;
        return data.GetSkinBySkinId(id) is not null || data.GetHeadWearById(id) is not null || data.GetForceById(id) is not null;
    }
}
