/*
 * Loads matches with their display shown and compares what UIBattle and the hero's bar show with
 * the state of the battle. Two tests leave the battle and start another inside the same TestMatch,
 * to see that nothing set on the display is carried over. They first bring the display into the
 * state that must vanish, then leave, play a moment, start again and wait until LocalBattle runs.
 * Each match is disposed by its using declaration.
 */
using Game.Tests.Modes;
using ZyQ;

namespace Game.Tests.UI;

/// <summary>What the battle's display shows in one mode only.</summary>
public class ModeHudTests
{
    [Fact]
    public void In_the_maw_only_the_own_team_has_faces_at_the_top()
    {
        using var match = new TestMatch(GameModeType.AbysmDungeon, shows: true).Load();
        var me = match.Root.mainPlayer;
        // Both teams are struck down, so a face of the other team would turn up in playerDic if
        // the mode let it in.
        foreach (var hero in ActorManager.GetPlayers())
            hero.DecreaseHP(ActorManager.mapActor, 1_000_000, AttackType.Common);
        match.Play(1);
        Assert.All(UIBattle.Ins.playerDic.Keys, hero => Assert.Equal(me.camp, hero.camp));
        Assert.Equal(UIBattle.Ins.curReliveCD.ToString(), me.icon.text.Read());
    }

    [Fact]
    public void The_skull_of_the_last_boss_is_gone_in_the_next_battle()
    {
        using var match = new TestMatch(GameModeType.AbysmDungeon, shows: true).Load();
        var me = match.Root.mainPlayer;
        UIBattle.Ins.SetBossDeathEffect(me.camp);
        // Proves that a skull was lit before the battle is left; without this the last assertion
        // would pass even if none had ever been shown.
        Assert.Contains(UIBattle.Ins.abysmDungeonBossDeathUI, static skull => skull.Active);
        LocalBattle.Leave();
        match.Play(0.5);
        Assert.True(LocalBattle.Start(GameModeType.AbysmDungeon, me.heroId, AIDifficultyLevel.Novice, 2));
        Assert.True(match.PlayUntil(static () => LocalBattle.IsRunning, 30));
        Assert.DoesNotContain(UIBattle.Ins.abysmDungeonBossDeathUI, static skull => skull.Active);
    }

    [Fact]
    public void Nothing_of_a_match_stands_in_the_next()
    {
        using var match = new TestMatch(GameModeType.MOBA, shows: true, hero: "Hero_Vesk").Load();
        var me = match.Root.mainPlayer;
        match.Play(1);
        me.CurXP = me.maxXP;
        Assert.True(me.UseSkill("Vesk_Reap", FixVector2.zero, new FixVector2(1, 0), null));
        // The used skill has to switch its indicator off first, for the end of the test expects it
        // on again for all fixed buttons. The wait ends after three seconds at most.
        Assert.True(match.PlayUntil(() => !UIBattle.Ins.GetFixedSkillButton("Vesk_Reap").isShowIndicator, 3));
        UIBattle.Ins.ShowAniSignal(me, 31);
        UIBattle.Ins.SetAbysmGameTimeTips(180);
        // The signal must be there now, or finding the layout empty in the next match would say
        // nothing.
        Assert.NotEmpty(UIBattle.Ins.SignalLayout.Children);
        LocalBattle.Leave();
        match.Play(0.2);
        Assert.True(LocalBattle.Start(GameModeType.MOBA, me.heroId, AIDifficultyLevel.Novice, 2));
        Assert.True(match.PlayUntil(static () => LocalBattle.IsRunning, 30));
        Assert.Empty(UIBattle.Ins.SignalLayout.Children);
        Assert.False(UIBattle.Ins.abysm_TimeText.Object.Parent.SelfActive);
        Assert.All(UIBattle.Ins.fixedSkillButtons, static button => Assert.True(button.isShowIndicator));
    }

    [Fact]
    public void Only_a_ghost_has_a_bar_for_the_time_that_is_left_to_him()
    {
        using var match = new TestMatch(GameModeType.Dungeon, shows: true).Load();
        var me = match.Root.mainPlayer;
        Assert.False(Bar().Active);
        // A blow of a million from the map kills him; he turns into a ghost some time later, hence
        // the wait.
        me.DecreaseHP(ActorManager.mapActor, 1_000_000, AttackType.Common);
        Assert.True(match.PlayUntil(me.IsGhost, 10));
        match.Play(1);
        float left = Bar().Child("ULT_Bar").Get<Image>().Fill;
        match.Play(1);
        Assert.True(Bar().Active);
        // One second must take at least 0.01 off the fill. The floor of 0.1 makes sure that the
        // bar has not simply dropped to empty.
        Assert.InRange(Bar().Child("ULT_Bar").Get<Image>().Fill, 0.1f, left - 0.01f);
        Assert.True(match.PlayUntil(() => !me.IsGhost(), 60));
        Assert.False(Bar().Active);

        SceneObject Bar() => me.tmHPBar.Child("ULT_Bar_BG");
    }
}
