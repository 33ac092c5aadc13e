namespace Engine.Actions;

/// <summary>Adds a choice for each text, with the picture of the same place where there is one.</summary>
public sealed class DropDownAddArrayOptions : MachineAction
{
    public Target actingObject = new();
    [ListOf(VariableKind.Text)] public Variable? optionText;
    [ListOf(VariableKind.Object)] public Variable? optionImage;

    public override void Enter()
    {
        if (actingObject.Value.Alive()?.Get<Dropdown>() is { } dropDown)
        {
            for (int i = 0; i < (optionText?.Length ?? 0); i++)
                dropDown.Options.Add(new Dropdown.Option(optionText!.Slot(i) as string ?? "", optionImage?.Slot(i) as Sprite));
            dropDown.Refresh();
        }
        Finish();
    }
}

/// <summary>Text and picture of a choice, counted from 1.</summary>
public sealed class DropDownGetOption : MachineAction
{
    public Target actingObject = new();
    public Param<int> index = 0;
    public Param<string> text = new();
    public Param<EngineObject?> image = new();

    public override void Enter()
    {
        if (actingObject.Value.Alive()?.Get<Dropdown>() is { } dropDown)
        {
            int at = index.Value - 1;
            if ((uint)at < (uint)dropDown.Options.Count)
                (text.Value, image.Value) = (dropDown.Options[at].Text, dropDown.Options[at].Picture);
            else
                LogError($"there is no choice {index.Value}; they count from 1 to {dropDown.Options.Count}");
        }
        Finish();
    }
}

/// <summary>Chooses, counted from 0.</summary>
public sealed class DropDownSetSelect : MachineAction
{
    public Target actingObject = new();
    public Param<int> index = 0;

    public override void Enter()
    {
        if (actingObject.Value.Alive()?.Get<Dropdown>() is { } dropDown)
            dropDown.Value = index.Value;
        Finish();
    }
}

/// <summary>Tells a toggle's group that this is the one that is on.</summary>
public sealed class ToggleGroupSetIsOn : MachineAction
{
    public Target actingObject = new();

    public override void Enter()
    {
        if (actingObject.Value.Alive()?.Get<Toggle>() is { } toggle)
            toggle.Group.Alive()?.TurnOthersOff(toggle);
        Finish();
    }
}
