using ZyQBase;

namespace ZyQ;

/// <summary>The arena against bots, without a server.</summary>
public class OfflineMobaGameMode : MobaGameMode
{
    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) { /*shape*/ }
    protected override void InitActorsImpl() { /*shape*/ }
}
