using ZyQBase;

namespace ZyQ;

/// <summary>All stat widgets of the scene, so that the battle's screen can bind them anew for each round.</summary>
public static class DataBindManager
{
    public static readonly List<DataBindBase> dataBinds = new();

    public static void RegistDataBind(DataBindBase bind) { /*shape*/ }

    public static void UnRegistDataBind(DataBindBase bind) { /*shape*/ }

    public static void InitDataBind() { /*shape*/ }

    public static void UnitDataBind() { /*shape*/ }
}
