/*
 * Actions that set, add to, compare and print variables, or pass values between machines.
 * RepeatedAction runs a subclass's Do on entry and finishes, or with everyFrame stays unfinished
 * so that Update can run Do again. Comparisons turn their result into an event, the text actions
 * write theirs to storeResult. ReadEventData stands apart: it copies the machine's current event
 * data once and finishes.
 */
namespace Engine.Actions;

/// <summary>Base of actions that do their work on entry, and then each frame if asked.</summary>
public abstract class RepeatedAction : MachineAction
{
    public bool everyFrame;

    public override void Enter()
    {
        Do();
        // The machine raises its Finished event only when all actions of the state are finished,
        // so with everyFrame the state has to be left by some other event.
        if (!everyFrame)
            Finish();
    }

    public override void Update() => Do();

    protected abstract void Do();
}

/// <summary>Any variable; the value is converted where the kinds allow it, and none empties it.</summary>
public sealed class SetVariable : RepeatedAction
{
    public Variable? variable;
    public Variable? value;

    protected override void Do()
    {
        // Only a missing value variable clears the target; one that exists is handed over by its
        // Raw, whatever that holds.
        if (value is null)
            variable?.Clear();
        else
            variable?.TrySetRaw(value.Raw);
    }

    public override string? ErrorCheck() => variable is null ? "there is no variable to set" : null;
}

/// <summary>Adds to a whole or a fractional number, by the second if asked.</summary>
public sealed class AddNumber : RepeatedAction
{
    [Kinds(VariableKind.Int, VariableKind.Float)] public Variable? variable;
    public Param<float> add = 1f;
    public bool perSecond;

    protected override void Do()
    {
        // With perSecond the amount is this frame's share: 30 a second and a frame of 0.02 seconds
        // give 0.6.
        float by = perSecond ? add.Value * Clock.FrameTime : add.Value;
        // A whole number gets the amount converted to int before the addition; other variables are
        // added to through Float.
        if (variable is Variable<int> whole)
            whole.Value += Scalar.ToInt(by);
        else if (variable is not null)
            variable.Float += by;
    }

    /// <summary>
    /// A missing variable has no kind and fails the pattern as well, so it is reported with the
    /// same message.
    /// </summary>
    public override string? ErrorCheck() => variable?.Kind is VariableKind.Int or VariableKind.Float ? null : "only numbers can be added to";
}

public sealed class CompareNumbers : RepeatedAction
{
    public Param<float> first = 0f;
    public Param<float> second = 0f;
    public MachineEvent? less;
    public MachineEvent? equal;
    public MachineEvent? greater;

    /// <summary>
    /// The comparison is exact, without a tolerance. Whatever is neither less nor greater counts as
    /// equal, which includes NaN on either side.
    /// </summary>
    protected override void Do() => Send(first.Value < second.Value ? less : first.Value > second.Value ? greater : equal);
}

/// <summary>Whether two values of any kind are the same.</summary>
public sealed class CompareValues : RepeatedAction
{
    public Variable? first;
    public Variable? second;
    public MachineEvent? equal;
    public MachineEvent? different;
    public Param<bool> storeResult = new();

    protected override void Do()
    {
        // Object equality also looks at the type, so a boxed int 1 and a boxed float 1 differ. Two
        // missing variables are both null and count as the same.
        bool same = Equals(first?.Raw, second?.Raw);
        storeResult.Value = same;
        Send(same ? equal : different);
    }
}

public sealed class TestBool : RepeatedAction
{
    public Param<bool> value = false;
    public MachineEvent? isTrue;
    public MachineEvent? isFalse;

    protected override void Do() => Send(value.Value ? isTrue : isFalse);
}

public sealed class JoinText : RepeatedAction
{
    public Variable?[] parts = [];
    public Param<string> separator = "";
    public Param<string> storeResult = new();

    /// <summary>
    /// A missing part becomes an empty text but keeps its separator: "a", nothing and "b" joined
    /// with "-" give "a--b".
    /// </summary>
    protected override void Do() => storeResult.Value = string.Join(separator.Value, parts.Select(static p => p?.Text));
}

/// <summary>A text with {0}, {1} ... in the places of the values.</summary>
public sealed class FormatText : RepeatedAction
{
    public Param<string> format = "";
    public Variable?[] values = [];
    public Param<string> storeResult = new();

    /// <summary>
    /// A null value prints as nothing, so "{0}/{1}" with 3 and null gives "3/". A place without a
    /// value, such as {2} with two values, throws; the machine catches that, logs it and marks the
    /// action as failed.
    /// </summary>
    protected override void Do() =>
        storeResult.Value = string.Format(System.Globalization.CultureInfo.InvariantCulture, format.Value, [.. values.Select(static v => v?.Raw)]);
}

/// <summary>The data of the event that led here.</summary>
public sealed class ReadEventData : MachineAction
{
    public Param<int> intValue = new();
    public Param<float> floatValue = new();
    public Param<bool> boolValue = new();
    public Param<string> textValue = new();
    public Variable? objectValue;
    public Param<SceneObject?> sender = new();

    public override void Enter()
    {
        // The machine sets EventData when it judges the event, before the new state is entered,
        // and restores it for a state that was parked until the next frame.
        var data = Machine.EventData;
        intValue.Value = data.Int;
        floatValue.Value = data.Float;
        boolValue.Value = data.Bool;
        // An event without text empties the variable rather than storing null.
        textValue.Value = data.Text ?? "";
        objectValue?.TrySetRaw(data.Object);
        sender.Value = data.Sender;
        Finish();
    }
}

/// <summary>A variable of a machine on another object.</summary>
public sealed class SetVariableOf : RepeatedAction
{
    public Target target = new();
    public Param<string> machineName = "";
    public Param<string> variableName = "";
    public Variable? value;

    protected override void Do()
    {
        // A missing machine is passed over quietly, while a missing variable on a machine that
        // exists is logged.
        if (Machine.Find(target.Value, machineName.Value).Alive() is not { } machine)
            return;
        if (machine.Variable(variableName.Value) is { } variable)
            variable.TrySetRaw(value?.Raw);
        else
            LogError($"the machine '{machine.MachineName}' has no variable '{variableName.Value}'");
    }
}

/// <summary>Hands an object to a machine on another object.</summary>
public sealed class SetMachineObjectVariable : RepeatedAction
{
    public Target actingObject = new();

    /// <summary>Empty is the object's first machine.</summary>
    public Param<string> fsmName = "";

    public Param<string> variableName = new();
    public Target setValue = new();

    protected override void Do()
    {
        // Looked up in each call, so with everyFrame a machine that turns up later can still be
        // reached.
        if (Machine.Find(actingObject.Value, fsmName.Value) is not { } machine)
            return;
        if (machine.Variable(variableName.Value) is { } variable)
            variable.TrySetRaw(setValue.Value);
        else if (IsNews(variableName.Value))
            Log.Warn("Could not find variable: " + variableName.Value);
    }
}
