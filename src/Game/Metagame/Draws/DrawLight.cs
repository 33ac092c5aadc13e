namespace ZyQ;

/// <summary>The light that runs once around the grids of a pool and stops where something was drawn. Only then is it shown as won.</summary>
public class DrawLight : Component
{
    private const double Step = 0.045;
    private const double Stop = 0.35;

    /// <summary>There is more to see where several were drawn.</summary>
    private const double ShortStop = 0.18;

    private static double end;

    private readonly List<(int Grid, double Until)> way = new();

    public static bool IsRunning => Clock.RealTime < end;

    protected override void OnActivated() => UIEventSystem.AddEventListen(ZyQUIEvent.SnatchStoreMokeSuccess, Begin);

    protected override void OnDeactivated()
    {
        UIEventSystem.RemoveEventListen(ZyQUIEvent.SnatchStoreMokeSuccess, Begin);
        way.Clear();
        end = 0;
    }

    protected override void OnUpdate()
    {
        if (way.Count == 0)
            return;
        while (way.Count > 0 && way[0].Until <= Clock.RealTime)
            way.RemoveAt(0);
        Get<Rows>().Mark(way.Count > 0 ? Login.GridOf(Get<DrawGrids>().pool, way[0].Grid + 1) : null);
    }

    private void Begin(object[] args)
    {
        var won = DataManager.GameData.ShopTreasureConfig[0].AwardsGrid;
        way.Clear();
        end = Clock.RealTime;
        if (won.Count == 0)
            return;
        int grids = Get<Rows>().Records.Count;
        for (int i = 0; i < grids + won[0]; i++)
            Go(i % grids, Step);
        foreach (int grid in won)
            Go(grid, won.Count > 1 ? ShortStop : Stop);
    }

    private void Go(int grid, double seconds) => way.Add((grid, end += seconds));
}
