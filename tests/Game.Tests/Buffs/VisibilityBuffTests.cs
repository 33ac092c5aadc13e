/*
 * Checks the buffs that change who can be seen, found or touched, and those that depend on
 * distance or on a hero's looks. Each test puts a buff on stage.Foe, mostly with stage.Me as the
 * onlooker, then moves or harms one of them and reads the flags. Put returns null when a buff is
 * refused, and several effects must be undone by RemoveBuff itself, without another step.
 */
using ZyQ;

namespace Game.Tests.Buffs;

public class VisibilityBuffTests
{
    /// <summary>Heroes that tick before the invisible one must not find it either.</summary>
    [Fact]
    public void Nobody_finds_an_invisible_hero_at_any_time_of_the_step()
    {
        using var stage = new BuffStage();
        var veil = stage.Put(new BuffVisibleEntity());
        for (int i = 0; i < 3; i++)
        {
            stage.Step();
            Assert.False(stage.Foe.CanBeSearched);
            // The grass checks run again by hand after the step, so that one coming later than the
            // veil's own work can't make the hero findable again.
            ActorManager.GetPlayers()[0].CheckHideInGrasses();
            stage.Foe.CheckHideInGrasses();
            Assert.False(stage.Me.HasAnyActorInRange((Fix64)300, AttackTarget.AT_Player, true));
        }
        Assert.False(stage.Foe.IsHideInGrass || stage.Foe.Visible);
        stage.Foe.RemoveBuff(veil);
        Assert.True(stage.Foe.CanBeSearched && stage.Foe.Visible && !stage.Foe.HasInvisibleBuff);
    }

    [Fact]
    public void The_mark_of_a_locked_target_vanishes_with_it()
    {
        using var stage = new BuffStage();
        var mark = GameLogicProcess.lockPlayerEffect = new SceneObject("mark").Add<ParticleSystem>();
        // The range is held squared: 300 * 300 lets Me lock a target up to 300 away.
        stage.Me.sqrAttackSearchRange = 300 * 300;
        stage.Me.LockAttackTarget(stage.Foe, true);
        bool IsOnFoe() => mark.Transform.Position.Near(stage.Foe.Transform.Position);
        Assert.True(IsOnFoe());
        var veil = stage.Put(new BuffVisibleEntity());
        stage.Step();
        Assert.False(IsOnFoe());
        stage.Foe.RemoveBuff(veil);
        // The mark returns without a new LockAttackTarget and without a step, so the lock has to
        // outlive the veil.
        Assert.True(IsOnFoe());
    }

    [Fact]
    public void An_enemy_who_comes_near_breaks_the_veil()
    {
        using var stage = new BuffStage();
        var veil = stage.Put(new BuffVisibleEntity { brokenEnemyRange = 50 });
        // Three steps at the starting distance must leave the veil whole; otherwise the break
        // below would prove nothing about the range of 50.
        stage.Step(3);
        Assert.False(veil.disposed);
        stage.Me.Pos = new FixVector2(360, 300);
        stage.Step();
        Assert.True(veil.disposed && stage.Foe.CanBeSearched);
    }

    [Fact]
    public void A_spy_is_unmasked_by_the_first_harm()
    {
        using var stage = new BuffStage(("Hero_Torvin", "components: [ { Player: { resId: Hero_Torvin } } ]"));
        var spy = stage.Put(new BuffSpyEntity());
        // A hit of 0 is no harm. A hit of 1 only marks the buff for deletion, hence
        // isPendingDelete and not disposed.
        stage.Hit(stage.Foe, 0);
        Assert.False(spy.isPendingDelete);
        stage.Hit(stage.Foe, 1);
        Assert.True(spy.isPendingDelete);
        stage.Me.CurHP = 0;
        // With Me dead and off the player list, a new spy is refused and Put returns null.
        ActorManager.GetPlayers().Remove(stage.Me);
        Assert.Null(stage.Put(new BuffSpyEntity()));
    }

    [Fact]
    public void What_grass_hides_near_by_is_revealed()
    {
        using var stage = new BuffStage();
        stage.Me.Hide(true);
        stage.Put(new BuffRealEntity { range = 90 });
        stage.Step();
        Assert.True(stage.Me.IsHideInGrass);
        // From his first place the buff's range of 90 didn't reach Me, who stayed hidden. Coming
        // closer must reveal him within one step.
        stage.Foe.Pos = new FixVector2(380, 300);
        stage.Step();
        Assert.True(stage.Me is { IsHideInGrass: false, IsExposed: true, CanBeSearched: true });
    }

    [Fact]
    public void Flags_hold_through_every_step()
    {
        using var stage = new BuffStage();
        stage.Put(new BuffDisableBeSearchedEntity());
        stage.Put(new BuffDiableSearcheEnemyEntity());
        var ghostly = stage.Put(new BuffVoidEntity());
        // Two steps, as a flag set only when the buff is put on could be lost in the next one.
        stage.Step(2);
        Assert.False(stage.Foe.CanBeSearched || stage.Foe.CanSearchEnemy || stage.Foe.IsLogicCollisionEnable());
        stage.Foe.RemoveBuff(ghostly);
        Assert.True(stage.Foe.IsLogicCollisionEnable());
    }

    /// <summary>
    /// With a range of 150 the link holds at 110 and breaks at 160. At 110 it still breaks if the
    /// caster has no hit points left.
    /// </summary>
    [Theory]
    [InlineData(150, 110, false)]
    [InlineData(150, 160, true)]
    [InlineData(0, 110, true)]
    public void A_link_breaks_out_of_its_range_and_with_the_caster(int hp, int distance, bool isBroken)
    {
        using var stage = new BuffStage();
        var link = stage.Put(new BuffLinkEffectEntity { isChainLinkHolder = true, maxLinkRange = 150 });
        stage.Me.CurHP = hp;
        // The distance is counted from x 300, so 110 puts the hero at 410.
        stage.Foe.Pos = new FixVector2(300 + distance, 300);
        stage.Step();
        Assert.Equal(isBroken, link.disposed);
    }

    [Fact]
    public void Looks_that_a_body_lacks_are_refused()
    {
        using var stage = new BuffStage();
        Assert.Null(stage.Put(new BuffChangeMaterialEntity { origMatName = "Nothing" }));
        Assert.Null(stage.Put(new BuffBoneEffectEntity { boneName = "Nothing" }));
        Assert.Null(stage.Put(new BuffFakeEntity()));
        // A stance needs nothing looked up here, so it is accepted; the walk name must go back to
        // null when it is removed.
        var stance = stage.Put(new BuffReplaceWalkIdleAnimEntity { idleAnimName = "Sit", walkAnimName = "Crawl" });
        Assert.Equal("Crawl", stage.Foe.customWalkAnim);
        stage.Foe.RemoveBuff(stance);
        Assert.Null(stage.Foe.customWalkAnim);
    }
}
