namespace ZyQ;

/// <summary>Makes a button tell the screens what the player wants.</summary>
public class SendsEvent : Component
{
    [Authored] public string eventName = "";
    [Authored] public string machine = UIManager.MainMachine;

    protected override void OnStart() => Get<Button>().Clicked.Add(() => UIManager.Ins.Alive()?.SendEvent(machine, eventName));
}
