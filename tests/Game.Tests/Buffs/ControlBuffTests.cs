/*
 * Checks the buffs that take control away from a hero: throws, stuns, dazes, freezes, fear,
 * taunts, roots and silence. Each test builds its own BuffStage, puts buffs on stage.Foe through
 * Put, moves the battle on with Step and then reads the hero's state, place or readiness for
 * skills. Buff durations are given in seconds but checked in whole steps, so the checks leave a
 * few steps of slack around the moment a buff should end.
 */
using ZyQ;

namespace Game.Tests.Buffs;

public class ControlBuffTests
{
    /// <summary>
    /// Each row pairs a buff with the state it must force. hitBackRate and hitStunRate are 1 or
    /// more, as the test has no room for a control that fails to take hold.
    /// </summary>
    public static TheoryData<BuffBaseEntity, string> States => new()
    {
        { new BuffBackwardEntity { hitBackRate = 1 }, HeroState.HitBack },
        { new BuffStunBackEntity { hitBackRate = 2 }, HeroState.HitBackStun },
        { new BuffStunEntity { hitStunRate = 1 }, HeroState.Stun },
        { new BuffDizzyEntity { dizzyDuration = 1 }, HeroState.Dizzy },
        { new BuffFreezeEntity(), HeroState.Freeze },
        { new BuffFearEntity { fearRange = 50 }, HeroState.Fear },
        { new BuffScoffEntity(), HeroState.Scoff },
    };

    /// <summary>
    /// The rows hold live buff objects, which xUnit can't serialise, so they are enumerated when
    /// the test runs and not at discovery.
    /// </summary>
    [Theory]
    [MemberData(nameof(States), DisableDiscoveryEnumeration = true)]
    public void Each_control_has_its_state_and_lets_go_of_it(BuffBaseEntity buff, string state)
    {
        using var stage = new BuffStage();
        var live = stage.Put(buff);
        // Some controls switch the state as they are put on, others in the manager's tick. One
        // tick by hand covers the second kind without letting the rest of a step run.
        if (!stage.Foe.fsm.IsCurState(state))
            stage.Foe.buffMgr.Tick();
        Assert.True(stage.Foe.fsm.IsCurState(state));
        Assert.False(stage.Foe.IsSkillsAvalible());
        stage.Foe.RemoveBuff(live);
        // The state may play out after its buff is gone, so the hero gets 30 steps to come back to
        // idle.
        stage.Step(30);
        Assert.True(stage.Foe.IsIdle());
        Assert.True(stage.Foe.IsSkillsAvalible());
    }

    /// <summary>
    /// Two ways to disturb a daze: a throw must not cut it short, and a second, longer daze must
    /// outlast the first.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_daze_lasts_its_time_whatever_else_strikes_the_dazed(bool isThrown)
    {
        using var stage = new BuffStage();
        BuffDizzyEntity Daze(float seconds) => stage.Put(new BuffDizzyEntity { dizzyDuration = seconds, cancelType = BuffCancelType.BCT_Duration, duration = seconds });
        // A daze of 2 less the three steps already gone ends at about the same step as a fresh one
        // of 1.8, so the same 26 held steps and 5 steps of slack fit both cases.
        Daze(isThrown ? 2 : 0.6f);
        stage.Step(3);
        if (isThrown)
            stage.Put(new BuffBackwardEntity { hitBackRate = 1, hitBackDistance = 30 });
        else
            Daze(1.8f);
        for (int i = 0; i < 26; i++)
        {
            stage.Step();
            Assert.False(stage.Foe.IsSkillsAvalible());
        }
        stage.Step(5);
        Assert.True(stage.Foe.IsSkillsAvalible());
    }

    /// <summary>
    /// The numbers bound the change in x that follows a throw of 120. Freeze with 0 to 0 allows no
    /// shift at all, while the taunted hero may only end at the same or a lower x.
    /// </summary>
    public static TheoryData<BuffBaseEntity, int, int> WhoIsThrown => new()
    {
        { new BuffFearEntity { fearRange = 1 }, 70, 130 },
        { new BuffDizzyEntity { dizzyDuration = 5 }, 90, 130 },
        { new BuffNoMoveEntity(), 10, 60 },
        { new BuffFreezeEntity(), 0, 0 },
        { new BuffScoffEntity(), -100, 0 },
    };

    /// <summary>Who is rooted doesn't get far, and who is taunted goes on towards the taunter.</summary>
    [Theory]
    [MemberData(nameof(WhoIsThrown), DisableDiscoveryEnumeration = true)]
    public void A_throw_takes_some_of_the_held_along(BuffBaseEntity hold, int least, int most)
    {
        using var stage = new BuffStage();
        stage.Put(hold);
        stage.Step(3);
        // Measured after three steps, so that what the hold itself moved before the throw doesn't
        // count.
        float from = (float)stage.Foe.LogicPos.x;
        stage.Put(new BuffBackwardEntity { hitBackRate = 1, hitBackDistance = 120, skillOwnerDir = true });
        stage.Step(12);
        Assert.InRange((float)stage.Foe.LogicPos.x - from, least, most);
    }

    /// <summary>
    /// Factories and not buffs, because the test needs two separate objects of the same kind.
    /// </summary>
    public static TheoryData<Func<BuffBaseEntity>, Func<Player, bool>> Holds => new()
    {
        { () => new BuffFreezeEntity(), hero => hero.IsFreezing() },
        { () => new BuffFearEntity { fearRange = 50 }, hero => hero.fsm.IsCurState(HeroState.Fear) },
        { () => new BuffImmuneEntity(), hero => hero.immuneBuffType == ClearBuffType.CBT_Debuff },
        { () => new BuffNoMoveEntity(), hero => hero.GetIsNoMove() },
    };

    /// <summary>Also when the one that joined later ends first.</summary>
    [Theory]
    [MemberData(nameof(Holds), DisableDiscoveryEnumeration = true)]
    public void Two_of_a_kind_hold_until_the_last_one_ends(Func<BuffBaseEntity> make, Func<Player, bool> isHeld)
    {
        using var stage = new BuffStage();
        void Put(float seconds)
        {
            var buff = make();
            (buff.cancelType, buff.duration) = (BuffCancelType.BCT_Duration, seconds);
            stage.Put(buff);
        }
        Put(1);
        Put(0.5f);
        // Not checked, since a hold such as immunity only shows once a step has run.
        stage.Step();
        // The shorter buff, put on last, runs out within these 13 steps. A hold that is simply
        // switched off when one of its buffs ends would fail here.
        for (int i = 0; i < 13; i++)
        {
            stage.Step();
            Assert.True(isHeld(stage.Foe), $"free in step {i}");
        }
        stage.Step(4);
        Assert.False(isHeld(stage.Foe));
    }

    [Fact]
    public void No_haste_moves_the_rooted()
    {
        using var stage = new BuffStage();
        stage.Put(new BuffNoMoveEntity());
        stage.Put(new BuffSetMoveSpeedEntity { isRate = false, speedRate = 40 });
        stage.Step(2);
        var place = stage.Foe.LogicPos;
        // The order must be accepted, or else the unchanged place would only show that he was
        // never told to go.
        Assert.True(stage.Foe.Goto(place + new FixVector2(200, 0)));
        stage.Step(10);
        Assert.Equal(place, stage.Foe.LogicPos);
    }

    [Fact]
    public void A_root_ends_a_dash()
    {
        using var stage = new BuffStage();
        var foe = stage.Foe;
        var dash = new DashOrder { speed = 400, maxDistance = (Fix64)200, target = foe.LogicPos + new FixVector2(500, 0) };
        Assert.True(dash.Send(foe.fsm, HeroState.Dash));
        stage.Step(2);
        stage.Put(new BuffNoMoveEntity { cancelType = BuffCancelType.BCT_Duration, duration = 1 });
        // The root gets one step to stop the dash before the place is noted. The root lasts well
        // past the check, and the hero must be idle, not merely stuck in the dash state.
        stage.Step();
        var place = foe.LogicPos;
        stage.Step(2);
        Assert.Equal((place, true), (foe.LogicPos, foe.IsIdle()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_push_leads_away_from_the_attacker(bool fromHolder)
    {
        using var stage = new BuffStage();
        // Being hit names the attacker that the push needs for its direction when skillOwnerDir is
        // off.
        stage.Foe.Behit(stage.Carrier);
        stage.Put(new BuffBackwardEntity { hitBackRate = 1, hitBackDistance = 30, skillOwnerDir = fromHolder });
        stage.Step(15);
        // Both sources of direction must push towards higher x. The exact y shows that nothing
        // leaks into the other axis.
        Assert.InRange((float)stage.Foe.LogicPos.x, 410, 432);
        Assert.Equal((Fix64)300, stage.Foe.LogicPos.y);
    }

    [Fact]
    public void Rooted_and_silenced_heroes_stay_so_for_every_step()
    {
        using var stage = new BuffStage();
        stage.Foe.Walk(new FixVector2(1, 0));
        stage.Put(new BuffNoMoveEntity { cancelType = BuffCancelType.BCT_Duration, duration = 0.2f });
        stage.Put(new BuffNoUseSkillEntity { cancelType = BuffCancelType.BCT_Duration, duration = 0.2f });
        stage.Step();
        FixVector2 place = stage.Foe.LogicPos;
        Assert.False(stage.Foe.IsSkillsAvalible());
        stage.Step(2);
        Assert.Equal(place, stage.Foe.LogicPos);
        // With both buffs over, the walk ordered at the start goes on by itself: no second Walk is
        // sent, yet curSpeed is above zero.
        stage.Step(2);
        Assert.True(stage.Foe.IsSkillsAvalible() && stage.Foe.curSpeed > 0);
    }

    [Fact]
    public void A_taunt_ends_its_hold_with_the_taunter()
    {
        using var stage = new BuffStage();
        var taunt = stage.Put(new BuffScoffEntity());
        stage.Step();
        Assert.Same(stage.Me, stage.Foe.CurAttackTarget);
        stage.Me.CurHP = 0;
        stage.Step(2);
        // The taunt buff lives on after the taunter's death; only its grip on the hero ends.
        Assert.False(taunt.disposed);
        Assert.True(stage.Foe.IsIdle());
    }
}
