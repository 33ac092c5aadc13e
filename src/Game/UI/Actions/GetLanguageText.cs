/*
 * Looks up a text by its id once per entry and stores it.
 */
namespace ZyQ;

public class GetLanguageText : MachineAction
{
    [Authored] public Param<int> langId = 0;
    [Authored] public Param<string> storeStr = new();

    public override void Enter()
    {
        storeStr.Value = Lang.Text(langId.Value);
        Finish();
    }
}
