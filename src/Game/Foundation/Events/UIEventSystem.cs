using ZyQ;

namespace ZyQBase;

/// <summary>The bus between screens and code. Unlike the battle's it lives as long as the process.</summary>
public static class UIEventSystem
{
    private static readonly EventSystem eventSys = new();

    public static void AddEventListen(ZyQUIEvent key, EventSystem.Callback callback) => eventSys.AddEventListen((int)key, callback);
    public static void RemoveEventListen(ZyQUIEvent key, EventSystem.Callback callback) => eventSys.RemoveEventListen((int)key, callback);
    public static void DispachEvent(ZyQUIEvent key, params object[] args) => eventSys.DispachEvent((int)key, args);
    public static void CleanOneEvent(ZyQUIEvent key) => eventSys.CleanOneEvent((int)key);
    public static void CleanAllEvent() => eventSys.CleanAllEvent();
}
