/*
 * Edits the hero's skills during a match and swaps the whole hero at a respawn. ChangeHero only
 * notes a resource id; Respawn acts on it through SwitchHero, which takes a second Player from the
 * pool, sets up the logic object with it, copies its values, moves its body over and destroys what
 * is left. This Player object therefore lives on through the change, and references to it stay
 * valid. The charge records are derived from the skills array, so ReplaceSkill runs InitImpl,
 * which rebuilds them, when the new skill has charges.
 */
namespace ZyQ;

/// <summary>Changes of what the hero can do: passives, replaced skills, another hero from the next respawn on.</summary>
public partial class Player
{
    /// <summary>
    /// Resource id of the hero to become at the next respawn; null or empty while no change is
    /// pending.
    /// </summary>
    protected string switchHeroResId;

    /// <summary>One record of charges for each skill that has them. Called once the list of skills is final.</summary>
    public void BuildSkillAccumulates()
    {
        skillAccumulateList.Clear();
        foreach (string skillId in skills)
        {
            if (string.IsNullOrEmpty(skillId))
                continue;
            if (SkillManager.GetSkillPrefab(skillId).Alive() is not { } template)
            {
                // Ends the whole build, not just this entry: records made so far stay, and the
                // skills after it get none.
                Log.Error("Player-InitImpl-skillInfo is Null");
                return;
            }
            if (!template.IsAccumulable)
                continue;
            skillAccumulateList.Add(new SkillAccumulate
            {
                skillId = skillId,
                CD = template.accumCD,
                curCD = template.accumCD,
                maxCount = template.maxAccumlateCount,
                baseCount = template.baseAccumlateCount,
            });
        }
    }

    /// <summary>His to order now: what is on his buttons, and what runs while one is held.</summary>
    public bool IsOnButton(string skillId) =>
        Array.Exists(skills, own => Brings(own, skillId)) || triggerSkillCDList.Exists(standIn => Brings(standIn.skillId, skillId));

    private static bool Brings(string own, string skillId) =>
        own == skillId || SkillManager.GetSkillPrefab(own).Alive()?.pressChargeSkillResId == skillId;

    /// <summary>
    /// Builds a new array rather than writing into the old one, which TakeValuesOf may have taken
    /// by reference from another Player. With randomPassiveSkill on, the entry is one more lot in
    /// LaunchPassiveSkill, not a certain cast.
    /// </summary>
    public void AddOnePassiveSkill(string skillId)
    {
        if (!string.IsNullOrEmpty(skillId))
            stPassiveSkill = [.. stPassiveSkill, new structSkill { Skill = skillId }];
    }

    /// <summary>With a skill that has charges the hero begins anew, without energy and cards.</summary>
    public void ReplaceSkill(string replaceSkillResId, string newSkillResId)
    {
        for (int i = 0; i < skills.Length; i++)
        {
            if (skills[i] == replaceSkillResId)
                skills[i] = newSkillResId;
        }
        if (SkillManager.GetSkillPrefab(newSkillResId).Alive() is not { } template)
            Log.Error("获取技能预制为空" + newSkillResId);
        else if (template.IsAccumulable)
            InitImpl();
    }

    /// <summary>
    /// An unknown id leaves an earlier pending choice as it was; a later known one overwrites it.
    /// </summary>
    public void ChangeHero(int heroId)
    {
        if (DataManager.GameData.GetHeroInfoById(heroId) is { } hero)
            switchHeroResId = hero.ResId;
    }

    public override void Respawn(Vec2 position)
    {
        // Comes before base.Respawn, so that the new life starts with the new hero's values.
        if (!string.IsNullOrEmpty(switchHeroResId) && switchHeroResId != resId)
            SwitchHero();
        base.Respawn(position);
    }

    private void SwitchHero()
    {
        var other = ObjectPool.CreateObjectFromPool<Player>(switchHeroResId, null);
        // Cleared before the check, so a failed creation is not tried again at each respawn and
        // the old hero simply returns.
        switchHeroResId = null;
        if (other.Alive() is null)
            return;
        DestroyLogicObject();
        InitLogicObject(false, other);
        logicObject.obj = this;
        logicObject.SortKey = serverID;
        ActiveLogicObject(true);
        EnableLogicCollision(true);
        // Values first, body second: TakeBodyOf destroys the other's object.
        TakeValuesOf(other);
        TakeBodyOf(other);
    }

    /// <summary>
    /// The skills array is not among these, so the buttons keep their ids through a change of hero.
    /// </summary>
    private void TakeValuesOf(Player other)
    {
        criticalEffect = other.criticalEffect;
        criticalPower = other.criticalPower;
        criticalRate = other.criticalRate;
        attackRange = other.attackRange;
        beAttackRadius = other.beAttackRadius;
        hitFlashColor = other.hitFlashColor;
        hitFlashTime = other.hitFlashTime;
        lableYOffset = other.lableYOffset;
        maxHP = curMaxHP = other.maxHP;
        miniMapBlueIcon = other.miniMapBlueIcon;
        miniMapRedIcon = other.miniMapRedIcon;
        miniMapYellowIcon = other.miniMapYellowIcon;
        pyAtk = other.pyAtk;
        pyDef = other.pyDef;
        resId = other.resId;
        lockedRange = other.lockedRange;
        showHPUI = other.showHPUI;
        commonAttackSkills = other.commonAttackSkills;
        speed = other.speed;
        deathEffect = other.deathEffect;
        isMainDeathEffect = other.isMainDeathEffect;
        isRandomUseSkillDuration = other.isRandomUseSkillDuration;
        maxMP = other.maxMP;
        mgAtk = other.mgAtk;
        mgDef = other.mgDef;
        miniMapSelf = other.miniMapSelf;
        recoverMP = other.recoverMP;
        stPassiveSkill = other.stPassiveSkill;
        useSkillDuration = other.useSkillDuration;
        enableStatPlayerKill = other.enableStatPlayerKill;
    }

    private void TakeBodyOf(Player other)
    {
        const string body = "ActorBoneAnim";
        // Found and moved out before the other's object is destroyed, because a child still
        // attached would go with it.
        var taken = other.Object.Child(body);
        Object.Child(body).Alive()?.DestroyNow();
        taken.Alive()?.SetParent(Object, keepWorld: false);
        if (taken.Alive() is not null)
            taken.Transform.LocalPosition = Vec3.Zero;
        other.Object.SetActive(false);
        other.Object.Destroy();
        // The names belong to the old body, so both are reset before the new skeleton takes over.
        animationNames = null;
        mCurAnimName = "";
        BoneAnim = taken.Alive()?.Get<SkeletonAnimation>();
        Visible = false;
        if (IsMe())
            UIBattle.Ins.Alive()?.InitSkillSlot();
    }
}
