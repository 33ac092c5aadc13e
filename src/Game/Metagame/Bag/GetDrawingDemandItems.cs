namespace ZyQ;

/// <summary>What it takes to make the thing that a drawing shows.</summary>
public class GetDrawingDemandItems : MachineAction
{
    [Authored] public Param<int> drawingId = new();
    [Authored, ListOf(VariableKind.Int)] public Variable storeItemIds;
    [Authored, ListOf(VariableKind.Int)] public Variable storeItemCounts;

    public override void Enter()
    {
        var demands = DataManager.GameData.GetItemInfoById(drawingId.Value)?.DemandItems ?? [];
        storeItemIds?.TrySetRaw(demands.ConvertAll(static demand => demand.ID));
        storeItemCounts?.TrySetRaw(demands.ConvertAll(static demand => demand.Count));
        Finish();
    }
}
