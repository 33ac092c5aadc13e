using ZyQBase;

namespace ZyQ;

public class TutorialGameLoading : GameLoading
{
    public override void StartLoading(game.StartRoomNtf ntf) { /*shape*/ }
    public override void UpdateLoading() { /*shape*/ }
}
