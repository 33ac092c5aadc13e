namespace ZyQ;

/// <summary>The picture of a sum of money: a coin, a handful, a heap.</summary>
public class GetCurrenctIcon : MachineAction
{
    /// <summary>Gold, Diamond or OriginalCurrency; others leave the picture as it is.</summary>
    [Authored] public Param<ItemType> currenctType = new();

    [Authored] public Param<int> currenctCoutn = new();
    [Authored] public Param<string> currenctIcon = new();
    [Authored] public MachineEvent successEvent;

    /// <summary>Never sent.</summary>
    [Authored] public MachineEvent failEvent;

    public override void Enter()
    {
        var steps = currenctType.Value switch
        {
            ItemType.Gold => DataManager.Constant.Gold_Show,
            ItemType.Diamond => DataManager.Constant.Diamond_Show,
            ItemType.OriginalCurrency => DataManager.Constant.Force_Show,
            _ => null,
        };
        if (steps is not null)
            currenctIcon.Value = (steps.Find(step => step.Count >= currenctCoutn.Value) ?? (steps.Count > 0 ? steps[^1] : null))?.Icon ?? "";
        Send(successEvent);
        Finish();
    }
}
