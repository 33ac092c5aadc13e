namespace ZyQ;

/// <summary>Makes a button lead to a page.</summary>
public class OpensPage : Component
{
    [Authored] public UI page;

    protected override void OnStart() => Get<Button>().Clicked.Add(() => UIManager.Ins.Alive()?.OpenPage(page));
}
