namespace ZyQ;

/// <summary>The modes as a player meets them who comes back: they differ in their loading only.</summary>
public class RejoinForceRiteGameMode : ForceRiteGameMode
{
    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) =>
        gLoading = new RejoinGameLoading(reBattleInfo.frameCount);
}

public class RejoinMobaGameMode : MobaGameMode
{
    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) =>
        gLoading = new RejoinGameLoading(reBattleInfo.frameCount);
}

public class RejoinDungeonGameMode : DungeonBattleGameMode
{
    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) =>
        gLoading = new RejoinGameLoading(reBattleInfo.frameCount);
}

public class RejoinAbysmDungeonGameMode : AbysmDungeonGameMode
{
    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) =>
        gLoading = new RejoinGameLoading(reBattleInfo.frameCount);
}
