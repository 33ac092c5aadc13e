using ZyQBase;

namespace ZyQ;

public class GetLanguageText : MachineAction
{
    [Authored] public Variable langId;
    [Authored] public Variable storeStr;

    public override void Enter() { /*shape*/ }
}
