using ZyQ;

namespace Game.Tests.Buffs;

public class BuffLifeTests
{
    /// <summary>Counts what happens to it.</summary>
    private sealed class Probe : BuffBaseEntity
    {
        public List<string> Events = new();
        public Action<Probe> OnExecute;

        protected override void ExecuteImpl()
        {
            Events.Add("execute");
            OnExecute?.Invoke(this);
        }

        protected override void CancelImpl() => Events.Add("cancel");
    }

    [Theory]
    [InlineData(BuffExecuteType.BET_NextAttack, ZyQEvent.EVENT_COMMON_ATTACK)]
    [InlineData(BuffExecuteType.BET_Behit, ZyQEvent.EVENT_BEHIT)]
    [InlineData(BuffExecuteType.BET_Dead, ZyQEvent.EVENT_DEAD)]
    [InlineData(BuffExecuteType.BET_UseSkill, ZyQEvent.EVENT_USE_SKILL)]
    [InlineData(BuffExecuteType.BET_UserAttackCount, ZyQEvent.EVENT_SPAWN_COMMON_ATTACK)]
    public void An_event_of_its_host_activates_it_once(BuffExecuteType type, int key)
    {
        using var stage = new BuffStage();
        var buff = stage.Put(new Probe { activateType = type });
        BattleEventSystem.DispachEvent(key, stage.Me, 1, stage.Foe);
        Assert.False(buff.isApplied);
        BattleEventSystem.DispachEvent(key, stage.Foe, 1, stage.Me);
        BattleEventSystem.DispachEvent(key, stage.Foe, 1, stage.Me);
        Assert.True(buff.isApplied);
        Assert.Equal(["execute"], buff.Events);
    }

    [Fact]
    public void Casts_of_others_count_but_only_the_hosts_completes_the_number()
    {
        using var stage = new BuffStage();
        var buff = stage.Put(new Probe { activateType = BuffExecuteType.BET_UseSkill, userCount = 3 });
        for (int i = 0; i < 5; i++)
            BattleEventSystem.DispachEvent(ZyQEvent.EVENT_USE_SKILL, stage.Me);
        Assert.False(buff.isApplied);
        BattleEventSystem.DispachEvent(ZyQEvent.EVENT_USE_SKILL, stage.Foe);
        Assert.True(buff.isApplied);
    }

    [Theory]
    [InlineData(1000, 500, false, CompareType.GreaterThan, true)]
    [InlineData(400, 500, false, CompareType.GreaterThan, false)]
    [InlineData(400, 500, false, CompareType.LessThan, true)]
    [InlineData(500, 500, true, CompareType.LessThan, true)]
    public void Hit_points_decide_whether_it_starts(int holder, int host, bool isRate, CompareType compare, bool starts)
    {
        using var stage = new BuffStage();
        (stage.Me.CurHP, stage.Foe.CurHP) = (holder, host);
        var buff = stage.Put(new Probe { activateType = BuffExecuteType.BET_CompareHP, isHPRate = isRate, compareType = compare });
        Assert.Equal(starts, buff is not null);
    }

    [Fact]
    public void Enough_enemies_near_the_holder_start_it()
    {
        using var stage = new BuffStage();
        Probe Crowd(float range) => new() { activateType = BuffExecuteType.BET_TargetCountInRange, targetCountRange = range, targetCount = 2 };
        Assert.Null(stage.Put(Crowd(200)));
        stage.Hero(Camp.Red, 350, 300);
        Assert.NotNull(stage.Put(Crowd(200)));
        Assert.Null(stage.Put(Crowd(60)));
    }

    [Theory]
    [InlineData(BuffCancelType.BCT_MainTowerAttack, ZyQEvent.EVENT_MAIN_TOWER_ATTACK)]
    [InlineData(BuffCancelType.BCT_UseSkill, ZyQEvent.EVENT_USE_SKILL)]
    [InlineData(BuffCancelType.BCT_BeHit, ZyQEvent.EVENT_BEHIT)]
    [InlineData(BuffCancelType.BCT_NextAttack, ZyQEvent.EVENT_COMMON_ATTACK)]
    public void An_event_of_its_host_ends_it(BuffCancelType type, int key)
    {
        using var stage = new BuffStage();
        var buff = stage.Put(new Probe { cancelType = type });
        stage.Step(30);
        BattleEventSystem.DispachEvent(key, stage.Me, 1, stage.Foe);
        Assert.False(buff.isPendingDelete);
        BattleEventSystem.DispachEvent(key, stage.Foe, 1, stage.Me);
        Assert.True(buff.isPendingDelete);
        stage.Step();
        Assert.Empty(stage.Foe.buffMgr.buffs);
        Assert.False(BattleEventSystem.HasEventListen(key));
    }

    [Theory]
    [InlineData(0f, 1)]
    [InlineData(1f, 16)]
    public void It_ends_on_the_step_after_its_time(float duration, int step)
    {
        using var stage = new BuffStage();
        stage.Put(new Probe { cancelType = BuffCancelType.BCT_Duration, duration = duration });
        stage.Step(step - 1);
        Assert.Single(stage.Foe.buffMgr.buffs);
        stage.Step();
        Assert.Empty(stage.Foe.buffMgr.buffs);
    }

    [Fact]
    public void Waiting_for_an_event_has_an_end_too()
    {
        using var stage = new BuffStage();
        var buff = stage.Put(new Probe { activateType = BuffExecuteType.BET_Behit, timeOutDuration = 2 });
        stage.Step(30);
        Assert.False(buff.disposed);
        stage.Step();
        Assert.Equal(["cancel"], buff.Events);
    }

    [Theory]
    [InlineData(1f, 0, true)]
    [InlineData(0f, 1, false)]
    public void Only_a_real_chance_costs_a_random_number(float chance, int draws, bool starts)
    {
        using var stage = new BuffStage();
        int before = GameLogicProcess.randomCount;
        Assert.Equal(starts, stage.Put(new Probe { buffActivityRandom = chance }) is not null);
        Assert.Equal(draws, GameLogicProcess.randomCount - before);
    }

    [Fact]
    public void Repeats_come_at_once_and_then_every_second()
    {
        using var stage = new BuffStage();
        var buff = stage.Put(new Probe { isExecContinuous = true, isImmediatelyExecute = true, execContinuousInterval = 1 });
        var counts = new List<int>();
        for (int i = 0; i < 31; i++)
        {
            stage.Step();
            counts.Add(buff.Events.Count);
        }
        Assert.Equal((1, 2, 2, 3), (counts[14], counts[15], counts[29], counts[30]));
    }

    [Fact]
    public void Followers_come_after_their_delay_and_may_end_with_the_main_buff()
    {
        using var stage = new BuffStage();
        SubBuffEntityConfig After(float delay, string name, bool ends) => new()
        {
            buff = new Probe { name = name, cancelType = BuffCancelType.BCT_Duration, duration = 900 },
            delayTime = (Fix64)delay,
            overOnMainBuffOver = ends,
        };
        var main = stage.Put(new Probe { name = "main", subBuffConfigs = [After(0, "tied", true), After(0.5f, "free", false)] });
        var carried = stage.Foe.buffMgr;
        stage.Step();
        Assert.True(carried.HasBuff("tied") && !carried.HasBuff("free"));
        stage.Step(8);
        Assert.True(carried.HasBuff("free"));
        stage.Foe.RemoveBuff(main);
        stage.Step();
        Assert.Equal(["free"], carried.buffs.Select(b => b.name));
    }

    [Fact]
    public void What_it_needs_may_be_used_up_even_when_more_is_missing()
    {
        using var stage = new BuffStage();
        stage.Put(new Probe { name = "mark" });
        stage.Put(new Probe { name = "mark" });
        DependBuff Needs(string name, int count) => new() { buffName = name, buffCount = count, clearBuff = true };
        Assert.Null(stage.Put(new Probe { dependBuffs = [Needs("mark", 3)] }));
        Assert.Null(stage.Put(new Probe { dependBuffs = [Needs("mark", 2), Needs("none", 1)] }));
        stage.Step();
        Assert.Empty(stage.Foe.buffMgr.buffs);
    }

    [Fact]
    public void Copies_are_limited_by_skill_by_name_and_in_all()
    {
        using var stage = new BuffStage();
        var single = new Probe { name = "single", isOverlap = false };
        Assert.NotNull(stage.Put(single));
        Assert.Null(stage.Put(single));
        Assert.NotNull(stage.Foe.ApplyBuff(single, stage.Spawn("Field", stage.Me)));

        var twice = new Probe { name = "twice", maxOverlapCount = 2 };
        var first = stage.Put(twice);
        stage.Put(twice);
        stage.Foe.RemoveBuff(first);
        Assert.Null(stage.Put(twice));
        stage.Step();
        Assert.NotNull(stage.Put(twice));

        var rare = new Probe { name = "rare", maxApplyAmount = 1 };
        var live = stage.Put(rare, stage.Me);
        Assert.Null(stage.Put(rare));
        stage.Me.RemoveBuff(live);
        Assert.Equal(0, rare.ApplyCount);
        Assert.NotNull(stage.Put(rare));
    }

    [Fact]
    public void The_count_of_a_skill_used_again_never_falls_below_its_new_copies()
    {
        using var stage = new BuffStage(("Mark",
            "components: [ { SkillAOE: { atkPower: 0, duration: 0.1 } }, { BuffDummy: { _config: { name: mark, targetType: Self, maxApplyAmount: 1, cancelType: BCT_Duration, duration: 1 } } } ]"));
        var skill = stage.Spawn("Mark", stage.Me);
        stage.Step(6);
        Assert.False(skill.isAddSkillList);
        Assert.Same(skill, stage.Spawn("Mark", stage.Foe));
        stage.Step(12);
        Assert.False(stage.Me.buffMgr.HasBuff("mark"));
        Assert.True(stage.Foe.buffMgr.HasBuff("mark"));
        Assert.Equal(1, skill.selfBuffs[0].ApplyCount);
    }

    [Fact]
    public void Clearing_goes_by_kind_and_priority()
    {
        using var stage = new BuffStage();
        stage.Put(new Probe { name = "3", isDebuff = true, priority = 3 });
        stage.Put(new Probe { name = "7", isDebuff = true, priority = 7 });
        stage.Put(new Probe { name = "4", priority = 4 });
        stage.Foe.buffMgr.ClearBuffPrioritys(ClearBuffType.CBT_Debuff, 1, 5);
        stage.Step();
        Assert.Equal(["7", "4"], stage.Foe.buffMgr.buffs.Select(b => b.name));
    }

    /// <summary>The death that a buff causes clears the buffs of the host, itself among them.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_buff_that_kills_its_host_ends_once(bool atOnce)
    {
        using var stage = new BuffStage();
        var events = new List<string>();
        var deadly = new Probe
        {
            Events = events,
            changeColor = true,
            isExecContinuous = true,
            isImmediatelyExecute = atOnce,
            execContinuousInterval = 0.1f,
            subBuffConfigs = [new SubBuffEntityConfig { buff = new Probe() }],
            OnExecute = buff => buff.HostActorBase.CurHP = 0,
        };
        Assert.Equal(atOnce, stage.Put(deadly) is null);
        stage.Step(5);
        Assert.True(stage.Foe.IsDead);
        Assert.Equal(["execute", "cancel"], events);
        Assert.Empty(stage.Foe.buffMgr.buffs);
    }

    [Fact]
    public void A_burn_ends_with_the_life_of_its_skill_though_another_hero_uses_the_same_object()
    {
        using var stage = new BuffStage(("Flame", "components: [ { SkillAOE: { atkPower: 0, duration: 0.1 } } ]"));
        var flame = stage.Spawn("Flame", stage.Me);
        var burn = new BuffDamageEntity
        {
            damage = 10, isExecContinuous = true, execContinuousInterval = 0.5f, cancelType = BuffCancelType.BCT_Duration, duration = 900,
        };
        stage.Foe.ApplyBuff(burn, flame);
        stage.Step(5);
        var other = stage.Hero(Camp.Blue, 500, 500);
        Assert.Same(flame, stage.Spawn("Flame", other));
        stage.Step(10);
        Assert.Equal(1000, stage.Foe.hp);
        Assert.Empty(stage.Foe.buffMgr.buffs);
    }

    [Fact]
    public void A_hit_that_strikes_back_by_the_same_event_starts_once()
    {
        using var stage = new BuffStage();
        stage.Put(new BuffDamageEntity { activateType = BuffExecuteType.BET_Behit, damage = 50 });
        stage.Hit(stage.Foe, 100);
        Assert.Equal(850, stage.Foe.hp);
    }

    [Fact]
    public void Live_buffs_allocate_nothing_in_a_step()
    {
        using var stage = new BuffStage();
        for (int i = 0; i < 20; i++)
        {
            stage.Put(new BuffSetMoveSpeedEntity { speedRate = 1.01f });
            stage.Put(new BuffDamageRateEntity());
            stage.Put(new BuffIncreaseHPEntity { increaseHP = 0.01f, isExecContinuous = true, execContinuousInterval = 0.1f });
            stage.Put(new BuffRealEntity { range = 100 });
            stage.Put(new BuffDefenseEntity { defenseHP = 10 });
        }
        stage.Put(new BuffFearEntity { fearRange = 20 });
        stage.Put(new BuffScoffEntity(), stage.Me);
        stage.Put(new BuffVisibleEntity { brokenEnemyRange = 10 });
        var buffs = stage.Foe.buffMgr;
        for (int i = 0; i < 30; i++)
            buffs.Tick();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 30; i++)
            buffs.Tick();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
