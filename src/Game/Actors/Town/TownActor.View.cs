using ZyQBase;

namespace ZyQ;

/// <summary>The person's walking avatar in the town. No part of any battle.</summary>
public partial class TownActor : TownNPC
{
    public FSM<TownActor> fsm;

    public void BindJoyStickMove() { /*shape*/ }

    public void UnBindJoyStickMove() { /*shape*/ }

    public void Goto(FixVector2 targetPos) { /*shape*/ }

    public void Jump(FixVector2 targetPos) { /*shape*/ }

    public bool IsIdle() => default /*shape*/;
}
