namespace ZyQ;

/// <summary>How the pools make, destroy and announce their instances.</summary>
public static class InstanceHandler
{
    public static Func<Template, Vec3, Rot, SceneObject> InstantiateDelegates;
    public static Action<SceneObject> DestroyDelegates;
    public static Action<PrefabPool, SceneObject> OnSpawnDelegates;
}
