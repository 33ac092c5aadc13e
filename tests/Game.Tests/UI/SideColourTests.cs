using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.UI;

/// <summary>Whoever one fights for, the own side is blue and stands on the left.</summary>
public sealed class SideColourTests : IDisposable
{
    public void Dispose() => GameScene.Reset();

    [Theory]
    [InlineData(Camp.Blue)]
    [InlineData(Camp.Red)]
    public void The_own_side_wears_blue(Camp own)
    {
        var host = FreshGame.Begin();
        var root = GameScene.Build();
        GameScene.BuildScreens();
        host.Frame();
        root.isRedCamp = own == Camp.Blue;
        Assert.True(LocalBattle.Start(GameModeType.MOBA, DataManager.GameData.GetHeroInfoByResId("Hero_Cindra").Id, AIDifficultyLevel.Novice, 7));
        for (int i = 0; i < 3600 && !LocalBattle.IsRunning; i++)
            host.Frame();
        Assert.Equal(own, root.mainPlayer.camp);

        foreach (var building in ActorManager.GetTowers())
        {
            string colour = building.camp == own ? "Blue" : "Red";
            if (building is Tower tower)
                Assert.Equal(("Base_" + colour, "Ruin_" + colour), (tower.Get<SpriteRenderer>().Sprite.Name, tower.ruin.Name));
            else if (building is Defender && building.Get<SkeletonAnimation>() is { } body)
                Assert.Equal(own == Camp.Red, body.Materials[0] != body.BaseMaterials[0]);
        }
        var hud = UIBattle.Ins;
        var left = hud.blueTowerIcon.Rect.Anchored.X < 0 ? hud.blueTowerIcon : hud.redTowerIcon;
        Assert.Equal("Castle_Blue", left.Sprite.Name);

        // The map is turned back at the end, the colours aren't.
        root.EndRound(RoundResult.Win);
        host.Run(12);
        Assert.Equal(GameArt.Blue, GameArt.Seen(own));
    }
}
