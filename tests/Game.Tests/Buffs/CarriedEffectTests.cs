using ZyQ;

namespace Game.Tests.Buffs;

/// <summary>Effects that a buff carries are seen once, and go with it.</summary>
public class CarriedEffectTests : IDisposable
{
    /// <summary>By then the last of the fire mage's skills is over for long.</summary>
    private const double AfterTheFire = 80;

    private readonly HeadlessHost host = new();

    public CarriedEffectTests()
    {
        GameContent.Register();
        Content.MountDefault();
    }

    public void Dispose() => GameScene.Reset();

    [Fact]
    public void Who_burnt_stops_burning()
    {
        new Desktop.Scenes.Skills().Build();
        int most = 0;
        for (int second = 0; second < AfterTheFire; second++)
        {
            host.Run(1);
            most = Math.Max(most, Flames());
        }
        Assert.InRange(most, 1, 4);
        Assert.Equal(0, Flames());
    }

    private static int Flames()
    {
        var found = new List<PoolConfig>();
        foreach (var root in Scene.TopLevel)
            root.GetAllInChildren(found);
        return found.Count(static effect => effect.Object.Name.StartsWith("FX_Burning", StringComparison.Ordinal));
    }
}
