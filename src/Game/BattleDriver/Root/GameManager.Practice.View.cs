namespace ZyQ;

// Rosters are drawn before the battle, so they need no battle random: they travel in the room.
public partial class GameManager
{
    /// <summary>From now on rosters come out as they did behind the same seed.</summary>
    public static void SeedRosters(int seed) => EngineRandom.Seed(seed);

    public int RandomChar()
    {
        var offered = DataManager.EnableSelectHeros;
        return offered.Count > 0 ? offered[EngineRandom.Range(0, offered.Count)].Id : 0;
    }

    public int RandomCountry()
    {
        var countries = DataManager.GameData?.CountryIconConfig;
        return countries is { Count: > 0 } ? countries[EngineRandom.Range(0, countries.Count)].Id : 0;
    }

    private static int Draw(List<int> ids, int otherwise) =>
        ids is { Count: > 0 } ? ids[EngineRandom.Range(0, ids.Count)] : otherwise;
}
