using ZyQBase;

namespace ZyQ;

/// <summary>Opens the tips dialog and turns its answer into an event.</summary>
public abstract class MessageBoxBase : MachineAction
{
    [Authored] public CommonTipsType TipsType;
    [Authored] public CommonContentType ContentType;

    /// <summary>Seconds of the countdown.</summary>
    [Authored] public Variable CDTime;

    [Authored] public string OK;
    [Authored] public string Cancel;

    public override void Enter() { /*shape*/ }

    protected abstract string GetContent();
}
