namespace ZyQ;

/// <summary>Starts the practice battle that the player has put together.</summary>
public class StartChosenBattle : MachineAction
{
    [Authored] public MachineEvent failed;

    public override void Enter()
    {
        if (!Choices.StartBattle())
            Send(failed);
        Finish();
    }
}

/// <summary>Tears the battle down, wherever it is.</summary>
public class LeaveBattle : MachineAction
{
    public override void Enter()
    {
        LocalBattle.Leave();
        Finish();
    }
}

public class QuitGame : MachineAction
{
    public override void Enter()
    {
        App.Quit();
        Finish();
    }
}
