using ZyQBase;

namespace ZyQ;

/// <summary>Marks the close button of a panel that the back key closes; the panel opened last goes first.</summary>
public class OnKeyDownEscape : Component
{
    public static readonly List<OnKeyDownEscape> escapeStack = new();

    public static bool CanExit => escapeStack.Count == 0;

    protected override void OnActivated() { /*shape*/ }

    protected override void OnDeactivated() { /*shape*/ }
}
