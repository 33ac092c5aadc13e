/*
 * Stores the object that setValue resolves to in a named variable of another machine, looking up
 * machine and variable anew in each call. Without the machine nothing happens.
 */
namespace Engine.Actions;

/// <summary>Hands an object to a machine on another object.</summary>
public sealed class SetMachineObjectVariable : RepeatedAction
{
    public Target actingObject = new();

    /// <summary>Empty is the object's first machine.</summary>
    public Param<string> fsmName = "";

    public Param<string> variableName = new();
    public Target setValue = new();

    private bool isTold;

    protected override void Do()
    {
        if (Machine.Find(actingObject.Value, fsmName.Value) is not { } machine)
            return;
        if (machine.Variable(variableName.Value) is { } variable)
            variable.TrySetRaw(setValue.Value);
        else if (!isTold)
            Log.Warn("Could not find variable: " + variableName.Value);
        // Remembers a failed lookup, so repeated calls warn once; finding the variable makes the
        // next failure worth a warning again.
        isTold = machine.Variable(variableName.Value) is null;
    }
}
