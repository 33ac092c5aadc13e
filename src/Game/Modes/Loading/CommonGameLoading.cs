using ZyQBase;

namespace ZyQ;

public class CommonGameLoading : GameLoading
{
    public override void StartLoading(game.StartRoomNtf ntf) { /*shape*/ }
    public override void UpdateLoading() { /*shape*/ }
}
