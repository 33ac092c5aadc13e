namespace Engine.Actions;

/// <summary>Base of actions that switch a single component, named by its class.</summary>
public abstract class ComponentSwitch : MachineAction
{
    public Target actingObject = new();
    public Param<string> componentName = "";
    public Param<bool> enable = true;

    /// <summary>The other way round when the state is left.</summary>
    public Param<bool> resetOnExit = true;

    private Component? component;

    public override void Enter()
    {
        if (actingObject.Value.Alive() is { } target)
            component = Find(target) ?? component.Alive();
        if (component.Alive() is { } found)
            found.Enabled = enable.Value;
        else
            TellMissing();
        Finish();
    }

    public override void Exit()
    {
        if (resetOnExit.Value && component.Alive() is { } found)
            found.Enabled = !enable.Value;
    }

    public override string? ErrorCheck() =>
        componentName is { Variable: null, Value: { Length: > 0 } name } && Types.FindComponent(name) is null ? $"no component is called '{name}'" : null;

    protected abstract Component? Find(SceneObject target);

    protected virtual void TellMissing()
    {
    }

    /// <summary>By the exact class; a place can't be switched off.</summary>
    protected Component? FindOn(SceneObject target, bool onlyOfTheGame)
    {
        var wanted = Types.FindComponent(componentName.Value);
        foreach (var candidate in target.Components)
        {
            if (candidate.GetType() == wanted && candidate is not Transform && !(onlyOfTheGame && candidate.IsBuiltIn))
                return candidate;
        }
        return null;
    }
}

public sealed class EnableComponent : ComponentSwitch
{
    protected override Component? Find(SceneObject target) => FindOn(target, onlyOfTheGame: false);

    protected override void TellMissing() => LogError("Missing FsmComponent!");
}

/// <summary>One of the game's own components, at a path below the target. Without such a child it is the target's.</summary>
public sealed class EnableChildComponent : ComponentSwitch
{
    public Param<string> childName = "";

    protected override Component? Find(SceneObject target) => FindOn(target.Child(childName.Value) ?? target, onlyOfTheGame: true);
}
