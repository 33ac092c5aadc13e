namespace ZyQ;

/// <summary>Scene objects in tree variables, read and written as actors.</summary>
public static class SharedObjects
{
    /// <summary>Null when the variable holds nothing, or something that is no actor.</summary>
    public static AnimActorBase Actor(this Shared<SceneObject> variable) => variable?.Value.Alive()?.Get<AnimActorBase>();

    public static void SetActor(this Shared<SceneObject> variable, AnimActorBase actor) => variable.Value = actor.Alive()?.Object;
}
