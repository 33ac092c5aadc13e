using ZyQBase;

namespace ZyQ;

/// <summary>A round from the room's notice to its tear-down.</summary>
public partial class GameManager
{
    public GameMode gameMode;

    /// <summary>A battle world exists.</summary>
    public bool isBattleRunning;

    /// <summary>The round is being played.</summary>
    public bool isRoundProcessing;

    /// <summary>The round is over and its settlement pending.</summary>
    public bool isRoundEnding;

    public RoundResult roundResult = RoundResult.Win;
    public float delayShowSettleTickTime;
    public float delayShowBattleResultTickTime;

    public SceneObject map;
    public bool isLoadMapUnderway;

    /// <summary>The last server id handed out in this round.</summary>
    public ushort globalServerId;

    public bool isOverTime;

    public void OnStartRoomNtf(game.StartRoomNtf ntf) { /*shape*/ }

    public void RejoinGameMode(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) { /*shape*/ }

    /// <summary>Starts play once everything is loaded.</summary>
    public void InnerStartRound() { /*shape*/ }

    public void EndRound(RoundResult result) { /*shape*/ }

    public void EndRound() { /*shape*/ }

    public void EndRound2() { /*shape*/ }

    public void InnerEndRound() { /*shape*/ }

    public void EndGameMode() { /*shape*/ }

    public void StopBattle() { /*shape*/ }

    public void ClearAllStuff() { /*shape*/ }

    public void DestroyMap() { /*shape*/ }

    public ushort GetGlobalServerId() => ++globalServerId;

    public void FinishedTutorialBattleStage() { /*shape*/ }

    public void SkipCurGuideStep() { /*shape*/ }
}
