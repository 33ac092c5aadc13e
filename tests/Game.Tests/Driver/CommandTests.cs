/*
 * Follows commands both ways: player input gathered by GameLogicProcess until it is sent, and
 * encoded commands carried out by a running battle. For the sending side, Record puts a Recorder
 * in place of the network and Pump moves the clock before asking for a send. For the receiving
 * side, battle.Walk or battle.SendRaw hands in a command and battle.Step plays it, after which the
 * heroes' places are compared.
 */
using Game.Tests.Battle;
using Protocol;
using ZyQ;

namespace Game.Tests.Driver;

/// <summary>From input to the frame, and from the frame to the hero.</summary>
public sealed class CommandTests : IDisposable
{
    private readonly TestBattle battle = new();
    private readonly Player me;
    private readonly Player enemy;
    private readonly Recorder sent = new();

    public CommandTests()
    {
        me = battle.AddHero("Hero_Torvin", Camp.Blue, 300, 300);
        enemy = battle.AddHero("Hero_Wrenna", Camp.Red, 600, 600);
        // The heroes settle for two steps first. Then logging is kept, and Take drops what the
        // setup wrote.
        battle.Step(2);
        Log.Kept = true;
        Log.Take();
    }

    public void Dispose()
    {
        Log.Kept = false;
        battle.Dispose();
    }

    /// <summary>
    /// Rows of bytes that can't be decoded, name unknown things, carry values that aren't numbers
    /// or lack their payload.
    /// </summary>
    public static TheoryData<string, byte[]> Hostile()
    {
        int user = TestBattle.MainUser + 1;
        var nan = new game.Vector2 { x = float.NaN, y = float.NaN };
        var data = new TheoryData<string, byte[]>
        {
            { "broken bytes", [0x0A, 0xFF, 0xFF, 0xFF] },
            { "no bytes", [] },
            { "unknown user", Bytes(new game.GameCmd { userId = 99, ct = game.CmdType.ct_gohome }) },
            { "unknown kind", [.. Bytes(new game.GameCmd { userId = user }), 0x10, 77] },
            { "not a number", Bytes(new game.GameCmd { userId = user, ct = game.CmdType.ct_automovestart, asmCmd = new game.AutoMoveStartCmd { dir = nan } }) },
            { "no vector", Bytes(new game.GameCmd { userId = user, ct = game.CmdType.ct_automovestart, asmCmd = new game.AutoMoveStartCmd() }) },
            { "town walk outside the town", Bytes(new game.GameCmd { userId = user, ct = game.CmdType.ct_automovestart_lobby, asmLobbyCmd = new game.AutoMoveLobbyCmd { dir = nan, pos = new game.Vector2 { x = 9 } } }) },
            { "unknown skill", Bytes(new game.GameCmd { userId = user, ct = game.CmdType.ct_useskill, ukCmd = new game.UserSkillCmd { skillId = -5 } }) },
            { "unknown card", Bytes(new game.GameCmd { userId = user, ct = game.CmdType.ct_useskillcard, uscCmd = new game.UserSkillCmd { skillId = -5 } }) },
        };
        // One command without payload for every kind, so a kind added to the enum is tested
        // without a new row.
        foreach (var kind in Enum.GetValues<game.CmdType>())
            data.Add($"empty {kind}", Bytes(new game.GameCmd { userId = user, ct = kind }));
        return data;
    }

    [Theory]
    [InlineData(0.001f, 0.001f)]
    [InlineData(0.0003f, 0)]
    [InlineData(0.02f, -0.03f)]
    [InlineData(300, 400)]
    public void No_order_walks_faster_than_another(float x, float y)
    {
        // A direction of length 1 sets the pace. The orders compared with it range from a length
        // of 0.0003 to 500 (300, 400).
        battle.Walk(me, 0.6f, 0.8f);
        battle.Step(2);
        var from = me.LogicPos;
        battle.Step(10);
        float pace = (float)(me.LogicPos - from).magnitude;
        battle.Walk(me, x, y);
        // Two steps let the new order take hold before the distance is measured.
        battle.Step(2);
        from = me.LogicPos;
        battle.Step(10);
        // Up to 3 percent slower is allowed for, but only 0.3 percent faster.
        Assert.InRange((float)(me.LogicPos - from).magnitude, pace * 0.97f, pace * 1.003f);
    }

    [Theory]
    [MemberData(nameof(Hostile))]
    public void Hostile_commands_move_nobody(string what, byte[] data)
    {
        // The text only labels the row; xUnit's analyzers complain about a theory parameter that
        // isn't used.
        Assert.NotEmpty(what);
        var (mine, others) = (me.LogicPos, enemy.LogicPos);
        battle.SendRaw(data);
        // A proper order follows the bad one, to show that the bad one doesn't hold up the
        // commands behind it.
        battle.Walk(me, 1, 0);
        battle.Step(5);
        Assert.Equal(others, enemy.LogicPos);
        Assert.True(me.LogicPos.x > mine.x, "the commands behind it still count");
    }

    [Fact]
    public void Who_fails_in_his_step_stops_nobody_else()
    {
        // Without his state machine this hero's step throws. The error must still come out of
        // Step, but only after the enemy has had his turn.
        me.fsm = null;
        battle.Walk(enemy, 1, 0);
        var from = enemy.LogicPos;
        Assert.ThrowsAny<Exception>(() => battle.Step());
        Assert.NotEqual(from, enemy.LogicPos);
    }

    [Fact]
    public void Each_kind_is_sent_once_with_its_last_values_in_the_order_given()
    {
        Record();
        GameLogicProcess.MoveTo(10.7f, -3.2f);
        GameLogicProcess.AutoMoveStart(new Vec2(1, 0));
        GameLogicProcess.UseEmoji("wave");
        // Replaces the values of the waiting start but keeps its place before the emoji, so three
        // commands go out and not four.
        GameLogicProcess.AutoMoveStart(new Vec2(0, 1));
        Pump(0.07);
        Assert.Equal(new[] { game.CmdType.ct_move, game.CmdType.ct_automovestart, game.CmdType.ct_useemoji }, sent.Kinds);
        Assert.Equal(new[] { 0, 1, 2 }, sent.Cmds.Select(cmd => cmd.id));
        // Places are rounded down, not towards zero: 10.7 gives 10 and -3.2 gives -4.
        Assert.Equal((10f, -4f), (sent.Cmds[0].mvCmd.pos.x, sent.Cmds[0].mvCmd.pos.y));
        Assert.Equal((0f, 1f), (sent.Cmds[1].asmCmd.dir.x, sent.Cmds[1].asmCmd.dir.y));
    }

    [Fact]
    public void The_first_step_of_a_standing_hero_goes_out_at_once_and_later_ones_wait()
    {
        Record();
        Pump(0.07);
        // An unrelated command goes out first, so that the wait has just begun again. Otherwise
        // the start might leave only because its time had come.
        GameLogicProcess.UseEmoji("start the clock");
        Pump(0.001);
        sent.Cmds.Clear();
        GameLogicProcess.AutoMoveStart(new Vec2(1, 0));
        Pump(0.001);
        Assert.Single(sent.Cmds);
        GameLogicProcess.AutoMoveStart(new Vec2(0, 1));
        Pump(0.001);
        // The change of direction stays behind after 0.001 and leaves once the 0.07 have passed.
        Assert.Single(sent.Cmds);
        Pump(0.07);
        Assert.Equal(2, sent.Cmds.Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_stop_overtakes_the_start_that_waits_and_harms_no_later_one(bool immediately)
    {
        battle.Root.immediatelySendCommond = immediately;
        Record();
        GameLogicProcess.AutoMoveStart(new Vec2(1, 0));
        GameLogicProcess.AutoMoveStop();
        Pump(0.001);
        // The start was still waiting, so the stop goes out alone. If both were sent, or the start
        // came after, the hero would walk on.
        Assert.Equal(new[] { game.CmdType.ct_automovestop }, sent.Kinds);
        GameLogicProcess.AutoMoveStart(new Vec2(1, 0));
        Pump(0.07);
        Assert.Equal(game.CmdType.ct_automovestart, sent.Kinds.Last());
    }

    [Fact]
    public void A_replay_takes_no_input()
    {
        Record();
        GameLogicProcess.IsReplaying = true;
        GameLogicProcess.AutoMoveStart(new Vec2(1, 0));
        GameLogicProcess.GoHome();
        // A whole second is far longer than the usual wait, so nothing can still be held back.
        Pump(1);
        Assert.Empty(sent.Cmds);
    }

    [Fact]
    public void A_tap_picks_enemy_heroes_in_reach()
    {
        // The tap is 10 away from the enemy. The same tap from his own side finds nobody, and
        // neither does one 200 away.
        Assert.Same(enemy, GameLogicProcess.TestSelectTarget((int)Camp.Blue, new FixVector2(610, 600)));
        Assert.Null(GameLogicProcess.TestSelectTarget((int)Camp.Red, new FixVector2(610, 600)));
        Assert.Null(GameLogicProcess.TestSelectTarget((int)Camp.Blue, new FixVector2(800, 600)));
    }

    /// <summary>His own side sees an invisible hero, the others don't: both must read a tap alike.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_tap_picks_no_invisible_hero_whoever_looks_on(bool isDrawn)
    {
        enemy.CanBeSearched = false;
        // The look is switched apart from CanBeSearched and stays as it is for the second tap, so
        // an undrawn hero must still be picked once he can be searched.
        enemy.HideLook(!isDrawn);
        Assert.Null(GameLogicProcess.TestSelectTarget((int)Camp.Blue, new FixVector2(610, 600)));
        enemy.CanBeSearched = true;
        Assert.Same(enemy, GameLogicProcess.TestSelectTarget((int)Camp.Blue, new FixVector2(610, 600)));
    }

    private static byte[] Bytes(game.GameCmd cmd) => Messages.Encode(cmd);

    private void Record() => GameLogicProcess.foker = sent;

    private void Pump(double seconds)
    {
        // The clock has to move first, because SendCommand decides by the time passed what may
        // leave.
        battle.Host.Advance(seconds);
        GameLogicProcess.SendCommand();
    }

    private sealed class Recorder : NetFoker
    {
        public List<game.GameCmd> Cmds { get; } = new();
        public IEnumerable<game.CmdType> Kinds => Cmds.Select(cmd => cmd.ct);

        /// <summary>
        /// Keeps a copy, so that later changes to the command object can't alter what was recorded.
        /// </summary>
        public override void AddGameCmdImp(game.GameCmd cmd) => Cmds.Add(cmd.Clone());
    }
}
