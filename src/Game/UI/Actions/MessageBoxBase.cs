namespace ZyQ;

/// <summary>Opens the tips dialog and turns its answer into an event.</summary>
public abstract class MessageBoxBase : MachineAction
{
    [Authored] public CommonTipsType TipsType;
    [Authored] public CommonContentType ContentType;

    /// <summary>Seconds of the countdown.</summary>
    [Authored] public Param<int> CDTime = 0;

    [Authored] public MachineEvent OK;
    [Authored] public MachineEvent Cancel;

    public override void Enter() => Common_Tips.ShowTips(TipsType, ContentType, 0, GetContent(), CDTime.Value, isOk => Send(isOk ? OK : Cancel));

    protected abstract string GetContent();
}
