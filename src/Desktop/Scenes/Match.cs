using Engine;
using ZyQ;

namespace Desktop.Scenes;

/// <summary>A match on this machine, steered with the keyboard.</summary>
public class Match : TestScene
{
    protected virtual GameModeType Mode => GameModeType.MOBA;

    public override void Build()
    {
        var root = GameScene.Build();
        GameScene.BuildScreens();
        root.Object.Add<StartsMatch>().Mode = Mode;
    }
}

/// <summary>Starts once the root has read its tables.</summary>
public sealed class StartsMatch : Component
{
    public GameModeType Mode = GameModeType.MOBA;

    /// <summary>0 is another match each time.</summary>
    public int Seed;

    protected override void OnStart()
    {
        var hero = DataManager.GameData.GetHeroInfoByResId("Hero_Torvin");
        LocalBattle.Start(Mode, hero.Id, AIDifficultyLevel.Master, Seed);
    }
}

public sealed class MatchDungeon : Match
{
    protected override GameModeType Mode => GameModeType.Dungeon;
}
