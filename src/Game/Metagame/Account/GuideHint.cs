namespace ZyQ;

/// <summary>The next of a new player's first steps, what it is worth, and the way there. It goes when all are done.</summary>
public class GuideHint : Component
{
    private const int FirstText = 1140;
    private const float Interval = 0.5f;

    [Authored] public SceneObject box;
    [Authored] public Text task;
    [Authored] public GoodList rewards;
    [Authored] public Button go;

    private readonly List<DemandItem> prizes = new();
    private double due;
    private int shown = -1;

    private static TutorialRewardInfo Step =>
        Login.IsConnectedGameServer() && Login.curTutorialStage > 0 ? DataManager.GameData.GetTutorialRewardInfoByStep(Login.curTutorialStage) : null;

    protected override void OnStart() => go.Clicked.Add(() =>
    {
        if (Step is not { UI: not UI.None } step)
            return;
        Finish();
        UIManager.Ins.Alive()?.OpenPage(step.UI);
    });

    protected override void OnActivated() => (due, shown) = (0, -1);

    protected override void OnUpdate()
    {
        if (Clock.RealTime < due)
            return;
        due = Clock.RealTime + Interval;
        var step = Step;
        box.SetActive(step is { UI: not UI.None });
        if (step is not { UI: not UI.None } || step.Step == shown)
            return;
        // The first step needs no page: whoever has fought has done it.
        if (step.UI == UI.Match && HasFought())
        {
            Finish();
            return;
        }
        shown = step.Step;
        Languages.Follow(task, FirstText + step.Step);
        go.SetActive(step.UI != UI.Match);
        ShowRewards(step);
    }

    private static void Finish() => UIEventSystem.DispachEvent(ZyQUIEvent.FinishCurTutorialStage);

    private static bool HasFought() => Login.curFightCount > 0 || DataManager.GameData.Hero.Exists(static hero => hero.TotalUsage + hero.TotalUsageInDungeon + hero.TotalUsageInAD > 0);

    private void ShowRewards(TutorialRewardInfo step)
    {
        prizes.Clear();
        Add(DataManager.goldId, step.TutorialRewardGold);
        Add(DataManager.diamondId, step.TutorialRewardDiamond);
        foreach (var item in step.TutorialRewardList)
            Add(item.ID, item.Count);
        rewards.Show(prizes);

        void Add(int id, int count)
        {
            if (count > 0)
                prizes.Add(new DemandItem { ID = id, Count = count });
        }
    }
}
