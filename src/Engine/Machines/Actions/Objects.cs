namespace Engine.Actions;

public sealed class ActivateObject : MachineAction
{
    public Target target = new();
    public Param<bool> activate = true;

    /// <summary>The other way round when the state is left.</summary>
    public bool resetOnExit;

    public override void Enter()
    {
        target.Value.Alive()?.SetActive(activate.Value);
        Finish();
    }

    public override void Exit()
    {
        if (resetOnExit)
            target.Value.Alive()?.SetActive(!activate.Value);
    }
}

/// <summary>Below the target by path or, without a target, the oldest active object of that name.</summary>
public sealed class FindObject : MachineAction
{
    public Target target = new();
    public Param<string> path = "";
    public Param<SceneObject?> storeResult = new();
    public MachineEvent? notFound;

    public override void Enter()
    {
        var found = target.Value.Alive() is { } above ? above.Child(path.Value) : Scene.Find(path.Value);
        storeResult.Value = found;
        if (found is null)
            Send(notFound);
        Finish();
    }
}

public sealed class GetParent : MachineAction
{
    public Target target = new();
    public Param<SceneObject?> storeResult = new();

    public override void Enter()
    {
        storeResult.Value = target.Value.Alive()?.Parent;
        Finish();
    }
}

/// <summary>Base of actions that reach a member by its path, on a component of the target or on the object itself.</summary>
public abstract class MemberAction : RepeatedAction
{
    public Target target = new();

    /// <summary>The component's class; empty is the object.</summary>
    public string component = "";
    public string path = "";

    protected object? Place => target.Value.Alive() is not { } found ? null : component.Length == 0 ? found : found.Get(component);

    public override string? ErrorCheck() => FindMistake(component, path);

    /// <summary>What can be known of a member before there is an object.</summary>
    internal static string? FindMistake(string component, string path)
    {
        if (path.Length == 0)
            return "the member's path is missing";
        if ((component.Length == 0 ? typeof(SceneObject) : Types.FindComponent(component)) is not { } type)
            return $"no component is called '{component}'";
        return Members.Has(type, path) ? null : $"{type.Name} has no scripted member '{path}'";
    }
}

public sealed class GetProperty : MemberAction
{
    public Variable? storeValue;

    protected override void Do()
    {
        if (Members.TryGet(Place, path, out object? value))
            storeValue?.TrySetRaw(value);
    }
}

public sealed class SetProperty : MemberAction
{
    public Variable? value;

    protected override void Do() => Members.Set(Place, path, value?.Raw);
}

public sealed class CallMethod : MemberAction
{
    public Variable?[] arguments = [];
    public Variable? storeResult;

    protected override void Do()
    {
        object? result = Members.Call(Place, path, Array.ConvertAll(arguments, static a => a?.Raw));
        storeResult?.TrySetRaw(result);
    }
}

public sealed class PlaySound : MachineAction
{
    public Target target = new();
    public Param<AudioClip?> clip = new();
    public Param<float> volume = 1f;

    public override void Enter()
    {
        if (target.Value.Alive()?.Get<AudioSource>() is { } source)
            source.PlayOnce(clip.Value, volume.Value);
        else
            LogError("there is no sound source to play on");
        Finish();
    }
}
