using Engine;
using ZyQ;

namespace Desktop.Scenes;

/// <summary>A match that ends as soon as it has begun, for a look at what follows. The settlement comes some seconds later.</summary>
public abstract class SettledMatch(GameModeType mode, RoundResult result) : TestScene
{
    public override void Build()
    {
        var root = GameScene.Build();
        GameScene.BuildScreens();
        var ends = root.Object.Add<SettlesMatch>();
        (ends.Mode, ends.Result) = (mode, result);
    }
}

public sealed class Victory() : SettledMatch(GameModeType.MOBA, RoundResult.Win);

public sealed class Defeat() : SettledMatch(GameModeType.ForceRite, RoundResult.Lose);

/// <summary>Where places count instead of victory.</summary>
public sealed class Places() : SettledMatch(GameModeType.Dungeon, RoundResult.Lose);

/// <summary>Where the camps are ranked by what they carry.</summary>
public sealed class Ranked() : SettledMatch(GameModeType.AbysmDungeon, RoundResult.First);

public sealed class SettlesMatch : Component
{
    public GameModeType Mode { get; set; }
    public RoundResult Result { get; set; }

    protected override void OnStart() => LocalBattle.Start(Mode, Choices.Hero.Id, AIDifficultyLevel.Master, seed: 7);

    protected override void OnUpdate()
    {
        if (!LocalBattle.IsRunning || GameTime.time < 1)
            return;
        Enabled = false;
        int luck = 0;
        foreach (var player in ActorManager.GetPlayers())
        {
            luck += 3;
            BettleField.StatSetValue(player.Object, (int)StatField.KillCount, luck * 7 % 11);
            BettleField.StatSetValue(player.Object, (int)StatField.DeadCount, luck * 5 % 7);
            BettleField.StatSetValue(player.Object, (int)StatField.AsstCount, luck * 3 % 8);
            BettleField.StatSetValue(player.Object, (int)StatField.AmountAttackHurt, luck * 1234 % 9876);
        }
        if (Mode == GameModeType.Dungeon)
            BettleField.StatSetValue((int)StatField.DungeonRank, 4);
        if (Result == RoundResult.Win)
            Pay();
        // Not from within a step, which would take its own source of frames away.
        GameManager.Ins.EndRound(Result);
    }

    /// <summary>As the server does behind a match.</summary>
    private static void Pay() => Login.OnGainDataNtf(new game.GainDataNtf
    {
        gds =
        {
            new game.GainData { dt = game.DataType.GOLD, dtInt = 30 },
            new game.GainData { dt = game.DataType.EXP, dtInt = 25 },
            new game.GainData { dt = game.DataType.DIALYACTIVE, dtInt = 10 },
            new game.GainData { dt = game.DataType.SEASONACTIVE, dtInt = 1 },
        },
    });
}
