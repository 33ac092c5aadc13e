using ZyQBase;

namespace ZyQ;

/// <summary>Makes names for bots; each row of the name table serves once per generator.</summary>
public class RandomPlayerName
{
    public List<Chs_Name> nameLib = new();
    public List<string> excludeNames = new();

    public RandomPlayerName() { /*shape*/ }

    public void AddExcludeName(string name) => excludeNames.Add(name);
    public string Name() => default /*shape*/;
}
