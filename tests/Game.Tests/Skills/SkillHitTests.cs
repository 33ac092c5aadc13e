/*
 * Checks whom a skill touches, when it does so and what follows from a touch. A test writes its
 * skills as template text, often through Area, hands them to a SkillStage, places heroes, spawns a
 * skill and steps the battle. Heroes start with 1000 hit points and a hit by an unchanged Area
 * takes 100, so the points left tell the number of hits: 800 means two. Positions and points are
 * set between steps and show their effect in the next one. Times are in seconds of 15 steps, so
 * 0.2 is three steps.
 */
using ZyQ;

namespace Game.Tests.Skills;

public class SkillHitTests
{
    /// <summary>
    /// Doubled braces come out as single ones. Empty fields leave a comma before the closing brace,
    /// which YAML's flow form allows. A test that needs another atkPower or duration replaces it in
    /// the finished text, since both are written here already.
    /// </summary>
    private static string Area(string fields, float radius = 50) =>
        $"components: [ {{ SkillAOE: {{ atkPower: 100, duration: 3, {fields} }} }}, {{ CircleCollider: {{ radius: {radius} }} }} ]";

    [Fact]
    public void A_skill_that_ends_by_its_hit_takes_the_lowest_server_id()
    {
        using var stage = new SkillStage(("Mine", Area("isAttackDestroy: true")));
        var me = stage.Hero(Camp.Blue, 100, 100);
        var late = stage.Hero(Camp.Red, 310, 300);
        // The ids are swapped next, so the hero that joined second has the lower one. A skill that
        // went by the order of joining would hit the other hero, though both stand within the
        // radius of 50.
        var early = stage.Hero(Camp.Red, 320, 300);
        (late.serverID, early.serverID) = (early.serverID, late.serverID);
        stage.Spawn("Mine", me, 300, 300);
        stage.Step();
        Assert.Equal((1000, 900), (late.hp, early.hp));
        Assert.Empty(SkillManager.skills);
    }

    [Fact]
    public void Whoever_stays_is_hit_once_and_again_only_after_leaving()
    {
        using var stage = new SkillStage(("Field", Area("")));
        var me = stage.Hero(Camp.Blue, 100, 100);
        var foe = stage.Hero(Camp.Red, 310, 300);
        stage.Spawn("Field", me, 300, 300);
        stage.Step(5);
        Assert.Equal(900, foe.hp);
        // A step has to run while the foe stands outside, or the skill can't learn that it left.
        // Five steps inside gave one hit; the step after the return gives the second.
        foe.Pos = new FixVector2(600, 300);
        stage.Step();
        foe.Pos = new FixVector2(310, 300);
        stage.Step();
        Assert.Equal(800, foe.hp);
    }

    [Fact]
    public void A_skill_used_again_has_touched_nobody()
    {
        using var stage = new SkillStage(("Mine", Area("isAttackDestroy: true")));
        var first = stage.Hero(Camp.Red, 310, 300);
        var second = stage.Hero(Camp.Blue, 320, 300);
        stage.Spawn("Mine", first, 300, 300);
        stage.Step(2);
        // The first life hit the second hero and ended. This one starts 280 from the nearest hero
        // and passes a step with nobody in reach, so a touch kept from the first life would show
        // as a missing or extra hit.
        stage.Spawn("Mine", second, 600, 300);
        stage.Step();
        first.Pos = new FixVector2(610, 300);
        stage.Step();
        Assert.Equal((900, 900), (first.hp, second.hp));
    }

    /// <summary>
    /// Half a second is 7.5 steps, which rounds up to 8. With a hit at once they fall on steps 1
    /// and 9, otherwise on 9 and 17.
    /// </summary>
    [Theory]
    [InlineData(true, 1, 9)]
    [InlineData(false, 9, 17)]
    public void Repeated_hits_come_every_8th_step(bool atOnce, int first, int second)
    {
        using var stage = new SkillStage(("Fire", Area($"isContinuous: true, continuousDelayTime: 0.5, isImmediatelyExecute: {(atOnce ? "true" : "false")}")));
        var me = stage.Hero(Camp.Blue, 100, 100);
        var foe = stage.Hero(Camp.Red, 310, 300);
        stage.Spawn("Fire", me, 300, 300);
        var steps = new List<int>();
        // Notes the steps in which points were lost, up to the second expected hit. A hit in
        // between would make the list longer and fail the test.
        for (int step = 1; step <= second; step++)
        {
            int before = foe.hp;
            stage.Step();
            if (foe.hp < before)
                steps.Add(step);
        }
        Assert.Equal([first, second], steps);
    }

    [Fact]
    public void Only_the_ring_between_both_radii_is_hit()
    {
        using var stage = new SkillStage(("Ring", Area("rangeInnerRadius: 30", 60)));
        var me = stage.Hero(Camp.Blue, 100, 100);
        // The heroes stand 29, 30 and 90 from the centre. With radii of 30 and 60 the first is too
        // near and the last too far, while a distance equal to the inner radius counts as hit.
        var inside = stage.Hero(Camp.Red, 329, 300);
        var border = stage.Hero(Camp.Red, 300, 330);
        var outside = stage.Hero(Camp.Red, 300, 390);
        stage.Spawn("Ring", me, 300, 300);
        stage.Step();
        Assert.Equal((1000, 900, 1000), (inside.hp, border.hp, outside.hp));
    }

    [Fact]
    public void Hits_wait_for_the_attack_delay_and_end_with_the_attack()
    {
        using var stage = new SkillStage(("Blow", Area("attackDelayTime: 0.2, attackDuration: 0.2")));
        var me = stage.Hero(Camp.Blue, 100, 100);
        var foe = stage.Hero(Camp.Red, 310, 300);
        var blow = stage.Spawn("Blow", me, 300, 300);
        // Steps 1 to 3 use up the delay and the 4th hits.
        stage.Step(3);
        Assert.Equal(1000, foe.hp);
        stage.Step();
        Assert.Equal(900, foe.hp);
        Assert.True(blow.IsSkillAttackValid);
        // Three more steps use up the attack's 0.2 seconds. The skill itself lasts 3 seconds, so
        // it stays listed but no longer hurts a hero that joins 10 from its centre.
        stage.Step(3);
        Assert.False(blow.IsSkillAttackValid);
        Assert.True(blow.isAddSkillList);
        var late = stage.Hero(Camp.Red, 300, 310);
        stage.Step(2);
        Assert.Equal(1000, late.hp);
    }

    [Fact]
    public void Skills_can_be_made_blind_for_kinds_of_actors()
    {
        using var stage = new SkillStage(("Siege", Area("isOnlyApplyTown: true")), ("Hunt", Area("isApplyWildMonster: false, isApplyTown: false, isApplyBrokenObstacle: false")));
        var me = stage.Hero(Camp.Blue, 300, 300);
        // The spawn itself sets the filter, so no step is needed.
        Assert.Equal(LayerManager.LayerTowers.Mask, stage.Spawn("Siege", me).contactFilter);
        Assert.Equal(LayerManager.LayerActors.Mask, stage.Spawn("Hunt", me).contactFilter);
    }

    [Fact]
    public void A_skill_follows_the_first_actor_that_it_hits_and_ends_with_it()
    {
        using var stage = new SkillStage(
            ("Leech", Area("followType: Target, destroyByFollowActorDeath: true, castEndSkillByFollowActorDeath: true, skillEndUseSkill: Burst, offset: [0, 5]")),
            ("Burst", Area("")));
        var me = stage.Hero(Camp.Blue, 100, 100);
        var foe = stage.Hero(Camp.Red, 320, 300);
        var leech = stage.Spawn("Leech", me, 300, 300);
        // This step hits the foe and so makes it the actor to follow. The offset then adds 5 to
        // its y: 400 becomes 405.
        stage.Step();
        foe.Pos = new FixVector2(600, 400);
        stage.Step();
        Assert.Equal(new FixVector2(600, 405), leech.LogicPos);
        // Leech ends with the foe, not with its holder, and Burst takes its place within the same
        // step.
        foe.CurHP = 0;
        stage.Step();
        Assert.Equal("Burst", Assert.Single(SkillManager.skills).skillResId);
    }

    [Fact]
    public void A_full_hand_leaves_the_skill_card_on_the_ground()
    {
        // Area writes an atkPower of 100 and the fields bring one of 0, so the first is cut out to
        // leave the key there once.
        using var stage = new SkillStage(("Item_Rush", Area("atkPower: 0, itemType: SkillCard, skillCardResID: Card_Rush, isAttackDestroy: true")
            .Replace("atkPower: 100, ", "", StringComparison.Ordinal)));
        var me = stage.Hero(Camp.Blue, 100, 100);
        var taker = stage.Hero(Camp.Red, 300, 300);
        taker.skillCards = ["Card_Rush", "Card_Rush"];
        var card = stage.Spawn("Item_Rush", me, 300, 300);
        // Two cards fill the hand. The card isn't taken, so isAttackDestroy doesn't end the skill
        // either.
        stage.Step(2);
        Assert.True(card.isAddSkillList);
        taker.ClearAllSkillCard();
        // Whoever stays is touched only once, so the hero must be seen outside before the card can
        // be offered again.
        taker.Pos = new FixVector2(600, 300);
        stage.Step();
        taker.Pos = new FixVector2(300, 300);
        stage.Step();
        Assert.False(card.isAddSkillList);
        Assert.Contains("Card_Rush", taker.skillCards);
    }

    [Fact]
    public void The_map_outlives_whoever_strikes_back_at_its_traps()
    {
        using var stage = new SkillStage(("Trap", Area("")), ("Halo", "components: [ { SkillAOE: { duration: 60 } } ]"));
        var map = new SceneObject("map").Add<MapActor>();
        var thorny = stage.Hero(Camp.Red, 300, 300);
        SkillManager.SpawnSkill("Halo", Camp.Yellow, FixVector2.zero, FixVector2.zero, map);
        for (int i = 0; i < 5; i++)
        {
            // Retaliation at a rate of one turns the damage on the map, which holds the trap.
            // Breaking the trap after its single tick keeps a round to one hit of 100, so five
            // rounds leave 500 of 1000.
            var trap = SkillManager.SpawnSkill("Trap", Camp.Yellow, thorny.LogicPos, FixVector2.zero, map);
            (thorny.RetaliationType, thorny.RetaliationDamageRate) = (AttackType.All, Fix64.One);
            SkillManager.Tick();
            trap.Break();
        }
        Assert.Equal(500, thorny.hp);
        Assert.True(map.IsAlive);
        stage.Step();
        // Halo is held by the map too, so its survival shows that the map's skills weren't ended.
        Assert.Equal("Halo", Assert.Single(SkillManager.skills).skillResId);
    }

    /// <summary>Two hundred live skills of all sorts, with actors in and out of them.</summary>
    [Fact]
    public void Live_skills_allocate_nothing_in_a_step()
    {
        // Lasting 900 seconds and doing no damage, the skills and heroes stay the same in number
        // through both loops.
        using var stage = new SkillStage(
            ("Field", Area("isContinuous: true, continuousDelayTime: 0.2").Replace("duration: 3", "duration: 900", StringComparison.Ordinal).Replace("atkPower: 100", "atkPower: 0", StringComparison.Ordinal)),
            ("Orb", "components: [ { SkillBullet: { atkPower: 0, duration: 900, flyDuration: 900, speed: 0.01, canBeShield: true } }, { CircleCollider: { radius: 9 } } ]"));
        var me = stage.Hero(Camp.Blue, 300, 300);
        stage.Hero(Camp.Red, 320, 300);
        for (int i = 0; i < 100; i++)
        {
            stage.Spawn("Field", me, 100 + i * 5, 300);
            stage.Spawn("Orb", me, 100 + i * 5, 320, 1);
        }
        // Lets lists reach their size and code run for the first time before the count starts.
        // Fields repeat their hit every third tick, so hits fall within the measured loop as well.
        for (int i = 0; i < 60; i++)
            SkillManager.Tick();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 60; i++)
            SkillManager.Tick();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
