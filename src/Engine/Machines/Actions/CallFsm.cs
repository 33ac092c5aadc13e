/*
 * Runs a template as a machine within the state. Init swaps objects into the template's overrides
 * and builds Sub; Enter applies the overrides and starts it. CheckEnd waits until Sub has
 * finished, then ends the action, sends the event and takes the result out of Sub by name.
 */
namespace Engine.Actions;

/// <summary>Runs a template inside this state and takes over one of its variables at the end.</summary>
public sealed class CallFsm : SubMachineAction
{
    public MachineTemplate? template;

    /// <summary>The inner variable that is taken over.</summary>
    public Param<string> variableName = "";
    public Variable? storeValue;
    [ListOf] public Variable? storeArray;
    public MachineEvent? finishEvent;

    /// <summary>Objects that stand in for those of the same name among the template's values.</summary>
    public Param<SceneObject?>[] referenceObjects = [];

    public override void Init()
    {
        foreach (var reference in referenceObjects)
        {
            if (reference.Value.Alive() is { } found)
                StandIn(found);
        }
        MakeSub(template);
    }

    public override void Enter()
    {
        // Without a Sub the action ends at once, with no event and no value; the Take methods rely
        // on a Sub being there.
        if (Sub is null)
        {
            Finish();
            return;
        }
        ApplyOverrides();
        Sub.Enable();
        Sub.Start();
        // The template may already have run to its end within Start.
        CheckEnd();
    }

    public override string? ErrorCheck() => template is null ? "there is no template to run" : null;

    protected override void CheckEnd()
    {
        if (Sub is { Finished: false })
            return;
        Finish();
        Send(finishEvent);
        TakeValue();
        TakeArray();
    }

    private void StandIn(SceneObject reference)
    {
        var overrides = template?.Overrides ?? [];
        // Only the first entry whose object bears the same name is replaced, and it keeps its key.
        int at = overrides.FindIndex(o => o.Value.Kind == VariableKind.SceneObject && (o.Value.Raw as SceneObject)?.Name == reference.Name);
        if (at < 0)
            return;
        var value = Variable.Create("", VariableKind.SceneObject);
        value.TrySetRaw(reference);
        overrides[at] = new(overrides[at].Key, value);
    }

    private void TakeValue()
    {
        string name = variableName.Value;
        if (name.Length == 0 || storeValue is null)
            return;
        // Global variables are refused, and the kinds must be equal: an Int isn't taken into a
        // Float.
        if (Sub!.Variable(name) is { IsGlobal: false } inner && inner.Kind == storeValue.Kind)
            storeValue.TrySetRaw(inner.Raw);
        else
            Log.Warn("Missing Variable: " + name);
    }

    private void TakeArray()
    {
        // Goes by the same variableName as TakeValue, but stays silent when nothing fits.
        if (storeArray is not null && Sub!.Variable(variableName.Value) is { IsGlobal: false, Kind: VariableKind.Array } inner)
            storeArray.TrySetRaw(inner.Raw);
    }
}
