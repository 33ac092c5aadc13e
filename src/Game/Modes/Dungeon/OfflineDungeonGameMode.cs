using ZyQBase;

namespace ZyQ;

/// <summary>The dungeon against bots, without a server.</summary>
public class OfflineDungeonGameMode : DungeonBattleGameMode
{
    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) { /*shape*/ }
}
