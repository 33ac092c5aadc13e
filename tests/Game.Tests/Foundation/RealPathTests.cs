using ZyQ;

namespace Game.Tests.Foundation;

/// <summary>Ways on the maps that are played.</summary>
public sealed class RealPathTests : IDisposable
{
    public RealPathTests()
    {
        _ = new HeadlessHost();
        GameContent.Register();
        Assert.True(Content.MountDefault());
    }

    public void Dispose()
    {
        TextMap.Clear();
        App.Reset();
    }

    [Theory]
    [InlineData("Grid_Arena")]
    [InlineData("Grid_ForceRite")]
    [InlineData("Grid_Dungeon")]
    [InlineData("Grid_Abyss")]
    public void Whoever_may_stand_somewhere_can_leave(string name)
    {
        TextMap.Clear();
        Assert.True(Map.Open(name, Assets.Load<MapData>("Map/" + name).data));
        Assert.True(NavMap.Open(name, Assets.Load<MapData>("Map/" + name + "_Nav").data));
        var random = new Random(7);
        FixVector2 Place(Func<FixVector2, bool> isGood)
        {
            FixVector2 place;
            do
                place = new FixVector2(random.Next(Map.MapAvailminX, Map.MapAvailmaxX), random.Next(Map.MapAvailminY, Map.MapAvailmaxY));
            while (!isGood(place));
            return place;
        }
        var agent = new PathAgent();
        var lost = new List<string>();
        for (int i = 0; i < 2000; i++)
        {
            agent.Stop();
            agent.position = Place(Map.CurrentMap.IsValid);
            var goal = Place(NavMap.CurrentMap.IsValid);
            if (FixVector2.Distance(agent.position, goal) > 4 * NavMap.gridSize && !agent.SetDestination(goal))
                lost.Add($"{agent.position} -> {goal}");
        }
        Assert.True(lost.Count == 0, string.Join('\n', lost));
    }
}
