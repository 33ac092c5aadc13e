namespace ZyQ;

public partial class GameManager
{
    public const int TipsForAllModes = 99;

    /// <summary>Loading tips not shown yet.</summary>
    public List<int> tipsIds = new();

    /// <summary>The next tip for a mode; none comes twice before all were shown.</summary>
    [Scripted]
    public int LoadTipsId(int mode)
    {
        if (tipsIds.Count == 0)
        {
            foreach (var tip in DataManager.GameData.LoadingTipsInfo)
            {
                if (tip.Type == mode || tip.Type == TipsForAllModes)
                    tipsIds.Add(tip.Id);
            }
        }
        if (tipsIds.Count == 0)
            return 0;
        int at = EngineRandom.Range(0, tipsIds.Count);
        int id = tipsIds[at];
        tipsIds.RemoveAt(at);
        return id;
    }
}
