namespace ZyQ;

/// <summary>A pickup that lets the hero who takes it grow.</summary>
public class SkillGrow : SkillBullet
{
    protected override bool OnCollideActor(AnimActorBase actor)
    {
        if (!base.OnCollideActor(actor) || actor is not Player player || player.IsGhost())
            return false;
        return GameManager.Ins.Alive()?.IsAbysmDungeonBattleGameMode != true
            || player.GrowPropertyCount < DataManager.Constant.ADModeGropMaxCount;
    }

    protected override void OnTriggerEnter2DImpl(AnimActorBase actor)
    {
        if (actor is Player { IsAlive: true } player)
        {
            player.GrowPropertyCount++;
            BettleField.StatAddValue(player.Object, (int)StatField.GrowProps, 1);
        }
        base.OnTriggerEnter2DImpl(actor);
    }

    protected override void InitSkillImpl()
    {
        RunningMode?.AddGrow(this);
        base.InitSkillImpl();
    }

    /// <summary>What drops it marks it as a skill card, and it would wait for a free card slot.</summary>
    protected override void TickImpl()
    {
        isSkillCard = false;
        base.TickImpl();
    }

    protected override void UnitSkillImpl()
    {
        RunningMode?.RemoveGrow(this);
        base.UnitSkillImpl();
    }
}
