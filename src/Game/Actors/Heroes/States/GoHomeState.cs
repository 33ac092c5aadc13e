namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Standing still until one is home; a lost hit point ends it.</summary>
    public sealed class GoHomeState : FSMState<PlayerBase>
    {
        public Fix64 goHomeTime;
        public ParticleSystem effect;
        public Player player;

        public override void Enter(PlayerBase go)
        {
            player = go as Player;
            if (player.Alive() is null)
                return;
            if (!string.IsNullOrEmpty(player.goHomeEffectResId))
                effect = ObjectPool.CreateParticleEffect(player.goHomeEffectResId, go.LogicPos.ToVector2);
            goHomeTime = Fix64.Zero;
            go.Stop();
            go.PlayAnim(ACTION.IDLE, false);
            if (go.IsMe())
                UIBattle.Ins.Alive()?.ShowGoHomeUIHint(true);
        }

        public override void Tick(PlayerBase go)
        {
            if (player.Alive() is null)
                return;
            if (go.isBehitDecreaseHP)
            {
                go.fsm.ChangeState(HeroState.Idle);
                return;
            }
            int needed = DataManager.Constant.Moba_ReturnTime;
            go.EffectFollowActor(effect, go.LogicPos.ToVector2);
            if (go.IsMe())
                UIBattle.Ins.Alive()?.UpdateGoHomeProgress(needed == 0 ? 1 : (float)goHomeTime / needed);
            if (goHomeTime >= (Fix64)needed)
            {
                go.Pos = (FixVector2)go.spawnPoint;
                player.PlayAppearEffect();
                BringFollowers();
                go.fsm.ChangeState(HeroState.Idle);
            }
            goHomeTime += GameTime.deltaTime;
        }

        public override void Exit(PlayerBase go)
        {
            if (effect.Alive() is { } shown)
                ObjectPool.RecycleParticleSystem(shown);
            effect = null;
            if (player.Alive() is not null && go.IsMe())
                UIBattle.Ins.Alive()?.ShowGoHomeUIHint(false);
        }

        /// <summary>The places in front of a base are the arena's; on other maps they come to his side.</summary>
        private void BringFollowers()
        {
            const int besideMaster = 30;
            var tuning = DataManager.Constant;
            var places = player.camp == Camp.Blue ? tuning.Moba_BlueMercPoints : tuning.Moba_RedMercPoints;
            bool hasPlaces = GameManager.Ins.IsMOBAMode && places.Count > 0;
            var npcs = ActorManager.GetNPCs();
            for (int i = 0; i < npcs.Count; i++)
            {
                if (npcs[i].Master != player)
                    continue;
                npcs[i].Pos = hasPlaces
                    ? Common.Position2Vector(places[Math.Min(i, places.Count - 1)])
                    : CommonHelper.FindMapValidPos(player.LogicPos + CommonHelper.RotateToDir(i * 90f) * besideMaster);
            }
        }
    }
}
