using Engine;
using ZyQ;

namespace Desktop.Scenes;

/// <summary>How an arena match ends: the enemy's base falls a second after the start.</summary>
public sealed class Ending : TestScene
{
    public override void Build() => GameScene.Build().Object.Add<EndsMatch>();
}

/// <summary>Starts a match and takes the enemy's base down.</summary>
public sealed class EndsMatch : Component
{
    private float running;

    protected override void OnStart() =>
        LocalBattle.Start(GameModeType.MOBA, DataManager.GameData.HeroInfo[0].Id, AIDifficultyLevel.Novice, seed: 1);

    protected override void OnUpdate()
    {
        if (!LocalBattle.IsRunning)
            return;
        running += Clock.FrameTime;
        if (running > 1)
            GameManager.Ins.redTower.CurHP = 0;
    }
}
