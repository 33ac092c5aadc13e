namespace ZyQ;

/// <summary>Shows what was won. Notices that wait in line stand together as far as there is room; a tap takes them off.</summary>
public class RewardBoard : Component
{
    private const int MostGoods = 10;
    private const int FewGoods = 3;
    private const float FewScale = 1.4f;

    /// <summary>Copied for each.</summary>
    [Authored] public Good good;

    /// <summary>Hears it when all have been seen.</summary>
    [Authored] public string seenEvent = "";

    private readonly List<Good> goods = new();
    private int shownNotices;
    private int known;

    public void Next()
    {
        for (; shownNotices > 0; shownNotices--)
            Login.DelRewardItem(0);
        if (DataManager.GameData.CommonReward.Count > 0)
            Show();
        else
            UIManager.Ins.Alive()?.SendEvent(UIManager.RewardMachine, seenEvent);
    }

    protected override void OnActivated() => Show();

    protected override void OnUpdate()
    {
        // Whoever takes several at once sees them come one after the other.
        if (DataManager.GameData.CommonReward.Count != known)
            Show();
    }

    private void Show()
    {
        good.SetActive(false);
        known = DataManager.GameData.CommonReward.Count;
        shownNotices = 0;
        var items = new List<RewardItem>();
        foreach (var notice in DataManager.GameData.CommonReward)
        {
            if (items.Count + notice.RewardItems.Count > MostGoods)
                break;
            shownNotices++;
            Join(items, notice.RewardItems);
        }
        while (goods.Count < items.Count)
            goods.Add(Scene.Clone(good.Object, good.Object.Parent).Get<Good>());
        for (int i = 0; i < goods.Count; i++)
        {
            goods[i].SetActive(i < items.Count);
            if (i < items.Count)
                goods[i].Show(items[i].ID, items[i].Count);
        }
        var all = good.Object.Parent;
        all.Get<ListLayout>().PerLine = items.Count > MostGoods / 2 ? (items.Count + 1) / 2 : MostGoods / 2;
        // A few may be large.
        all.Transform.LocalScale = Vec3.One * (items.Count <= FewGoods ? FewScale : 1);
    }

    /// <summary>Gold from three rewards is one heap of gold.</summary>
    private static void Join(List<RewardItem> all, List<RewardItem> more)
    {
        foreach (var item in more)
        {
            if (all.Find(other => other.ID == item.ID) is { } same)
                same.Count += item.Count;
            else
                all.Add(new RewardItem { ID = item.ID, Count = item.Count });
        }
    }
}

/// <summary>A tap anywhere on it leads on.</summary>
public class SeesReward : Component
{
    [Authored] public RewardBoard board;

    protected override void OnStart() => Get<Button>().Clicked.Add(board.Next);
}

/// <summary>Waits until something was won that the player hasn't seen. Nobody is disturbed in a battle.</summary>
public class AwaitReward : MachineAction
{
    private const float Interval = 0.25f;

    [Authored] public MachineEvent found;

    private double due;

    public override void Update()
    {
        if (Clock.RealTime < due)
            return;
        due = Clock.RealTime + Interval;
        if (DataManager.GameData.CommonReward.Count > 0 && !MakeRoomForBattle.IsBusy && !DrawLight.IsRunning)
            Send(found);
    }
}

/// <summary>What is being celebrated has to wait when a battle begins. The end of one may be celebrated while it still lies there.</summary>
public class MakeRoomForBattle : MachineAction
{
    [Authored] public MachineEvent begun;

    /// <summary>In a battle, or on the way into it.</summary>
    public static bool IsBusy => GameManager.Ins.Alive() is not { IsBusy: false };

    private bool wasBusy;

    public override void Enter() => wasBusy = IsBusy;

    public override void Update()
    {
        bool isBusy = IsBusy;
        if (isBusy && !wasBusy)
            Send(begun);
        wasBusy = isBusy;
    }
}
