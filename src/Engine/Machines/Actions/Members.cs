namespace Engine.Actions;

/// <summary>Base of actions that reach a member by its path, on a component of the target or on the object itself.</summary>
public abstract class MemberAction : RepeatedAction
{
    public Target target = new();

    /// <summary>The component's class; empty is the object.</summary>
    public string component = "";

    /// <summary>"Color", or "Anchored.X" for a part of it.</summary>
    public string path = "";

    protected object? Place => target.Value.Alive() is not { } found ? null : component.Length == 0 ? found : found.Get(component);

    public override string? ErrorCheck() => FindMistake(component, path, out var member) ?? Judge(member!);

    /// <summary>What can be known of a member before there is an object.</summary>
    internal static string? FindMistake(string component, string path, out Member? member)
    {
        member = null;
        if (path.Length == 0)
            return "the member's path is missing";
        if ((component.Length == 0 ? typeof(SceneObject) : Types.FindComponent(component)) is not { } type)
            return $"no component is called '{component}'";
        member = Members.Last(type, path);
        return member is null ? $"{type.Name} has no scripted member '{path}'" : null;
    }

    /// <summary>What is wrong with the variables for such a member.</summary>
    private protected abstract string? Judge(Member member);

    private protected string? JudgeInput(Variable? value, Type wanted) =>
        value is null || Values.CanTake(wanted, value) ? null : $"{path} wants {Values.NameOf(wanted)}, and this is {MachineText.NameOf(value)}";

    private protected string? JudgeOutput(Variable? store, Type given) =>
        store is null || Values.CanHold(store, given) ? null : $"{path} gives {Values.NameOf(given)}, and {MachineText.NameOf(store)} can't keep that";
}

/// <summary>Reads a member of an object or of one of its components.</summary>
public sealed class GetProperty : MemberAction
{
    public Variable? storeValue;

    protected override void Do()
    {
        if (Members.TryGet(Place, path, out object? value))
            storeValue?.TrySetRaw(value);
    }

    private protected override string? Judge(Member member) => member.Get is null ? $"{path} can't be read" : JudgeOutput(storeValue, member.Type);
}

/// <summary>Writes a member of an object or of one of its components.</summary>
public sealed class SetProperty : MemberAction
{
    public Variable? value;

    protected override void Do() => Members.Set(Place, path, value?.Raw);

    private protected override string? Judge(Member member) => member.Set is null ? $"{path} can't be written" : JudgeInput(value, member.Type);
}

/// <summary>Calls a method of an object or of one of its components. Arguments may be left out from behind.</summary>
public sealed class CallMethod : MemberAction
{
    public Variable?[] arguments = [];
    public Variable? storeResult;

    protected override void Do()
    {
        object? result = Members.Call(Place, path, Array.ConvertAll(arguments, static a => a?.Raw));
        storeResult?.TrySetRaw(result);
    }

    private protected override string? Judge(Member member)
    {
        if (member.Call is null)
            return $"{path} can't be called";
        if (arguments.Length > member.Parameters.Length)
            return $"{path} takes {member.Parameters.Length} values, not {arguments.Length}";
        for (int i = 0; i < arguments.Length; i++)
        {
            if (JudgeInput(arguments[i], member.Parameters[i]) is { } wrong)
                return $"{wrong} (value {i + 1})";
        }
        return JudgeOutput(storeResult, member.Type);
    }
}
