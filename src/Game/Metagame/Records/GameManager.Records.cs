/*
 * Passes ranking state through to the static fields of Login, so that scripts reach it by way of
 * the game manager. Nothing is stored here, and the player's own ranks can only be read.
 */
namespace ZyQ;

/// <summary>Rankings and the own card, for screens and scripts.</summary>
public partial class GameManager
{
    [Scripted] public int StartRanking { get => Login.startRank; set => Login.startRank = value; }
    [Scripted] public bool EndOfRequest { get => Login.endOfRequest; set => Login.endOfRequest = value; }
    [Scripted] public int PlayerRanking { get => Login.playerRanking; set => Login.playerRanking = value; }
    [Scripted] public int MyRank => Login.myRank;
    [Scripted] public int MyDungeonRank => Login.myDungeonRank;

    [Scripted] public void BuildMainPlayerData() => Login.BuildMainPlayerData();
}
