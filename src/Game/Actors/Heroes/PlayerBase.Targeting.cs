using ZyQBase;

namespace ZyQ;

/// <summary>Finds an enemy, walks into range, and strikes with the common attack.</summary>
public partial class PlayerBase
{
    public float sqrAttackSearchRange;

    /// <summary>The idle state looks for enemies.</summary>
    public bool enableAISeaching = true;

    /// <summary>Chase and strike the locked target without further orders; a move command clears it.</summary>
    public bool isAutoAttackCurTarget = true;

    public AttackStrategy AttackStrategy { get; set; } = AttackStrategy.AS_HP;

    public bool SearchAndLockAttackTarget() => default /*shape*/;

    public void AttackOrGotoLockTarget() { /*shape*/ }

    public bool InnerAttack(FixVector2 pos, FixVector2 dir) => default /*shape*/;

    public virtual void OnSearching() { }

    public virtual void OnLostLockedTarget() { }
}
