namespace ZyQ;

/// <summary>The altar of the arena: hits back once it has been hit, and opens again some time after its fall.</summary>
public class Altar : AltarBase
{
    /// <summary>Played when the Red camp has destroyed it.</summary>
    [Authored, ClipName] public string redHoldAnim;

    /// <summary>Played when any other camp has.</summary>
    [Authored, ClipName] public string blueHoldAnim;

    /// <summary>Its small attack.</summary>
    [Authored, TemplateName] public string commonFireballID;
    /// <summary>Its great attack.</summary>
    [Authored, TemplateName] public string fireballID;
    /// <summary>Played with it.</summary>
    [Authored, ClipName] public string attackHoldAnim;

    protected override bool IsFighting => enableAttack;

    public override void FirstStartAltar()
    {
        base.FirstStartAltar();
        UIBattle.Ins.Alive()?.PlayAltarOpenUIAnim();
    }

    public override void DeathImpl()
    {
        base.DeathImpl();
        PlayClip(holdCamp == Camp.Red ? redHoldAnim : blueHoldAnim);
        DropSkillLater(() => SkillManager.SpawnSkill(dropSkillCardId, Camp.Yellow, LogicPos, FixVector2.zero, ActorManager.mapActor));
        bool isSelf = GameManager.Ins.IsMainPlayerCamp(holdCamp);
        BattleEventSystem.DispachEvent(ZyQEvent.EVENT_HOLD_ALTAR, isSelf);
        miniMapIcon.Alive()?.PlayOccupyAnim(isSelf);
        UIBattle.Ins.Alive()?.PlayAltarOccupyUIAnim(isSelf);
    }

    protected override void TickColdDown()
    {
        if (curCountDown > 0)
        {
            if (!CountSecond())
                return;
            if (curCountDown <= coldDownDuration)
                miniMapIcon.Alive()?.ShowCD(curCountDown);
            if (curCountDown <= enableColdDownTime)
                UIBattle.Ins.Alive()?.ShowAltarEnableColdDown(true, curCountDown);
            curCountDown--;
            return;
        }
        if (!GameManager.Ins.isRoundProcessing)
            return;
        miniMapIcon.Alive()?.HideCDText();
        UIBattle.Ins.Alive()?.ShowAltarEnableColdDown(false, 0);
        UIBattle.Ins.Alive()?.PlayAltarOpenUIAnim();
        OnSpawn(LogicPos);
        StartAltar();
    }

    protected override void Behit_EventCallback(object[] args)
    {
        if (!ReferenceEquals(args[0], this))
            return;
        enableAttack = true;
        if (!IsOpen() || !isSearchRange)
            return;
        index = commonHoldAnim.Count - 1;
        if (CommonAttack(SearchTarget()))
        {
            isSearchRange = false;
            return;
        }
        enableAttack = false;
        isSearchRange = true;
        QueueIdle();
    }

    protected override bool CommonAttack(AnimActorBase target)
    {
        if (target.Alive() is null)
            return false;
        index = index + 1 < commonHoldAnim.Count ? index + 1 : 0;
        if (index < commonHoldAnim.Count)
            PlayClip(commonHoldAnim[index]);
        SpawnCommonAttackSkill(commonFireballID, target.LogicPos, target.LogicPos, true);
        return true;
    }

    protected override bool MainAttack(AnimActorBase target)
    {
        if (target.Alive() is null)
            return false;
        PlayClip(attackHoldAnim);
        SpawnCommonAttackSkill(fireballID, LogicPos, target.LogicPos, true);
        return true;
    }
}
