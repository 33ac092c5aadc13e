using Game.Tests.Skills;
using ZyQ;

namespace Game.Tests.Actors;

public sealed class HeroStateTests : IDisposable
{
    private const string Blow = "components: [ { SkillAOE: { delayTime: 0.3, duration: 0.6, rangeRadius: 40, atkPower: 10 } }, { CircleCollider: { radius: 40 } } ]";
    private static readonly FixVector2 right = new(1, 0);

    private readonly SkillStage stage = new(("Blow", Blow), ("Backhand", Blow));
    private readonly Player me;

    public HeroStateTests()
    {
        me = stage.Hero(Camp.Blue, 300, 300);
        me.commonAttackSkills = ["Blow", "Backhand"];
        me.attackDeltaTime = 2;
        stage.Step(1);
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_walk_ordered_during_a_strike_begins_when_it_ends()
    {
        me.AttackManual(FixVector2.zero, right);
        stage.Battle.Walk(me, 0, 1);
        stage.Step(4);
        Assert.Equal((true, 300f), (me.fsm.IsCurState("Attack"), (float)me.LogicPos.y));
        stage.Step(10);
        Assert.True(me.IsWalking());
        Assert.InRange((float)me.LogicPos.y, 340, 400);
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(7, false)]
    public void A_strike_that_is_interrupted_while_it_winds_up_hurts_nobody(int steps, bool unhurt)
    {
        var foe = stage.Hero(Camp.Red, 320, 300);
        me.AttackManual(FixVector2.zero, right);
        stage.Step(steps);
        Assert.True(me.fsm.ChangeState("Freeze"));
        stage.Step(10);
        Assert.Equal(unhurt, foe.IsFullHP);
    }

    [Fact]
    public void Strikes_follow_each_other_in_order_until_a_pause()
    {
        int Strike()
        {
            me.AttackManual(FixVector2.zero, right);
            int stageOfAttack = ((PlayerBase.AttackState)me.fsm.CurState).attackStage;
            stage.Step(7);
            Assert.True(me.IsIdle());
            return stageOfAttack;
        }
        Assert.Equal([0, 1, 0], new[] { Strike(), Strike(), Strike() });
        stage.Step(45);
        Assert.Equal(0, Strike());
    }

    [Fact]
    public void A_cast_shrugs_off_a_stun_but_not_a_push()
    {
        Assert.True(me.UseSkill("Blow", FixVector2.zero, right, null));
        Assert.False(me.fsm.ChangeState("Stun"));
        var push = new KnockBackOrder { distance = 60, speed = 200, brake = 2, dir = right };
        Assert.True(push.Send(me.fsm, "HitBack"));
        Assert.True(me.IsInUnusualState);
        stage.Step(15);
        Assert.True(me.IsIdle());
        Assert.InRange((float)me.LogicPos.x, 330, 400);
    }

    [Fact]
    public void Letting_go_of_the_stick_ends_no_push()
    {
        stage.Battle.Walk(me, 0, 1);
        stage.Step(1);
        Assert.True(new KnockBackOrder { distance = 60, speed = 200, brake = 2, dir = right }.Send(me.fsm, "HitBackStun"));
        stage.Battle.Stop(me);
        stage.Step(15);
        Assert.InRange((float)me.LogicPos.x, 330, 400);
        Assert.True(me.IsIdle());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_way_home_takes_its_time_and_ends_with_a_wound(bool isHurt)
    {
        me.LogicPos = new FixVector2(600, 600);
        Assert.True(me.GoHome());
        stage.Step(40);
        if (isHurt)
            me.DecreaseHP(stage.Hero(Camp.Red, 700, 700), 1, AttackType.Skill);
        stage.Step(34);
        Assert.Equal(600f, (float)me.LogicPos.x);
        stage.Step(4);
        Assert.Equal(isHurt ? 600f : 300f, (float)me.LogicPos.x);
    }

    [Fact]
    public void Honours_come_with_the_third_fourth_fifth_and_seventh_kill_in_a_row()
    {
        var foe = stage.Hero(Camp.Red, 500, 500);
        StatField[] honours = [StatField.ThreeKill, StatField.FourKill, StatField.FiveKill, StatField.ZorVane];
        var earned = new List<string>();
        for (int kill = 1; kill <= 7; kill++)
        {
            me.AddKillCount(foe);
            earned.Add(string.Join(' ', honours.Where(honour => BettleField.GetBoolValue(me.Object, (int)honour))));
        }
        Assert.Equal(["", "", "ThreeKill", "ThreeKill FourKill", "ThreeKill FourKill FiveKill", "ThreeKill FourKill FiveKill", "ThreeKill FourKill FiveKill ZorVane"], earned);
        me.DecreaseHP(foe, 5000, AttackType.Skill);
        Assert.Equal(0, me.MultiKillCount);
    }

    [Fact]
    public void Whoever_comes_back_as_another_hero_walks_and_is_hurt_as_before()
    {
        stage.Add("Hero_Wrenna", "layer: Actors\ncomponents: [ { CircleCollider: { radius: 15 } }, { MapNavAgent: { maxSpeed: 100 } }, { Player: { resId: Hero_Wrenna, maxHP: 700, speed: 100 } } ]");
        me.ChangeHero(DataManager.GameData.GetHeroInfoByResId("Hero_Wrenna").Id);
        me.Respawn(new Vec2(300, 300));
        Assert.Equal(("Hero_Wrenna", 700), (me.resId, me.hp));
        Assert.True(me.Goto(new FixVector2(400, 300)));
        stage.Step(30);
        Assert.Equal(400f, (float)me.LogicPos.x, 7f);
        stage.Spawn("Blow", stage.Hero(Camp.Red, 600, 300), 400, 300);
        stage.Step(10);
        Assert.Equal(690, me.hp);
    }
}
