namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Forced to attack the taunter. Arguments: the taunter.</summary>
    public sealed class ScoffState : FSMState<PlayerBase>
    {
        public readonly AttackState attackState = new();
        public bool isAttacking;

        public override void Enter(PlayerBase go, object[] p)
        {
            attackState.fsm = fsm;
            go.CurAttackTarget = (AnimActorBase)p[0];
            go.PlayAnim(ACTION.WALK, false);
            go.isInUnusualState = true;
            isAttacking = false;
        }

        public override void Tick(PlayerBase go)
        {
            if (go.CurAttackTarget.Alive() is not { IsAlive: true } target)
            {
                go.CurAttackTarget = null;
                go.fsm.ChangeState(HeroState.TransitionIdle);
                return;
            }
            bool canAttack = go.commonAttackSkills.Length > 0;
            if (go.IsCurAttackTargetInAttackRange())
            {
                if (canAttack && isAttacking)
                    attackState.Tick(go);
                else if (canAttack)
                    attackState.Begin(go, go.AimedPos(target), go.GetTowardAttactTargetDir(out _));
                isAttacking = true;
                return;
            }
            if (isAttacking)
            {
                isAttacking = false;
                if (canAttack)
                    attackState.Exit(go);
                go.PlayAnim(ACTION.WALK, false);
            }
            FixVector2 way = go.GetTowardAttactTargetDir(out _);
            if (go.ChangeDir(way) != go.Dir)
                go.PlayAnim(ACTION.WALK, false);
        }

        public override void Exit(PlayerBase go) => go.isInUnusualState = false;
    }
}
