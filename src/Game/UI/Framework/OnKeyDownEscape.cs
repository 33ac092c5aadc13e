namespace ZyQ;

/// <summary>Marks the close button of a panel that the back key closes; the panel opened last goes first.</summary>
public class OnKeyDownEscape : Component
{
    public static readonly List<OnKeyDownEscape> escapeStack = new();

    public static bool CanExit => escapeStack.Count == 0;

    /// <summary>Closes the topmost panel as if its button had been tapped.</summary>
    public static void CloseTop()
    {
        var top = escapeStack[^1];
        top.Alive()?.Get<Button>().Alive()?.Click();
        escapeStack.Remove(top);
    }

    protected override void OnActivated() => Add();

    /// <summary>A panel that had more to show is still there, and the next press goes to it as well.</summary>
    protected override void OnUpdate() => Add();

    protected override void OnDeactivated() => escapeStack.Remove(this);

    private void Add()
    {
        if (!escapeStack.Contains(this))
            escapeStack.Add(this);
    }
}
