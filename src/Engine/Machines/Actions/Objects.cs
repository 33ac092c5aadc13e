/*
 * Actions on scene objects that do their work in Enter and then call Finish, so they don't hold
 * their state open. A target is checked with Alive() at each use; a missing one skips the work,
 * yields null or, for a sound, logs an error. Results go into Param fields.
 */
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
        // This writes the opposite of activate, not what the object had before: with activate
        // true, an object that was already active on entry is left inactive.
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
        // A live target confines the search to what is below it; a path that isn't there gives
        // null and doesn't fall back to the scene.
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
