namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Arguments: seconds.</summary>
    public sealed class DizzyState : FSMState<PlayerBase>
    {
        public Vec2 offset = new(0, 30);
        public ParticleSystem dizzyEffect;
        public float dizzyDuration;
        public Fix64 dizzyTickTime;

        public override void Enter(PlayerBase go, object[] p)
        {
            go.Stop();
            go.PlayAnim(ACTION.DIZZY, false);
            go.isInUnusualState = true;
            dizzyDuration = (float)p[0];
            dizzyTickTime = Fix64.Zero;
            dizzyEffect = ObjectPool.CreateParticleEffect("Debuff_001", go.LogicPos.ToVector2 + offset);
        }

        public override void Tick(PlayerBase go)
        {
            go.EffectFollowActor(dizzyEffect, go.LogicPos.ToVector2 + offset);
            if (dizzyTickTime >= (Fix64)dizzyDuration)
                go.fsm.ChangeState(HeroState.TransitionIdle);
            dizzyTickTime += GameTime.deltaTime;
        }

        public override void Exit(PlayerBase go)
        {
            dizzyDuration = 0;
            go.isInUnusualState = false;
            if (dizzyEffect.Alive() is { } effect)
                ObjectPool.RecycleParticleSystem(effect);
            dizzyEffect = null;
        }
    }
}
