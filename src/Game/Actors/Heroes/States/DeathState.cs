namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Times in milliseconds.</summary>
    public sealed class DeathState : FSMState<PlayerBase>
    {
        public Fix64 deathAniTime, deathDuration;
        public bool showCountDown;

        public override void Enter(PlayerBase go)
        {
            showCountDown = false;
            deathAniTime = Fix64.Zero;
            go.OnDeath();
            deathDuration = (Fix64)go.GetCurAnimTickLength();
        }

        public override void Tick(PlayerBase go)
        {
            deathAniTime += GameTime.deltaTick;
            if (deathAniTime < deathDuration)
                return;
            if (go.actorType != ActorType.Monster)
                go.Pos = Common.InvisiblePos;
            if (go is NPC follower)
                ActorManager.DestroyNPC(follower);
            else if (go.actorType == ActorType.Player && go.canRespawn && !showCountDown)
                ScheduleRespawn(go);
        }

        private void ScheduleRespawn(PlayerBase go)
        {
            showCountDown = true;
            var manager = GameManager.Ins;
            int seconds = manager.countDownCount;
            AutoTick.DelayExecute(seconds, () => go.Respawn(go.spawnPoint));
            if (manager.isRoundProcessing && go.IsMe())
                UIBattle.Ins.Alive()?.ShowMainPlayerReliveCDUI(seconds);
        }
    }
}
