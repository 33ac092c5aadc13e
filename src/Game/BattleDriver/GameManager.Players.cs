using ZyQBase;

namespace ZyQ;

/// <summary>The rosters, the heroes spawned from them, and who of them is the local player.</summary>
public partial class GameManager
{
    public Player mainPlayer;
    public Camp mainPlayerCamp = Camp.Blue;

    public List<game.UserGameInfo> redUseGameInfoList;
    public List<game.UserGameInfo> blueUseGameInfoList;
    public List<game.UserGameInfo> pinkUseGameInfoList;
    public List<game.UserGameInfo> greenUseGameInfoList;

    public Tower redTower;
    public Tower blueTower;

    public void CreateAllActors() { /*shape*/ }

    public void AbysmDungeonCreateAllActors() { /*shape*/ }

    public void UseGameInfoSpawnPlayer(game.UserGameInfo info, Camp camp, int humanCount = 0) { /*shape*/ }

    public void InitAllActorHPBar() { /*shape*/ }

    public bool IsMe(int userId) => default /*shape*/;

    /// <summary>True for everybody while there is no main player.</summary>
    public bool IsMe(PlayerBase player) => default /*shape*/;

    /// <summary>True for everybody while there is no main player.</summary>
    public bool IsMe(AnimActorBase actor) => default /*shape*/;
}
