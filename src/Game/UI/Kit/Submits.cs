namespace ZyQ;

/// <summary>Lets Enter in the field beside it press a button, once there is something to hand in.</summary>
public class Submits : Component
{
    [Authored] public Button button;

    protected override void OnStart() => Get<TextField>().Submitted.Add(line =>
    {
        if (line.Length == 0)
            Get<TextField>().Focus();
        else if (button.IsUsable)
            button.Click();
    });
}
