namespace ZyQ;

/// <summary>What scripts, screens and code keep for each other, read back as exactly what it was stored as.</summary>
public partial class GameManager
{
    [Scripted] public int GetLuaUserDataInt(string key) => Stored(key, 0);
    [Scripted] public float GetLuaUserDataFloat(string key) => Stored(key, 0f);
    [Scripted] public bool GetLuaUserDataBool(string key) => Stored(key, false);
    [Scripted] public string GetLuaUserDataString(string key) => Stored(key, "");

    [Scripted] public int[] GetLuaUserDataInts(string key) => StoredList<int>(key);
    [Scripted] public float[] GetLuaUserDataFloats(string key) => StoredList<float>(key);
    [Scripted] public bool[] GetLuaUserDataBools(string key) => StoredList<bool>(key);
    [Scripted] public string[] GetLuaUserDataStrings(string key) => StoredList<string>(key);

    [Scripted] public void SetLuaUserDataInt(string key, int value) => Login.SetLuaUserData(key, value);
    [Scripted] public void SetLuaUserDataFloat(string key, float value) => Login.SetLuaUserData(key, value);
    [Scripted] public void SetLuaUserDataBool(string key, bool value) => Login.SetLuaUserData(key, value);
    [Scripted] public void SetLuaUserDataString(string key, string value) => Login.SetLuaUserData(key, value);

    private static T[] StoredList<T>(string key) =>
        Login.GetLuaUserData(key) is ScriptTable table ? table.ToArray<T>() : Stored(key, Array.Empty<T>());

    private static T Stored<T>(string key, T otherwise)
    {
        object value = Login.GetLuaUserData(key);
        if (value is T known)
            return known;
        Log.Error($"GetLuaUserData Key:{key} Data is {value?.GetType().ToString() ?? "Null"}");
        return otherwise;
    }
}
