namespace ZyQ;

/// <summary>What every singleton offers, plain or in the scene.</summary>
public interface IManagerBase
{
    void Init();
    void OnInit();
    void OnTerminate();
    int GetHideFlag();

    /// <summary>True: it survives the loading of another scene.</summary>
    bool DestoryOnLoad();
}

/// <summary>The one instance of a plain class, made when first asked for by <see cref="Create"/>.</summary>
public abstract class Singleton<T> : IManagerBase where T : Singleton<T>, new()
{
    private static T ms_instance;

    private bool _Initialized;

    public static T Instance => ms_instance;

    public static T Create()
    {
        if (ms_instance == null)
        {
            ms_instance = new T();
            ms_instance.Init();
        }
        return ms_instance;
    }

    public virtual void Init()
    {
        if (_Initialized)
            return;
        OnInit();
        _Initialized = true;
    }

    public void Terminate()
    {
        if (_Initialized && ms_instance != null)
            OnTerminate();
        ms_instance = null;
    }

    public virtual void OnInit()
    {
    }

    public virtual void OnTerminate()
    {
    }

    public virtual int GetHideFlag() => 1;

    public virtual bool DestoryOnLoad() => true;
}
