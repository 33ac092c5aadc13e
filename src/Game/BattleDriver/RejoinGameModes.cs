using ZyQBase;

namespace ZyQ;

/// <summary>The modes as a player meets them who comes back: they differ in their loading only.</summary>
public class RejoinForceRiteGameMode : ForceRiteGameMode
{
    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) { /*shape*/ }
}

public class RejoinMobaGameMode : MobaGameMode
{
    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) { /*shape*/ }
}

public class RejoinDungeonGameMode : DungeonBattleGameMode
{
    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) { /*shape*/ }
}

public class RejoinAbysmDungeonGameMode : AbysmDungeonGameMode
{
    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) { /*shape*/ }
}
