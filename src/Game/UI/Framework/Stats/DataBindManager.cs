namespace ZyQ;

/// <summary>All stat widgets of the scene, so that the battle's screen can bind them anew for each round.</summary>
public static class DataBindManager
{
    public static readonly List<DataBindBase> dataBinds = new();

    public static void RegistDataBind(DataBindBase bind)
    {
        if (dataBinds.Contains(bind))
            return;
        dataBinds.Add(bind);
        bind.Init();
    }

    public static void UnRegistDataBind(DataBindBase bind)
    {
        if (dataBinds.Remove(bind))
            bind.Unit();
    }

    public static void InitDataBind()
    {
        foreach (var bind in dataBinds)
            Guard.Call(bind.Init, bind.Object.Name);
    }

    public static void UnitDataBind()
    {
        foreach (var bind in dataBinds)
            Guard.Call(bind.Unit, bind.Object.Name);
    }
}
