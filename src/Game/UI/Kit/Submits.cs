namespace ZyQ;

/// <summary>Lets Enter in the field beside it press a button.</summary>
public class Submits : Component
{
    [Authored] public Button button;

    protected override void OnStart() => Get<TextField>().Submitted.Add(_ =>
    {
        if (button.IsUsable)
            button.Click();
    });
}
