using System.Globalization;
using rowpak;

namespace ZyQ;

/// <summary>The levels of the season pass. One tap takes all awards that wait.</summary>
public class PassLevels : GivenRows
{
    internal const int Free = 1, Gold = 2;

    [Authored] public Button takeAll;

    protected override IEnumerable<object> Records => Login.Season?.ForcePassFreeAwards ?? [];

    /// <summary>Where it is on its track, and whether its points are there.</summary>
    internal static bool Waits(int track, int index) =>
        index < AwardsOf(track).Count && AwardsOf(track)[index].ForceScore <= Login.forceinfo.curForcePass &&
        (track == Free || Login.forceinfo.purchased) && !GameManager.Ins.ForcePassisRecevice(track, index);

    internal static List<ForcePassAwards> AwardsOf(int track) => (track == Gold ? Login.Season?.ForcePassPayAwards : Login.Season?.ForcePassFreeAwards) ?? [];

    protected override void OnStart() => takeAll.Clicked.Add(TakeNext);

    protected override void OnUpdate()
    {
        base.OnUpdate();
        takeAll.SetActive(FindNext() is not null);
    }

    private void TakeNext()
    {
        if (FindNext() is not var (track, index))
            return;
        var award = AwardsOf(track)[index];
        Claim.Goods(ZyQUIEvent.ForcePassReq, ZyQUIEvent.ForcePassReqSuccess, [(award.ID, award.Count)], track, index);
        // Behind the one that shows the goods.
        Claim.Then(TakeNext);
    }

    private static (int Track, int Index)? FindNext()
    {
        for (int track = Free; track <= Gold; track++)
        {
            for (int i = 0; i < AwardsOf(track).Count; i++)
            {
                if (Waits(track, i))
                    return (track, i);
            }
        }
        return null;
    }
}

/// <summary>One level: what everybody gets, and above it what the gold pass adds.</summary>
public class PassLevel : Component, IShowsColumn
{
    private static readonly Color reached = GameArt.Gold;
    private static readonly Color ahead = new(0.72f, 0.67f, 0.84f);

    [Authored] public Text number;
    [Authored] public Good free;
    [Authored] public Good gold;
    [Authored] public SceneObject freeTaken;
    [Authored] public SceneObject goldTaken;
    [Authored] public SceneObject freeWaits;
    [Authored] public SceneObject goldWaits;
    [Authored] public SceneObject locked;

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        int index = PassLevels.AwardsOf(PassLevels.Free).IndexOf((ForcePassAwards)record);
        // Of the last season: the list opens with it once more before the new one's levels come.
        if (index < 0)
            return;
        number.Value = (index + 1).ToString(CultureInfo.InvariantCulture);
        number.Color = column.GetInt(record) <= Login.forceinfo.curForcePass ? reached : ahead;
        Show(PassLevels.Free, index, free, freeTaken, freeWaits);
        Show(PassLevels.Gold, index, gold, goldTaken, goldWaits);
        locked.SetActive(!Login.forceinfo.purchased);
    }

    private static void Show(int track, int index, Good good, SceneObject taken, SceneObject waits)
    {
        var awards = PassLevels.AwardsOf(track);
        good.SetActive(index < awards.Count);
        if (index < awards.Count)
            good.Show(awards[index].ID, awards[index].Count);
        taken.SetActive(GameManager.Ins.ForcePassisRecevice(track, index));
        waits.SetActive(PassLevels.Waits(track, index));
    }
}

/// <summary>The player's level on the pass, the way to the next one, and what the gold pass and a level cost.</summary>
public class PassHead : Component
{
    [Authored] public Text level;
    [Authored] public Text points;
    [Authored] public Image bar;
    [Authored] public TimeLabel end;
    [Authored] public Button buyGold;
    [Authored] public Price goldPrice;
    [Authored] public Button buyLevel;
    [Authored] public Price levelPrice;
    [Authored] public SceneObject owned;

    /// <summary>What the gold pass is good for; to its owner, how much of the season's currency it has brought him.</summary>
    [Authored] public Text privileges;

    private int shown = -1;

    protected override void OnStart()
    {
        buyGold.Clicked.Add(() => Claim.Confirm(Lang.Text(BuyGoldText), () => UIEventSystem.DispachEvent(ZyQUIEvent.BuyGoldForcePassReq)));
        buyLevel.Clicked.Add(() =>
        {
            int missing = Missing;
            if (missing > 0)
                Claim.Confirm(Lang.Text(BuyLevelText), () => BuyLevel(missing));
        });
    }

    protected override void OnActivated() => shown = -1;

    protected override void OnUpdate()
    {
        var pass = Login.forceinfo;
        int state = HashCode.Combine(pass.curForcePass, pass.purchased, Login.userData.seasonId, Login.userData.preSeasonForceCurrency);
        if (state == shown)
            return;
        shown = state;
        var awards = PassLevels.AwardsOf(PassLevels.Free);
        int reached = awards.FindLastIndex(award => award.ForceScore <= pass.curForcePass) + 1;
        int from = reached > 0 ? awards[reached - 1].ForceScore : 0;
        int to = reached < awards.Count ? awards[reached].ForceScore : from;
        level.Value = reached.ToString(CultureInfo.InvariantCulture);
        points.Value = to > from ? string.Create(CultureInfo.InvariantCulture, $"{pass.curForcePass - from} / {to - from}") : pass.curForcePass.ToString(CultureInfo.InvariantCulture);
        GoalLine.Fill(bar, pass.curForcePass - from, to - from);
        end.Show(pass.seasonEndTime);
        owned.SetActive(pass.purchased);
        buyGold.SetActive(!pass.purchased);
        goldPrice.Show(ItemType.Diamond, DataManager.GameData.GetShopMallConfigById(DataManager.Constant.ForcePassShopID)?.DiamondPrice ?? 0);
        privileges.Value = pass.purchased ? Received : Promised;
        buyLevel.SetActive(Missing > 0);
        levelPrice.Show(ItemType.Diamond, Missing * DataManager.Constant.ForcePassSpendOnesDiamond);
    }

    /// <summary>A new season may have begun before he says yes, and its first level has another price.</summary>
    private static void BuyLevel(int points)
    {
        if (points == Missing)
            UIEventSystem.DispachEvent(ZyQUIEvent.BuyPassPointReq, points);
        else
            Claim.TellClosed();
    }

    /// <summary>Points to the next level, and one more: only that lights the marks of its awards.</summary>
    private static int Missing =>
        PassLevels.AwardsOf(PassLevels.Free).Find(static award => award.ForceScore > Login.forceinfo.curForcePass) is { } next
            ? next.ForceScore - Login.forceinfo.curForcePass + 1
            : 0;

    private static string Promised =>
        $"{Lang.Text(GoldPassText)}: {string.Join(" ", DataManager.Constant.ForcePassRes.ConvertAll(static privilege => Lang.Text(privilege.PrivilegeText)))}";

    private static string Received =>
        string.Format(CultureInfo.InvariantCulture, Lang.Text(ReceivedText), Login.userData.preSeasonForceCurrency, Login.PreSeasonForceCurrencyMaxLimit());

    private const int GoldPassText = 1584, ReceivedText = 1587, BuyGoldText = 1592, BuyLevelText = 1593;
}
