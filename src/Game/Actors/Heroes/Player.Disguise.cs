using ZyQBase;

namespace ZyQ;

/// <summary>Wears the body of another hero. The clips that the logic plays change with it.</summary>
public partial class Player
{
    protected SpyComponent spyComp;

    public void BeginFake(Player enemyPlayer) { /*shape*/ }

    public void EndFake() { /*shape*/ }
}
