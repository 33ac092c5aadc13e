using Game.Tests.Battle;
using ZyQ;
using ZyQBase;

namespace Game.Tests.Driver;

/// <summary>The whole road with the game's own content: menu entry, loading, round, end.</summary>
public sealed class LocalBattleTests : IDisposable
{
    private readonly HeadlessHost host;
    private readonly GameManager root;

    public LocalBattleTests()
    {
        TestBattle.ResetAll();
        host = new HeadlessHost();
        GameContent.Register();
        Assert.True(Content.MountDefault());
        root = GameScene.Build();
        host.Frame();
    }

    public void Dispose() => TestBattle.ResetAll();

    [Theory]
    [InlineData(GameModeType.MOBA)]
    [InlineData(GameModeType.ForceRite)]
    [InlineData(GameModeType.Dungeon)]
    [InlineData(GameModeType.AbysmDungeon)]
    public void EveryModeLoadsAndRuns(GameModeType mode)
    {
        Start(mode);
        Assert.NotNull(root.mainPlayer.Alive());
        host.Run(5);
        Assert.Null(StepFaults.First);
        Assert.InRange(GameLogicProcess.FrameCount, 70, 80);
    }

    private void Start(GameModeType mode)
    {
        int hero = DataManager.GameData.GetHeroInfoByResId("Hero_Torvin").Id;
        Assert.True(LocalBattle.Start(mode, hero, AIDifficultyLevel.Master, 5));
        for (int i = 0; i < 1200 && !LocalBattle.IsRunning; i++)
            host.Frame();
        Assert.True(LocalBattle.IsRunning, "the round never began");
    }
}
