namespace ZyQ;

// Names are drawn before the battle and travel in the room, so they need no battle random.

/// <summary>Makes names for bots; each row of the name table serves once per generator.</summary>
public class RandomPlayerName
{
    public List<Chs_Name> nameLib = new();
    public List<string> excludeNames = new();

    /// <summary>Rows may share a word, so two pairs could read the same.</summary>
    private readonly HashSet<string> given = new();

    private int numbered;

    public RandomPlayerName()
    {
        nameLib.AddRange(DataManager.GameData.Chs_Name);
        EngineRandom.Seed(Common.GenerateLocalRandomSeed());
    }

    public void AddExcludeName(string name) => excludeNames.Add(name);

    /// <summary>Once the table is used up the names are numbers.</summary>
    public string Name()
    {
        while (true)
        {
            string name = nameLib.Count >= 2 ? Lang.Text(Take().Adj) + Lang.Text(Take().Noun) : $"Bot {++numbered}";
            if (!excludeNames.Contains(name) && given.Add(name))
                return name;
        }
    }

    private Chs_Name Take()
    {
        int i = EngineRandom.Range(0, nameLib.Count);
        var row = nameLib[i];
        nameLib.RemoveAt(i);
        return row;
    }
}
