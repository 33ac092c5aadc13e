using ZyQBase;

namespace ZyQ;

/// <summary>The abyss against bots, without a server.</summary>
public class OfflineAbysmDungeonGameMode : AbysmDungeonGameMode
{
    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) { /*shape*/ }
    protected override void InitActorsImpl() { /*shape*/ }
}
