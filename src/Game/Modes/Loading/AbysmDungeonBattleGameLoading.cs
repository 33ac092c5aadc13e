using ZyQBase;

namespace ZyQ;

/// <summary>Loading of the abyss; shows how far all players are.</summary>
public class AbysmDungeonBattleGameLoading : GameLoading
{
    public override void StartLoading(game.StartRoomNtf ntf) { /*shape*/ }
    public override void UpdateLoading() { /*shape*/ }
    public override float GetProcess() => default /*shape*/;
}
