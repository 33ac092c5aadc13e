using ZyQ;

namespace Game.Tests.Modes;

/// <summary>Newcomers walk where the arrow points.</summary>
public sealed class GuideArrowTests
{
    private const float Longest = 40;

    [Theory]
    [InlineData(GameModeType.MOBA)]
    [InlineData(GameModeType.ForceRite)]
    [InlineData(GameModeType.AbysmDungeon)]
    public void Whoever_follows_the_arrow_arrives(GameModeType mode)
    {
        using var match = new TestMatch(mode, bots: false).Load();
        var me = match.Root.mainPlayer;
        me.LockBlood = true;
        if (match.Root.gameMode is AbysmDungeonGameMode maw)
        {
            match.Play(1);
            Assert.Null(ArrowOf(me));
            Assert.True(match.PlayUntil(maw.IsAltarOpen, 90));
        }
        var chance = new Random(11);
        for (int i = 0; i < 12; i++)
        {
            var start = AnyPlace(chance);
            me.Pos = start;
            match.Play(0.2);
            bool hasArrived = match.PlayUntil(() =>
            {
                if (ArrowOf(me) is not { } way)
                    return true;
                me.Walk(ByKeys(way));
                return false;
            }, Longest);
            Assert.True(hasArrived, $"held at {me.LogicPos} on the way from {start}");
        }
    }

    /// <summary>Keys know eight ways.</summary>
    private static FixVector2 ByKeys(Vec2 way)
    {
        double angle = Math.Round(Math.Atan2(way.Y, way.X) * 4 / Math.PI) * Math.PI / 4;
        return new FixVector2((Fix64)(float)Math.Cos(angle), (Fix64)(float)Math.Sin(angle));
    }

    private static FixVector2 AnyPlace(Random chance)
    {
        while (true)
        {
            var place = new FixVector2(chance.Next(NavMap.minX, NavMap.maxX), chance.Next(NavMap.minY, NavMap.maxY));
            if (NavMap.CurrentMap.IsValid(place))
                return place;
        }
    }

    /// <summary>None while it is hidden.</summary>
    private static Vec2? ArrowOf(Player me) =>
        me.Object.Children.FirstOrDefault(static child => child.Active && child.Get<RotateToTarget>() is not null) is { } arrow
            ? (arrow.Transform.Rotation * new Vec3(1, 0, 0)).XY
            : null;
}
