using ZyQBase;

namespace ZyQ;

/// <summary>The end of a round and the client's report of it.</summary>
public static partial class GameLogicProcess
{
    public static game.GameOverNtf gameOverNtf;

    /// <summary>The report is out and the server's notice awaited.</summary>
    public static bool hasSendGameOverRequest;

    public static void GameOver(RoundResult roundResult) { /*shape*/ }

    public static void OnGameOverNtf(game.GameOverNtf msg) { /*shape*/ }

    public static void SetMatchGameOverInfo(game.GameOverReq gameOverReq, RoundResult roundResult) { /*shape*/ }

    public static void GetBattleDataOfPlayer(game.BattleInfo info, List<game.UserGameInfo> users, int mvpUserId, Camp camp) { /*shape*/ }

    public static void SetDungeonGameOverInfo(game.GameOverReq gameOverReq) { /*shape*/ }
}
