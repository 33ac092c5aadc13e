/*
 * Keeps one shared component for each concrete class. Create returns the living instance, else one
 * found in the scene, else a new one on its own object, while OnCreated claims the empty place for
 * a component that came up without Create. Init runs OnInit once, whether Create or OnStart gets
 * there first, and Terminate makes the class ready for a new instance.
 */
namespace ZyQ;

/// <summary>The one component of its class in all scenes: found there, or made on an object of its own.</summary>
public abstract class AllSceneSingleton<T> : Component, IManagerBase where T : AllSceneSingleton<T>
{
    private static T _instance;

    private bool _Initialized;

    public static T Instance => _instance.Alive();

    public static T Create()
    {
        if (_instance.Alive() is { } known)
            return known;
        // A found component is returned without Init here; its own OnStart does that, so it may
        // not be initialised yet.
        if (Scene.FindComponent<T>() is { } found)
            return _instance = found;
        var holder = new SceneObject(typeof(T).FullName);
        _instance = holder.Add<T>();
        if (_instance.DestoryOnLoad())
            Scene.Keep(holder);
        _instance.Init();
        return _instance;
    }

    public virtual void Init()
    {
        if (_Initialized)
            return;
        OnInit();
        // Set only after OnInit has returned: if that throws, the next Init tries again.
        _Initialized = true;
    }

    public void Terminate()
    {
        // OnTerminate runs while _instance is still set, so it can still use Instance.
        if (_Initialized && _instance.Alive() is not null)
            OnTerminate();
        _Initialized = false;
        _instance = null;
    }

    public virtual void OnInit()
    {
    }

    public virtual void OnTerminate()
    {
    }

    public virtual void OnAppQuit()
    {
    }

    /// <summary>1: the object is not listed where the scene is shown as a tree.</summary>
    public virtual int GetHideFlag() => 1;

    public virtual bool DestoryOnLoad() => true;

    protected override void OnCreated()
    {
        if (_instance.Alive() is null)
            _instance = (T)this;
    }

    protected override void OnStart()
    {
        // Initialises the registered instance, which need not be this one; for a second component
        // of the class the call changes nothing once the first is initialised.
        if (_instance.Alive() is { } instance)
            instance.Init();
        else
            Log.Error(Name + "not Init, please Check");
    }

    protected override void OnQuit() => OnAppQuit();
}

public abstract class AllSceneSingletonVisible<T> : AllSceneSingleton<T> where T : AllSceneSingletonVisible<T>
{
    public override int GetHideFlag() => 0;
}

/// <summary>Goes with its scene.</summary>
public abstract class SceneSingleton<T> : AllSceneSingleton<T> where T : SceneSingleton<T>
{
    public override int GetHideFlag() => 0;

    public override bool DestoryOnLoad() => false;

    protected override void OnDestroyed() => OnTerminate();
}

public abstract class SceneSingletonVisible<T> : SceneSingleton<T> where T : SceneSingletonVisible<T>
{
}
