using Game.Tests.UI;
using ZyQ;

namespace Game.Tests.Modes;

/// <summary>The modes that are about force: who leads, who counts down, what the dead leave.</summary>
public sealed class ForceTests
{
    // Totals of Blue and Red in turn, as shares of what is needed to win, and whose countdown runs behind the last of them.
    [Theory]
    [InlineData(Camp.Blue, 10, 8)]
    [InlineData(Camp.Yellow, 10, 8, 10, 10)]
    [InlineData(Camp.Red, 10, 8, 10, 11)]
    [InlineData(Camp.Blue, 11, 12, 13, 12)]
    [InlineData(Camp.Red, 12, 0, 12, 13)]
    [InlineData(Camp.Yellow, 10, 2, 9, 2)]
    [InlineData(Camp.Yellow, 9, 0)]
    public void The_countdown_belongs_to_who_leads_with_enough(Camp expected, params int[] totals)
    {
        using var match = new TestMatch(GameModeType.ForceRite).Load();
        var rite = (ForceRiteGameMode)match.Root.gameMode;
        int extra = DataManager.Constant.Fr__WinMineral - 10;
        for (int i = 0; i < totals.Length; i += 2)
        {
            rite.bluePlayers[0].Force = totals[i] + extra;
            rite.redPlayers[0].Force = totals[i + 1] + extra;
            rite.OnForceChanged();
        }
        Assert.Equal(expected, rite.curCountDownCamp);
        Assert.Equal(expected != Camp.Yellow, rite.itCountDown is not null);
    }

    [Fact]
    public void The_map_shows_the_golem_where_it_stands()
    {
        using var match = new TestMatch(GameModeType.ForceRite, shows: true).Load();
        var altar = SkillManager.skills.OfType<SkillAltar>().Single();
        var map = UIBattle.Ins.miniMap;
        Assert.Equal(map.TransformToMap(altar.LogicPos.ToVector2), altar.miniMapIcon.Transform.LocalPosition.XY);
    }

    [Fact]
    public void Both_sides_see_who_is_about_to_win()
    {
        using var match = new TestMatch(GameModeType.ForceRite, shows: true).Load();
        var rite = (ForceRiteGameMode)match.Root.gameMode;
        int enough = DataManager.Constant.Fr__WinMineral;
        (match.Root.mainPlayer.camp == Camp.Blue ? rite.bluePlayers : rite.redPlayers)[0].Force = enough;
        rite.OnForceChanged();
        match.Play(2.1);
        Assert.Equal(rite.curCountDown.ToString(), UIBattle.Ins.Our_CountdownText.Read());
        Assert.Contains(enough.ToString(), UIBattle.Ins.goalLine.Read());
        Assert.False(UIBattle.Ins.Enemy_CountdownText.Object.Active);
    }

    [Theory]
    [InlineData(new[] { 30, 20, 20, 10 }, new[] { 1, 3, 3, 4 })]
    [InlineData(new[] { 7, 7, 7, 7 }, new[] { 4, 4, 4, 4 })]
    [InlineData(new[] { 0, 0, 0, 0 }, new[] { 4, 4, 4, 4 })]
    [InlineData(new[] { 30, 20, 20, 20 }, new[] { 1, 4, 4, 4 })]
    [InlineData(new[] { 5, 9, 9, 6 }, new[] { 4, 2, 2, 3 })]
    public void Equal_camps_share_the_lowest_place_of_their_tie(int[] forces, int[] places)
    {
        using var match = new TestMatch(GameModeType.AbysmDungeon, playersPerCamp: 1).Load();
        var abyss = (AbysmDungeonGameMode)match.Root.gameMode;
        foreach (var player in abyss.battlePlayers)
            player.Force = forces[(int)player.camp - 1];
        abyss.OnForceChanged(false);
        for (int position = 0; position < 4; position++)
        {
            int place = abyss.Rank(position) - RoundResult.First + 1;
            Assert.Equal(places[abyss.teamForceDicStart[position].team], place);
        }
    }

    [Theory]
    [InlineData(5, 3)]
    [InlineData(1, 1)]
    [InlineData(0, 0)]
    public void The_dead_of_the_abyss_leave_half_of_their_force(int force, int dropped)
    {
        using var match = new TestMatch(GameModeType.AbysmDungeon, playersPerCamp: 1).Load();
        var abyss = (AbysmDungeonGameMode)match.Root.gameMode;
        var me = match.Root.mainPlayer;
        me.Force = force;
        me.GrowPropertyCount = 9;
        int grows = abyss.grows.Count;
        me.CurHP = 0;
        match.Play(0.2);
        Assert.Equal((force - dropped, dropped), (me.Force, abyss.forces.Count));
        Assert.Equal((7, grows + 2), (me.GrowPropertyCount, abyss.grows.Count));
    }

    [Fact]
    public void The_boss_bursts_out_as_it_weakens()
    {
        using var match = new TestMatch(GameModeType.AbysmDungeon, playersPerCamp: 1).Load();
        var boss = ((AbysmDungeonGameMode)match.Root.gameMode).altarActor;
        match.PlayUntil(boss.IsOpen, 60);
        match.Root.mainPlayer.Pos = boss.LogicPos + new FixVector2(80, 0);
        boss.CurHP = (int)(boss.curMaxHP * 0.85f);
        // What counts is the health before the hit.
        boss.DecreaseHPIgonreBuff((int)(boss.curMaxHP * 0.45f), match.Root.mainPlayer, AttackType.Skill, true);
        Assert.Equal((true, true), (boss.isFirstHp, boss.isSecondHp));
        boss.DecreaseHPIgonreBuff(1, match.Root.mainPlayer, AttackType.Skill, true);
        Assert.Equal((false, false), (boss.isFirstHp, boss.isSecondHp));
        boss.CurHP = 0;
        match.Play(30);
        Assert.False(boss.IsOpen());
    }
}
