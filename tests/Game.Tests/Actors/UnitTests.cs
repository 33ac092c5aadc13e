/*
 * Checks units that act without a player: followers, wild monsters, a tower and a patrolling
 * guard. Their templates are written as text and given to a SkillStage, which spawns heroes and
 * skills and runs the logic steps; units come from ActorManager or the object pool. The tests
 * bring about a situation by setting positions, health or a bite's power by hand, then run a
 * number of steps and look at the result. Fifteen steps make one second, which is how the
 * durations in the templates compare with the step counts.
 */
using Game.Tests.Skills;
using ZyQ;

namespace Game.Tests.Actors;

/// <summary>Units that fight by themselves.</summary>
public sealed class UnitTests : IDisposable
{
    /// <summary>
    /// Walker and Values are spliced into several templates below, so a change to a number here
    /// shifts the distances and step counts of many tests.
    /// </summary>
    private const string Walker = "{ CircleCollider: { radius: 10 } }, { MapNavAgent: { stoppingDistance: 3 } }";
    private const string Values = "speed: 120, maxHP: 100, pyAtk: 30, attackRange: 40, attackSearchRange: 400, attackCD: 0.5, commonAttackSkills: [Bite]";

    /// <summary>
    /// The templates refer to each other by name: units attack with Bite, the Turret fires Shot,
    /// and a Stray summons a Wolf. In the interpolated ones a doubled brace stands for a single
    /// one.
    /// </summary>
    private readonly SkillStage stage = new(
        ("Bite", "components: [ { SkillAOE: { duration: 0.2, rangeRadius: 45 } }, { CircleCollider: { radius: 45 } } ]"),
        ("Shot", "components: [ { SkillBullet: { speed: 300, flyDuration: 2, duration: 2 } }, { CircleCollider: { radius: 10 } } ]"),
        ("Wolf", $"layer: Actors\ncomponents: [ {Walker}, {{ NPC: {{ {Values}, isFollowMaster: true, duration: 60 }} }} ]"),
        ("Stray", $"layer: Monsters\ncomponents: [ {Walker}, {{ WildMonsterNPC: {{ {Values}, maxTraceRange: 200, summonNpcId: Wolf, delaySummonNpcDuration: 1 }} }} ]"),
        ("Lurker", $"layer: Monsters\ncomponents: [ {Walker}, {{ WildMonsterSkillCard: {{ {Values}, maxTraceRange: 200, isSearchRange: true, searchRange: 150 }} }} ]"),
        ("Turret", "layer: Tower\ncomponents: [ { CircleCollider: { radius: 20 } }, { DefenseTower: { maxHP: 500, pyAtk: 1, attackRange: 300, attackInterval: 1, fireballID: Shot } } ]"));

    private readonly Player me;

    public UnitTests() => me = stage.Hero(Camp.Blue, 300, 300);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_follower_stays_near_fights_for_its_master_and_falls_with_him()
    {
        var wolf = ActorManager.SpawnNPC("Wolf", me, new FixVector2(320, 300));
        me.LogicPos = new FixVector2(600, 300);
        stage.Step(60);
        // At speed 120 the wolf can cover 480 units in these four seconds, enough for the 280 to
        // its master.
        Assert.InRange((float)(wolf.LogicPos - me.LogicPos).magnitude, 0, 81);

        var foe = stage.Hero(Camp.Red, 620, 360);
        foe.CurHP = 25;
        stage.Step(60);
        Assert.True(foe.IsDead);
        // The kill is the wolf's, but it is counted for the master.
        Assert.Equal(1, BettleField.GetIntValue(me.Object, (int)StatField.KillCount));

        me.DecreaseHP(foe, 5000, AttackType.Skill);
        stage.Step(2);
        Assert.True(wolf.IsDead);
        Assert.Empty(ActorManager.GetNPCs());
    }

    [Fact]
    public void A_follower_from_the_pool_stays_as_long_as_its_own_caller_wishes()
    {
        var wolf = ActorManager.SpawnNPC("Wolf", me, me.LogicPos);
        wolf.duration = 1;
        stage.Step(20);
        Assert.Empty(ActorManager.GetNPCs());
        // The pool hands out the same object again. Its duration must be back at the template's 60
        // instead of the 1 set above, or it would be gone after the next 20 steps.
        Assert.Same(wolf, ActorManager.SpawnNPC("Wolf", me, me.LogicPos));
        stage.Step(20);
        Assert.Single(ActorManager.GetNPCs());
    }

    [Fact]
    public void A_follower_drawn_too_far_lets_go_of_its_prey()
    {
        var wolf = ActorManager.SpawnNPC("Wolf", me, new FixVector2(320, 300));
        stage.Hero(Camp.Red, 380, 300).LockBlood = true;
        stage.Step(15);
        Assert.True(wolf.IsLockedAttackTarget());
        // The master is now far off while the prey is still alive and near, so only the distance
        // to the master can make the wolf let go.
        me.LogicPos = new FixVector2(700, 300);
        stage.Step(6);
        Assert.False(wolf.IsLockedAttackTarget());
        Assert.True(wolf.IsPathFinding());
    }

    [Fact]
    public void A_follower_whose_prey_has_fallen_goes_after_its_master()
    {
        var wolf = ActorManager.SpawnNPC("Wolf", me, new FixVector2(320, 300));
        var foe = stage.Hero(Camp.Red, 380, 300);
        foe.LockBlood = true;
        stage.Step(15);
        Assert.True(wolf.IsLockedAttackTarget());
        // The lock on the health is lifted before the health is set to zero.
        foe.LockBlood = false;
        foe.CurHP = 0;
        me.LogicPos = new FixVector2(500, 300);
        stage.Step(45);
        Assert.InRange((float)(wolf.LogicPos - me.LogicPos).magnitude, 0, 81);
    }

    [Fact]
    public void Who_was_taunted_strikes_back_afterwards_as_before()
    {
        var foe = stage.Hero(Camp.Red, 380, 300);
        var wolf = ActorManager.SpawnNPC("Wolf", me, new FixVector2(320, 300));
        var stray = ActorManager.SpawnWildMonster("Stray", new FixVector2(400, 300));
        stage.Step(1);
        foreach (var taunted in new PlayerBase[] { wolf, stray })
        {
            // Passes through the taunt and out again by hand. No target may remain locked
            // afterwards, or the strike back checked below would prove nothing.
            taunted.fsm.ChangeState("Scoff", [foe]);
            taunted.fsm.ChangeState("TransitionIdle");
            Assert.False(taunted.IsLockedAttackTarget());
        }
        stage.Spawn("Bite", foe, 400, 300).curAtkPower = 1;
        stage.Step(2);
        Assert.True(wolf.IsLockedAttackTarget());
        Assert.True(stray.IsLockedAttackTarget());
    }

    [Fact]
    public void Whoever_fells_a_stray_gets_it_as_a_follower_and_another_comes_once_that_has_fallen()
    {
        var stray = ActorManager.SpawnWildMonster("Stray", new FixVector2(400, 300));
        // Two seconds, 30 steps. The respawn must wait for the follower's death as well, which the
        // steps below tell apart.
        stray.respawnTime = 2;
        stage.Step(1);
        stage.Spawn("Bite", me, 400, 300).curAtkPower = 500;
        stage.Step(10);
        Assert.True(stray.IsDead);
        // Ten steps are less than the summon delay of one second; after twenty it has passed.
        Assert.Empty(ActorManager.GetNPCs());
        stage.Step(10);
        var follower = Assert.Single(ActorManager.GetNPCs());
        Assert.Same(me, follower.Master);
        // Four seconds exceed the respawn time, yet the stray stays dead because its follower
        // lives.
        stage.Step(60);
        Assert.True(stray.IsDead);
        follower.CurHP = 0;
        // Counted from the follower's death, 33 steps are just over the two seconds.
        stage.Step(33);
        Assert.True(stray.IsAlive);
        Assert.Equal(400f, (float)stray.LogicPos.x);
    }

    [Fact]
    public void A_monster_whose_prey_blinks_away_goes_home()
    {
        var stray = ActorManager.SpawnWildMonster("Stray", new FixVector2(400, 300));
        stage.Step(1);
        // A bite of power 1 leaves the stray alive and makes the hero its prey.
        stage.Spawn("Bite", me, 400, 300).curAtkPower = 1;
        // 160 units from the stray's place, within its maxTraceRange of 200, so it follows; the
        // next jump goes far beyond.
        me.Pos = new FixVector2(560, 300);
        stage.Step(12);
        Assert.True(stray.IsPathFinding() && stray.LogicPos.x > 410);
        me.Pos = new FixVector2(800, 800);
        stage.Step(30);
        Assert.Equal(400f, (float)stray.LogicPos.x, 10f);
        Assert.True(stray.IsIdle());
    }

    [Fact]
    public void A_monster_that_has_killed_its_prey_goes_home()
    {
        var stray = ActorManager.SpawnWildMonster("Stray", new FixVector2(400, 300));
        stage.Step(1);
        stage.Spawn("Bite", me, 400, 300).curAtkPower = 1;
        me.Pos = new FixVector2(530, 300);
        // Less than the stray's attack of 30.
        me.CurHP = 20;
        stage.Step(30);
        Assert.True(me.IsDead);
        stage.Step(45);
        Assert.Equal(400f, (float)stray.LogicPos.x, 10f);
        Assert.True(stray.IsIdle());
    }

    [Fact]
    public void A_monster_goes_home_though_its_prey_waits_where_it_may_not_follow()
    {
        var lurker = ActorManager.SpawnWildMonster("Lurker", new FixVector2(200, 300));
        stage.Step(12);
        // The lurker finds the hero unprovoked: he is 100 units away and its searchRange is 150.
        Assert.Same(me, lurker.CurAttackTarget);
        // 280 units from the lurker's place, beyond its maxTraceRange of 200. The hero stays
        // there, so it must not be drawn out again and again.
        me.Pos = new FixVector2(480, 300);
        stage.Step(90);
        Assert.Equal(200f, (float)lurker.LogicPos.x, 10f);
        Assert.True(lurker.IsIdle());
    }

    [Fact]
    public void A_tower_shoots_every_15_steps_and_at_followers_first()
    {
        var tower = ActorManager.SpawnDefenseTower("Turret", 500, 300, Camp.Red);
        var shots = new List<string>();
        int step = 0;
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_SPAWN_COMMON_ATTACK, args =>
        {
            // The handler reads the loop's own step variable, so each entry carries the step in
            // which the shot was fired.
            if (args[0] == tower)
                shots.Add(step + " " + tower.CurAttackTarget.actorType);
        });
        for (step = 1; step <= 50; step++)
        {
            // The wolf is slightly further from the tower than the hero, about 201 units against
            // 200, so the change of target at step 31 comes from its kind and not from its
            // distance.
            if (step == 20)
                ActorManager.SpawnNPC("Wolf", me, new FixVector2(300, 320)).LockBlood = true;
            stage.Step(1);
        }
        Assert.Equal(["16 Player", "31 NPC", "46 NPC"], shots);
        tower.CurHP = 0;
        stage.Step(30);
        Assert.Equal(3, shots.Count);
    }

    [Theory]
    [InlineData("[100, 100], [200, 100]", "200 100 200")]
    [InlineData("[100, 100], [200, 100], [300, 100]", "200 300 100 300")]
    public void A_guard_walks_from_post_to_post(string posts, string expected)
    {
        stage.Add("Guard", $"components: [ {Walker}, {{ Defender: {{ {Values}, targetList: [{posts}], searchRange: 10 }} }} ]");
        var guard = ObjectPool.CreateObjectFromPool<Defender>("Guard", null);
        // The guard is taken from the pool directly, so its camp and place are set and it is
        // entered among the towers before InitTowers runs.
        guard.camp = Camp.Red;
        guard.Transform.LocalPosition = new Vec3(100, 100);
        ActorManager.towers.Add(guard);
        ActorManager.InitTowers();
        var goals = new List<string>();
        for (int i = 0; i < 200 && goals.Count < expected.Split(' ').Length; i++)
        {
            stage.Step(1);
            string goal = guard.IsPathFinding() && guard.agent.hasPath ? ((int)guard.agent.primeGoal.x).ToString() : null;
            // Notes a goal only when it differs from the last one: 200, 200, 100 becomes 200 100.
            if (goal is not null && (goals.Count == 0 || goals[^1] != goal))
                goals.Add(goal);
        }
        Assert.Equal(expected, string.Join(' ', goals));
    }
}
