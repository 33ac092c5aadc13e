namespace ZyQ;

/// <summary>The next of a new player's first steps, what it is worth, and where it leads: on demand all else falls dark. It goes when all are done.</summary>
public class GuideHint : Component
{
    private const int FirstText = 1140;
    private const float Interval = 0.5f;

    [Authored] public SceneObject box;
    [Authored] public Text task;
    [Authored] public GoodList rewards;
    [Authored] public Button go;

    /// <summary>Over the whole screen. A touch beside what it shows takes it away.</summary>
    [Authored] public GuideMask mask;

    /// <summary>What the first step is about.</summary>
    [Authored] public SceneObject play;

    private readonly List<OpensPage> ways = new();

    /// <summary>Handed over at home: what is done elsewhere deserves a look of its own.</summary>
    private readonly List<DemandItem> owed = new();

    private double due;
    private int shown = -1;

    public static bool IsOver => Step is { UI: UI.None };

    private static TutorialRewardInfo Step => Login.IsConnectedGameServer() ? StepOf(Login.curTutorialStage) : null;

    protected override void OnCreated()
    {
        UIEventSystem.AddEventListen(ZyQUIEvent.HeroUpgradeQualitySuccess, OnUpgraded);
        UIEventSystem.AddEventListen(ZyQUIEvent.WeaponUpgradeReqSuccess, OnUpgraded);
        UIEventSystem.AddEventListen(ZyQUIEvent.GuideStepFinishedSuccess, Owe);
    }

    protected override void OnDestroyed()
    {
        UIEventSystem.RemoveEventListen(ZyQUIEvent.HeroUpgradeQualitySuccess, OnUpgraded);
        UIEventSystem.RemoveEventListen(ZyQUIEvent.WeaponUpgradeReqSuccess, OnUpgraded);
        UIEventSystem.RemoveEventListen(ZyQUIEvent.GuideStepFinishedSuccess, Owe);
    }

    protected override void OnStart()
    {
        go.Clicked.Add(PointOut);
        mask.Get<Button>().Clicked.Add(() => mask.SetActive(false));
        Object.GetInParents<HomeScreen>().Object.GetAllInChildren(ways);
        foreach (var way in ways)
            way.Get<Button>().Clicked.Add(() => Visit(way.page));
    }

    protected override void OnActivated() => (due, shown) = (0, -1);

    protected override void OnDeactivated() => mask.SetActive(false);

    protected override void OnUpdate()
    {
        if (Clock.RealTime < due)
            return;
        due = Clock.RealTime + Interval;
        HandOver();
        var step = Step;
        box.SetActive(step is { UI: not UI.None });
        if (step is not { UI: not UI.None } || step.Step == shown)
            return;
        if (IsDone(step))
        {
            Finish();
            return;
        }
        shown = step.Step;
        Languages.Follow(task, FirstText + step.Step);
        rewards.Show(PrizesOf(step));
    }

    private static TutorialRewardInfo StepOf(int stage) => stage > 0 ? DataManager.GameData.GetTutorialRewardInfoByStep(stage) : null;

    private static void Finish()
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.FinishCurTutorialStage);
        // The last step leads to a page that news would cover. They come with the next day.
        if (IsOver)
            GameManager.Ins.CheckFirstOpenInToday();
    }

    /// <summary>Whoever has fought or read his mail needs nobody to tell him.</summary>
    private static bool IsDone(TutorialRewardInfo step) => step.UI switch
    {
        UI.Match => HasFought(),
        UI.Mail => !Login.HasNewMail(),
        _ => false,
    };

    private static bool HasFought() => Login.curFightCount > 0 || DataManager.GameData.Hero.Exists(static hero => hero.TotalUsage + hero.TotalUsageInDungeon + hero.TotalUsageInAD > 0);

    private void PointOut()
    {
        if (Step is not { } step)
            return;
        var way = step.UI == UI.Match ? play : ways.Find(way => way.page == step.UI).Alive()?.Object;
        if (way.Alive() is null)
            return;
        if (step.UI == UI.Match)
            Object.GetInParents<HomeScreen>().opponents[(int)Opponent.Players].IsOn = true;
        mask.SetTarget(way.Rect);
        mask.SetActive(true);
    }

    /// <summary>To have been there is enough, but not where something can be done.</summary>
    private static void Visit(UI page)
    {
        bool hasDeed = page == UI.UI_Hero && GameManager.Ins.HasUpgrade();
        if (Step is { } step && step.UI == page && !hasDeed)
            Finish();
    }

    private static void OnUpgraded(object[] args)
    {
        if (Step is { UI: UI.UI_Hero })
            Finish();
    }

    private void Owe(object[] args)
    {
        if (StepOf(Login.curTutorialStage - 1) is { } done)
            owed.AddRange(PrizesOf(done));
    }

    private void HandOver()
    {
        if (owed.Count == 0)
            return;
        Login.AddRewardItem(CommonRewardType.TutorialReward, owed.ConvertAll(static prize => prize.ID), owed.ConvertAll(static prize => prize.Count), -1);
        owed.Clear();
    }

    private static List<DemandItem> PrizesOf(TutorialRewardInfo step)
    {
        var prizes = new List<DemandItem>
        {
            new() { ID = DataManager.goldId, Count = step.TutorialRewardGold },
            new() { ID = DataManager.diamondId, Count = step.TutorialRewardDiamond },
        };
        prizes.AddRange(step.TutorialRewardList.ConvertAll(static item => new DemandItem { ID = item.ID, Count = item.Count }));
        prizes.RemoveAll(static prize => prize.Count <= 0);
        return prizes;
    }
}
