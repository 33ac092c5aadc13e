using ZyQBase;

namespace ZyQ;

/// <summary>The force rite against bots, without a server.</summary>
public class OfflineForceRiteGameMode : ForceRiteGameMode
{
    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) { /*shape*/ }
    protected override void InitActorsImpl() { /*shape*/ }
}
