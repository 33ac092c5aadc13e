using ZyQBase;

namespace ZyQ;

/// <summary>Has the term that a drop-down writes into an item's label translated.</summary>
public class DropDwonItemLabelLocalize : Component
{
    protected bool bDoLocalized;
    protected Text textComp;
    protected string text;

    protected override void OnStart() { /*shape*/ }

    protected override void OnLateUpdate() { /*shape*/ }
}
