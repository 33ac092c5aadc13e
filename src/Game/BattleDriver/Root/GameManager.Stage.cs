namespace ZyQ;

/// <summary>Where a player is on his way through a battle.</summary>
public enum BattleStage
{
    /// <summary>In no battle: among the menus, or waiting to be let in.</summary>
    None,
    Town,
    Loading,
    Playing,

    /// <summary>The round is over, and the server's verdict still to come.</summary>
    Reported,

    /// <summary>The result is there to be seen.</summary>
    Settled,
}

public partial class GameManager
{
    /// <summary>
    /// What a room said will be played next. A practice meanwhile, or a walk through the town, is of another kind.
    /// </summary>
    private game.GameMode? awaitedMode;

    /// <summary>Whoever comes back into a battle plays while it still loads.</summary>
    public BattleStage Stage
    {
        get
        {
            if (gameMode is LobbyGameMode)
                return BattleStage.Town;
            if (isRoundProcessing)
                return BattleStage.Playing;
            if (IsLoading())
                return BattleStage.Loading;
            if (isRoundEnding)
                return BattleStage.Settled;
            return isBattleRunning ? BattleStage.Reported : BattleStage.None;
        }
    }

    public void AwaitMode(game.GameMode mode)
    {
        awaitedMode = mode;
        if (gameMode is null)
            SetCutGameModeType(mode);
    }

    /// <summary>Ends what the player does while he waits for a match: practice, a replay, the town.</summary>
    public void MakeRoomForMatch()
    {
        if (gameMode is not null && GameLogicProcess.foker is not OnlineNetFoker)
            StopBattle();
        // A practice that is over has left its own kind behind.
        if (awaitedMode is { } mode && Stage != BattleStage.Playing)
            SetCutGameModeType(mode);
    }
}
