/*
 * Routes reads, writes and listeners to Stat records, one per scene object id plus one shared
 * record. Calls that take a SceneObject go through Of, which picks the record and makes it on
 * first use, even for a read; calls without one go straight to globalStat. The type of the value
 * picks one of four separate stores, so the same statID can hold an int and a float at once. Clear
 * empties the values, while records with listeners live on.
 */
namespace ZyQ;

/// <summary>
/// The battle's stat board: named values for each scene object, and once for all. A missing object means the
/// board's own values.
/// </summary>
public static class BettleField
{
    private static readonly Stat globalStat = new();
    private static readonly Dictionary<int, Stat> objStates = new();
    /// <summary>
    /// Holds the same ids as the keys of objStates, in order of creation. GetObjectStat adds to
    /// both and Clear removes from both, so Clear can look up each id without a check.
    /// </summary>
    private static readonly List<int> objIds = new();

    /// <summary>The record of a scene object's id, made when there is none.</summary>
    public static Stat GetObjectStat(int objID)
    {
        if (objStates.TryGetValue(objID, out var stat))
            return stat;
        stat = new Stat();
        objStates.Add(objID, stat);
        objIds.Add(objID);
        return stat;
    }

    public static int StatAddValue(SceneObject go, int statID, int value) => Of(go).AddValue(statID, value);
    public static float StatAddValue(SceneObject go, int statID, float value) => Of(go).AddValue(statID, value);
    public static int StatAddValue(int statID, int value) => globalStat.AddValue(statID, value);
    public static float StatAddValue(int statID, float value) => globalStat.AddValue(statID, value);

    /// <summary>
    /// The int is stored exactly and only the returned copy is a float: 16777217 comes back as
    /// 16777216.
    /// </summary>
    public static float StatSetValue(SceneObject go, int statID, int value) => Of(go).SetValue(statID, value);
    public static float StatSetValue(SceneObject go, int statID, float value) => Of(go).SetValue(statID, value);
    public static void StatSetValue(SceneObject go, int statID, string value) => Of(go).SetValue(statID, value);
    public static void StatSetValue(SceneObject go, int statID, bool value) => Of(go).SetValue(statID, value);
    public static float StatSetValue(int statID, int value) => globalStat.SetValue(statID, value);
    public static float StatSetValue(int statID, float value) => globalStat.SetValue(statID, value);
    public static void StatSetValue(int statID, string value) => globalStat.SetValue(statID, value);
    public static void StatSetValue(int statID, bool value) => globalStat.SetValue(statID, value);

    public static int GetIntValue(SceneObject go, int statID) => Of(go).GetIntValue(statID);
    public static float GetFloatValue(SceneObject go, int statID) => Of(go).GetFloatValue(statID);
    public static string GetStrValue(SceneObject go, int statID) => Of(go).GetStrValue(statID);
    public static bool GetBoolValue(SceneObject go, int statID) => Of(go).GetBoolValue(statID);
    public static int GetIntValue(int statID) => globalStat.GetIntValue(statID);
    public static float GetFloatValue(int statID) => globalStat.GetFloatValue(statID);
    public static string GetStrValue(int statID) => globalStat.GetStrValue(statID);
    public static bool GetBoolValue(int statID) => globalStat.GetBoolValue(statID);

    public static void ListenStatChange(SceneObject go, int statID, Action<int> listener) => Of(go).Listen(statID, listener);
    public static void ListenStatChange(SceneObject go, int statID, Action<string> listener) => Of(go).Listen(statID, listener);
    public static void ListenStatChange(SceneObject go, int statID, Action<bool> listener) => Of(go).Listen(statID, listener);
    public static void ListenFloatStatChange(SceneObject go, int statID, Action<float> listener) => Of(go).Listen(statID, listener);

    /// <summary>
    /// Call this while the object is still alive. Once Alive() gives null, Of picks globalStat, so
    /// the listener would stay in the object's own record and Clear would keep that record.
    /// </summary>
    public static void UnlistenStatChange(SceneObject go, int statID, Action<int> listener) => Of(go).Unlisten(statID, listener);
    public static void UnlistenStatChange(SceneObject go, int statID, Action<string> listener) => Of(go).Unlisten(statID, listener);
    public static void UnlistenStatChange(SceneObject go, int statID, Action<bool> listener) => Of(go).Unlisten(statID, listener);
    public static void UnlistenFloatStatChange(SceneObject go, int statID, Action<float> listener) => Of(go).Unlisten(statID, listener);

    /// <summary>Forgets all values without telling anyone. Listeners stay; records without any go.</summary>
    public static void Clear()
    {
        globalStat.ClearAll();
        // Runs backwards because RemoveAt shifts the later entries down. With ids 7, 8, 9,
        // removing 8 at index 1 moves only 9, which has been visited already.
        for (int i = objIds.Count - 1; i >= 0; i--)
        {
            var stat = objStates[objIds[i]];
            stat.ClearAll();
            if (stat.HasListeners)
                continue;
            // The dictionary goes first, as its key is read from the list entry that the next line
            // removes.
            objStates.Remove(objIds[i]);
            objIds.RemoveAt(i);
        }
    }

    private static Stat Of(SceneObject go) => go.Alive() is null ? globalStat : GetObjectStat(go.Id);
}
