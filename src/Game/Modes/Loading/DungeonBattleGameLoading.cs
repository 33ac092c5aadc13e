using ZyQBase;

namespace ZyQ;

/// <summary>Loading of the dungeon; shows how far all players are.</summary>
public class DungeonBattleGameLoading : GameLoading
{
    public override void StartLoading(game.StartRoomNtf ntf) { /*shape*/ }
    public override void UpdateLoading() { /*shape*/ }
    public override float GetProcess() => default /*shape*/;

    /// <summary>Gives the bots of the red roster names that no human there bears.</summary>
    public void RandomAIName(game.StartRoomNtf ntf) { /*shape*/ }
}
