namespace ZyQ;

public enum BattleCommand
{
    /// <summary>Tells the own side something; the number is the text's.</summary>
    Signal,
    GoHome,
    /// <summary>Opens the choice of faces, or closes it.</summary>
    Faces,
    /// <summary>Shows a face above the hero.</summary>
    Face,
}

/// <summary>A plain button that sends one command.</summary>
public class CommandButton : Component
{
    [Authored] public BattleCommand command;
    [Authored] public int number;
    /// <summary>The skill that shows the face.</summary>
    [Authored, TemplateName] public string emoji;

    public void Click()
    {
        var hud = UIBattle.Ins.Alive();
        switch (command)
        {
            case BattleCommand.Signal:
                GameLogicProcess.UserSginal(number);
                break;
            case BattleCommand.GoHome:
                hud?.GoHome();
                break;
            case BattleCommand.Faces:
                hud?.OpenFaces();
                break;
            case BattleCommand.Face:
                hud?.ShowFace(emoji);
                break;
        }
    }

    protected override void OnStart() => Get<Button>().Clicked.Add(Click);
}
