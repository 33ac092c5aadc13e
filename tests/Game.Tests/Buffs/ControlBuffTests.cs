using ZyQ;

namespace Game.Tests.Buffs;

public class ControlBuffTests
{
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

    [Theory]
    [MemberData(nameof(States), DisableDiscoveryEnumeration = true)]
    public void Each_control_has_its_state_and_lets_go_of_it(BuffBaseEntity buff, string state)
    {
        using var stage = new BuffStage();
        var live = stage.Put(buff);
        if (!stage.Foe.fsm.IsCurState(state))
            stage.Foe.buffMgr.Tick();
        Assert.True(stage.Foe.fsm.IsCurState(state));
        Assert.False(stage.Foe.IsSkillsAvalible());
        stage.Foe.RemoveBuff(live);
        stage.Step(30);
        Assert.True(stage.Foe.IsIdle());
        Assert.True(stage.Foe.IsSkillsAvalible());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_daze_lasts_its_time_whatever_else_strikes_the_dazed(bool isThrown)
    {
        using var stage = new BuffStage();
        BuffDizzyEntity Daze(float seconds) => stage.Put(new BuffDizzyEntity { dizzyDuration = seconds, cancelType = BuffCancelType.BCT_Duration, duration = seconds });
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

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_push_leads_away_from_the_attacker(bool fromHolder)
    {
        using var stage = new BuffStage();
        stage.Foe.Behit(stage.Carrier);
        stage.Put(new BuffBackwardEntity { hitBackRate = 1, hitBackDistance = 30, skillOwnerDir = fromHolder });
        stage.Step(15);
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
        Assert.False(taunt.disposed);
        Assert.True(stage.Foe.IsIdle());
    }
}
