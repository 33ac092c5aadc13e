/*
 * Breaks obstacles in a loaded match without bots and checks what they leave behind and when they
 * return. Each test gets a match of its own, takes a live piece from the manager through Find, and
 * respawns and breaks it until the wanted drop appears, since one break need not yield it.
 */
using Game.Tests.Modes;
using ZyQ;

namespace Game.Tests.Actors;

public sealed class ObstacleTests : IDisposable
{
    private readonly TestMatch match = new TestMatch(GameModeType.MOBA, bots: false).Load();

    public void Dispose() => match.Dispose();

    [Fact]
    public void A_broken_crate_leaves_a_card_and_is_whole_again_after_its_time()
    {
        var crate = Find(ObstacleType.Prevent);
        int cards = 0, tries = 0;
        // Twenty tries bound the loop; if no card has come by then, the count of 0 fails the next
        // assertion.
        while (cards == 0 && tries++ < 20)
        {
            crate.OnSpawn(crate.LogicPos);
            crate.DecreaseHP(match.Root.mainPlayer, crate.hp, AttackType.Skill);
            cards = SkillManager.skills.Count(static skill => skill.isSkillCard);
        }
        Assert.Equal(1, cards);
        match.Play(59);
        Assert.True(crate.IsDead);
        match.Play(2);
        Assert.True(crate.IsFullHP);
    }

    [Fact]
    public void The_traps_of_a_broken_piece_fight_for_whoever_broke_it_and_it_comes_back_after_the_last()
    {
        var piece = Find(ObstacleType.Form);
        var me = match.Root.mainPlayer;
        me.Pos = piece.LogicPos + new FixVector2(35, 0);
        // Strong enough to break the piece with a single plain attack from 35 units to its right.
        me.pyAtk = me.criticalPower = 5000;
        match.Root.gameMode.mapConfig.PitfallSkill.Remove("Trap_Nest");  // is over at once
        SkillBase trap = null;
        for (int i = 0; i < 10 && trap is null; i++)
        {
            piece.OnSpawn(piece.LogicPos);
            me.AttackManual(FixVector2.zero, new FixVector2(-1, 0));
            match.Play(1);
            trap = SkillManager.skills.Find(static skill => skill.isTrap);
        }
        Assert.Equal(me.camp, trap.camp);
        match.Play(46);
        Assert.True(piece.IsDead);
        match.Play(46);
        Assert.True(piece.IsAlive);
    }

    /// <summary>
    /// First throws if the map has no living piece of that type.
    /// </summary>
    private static BrokenObstacle Find(ObstacleType type) =>
        BrokenObstacleManager.Ins.allBrokenObstacles.First(piece => piece.obstacleType == type && piece.IsAlive);
}
