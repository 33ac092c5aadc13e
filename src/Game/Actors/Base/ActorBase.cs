namespace ZyQ;

/// <summary>The root of every battle actor: a logic object with a side.</summary>
[Unsigned]
public abstract partial class ActorBase : ObjectBase
{
    [Authored] public Camp camp;

    public bool IsAttackValid { get; set; } = true;

    public override void WriteLogicLog()
    {
        GameLogicProcess.WriteLogicLog("ActorBase->actor: camp:" + camp + ",isAttackValid:" + IsAttackValid);
        base.WriteLogicLog();
    }
}
