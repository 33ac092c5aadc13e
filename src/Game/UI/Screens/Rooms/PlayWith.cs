namespace ZyQ;

/// <summary>Asks somebody to a battle: into the player's room, or into a new one for the mode that he chose last.</summary>
public class PlayWith : MachineAction
{
    [Authored] public Param<int> user = 0;

    public override void Enter()
    {
        Login.PlayWith(user.Value, Choices.ServerMode);
        Finish();
    }
}
