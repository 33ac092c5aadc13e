using ZyQBase;

namespace ZyQ;

/// <summary>The battle's events; the keys are in <see cref="ZyQEvent"/>. Emptied after every round.</summary>
public static class BattleEventSystem
{
    private static readonly EventSystem eventSys = new();

    public static void AddEventListen(int key, EventSystem.Callback del) => eventSys.AddEventListen(key, del);
    public static void RemoveEventListen(int key, EventSystem.Callback del) => eventSys.RemoveEventListen(key, del);
    public static void DispachEvent(int key, params object[] p) => eventSys.DispachEvent(key, p);
    public static bool HasEventListen(int key) => eventSys.HasEventListen(key);
    public static void CleanOneEvent(int key) => eventSys.CleanOneEvent(key);
    public static void CleanAllEvent() => eventSys.CleanAllEvent();
}
