namespace ZyQ;

/// <summary>
/// The battle's events; the keys are in <see cref="ZyQEvent"/>. Emptied after every round. Arguments are lent for the call:
/// a listener that needs them later takes them out of the array.
/// </summary>
public static class BattleEventSystem
{
    /// <summary>Hits are small numbers, and each raises an event.</summary>
    private const int KnownNumbers = 2048;

    private static readonly EventSystem eventSys = new();
    private static readonly Stack<object[]> singles = new();
    private static readonly Stack<object[]> triples = new();
    private static readonly object[] numbers = new object[KnownNumbers];

    public static void AddEventListen(int key, EventSystem.Callback del) => eventSys.AddEventListen(key, del);
    public static void RemoveEventListen(int key, EventSystem.Callback del) => eventSys.RemoveEventListen(key, del);
    public static void DispachEvent(int key, params object[] p) => eventSys.DispachEvent(key, p);

    /// <summary>The same without garbage.</summary>
    public static void DispachEvent(int key, object first)
    {
        var p = singles.Count > 0 ? singles.Pop() : new object[1];
        p[0] = first;
        Lend(key, p, singles);
    }

    /// <inheritdoc cref="DispachEvent(int, object)"/>
    public static void DispachEvent(int key, object first, int number, object last)
    {
        var p = triples.Count > 0 ? triples.Pop() : new object[3];
        p[0] = first;
        p[1] = Boxed(number);
        p[2] = last;
        Lend(key, p, triples);
    }

    public static bool HasEventListen(int key) => eventSys.HasEventListen(key);
    public static bool HasEventListen(int key, EventSystem.Callback del) => eventSys.HasEventListen(key, del);
    public static void CleanOneEvent(int key) => eventSys.CleanOneEvent(key);
    public static void CleanAllEvent() => eventSys.CleanAllEvent();

    /// <summary>An event may be raised while another one is told, so the arrays wait in a stack.</summary>
    private static void Lend(int key, object[] p, Stack<object[]> home)
    {
        try
        {
            eventSys.DispachEvent(key, p);
        }
        finally
        {
            Array.Clear(p);
            home.Push(p);
        }
    }

    private static object Boxed(int number) =>
        (uint)number < KnownNumbers ? numbers[number] ??= number : number;
}
