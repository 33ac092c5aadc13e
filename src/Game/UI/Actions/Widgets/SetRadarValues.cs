namespace ZyQ;

/// <summary>Gives a radar chart its values, the first ones if there are fewer.</summary>
public class SetRadarValues : MachineAction
{
    [Authored] public Target actingObject = new();
    [Authored] public Param<float>[] values = [];

    public override void Enter()
    {
        if (actingObject.Value.Alive()?.Get<TFTRadarChart>().Alive() is { } chart)
        {
            for (int i = 0; i < Math.Min(values.Length, chart.values.Length); i++)
                chart.values[i] = values[i].Value;
            chart.MarkChanged();
        }
        Finish();
    }
}
