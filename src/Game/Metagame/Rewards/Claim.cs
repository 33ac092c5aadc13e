using System.Globalization;

namespace ZyQ;

/// <summary>Asks for something, and shows what came of it when the answer is there. Only the latest is waited for.</summary>
public static class Claim
{
    private const int BuyText = 1530;

    private static ZyQUIEvent awaited;
    private static EventSystem.Callback answer;
    private static Action followUp;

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
        if (answer is not null)
            UIEventSystem.RemoveEventListen(awaited, answer);
        awaited = success;
        followUp = null;
        answer = _ =>
        {
            UIEventSystem.RemoveEventListen(awaited, answer);
            answer = null;
            succeeded();
            followUp?.Invoke();
        };
        UIEventSystem.AddEventListen(success, answer);
        UIEventSystem.DispachEvent(request, args);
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

    /// <summary>The player has the look, or as many cards of the hero or weapon as it will ever take.</summary>
    public static bool IsOfNoUse(int id)
    {
        if (DataManager.GameData.GetWeaponById(id) is { } weapon)
            return weapon.HaveCardCount >= Cards.ToTop(DataManager.GameData.GetWeaponQualityConfigByWeaponId(id)?.NeedSimilar, weapon.Quality);
        return IsOwnedLook(id) || GameManager.Ins.HeroHaveCardMax(id);
    }

    public static bool IsOwnedLook(int id)
    {
        var data = DataManager.GameData;
        return data.GetSkinBySkinId(id) is not null || data.GetHeadWearById(id) is not null || data.GetForceById(id) is not null;
    }
}
