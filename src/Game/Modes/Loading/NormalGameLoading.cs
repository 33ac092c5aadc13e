using ZyQBase;

namespace ZyQ;

/// <summary>Loading of the arena and of the force rite.</summary>
public class NormalGameLoading : GameLoading
{
    public override void StartLoading(game.StartRoomNtf ntf) { /*shape*/ }
    public override void UpdateLoading() { /*shape*/ }
}
