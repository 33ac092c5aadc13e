using ZyQBase;

namespace ZyQ;

/// <summary>Tells that a key went down. The back key first closes the panels that may be closed by it.</summary>
public class GetKeyDown : MachineAction
{
    [Authored] public Key key;
    [Authored] public string sendEvent;
    [Authored] public Variable storeResult;

    public override void Update() { /*shape*/ }
}
