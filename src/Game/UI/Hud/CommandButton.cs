namespace ZyQ;

public enum BattleCommand
{
    /// <summary>Tells the own side something; the number is the text's.</summary>
    Signal,
    GoHome,
}

/// <summary>A plain button that sends one command.</summary>
public class CommandButton : Component
{
    [Authored] public BattleCommand command;
    [Authored] public int number;

    public void Click()
    {
        if (command == BattleCommand.Signal)
            GameLogicProcess.UserSginal(number);
        else
            UIBattle.Ins.Alive()?.GoHome();
    }

    protected override void OnStart() => Get<Button>().Clicked.Add(Click);
}
