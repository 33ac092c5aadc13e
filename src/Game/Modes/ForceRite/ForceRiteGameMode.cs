namespace ZyQ;

/// <summary>Two camps gather force; the one that leads with enough of it long enough wins.</summary>
public partial class ForceRiteGameMode : TwoCampGameMode
{
    public ForceRiteGameMode() => GameManager.Ins.Alive()?.CurGameMode = GameModeType.ForceRite;

    protected override void PreloadPools() => ObjectPool.PreloadForceRiteSpawnPools();

    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) => gLoading = new NormalGameLoading();

    protected override void InitActorsImpl()
    {
        var tuning = DataManager.Constant;
        CreateHeroes(tuning.Fr_BlueSpawnPoints, tuning.Fr_RedSpawnPoints);
        PlaceHeroes();
        GameManager.Ins.InitAllActorHPBar();
        foreach (var player in ActorManager.GetPlayers())
            player.ShowGrowProperty(false);
    }
}
