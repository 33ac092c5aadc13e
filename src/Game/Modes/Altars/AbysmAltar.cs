namespace ZyQ;

/// <summary>The boss of the abyss: attacks whoever comes near, by lot from lists that change with its health, and never comes back.</summary>
public partial class AbysmAltar : AltarBase
{
    /// <summary>Played as it falls.</summary>
    [Authored, ClipName] public string desAnim;
    /// <summary>Its small attacks.</summary>
    [Authored, TemplateName] public List<string> commonFireballID = new();
    /// <summary>The chance of each; the last comes when all others have failed.</summary>
    [Authored] public List<float> commonAttackProbability = new();

    /// <summary>Share of health from which list 1 is used.</summary>
    [Authored, Share] public float hpPercent1 = 0.8f;

    /// <summary>List 3 is used below this share.</summary>
    [Authored, Share] public float hpPercent3 = 0.8f;

    /// <summary>List 3 is used from this share.</summary>
    [Authored, Share] public float hpPercent31 = 0.3f;

    /// <summary>List 5 is used below this share.</summary>
    [Authored, Share] public float hpPercent5 = 0.3f;

    /// <summary>Below this share the skills of list 2 burst out once.</summary>
    [Authored, Share] public float firstHp2 = 0.8f;

    /// <summary>At or below this share the skills of list 4 burst out once.</summary>
    [Authored, Share] public float secondHp4 = 0.5f;

    /// <summary>Its great attacks while it is strong, with their animations and chances.</summary>
    [Authored, TemplateName] public List<string> commonSkillID1 = new();
    [Authored, ClipName] public List<string> commonHoldAnim1 = new();
    [Authored] public List<float> commonSkillProbability1 = new();
    /// <summary>The first burst.</summary>
    [Authored, TemplateName] public List<string> commonSkillID2 = new();
    [Authored, ClipName] public List<string> commonHoldAnim2 = new();
    [Authored] public List<float> commonSkillProbability2 = new();
    /// <summary>Its great attacks in between.</summary>
    [Authored, TemplateName] public List<string> commonSkillID3 = new();
    [Authored, ClipName] public List<string> commonHoldAnim3 = new();
    [Authored] public List<float> commonSkillProbability3 = new();
    /// <summary>The second burst.</summary>
    [Authored, TemplateName] public List<string> commonSkillID4 = new();
    [Authored, ClipName] public List<string> commonHoldAnim4 = new();
    [Authored] public List<float> commonSkillProbability4 = new();
    /// <summary>Its great attacks while it is weak.</summary>
    [Authored, TemplateName] public List<string> commonSkillID5 = new();
    [Authored, ClipName] public List<string> commonHoldAnim5 = new();
    [Authored] public List<float> commonSkillProbability5 = new();

    /// <summary>Fired whenever the boss has lost a certain amount of health.</summary>
    [Authored, TemplateName] public string bossLossHpSkillID;

    public bool isFirstHp = true;
    public bool isSecondHp = true;

    /// <summary>Health when the loss skill last fired; 0 for never.</summary>
    public int bossLossHpCount;

    protected override bool IsFighting => true;

    /// <summary>Starts both attack cycles anew.</summary>
    public void NoCommomAtack()
    {
        enableAttack = playAnim = attackPlayAnim = false;
        curCommonAttackTime = curAttackTime = playAnimTime = attacPlayAnimTime = Fix64.Zero;
    }

    public override void SpawnImpl()
    {
        base.SpawnImpl();
        isFirstHp = isSecondHp = true;
        bossLossHpCount = 0;
        ShowBossHP((float)hp / curMaxHP);
    }

    public override void DeathImpl()
    {
        base.DeathImpl();
        if (CurAttackActor.Alive()?.holder.Alive() is Player killer)
        {
            BettleField.StatAddValue(killer.Object, (int)StatField.ADBossKill, 1);
            UIBattle.Ins.Alive()?.SetBossDeathEffect(killer.camp);
        }
        PlayClip(desAnim);
        ShowBossHP(0);
        DropSkillLater(() => SpawnCommonAttackSkill(dropSkillCardId, LogicPos, LogicPos, true));
    }

    /// <summary>It stays destroyed.</summary>
    protected override void TickColdDown()
    {
        if (curCountDown <= 0 && GameManager.Ins.isRoundProcessing)
            miniMapIcon.Alive()?.HideCDText();
    }

    protected override void Behit_EventCallback(object[] args)
    {
        if (!ReferenceEquals(args[0], this))
            return;
        enableAttack = true;
        if (!IsOpen())
            return;
        ShowBossHP((float)hp / curMaxHP);
        if (SearchTarget() is not { } target)
            return;
        if (bossLossHpCount == 0)
            bossLossHpCount = hp;
        if (bossLossHpCount - hp > DataManager.Constant.ADBossLoseHP)
        {
            Fire(bossLossHpSkillID, target);
            bossLossHpCount = hp;
        }
        if (isFirstHp && hp < curMaxHP * firstHp2)
        {
            isFirstHp = false;
            Burst(target, commonSkillID2, commonHoldAnim2, commonSkillProbability2);
        }
        if (isSecondHp && !isFirstHp && hp <= curMaxHP * secondHp4)
        {
            isSecondHp = false;
            Burst(target, commonSkillID4, commonHoldAnim4, commonSkillProbability4);
        }
    }

    protected override bool CommonAttack(AnimActorBase target)
    {
        if (target.Alive() is null)
            return false;
        FireOneOf(target, commonFireballID, commonHoldAnim, commonAttackProbability);
        return true;
    }

    protected override bool MainAttack(AnimActorBase target)
    {
        if (target.Alive() is null)
            return false;
        if (hp >= curMaxHP * hpPercent1)
            FireOneOf(target, commonSkillID1, commonHoldAnim1, commonSkillProbability1);
        else if (hp < curMaxHP * hpPercent3 && hp >= curMaxHP * hpPercent31)
            FireOneOf(target, commonSkillID3, commonHoldAnim3, commonSkillProbability3);
        else if (hp < curMaxHP * hpPercent5)
            FireOneOf(target, commonSkillID5, commonHoldAnim5, commonSkillProbability5);
        return true;
    }

    private static void ShowBossHP(float share) => UIBattle.Ins.Alive()?.SetBossHpUI(share);

    private void Fire(string skillId, AnimActorBase target) => SpawnCommonAttackSkill(skillId, LogicPos, target.LogicPos, true);

    /// <summary>The first candidate whose draw succeeds, else the last.</summary>
    private void FireOneOf(AnimActorBase target, List<string> skills, List<string> clips, List<float> chances)
    {
        for (int i = 0; i < skills.Count; i++)
        {
            if (!GameLogicProcess.RandomProbability((Fix64)chances[i]) && i < skills.Count - 1)
                continue;
            PlayClip(clips[i]);
            Fire(skills[i], target);
            return;
        }
    }

    /// <summary>Each skill fires or not on its own draw.</summary>
    private void Burst(AnimActorBase target, List<string> skills, List<string> clips, List<float> chances)
    {
        NoCommomAtack();
        if (clips.Count > 0)
            PlayClip(clips[0]);
        for (int i = 0; i < skills.Count; i++)
        {
            if (GameLogicProcess.RandomProbability((Fix64)chances[i]))
                Fire(skills[i], target);
        }
        QueueIdle();
    }
}
