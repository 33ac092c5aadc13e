namespace ZyQ;

/// <summary>A piece of scenery that can be destroyed, may drop cards and traps, and may come back.</summary>
public partial class BrokenObstacle : AnimActorBase
{
    [Authored] public ObstacleType obstacleType;

    /// <summary>Starts absent; the mode's random refresh places it.</summary>
    [Authored] public bool isRandomSpawn;

    /// <summary>The box collider in world units.</summary>
    [Authored] public Box2 rcRange;

    /// <summary>Traps of the last destruction that still exist.</summary>
    protected readonly HashSet<SkillBase> skillTraps = new();

    /// <summary>Seconds from the end of the last trap until the piece comes back.</summary>
    protected float reviveTime;

    public BrokenObstacle() => actorType = ActorType.BrokenObstacle;

    public void Spawn()
    {
        ShowRenderer(true);
        OnSpawn((FixVector2)Transform.Position);
        SpawnInMainPlayerView();
    }

    public void OnSkillRecardDestory(object[] args)
    {
        if (args[0] is not SkillBase trap || !skillTraps.Remove(trap) || skillTraps.Count > 0 || reviveTime <= 0)
            return;
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_TRAP_SKILL_DESTORY, OnSkillRecardDestory);
        AutoTick.DelayExecute(reviveTime, Revive);
    }

    public override void InitImpl()
    {
        serverID = GameManager.Ins.GetGlobalServerId();
        FindLooks();
        showHurtText = false;
        ShowRenderer(!isRandomSpawn);
        base.InitImpl();
        RemoveColliderRigidbodyComponent();
    }

    public override void SpawnImpl()
    {
        base.SpawnImpl();
        camp = Camp.Yellow;
        ShowIntact();
        if (showHPUI)
            LoadHPBar("HP_Bar_Enemy_Mst", "HP_Bar_Enemy_Mst");
    }

    public override void BehitImpl(SkillBase skill)
    {
        base.BehitImpl(skill);
        isBehit = true;
    }

    public override void DeathImpl()
    {
        ShowBroken();
        DropSkillCards();
        skillTraps.Clear();
        DropTraps();
        ActiveLogicObject(false);
        base.DeathImpl();
    }

    /// <summary>Fills <see cref="rcRange"/>, when a map is authored.</summary>
    public void InitRectRange()
    {
        if (Get<BoxCollider>().Alive() is { } box)
            rcRange = Box2.Around(Transform.Position.XY + box.Offset, box.Size);
    }

    public override void WriteLogicLog()
    {
        GameLogicProcess.WriteLogicLog("BrokenObstacle->:reviveTime:" + Text(reviveTime));
        base.WriteLogicLog();
    }

    private void Revive()
    {
        OnSpawn(LogicPos);
        SpawnInMainPlayerView();
    }

    /// <summary>Only the first rule for a kind of piece counts.</summary>
    private ElementForm RuleIn(List<ElementForm> rules)
    {
        for (int i = 0; i < (rules?.Count ?? 0); i++)
        {
            if (rules[i].Sapling == obstacleType)
                return rules[i];
        }
        return null;
    }

    private void DropSkillCards()
    {
        var config = GameManager.Ins.gameMode?.mapConfig;
        if (RuleIn(config?.ElementForm) is not { } rule)
            return;
        if (GameLogicProcess.RandomProbability((Fix64)rule.Probability))
        {
            var left = rule.Random ? new List<SkillCard>(config.SkillCrads) : config.SkillCrads;
            for (int n = CountOf(rule, left.Count); n > 0; n--)
            {
                var card = rule.Random ? CommonHelper.RandomUnique(left) : left[rule.index];
                var skill = Place(card.SkillProps, rule.Scope, Camp.Yellow);
                if (skill.Alive() is null)
                    continue;
                skill.isSkillCard = true;
                skill.skillCardResID = card.SkillResources;
                skill.SetDuration((Fix64)card.skillPropsLifeTime);
            }
        }
        // The piece comes back whether or not it dropped anything.
        if (rule.Time > 0)
            AutoTick.DelayExecute(rule.Time, Revive);
    }

    private void DropTraps()
    {
        var config = GameManager.Ins.gameMode?.mapConfig;
        if (RuleIn(config?.PitfallForm) is not { } rule)
            return;
        reviveTime = rule.Time;
        if (!GameLogicProcess.RandomProbability((Fix64)rule.Probability))
            return;
        Camp side = rule.camp == 1 ? CurAttackActor.Alive()?.camp ?? Camp.Yellow : Camp.Yellow;
        var left = rule.Random ? new List<string>(config.PitfallSkill) : config.PitfallSkill;
        for (int n = CountOf(rule, left.Count); n > 0; n--)
        {
            var trap = Place(rule.Random ? CommonHelper.RandomUnique(left) : left[rule.index], rule.Scope, side);
            if (trap.Alive() is null)
                continue;
            trap.isTrap = true;
            skillTraps.Add(trap);
        }
        // A piece that came back earlier may still wait for the traps of its last fall.
        BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_TRAP_SKILL_DESTORY, OnSkillRecardDestory);
        if (skillTraps.Count > 0 && reviveTime > 0)
            BattleEventSystem.AddEventListen(ZyQEvent.EVENT_TRAP_SKILL_DESTORY, OnSkillRecardDestory);
    }

    private static int CountOf(ElementForm rule, int available) =>
        !rule.Random ? Math.Min(1, available) : Math.Min(GameLogicProcess.RandomRange(rule.Min, rule.Max), available);

    private SkillBase Place(string skillId, int scope, Camp side)
    {
        Fix64 radius = (Fix64)(SkillManager.GetSkillPrefab(skillId).Alive()?.rangeRadius ?? 0);
        FixVector2 pos = CommonHelper.RandomCircleMapValidPos(LogicPos, (Fix64)scope, radius);
        var skill = SkillManager.SpawnSkill(skillId, side, pos, FixVector2.zero, ActorManager.mapActor);
        if (skill.Alive() is null)
            Log.Error($"{Name} can't drop the skill {skillId}");
        return skill;
    }
}
