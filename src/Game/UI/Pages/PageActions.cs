namespace ZyQ;

/// <summary>A screen that pages are opened from. Back from the first page raises the event that leads here again.</summary>
public class OpenGround : OpenScreen
{
    [Authored] public MachineEvent back;

    public override void Enter()
    {
        bool isThere = Assets.Exists("template", screen.Value);
        PageWay.Of(Shelf).Begin(isThere ? screen.Value : "", back);
        if (isThere)
            base.Enter();
        else
            Log.Info($"there is no screen '{screen.Value}' yet");
        Finish();
    }
}

/// <summary>Leads to a page, wherever the player is.</summary>
public class OpenPage : MachineAction
{
    [Authored] public UI page;

    public override void Enter()
    {
        UIManager.Ins.Alive()?.OpenPage(page);
        Finish();
    }
}

/// <summary>Shows the page that "UIEnum" names, for as long as the state lasts.</summary>
public class ShowPage : MachineAction
{
    private const int NotNow = 399;

    [Authored] public Param<UI> page = new();

    /// <summary>There is no such page, and none is open.</summary>
    [Authored] public MachineEvent failed;

    private readonly List<SceneObject> shown = new();

    public override void Enter()
    {
        var shelf = ScreenShelf.Of(Owner);
        var way = PageWay.Of(shelf);
        if (Find(page.Value) is { } found)
            way.Go(found);
        if (way.Current is null)
            Send(failed);
        else
            way.Show(shelf, shown);
    }

    public override void Exit()
    {
        foreach (var screen in shown)
            ScreenShelf.Of(Owner).Close(screen);
        shown.Clear();
    }

    /// <summary>None for pages that can't be shown; the player learns why where he can do something about it.</summary>
    private static UIConfig Find(UI page)
    {
        var row = DataManager.GameData.UIConfig.Find(row => row.UI == page);
        if (row is null || !Assets.Exists("template", row.PrefabResId))
        {
            Log.Info($"there is no page for {page} yet");
            Notice.Show(Lang.Text(NotNow));
            return null;
        }
        if (row.LimitLevel <= Login.level)
            return row;
        UIManager.Ins.Alive()?.ShowHintUI(HintCode.Game_LvLimit);
        return null;
    }
}

/// <summary>One page back: raises the event that opens it, or the one that leads to the ground.</summary>
public class LeavePage : MachineAction
{
    [Authored] public Param<UI> page = new();
    [Authored] public MachineEvent toPage;

    /// <summary>Where the way has no beginning.</summary>
    [Authored] public MachineEvent otherwise;

    public override void Enter()
    {
        var way = PageWay.Of(ScreenShelf.Of(Owner));
        way.GoBack();
        if (way.Current is { } before)
        {
            page.Value = before.UI;
            Send(toPage);
            return;
        }
        Send(way.ToGround ?? otherwise);
    }
}
