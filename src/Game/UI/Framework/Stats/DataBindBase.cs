namespace ZyQ;

/// <summary>A widget that follows one value of the battle's stat board.</summary>
public abstract class DataBindBase : Component
{
    public const int IntType = 9;
    public const int FloatType = 15;
    public const int TextType = 18;

    /// <summary>None for the values that belong to no object.</summary>
    [Authored] public SceneObject bindObject;

    [Authored] public StatField bindStatID;

    /// <summary>Follows the main player in place of the bound object.</summary>
    [Authored] public bool isMainPlayerData = true;

    [Authored] public int dataType = IntType;

    public bool isInited;

    private SceneObject bound;

    protected override void OnStart() => DataBindManager.RegistDataBind(this);

    protected override void OnDestroyed() => DataBindManager.UnRegistDataBind(this);

    public void Init()
    {
        if (isInited)
            return;
        isInited = true;
        InitImpl();
    }

    public void Unit()
    {
        if (!isInited)
            return;
        isInited = false;
        UnitImpl();
    }

    protected abstract void InitImpl();

    protected abstract void UnitImpl();

    /// <summary>False when the main player is wanted and there is none. What a bind listened to is kept until it lets go, since the main player may be gone by then.</summary>
    protected bool FindSource(out SceneObject source)
    {
        source = isMainPlayerData ? bound : bindObject;
        if (!isMainPlayerData)
            return true;
        if (isInited)
            source = bound = GameManager.Ins.Alive()?.mainPlayer.Alive()?.Object;
        return !ReferenceEquals(source, null);
    }

    protected void ExpectType(int type, string message)
    {
        if (dataType != type)
            throw new InvalidOperationException(message);
    }
}
