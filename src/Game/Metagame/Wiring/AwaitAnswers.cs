namespace ZyQ;

/// <summary>Until no answer is missing any more for which the player has been asked to wait.</summary>
public class AwaitAnswers : MachineAction
{
    public override void Enter() => Update();

    public override void Update()
    {
        if (!Login.IsAwaited)
            Finish();
    }
}
