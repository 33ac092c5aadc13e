namespace ZyQBase;

/// <summary>
/// Listeners by a small number, called at once and in the order of adding. A dispatch under way keeps to the
/// listeners it began with.
/// </summary>
public class EventSystem
{
    /// <summary>Room for the screens' events, which are more than the battle's.</summary>
    public const int KeyCount = (int)ZyQ.ZyQUIEvent.MaxEventCount;

    public delegate void Callback(object[] p);

    private Callback[] eDic = new Callback[KeyCount];

    public void AddEventListen(int key, Callback cb) => eDic[key] += cb;

    /// <summary>Takes out the last equal listener.</summary>
    public void RemoveEventListen(int key, Callback cb) => eDic[key] -= cb;

    public void DispachEvent(int key, params object[] p) => eDic[key]?.Invoke(p);
    public bool HasEventListen(int key) => eDic[key] is not null;
    public bool HasEventListen(int key, Callback cb) => eDic[key] is { } all && Array.IndexOf(all.GetInvocationList(), cb) >= 0;
    public void CleanOneEvent(int key) => eDic[key] = null;
    public void CleanAllEvent() => eDic = new Callback[KeyCount];
}
