/*
 * Runs single screen actions beside a battle and checks the state and variables they end in. A
 * test builds a TestBattle or loads a TestMatch, then starts an ActionRun on the same host, so
 * that the action is already listening when the test sends an event, changes a stat or lets time
 * pass. Good and Bad tell which event the action sent, and Start that it is still waiting. Events,
 * roster, faults, stored values and the replay flag are static; tests that change the last ones in
 * a lasting way put them back or compare with the value before.
 */
using Game.Tests.Battle;
using Game.Tests.Modes;
using ZyQ;

namespace Game.Tests.UI.Actions;

/// <summary>Screens that follow a battle.</summary>
public class BattleActionTests
{
    [Fact]
    public void A_screen_reads_the_board_of_a_player()
    {
        using var battle = new TestBattle();
        battle.AddHero("Hero_Torvin", Camp.Blue, 0, 0);
        var second = battle.AddHero("Hero_Wrenna", Camp.Blue, 5, 0);
        BettleField.StatSetValue(second.Object, (int)StatField.KillCount, 3);
        // The text goes into the machine as it is, so only its first line gets the indent of the
        // state; the others bring four blanks of their own.
        using var run = new ActionRun("kills : int; none : int = 7; all : int", """
            GetPlayerBattleData camp=Blue index=2 statFields=[KillCount] storeObjects=[$kills]
                GetPlayerBattleData camp=Blue index=0 statFields=[KillCount] storeObjects=[$none]
                GetStatFieldInfo statField=KillCount isMainPlayer=true storeObject=$all
            """, battle.Host);
        // An index counts from 1: 2 finds the second hero with 3 kills, while 0 finds nobody and
        // leaves the variable at 7. The main player is the first hero and has no kills. None of
        // these actions lasts, so the state ends in Done.
        Assert.Equal(("Done", 3, 7, 0), (run.State, (int)run["kills"], (int)run["none"], (int)run["all"]));
    }

    /// <summary>
    /// Without isAlly the altar action passes over a true. The player's event is taken for the main
    /// player only, and an argument that isn't an actor, such as 5, is passed over as well.
    /// </summary>
    [Theory]
    [InlineData("ListenAltarHoldEvent isAlly=true", ZyQEvent.EVENT_HOLD_ALTAR, true, "Good")]
    [InlineData("ListenAltarHoldEvent", ZyQEvent.EVENT_HOLD_ALTAR, true, "Start")]
    [InlineData("ListenMainPlayerEvent gameEvent=120", 120, "me", "Good")]
    [InlineData("ListenMainPlayerEvent gameEvent=120", 120, "foe", "Start")]
    [InlineData("ListenMainPlayerEvent gameEvent=120", 120, 5, "Start")]
    public void A_screen_hears_what_concerns_its_player(string action, int key, object argument, string state)
    {
        using var battle = new TestBattle();
        var me = battle.AddHero("Hero_Torvin", Camp.Blue, 0, 0);
        var foe = battle.AddHero("Hero_Wrenna", Camp.Red, 100, 0);
        // Something that lasts keeps the state from finishing.
        using var run = new ActionRun("", $"{action} sendEvent=Good\n    Wait time=9", battle.Host);
        // Attributes take only constants, so the rows name the heroes by text and the objects are
        // put in here. The machine changes its state while the event is sent, so no frame is
        // needed before the check.
        BattleEventSystem.DispachEvent(key, argument switch { "me" => me, "foe" => foe, _ => argument });
        Assert.Equal(state, run.State);
    }

    /// <summary>Both are shown on one client only: the others would go on with a battle of their own.</summary>
    [Fact]
    public void A_screen_that_fails_breaks_off_nothing_in_the_battle()
    {
        using var battle = new TestBattle();
        using var run = new ActionRun("", "ListenAltarHoldEvent sendEvent=Good\n    Wait time=9", battle.Host);
        bool heard = false;
        // Added after the screen's own listener, so it hears the event only if the fault of the
        // one before is caught.
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_HOLD_ALTAR, _ => heard = true);
        // The action expects a bool; a text makes it fail.
        BattleEventSystem.DispachEvent(ZyQEvent.EVENT_HOLD_ALTAR, "neither side");
        Assert.True(heard);

        var go = new SceneObject();
        // At 2 kills this divides 12 by zero. The value must be stored all the same, and the fault
        // is the second one counted.
        BettleField.ListenStatChange(go, (int)StatField.KillCount, (int kills) => _ = 12 / (kills - 2));
        BettleField.StatSetValue(go, (int)StatField.KillCount, 2);
        Assert.Equal(2, BettleField.GetIntValue(go, (int)StatField.KillCount));
        Assert.Equal(2, StepFaults.Count);
    }

    [Theory]
    [InlineData(100, "Good")]
    [InlineData(300, "Bad")]
    public void Foes_are_looked_for_after_a_while(float distance, string state)
    {
        using var battle = new TestBattle();
        battle.AddHero("Hero_Torvin", Camp.Blue, 0, 0);
        battle.AddHero("Hero_Wrenna", Camp.Red, distance, 0);
        using var run = new ActionRun("", "ListenMainPlayerRangeHasEnemy yesEvent=Good noEvent=Bad", battle.Host);
        // The search hasn't come yet after 0.8, but it has after 1.2 in all. A foe at 100 is in
        // range then, one at 300 is not.
        battle.Draw(0.8);
        Assert.Equal("Start", run.State);
        battle.Draw(0.4);
        Assert.Equal(state, run.State);
    }

    /// <summary>What the player didn't choose is what the hero brings; a country that nobody gave is written into the roster.</summary>
    [Fact]
    public void A_card_shows_a_player_of_the_match()
    {
        using var battle = new TestBattle();
        // Skin and country are left out on purpose, as the action has to fill both.
        Match.BluePlayerMatchInfoList.Add(new MatchInfo
        {
            matchUserInfo = new game.MatchUserInfo { userId = 5, roleName = "Anna", score = 12 },
            heroId = 11000002,
            loadingProcess = 40,
        });
        using var run = new ActionRun("name : text; skin : int; share : float; stars : int", """
            GetPlayerMatchInfo camp=Blue index=1 roleName=$name skinId=$skin loadingProcess=$share stars=$stars successEvent=Good failEvent=Bad
            """, battle.Host);
        // The skin comes from the hero's data, a loading progress of 40 becomes a share of 0.4,
        // and the score of 12 is shown as stars.
        Assert.Equal(("Good", "Anna", DataManager.GameData.GetHeroInfoById(11000002).SkinId, 0.4f, 12), (run.State, (string)run["name"], (int)run["skin"], (float)run["share"], (int)run["stars"]));
        Assert.Equal(9000, Match.BluePlayerMatchInfoList[0].country);
        // The red side has no entry, so the same index fails there.
        using var none = new ActionRun("", "GetPlayerMatchInfo camp=Red index=1 successEvent=Good failEvent=Bad", battle.Host);
        Assert.Equal("Bad", none.State);
        // The roster is static and would otherwise reach the next test with this player in it.
        Match.Clear();
    }

    /// <summary>The damage is counted for the account, but not again when a record shows it.</summary>
    [Fact]
    public void A_struck_tower_is_heard_of_and_counted()
    {
        using var match = new TestMatch(GameModeType.MOBA).Load();
        var me = match.Root.mainPlayer;
        var tower = match.Root.redTower;
        // Struck before the screen starts and before the stored damage is read, so neither the
        // state nor the difference of 12 comes from this blow.
        tower.Behit(SkillManager.SpawnSkill("Torvin_Attack1", me.camp, me.LogicPos, FixVector2.zero, me));
        using var run = new ActionRun("", "ListenMainPlayerAttackTowerEvent sendEvent=Good\n    Wait time=99", match.Host);
        string key = StoredValues.UserKey("TotalDamageToBase");
        int before = Prefs.GetInt(key);
        // The live round must come first: it adds the 12, and the replayed one then has to leave
        // the sum at that. Both lead to Good, and Again brings the machine back to Start in
        // between.
        foreach (bool isReplay in new[] { false, true })
        {
            GameLogicProcess.IsReplaying = isReplay;
            BattleEventSystem.DispachEvent(ZyQEvent.EVENT_BEHIT, tower, 12, me);
            Assert.Equal(("Good", before + 12), (run.State, Prefs.GetInt(key)));
            run.Again();
        }
        // The flag is static, so it's reset before anything else runs.
        GameLogicProcess.IsReplaying = false;
        // A hit on the player's own tower isn't one that the screen waits for.
        BattleEventSystem.DispachEvent(ZyQEvent.EVENT_BEHIT, match.Root.blueTower, 12, me);
        Assert.Equal("Start", run.State);
    }

    /// <summary>The arena's guards stand for its towers on the way.</summary>
    [Fact]
    public void A_struck_guard_and_a_fallen_one_are_heard_of()
    {
        using var match = new TestMatch(GameModeType.MOBA).Load();
        var me = match.Root.mainPlayer;
        var guard = match.Root.GetMainPlayerClosestEnemyDefenseTower();
        guard.Behit(SkillManager.SpawnSkill("Torvin_Attack1", me.camp, me.LogicPos, FixVector2.zero, me));
        using var struck = new ActionRun("", "ListenMainPlayerAttackTowerEvent isDefenseTower=true sendEvent=Good\n    Wait time=99", match.Host);
        // This event is sent by hand, while the fall below comes from the battle itself.
        BattleEventSystem.DispachEvent(ZyQEvent.EVENT_BEHIT, guard, 12, me);
        using var fallen = new ActionRun("", "ListenDefenseTowerDestroyEvent sendEvent=Good\n    Wait time=99", match.Host);
        // Far more damage than the guard can bear. The second screen was started just before, so
        // it is listening when the guard falls, and the first has to stay in Good meanwhile.
        guard.DecreaseHP(me, 100_000, AttackType.Common);
        Assert.Equal(("Good", "Good"), (struck.State, fallen.State));
    }
}
