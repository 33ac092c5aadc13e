namespace ZyQ;

/// <summary>Tells that a key went down. The back key first closes the panels that may be closed by it.</summary>
public class GetKeyDown : MachineAction
{
    [Authored] public Key key;
    [Authored] public MachineEvent sendEvent;
    [Authored] public Param<bool> storeResult = new();

    public override void Update()
    {
        bool pressed = Keys.WentDown(key);
        if (pressed && key == Key.Escape)
        {
            Log.Info("---OnKeyDownEscape.CanExit---" + OnKeyDownEscape.CanExit);
            if (!OnKeyDownEscape.CanExit)
            {
                OnKeyDownEscape.CloseTop();
                return;
            }
        }
        storeResult.Value = pressed;
        if (pressed)
            Send(sendEvent);
    }
}
