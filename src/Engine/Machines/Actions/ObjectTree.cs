/*
 * Shows, hides, creates, moves, destroys and looks up objects in the scene tree. The ActivateBelow
 * actions find children by name and switch them, with their descendants if wanted. CreateObjectEx
 * and SetComponentParent both set the parent first and then let Placement reset local values,
 * since these are relative to the parent.
 */
namespace Engine.Actions;

/// <summary>Base of actions that show and hide what stands below their target.</summary>
public abstract class ActivateBelow : RepeatedAction
{
    public Target actingObject = new();
    public Param<bool> activate = true;

    /// <summary>The other way round.</summary>
    public Param<bool> isReverse = false;

    /// <summary>With all that is below them.</summary>
    public Param<bool> recursive = true;

    /// <summary>Turns the last one back when the state is left.</summary>
    public bool resetOnExit;

    /// <summary>
    /// The child found most recently, kept for Exit. A name that isn't found leaves it as it was.
    /// </summary>
    private SceneObject? last;

    /// <summary>
    /// True when exactly one of the two flags is set: activate with isReverse hides, and neither of
    /// them hides too.
    /// </summary>
    private bool IsShown => activate.Value != isReverse.Value;

    /// <summary>
    /// Sets the opposite of IsShown as it is now, not the state from before the entry: a child that
    /// was already shown is hidden on leaving. After a list of names only the last one found is
    /// turned back.
    /// </summary>
    public override void Exit()
    {
        if (resetOnExit && last.Alive() is { } found)
            Switch(found, !IsShown);
    }

    protected void Show(string childName)
    {
        if (actingObject.Value.Alive()?.Child(childName) is not { } found)
        {
            LogHint($"there is no '{childName}' to show or hide");
            return;
        }
        last = found;
        Switch(found, IsShown);
    }

    /// <summary>
    /// Goes down the whole subtree when recursive is set, giving each descendant the same state
    /// whatever it had before.
    /// </summary>
    private void Switch(SceneObject found, bool on)
    {
        found.SetActive(on);
        if (!recursive.Value)
            return;
        // Walks a copy, so that a change to the children during the switching can't upset the
        // loop.
        foreach (var child in found.Children.ToArray())
            Switch(child, on);
    }
}

public sealed class ActivateSceneObjectChild : ActivateBelow
{
    public Param<string> childName = "";

    protected override void Do() => Show(childName.Value);
}

public sealed class ActivateSceneObjectChildren : ActivateBelow
{
    [ListOf(VariableKind.Text)] public Variable? childNames;

    protected override void Do()
    {
        // No list counts as an empty one. A missing name only logs a hint, and the names after it
        // are still handled.
        foreach (string name in childNames?.Texts() ?? [])
            Show(name);
    }
}

public sealed class ActivateSceneObjects : RepeatedAction
{
    public Param<SceneObject?>[] actingObjects = [new()];
    public Param<bool> activate = true;

    /// <summary>The other way round.</summary>
    public Param<bool> isReverse = false;

    /// <summary>
    /// Reports slots that were never filled in; an object that is gone when the action runs is just
    /// skipped.
    /// </summary>
    public override string? ErrorCheck() => Array.Exists(actingObjects, static o => o.IsNone) ? "a slot of actingObjects is empty" : null;

    protected override void Do()
    {
        foreach (var slot in actingObjects)
            slot.Value.Alive()?.SetActive(activate.Value != isReverse.Value);
    }
}

/// <summary>A copy of an object or of a template, below the parent.</summary>
public sealed class CreateObjectEx : MachineAction
{
    public Param<SceneObject?> actingObject = new();
    public Target parent = new();
    public Param<bool> resetLocalPosition = false;

    /// <summary>Puts an interface element onto its anchors.</summary>
    public Param<bool> anchoredPosition = false;
    public Param<bool> resetLocalRotation = false;
    public Param<bool> resetLocalScale = false;
    public Param<bool> activate = true;
    public Param<SceneObject?> storeObject = new();

    public override void Enter()
    {
        // Without a living template storeObject keeps its former value, and the action still
        // finishes.
        if (actingObject.Value.Alive() is { } template)
            storeObject.Value = Create(template);
        Finish();
    }

    private SceneObject Create(SceneObject template)
    {
        var made = Scene.Clone(template);
        made.Transform.LocalPosition = Vec3.Zero;
        made.Transform.LocalRotation = Rot.Identity;
        made.SetParent(parent.Value);
        Placement.Reset(made.Transform, resetLocalPosition.Value, resetLocalRotation.Value, resetLocalScale.Value);
        // Comes after the reset, so for an interface element the anchored position has the last
        // word.
        if (anchoredPosition.Value && made.Rect is { } rect)
            rect.Anchored = Vec2.Zero;
        // Set last, when the copy already has its parent and its place.
        made.SetActive(activate.Value);
        return made;
    }
}

/// <summary>Below the object of a component, or to the top without one. It stays where it is unless told otherwise.</summary>
public sealed class SetComponentParent : MachineAction
{
    public Target actingObject = new();
    public Param<EngineObject?> parent = new();
    public Param<bool> resetLocalPosition = false;
    public Param<bool> resetLocalRotation = false;
    public Param<bool> resetLocalScale = false;

    public override void Enter()
    {
        if (actingObject.Value.Alive() is { } target)
        {
            // Takes the object that carries the component, or the value itself if it is a scene
            // object. Anything else gives null, which means the top of the tree.
            target.SetParent((parent.Value as Component)?.Object ?? parent.Value as SceneObject);
            Placement.Reset(target.Transform, resetLocalPosition.Value, resetLocalRotation.Value, resetLocalScale.Value);
        }
        Finish();
    }
}

/// <summary>
/// Local values refer to the present parent, so this has to be called after SetParent. Parts whose
/// flag is false stay untouched.
/// </summary>
internal static class Placement
{
    public static void Reset(Transform place, bool position, bool rotation, bool scale)
    {
        if (position)
            place.LocalPosition = Vec3.Zero;
        if (rotation)
            place.LocalRotation = Rot.Identity;
        if (scale)
            place.LocalScale = Vec3.One;
    }
}

/// <summary>At once, or after some seconds.</summary>
public sealed class DestroyChildren : MachineAction
{
    public Param<SceneObject?> actingObject = new();
    public Param<float> delay = 0f;

    public override void Enter()
    {
        // Destroys from a copy of the list, as the children may drop out of the real one
        // meanwhile. A delay of 0 or less destroys at once.
        foreach (var child in actingObject.Value.Alive()?.Children.ToArray() ?? [])
        {
            if (delay.Value > 0)
                child.Destroy(delay.Value);
            else
                child.DestroyNow();
        }
        Finish();
    }
}

public sealed class GetFirstChild : MachineAction
{
    public Target actingObject = new();
    public Param<SceneObject?> storeChild = new();

    public override void Enter()
    {
        // The count is tested before the first child is read; with no child, or no target,
        // storeChild keeps its former value.
        if (actingObject.Value.Alive() is { ChildCount: > 0 } target)
            storeChild.Value = target.Children[0];
        Finish();
    }
}

/// <summary>The object that carries a component.</summary>
public sealed class GetComponentSceneObject : RepeatedAction
{
    public Param<EngineObject?> component = new();
    public Param<SceneObject?> storeObject = new();

    protected override void Do()
    {
        // A null or a value that is no component leaves storeObject unchanged.
        if (component.Value is Component found)
            storeObject.Value = found.Object;
    }
}
