/*
 * Plays the end of a round on a TestBattle and checks what it leaves behind: honour flags on the
 * heroes, scores, weekly gold and the report to the server. State passes through statics such as
 * BettleField, GameLogicProcess and Login.userData, so a test writes its inputs there first, then
 * calls the method and reads the results back from the same places. The online test puts a
 * recording connection in place of the real one to see which message leaves and when the round
 * ends.
 */
using Game.Tests.Battle;
using Protocol;
using ZyQ;

namespace Game.Tests.Driver;

/// <summary>Honours, best players, rewards and the report to the server.</summary>
public sealed class ResultTests : IDisposable
{
    private readonly TestBattle battle = new();

    public void Dispose() => battle.Dispose();

    private GameManager Root => battle.Root;

    /// <summary>
    /// Blue has a tie at 5 kills, so heroes 2 and 3 both get the flag, and red's 7 does not take it
    /// from them. The expected array follows the order in which the heroes were added.
    /// </summary>
    [Fact]
    public void The_best_of_each_camp_are_honoured_together()
    {
        var weak = Hero(Camp.Blue, 1, kills: 3);
        var one = Hero(Camp.Blue, 2, kills: 5);
        var other = Hero(Camp.Blue, 3, kills: 5);
        var red = Hero(Camp.Red, 4, kills: 7);
        Hero(Camp.Red, 5, kills: 0);
        Root.isRoundProcessing = false;
        Root.EndRound(RoundResult.Win);
        Assert.Equal(new[] { one, other, red }, ActorManager.GetPlayers().Where(player => Has(player, StatField.MostKill)));
        // No assists were counted, and a best value of zero earns no honour.
        Assert.DoesNotContain(ActorManager.GetPlayers(), player => Has(player, StatField.Assist));
        // Heroes 2 and 3 are level, and the one added first is named. A camp without heroes yields
        // 0 instead of failing.
        Assert.Equal(2, Root.GetMVPUserIdByCamp(Camp.Blue));
        Assert.Equal(0, Root.GetMVPUserIdByCamp(Camp.Pink));
        Assert.True(weak.IsAlive);
    }

    /// <summary>
    /// An expected value of -1 stands for the cap from the constants, which 10000 kills must reach.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 5, 0, 0.5f)]
    [InlineData(2, 1, 0, 1, 3.1f)]
    [InlineData(0, 0, 0, 0, 0f)]
    [InlineData(10000, 0, 0, 0, -1f)]
    public void The_score_has_one_decimal_and_a_cap(int kills, int assists, int deaths, int force, float expected) =>
        Assert.Equal(expected < 0 ? DataManager.Constant.MvpHighestScore : expected, Root.ComputeMVPScore(kills, assists, deaths, force));

    /// <summary>
    /// An aboveCap of 0 starts the week at zero gold, other values start it at the cap plus that
    /// number. From 50 below the cap, a win of 100 pays 50 and ends on the cap. From 70 above it,
    /// nothing is paid and the total is not pulled down.
    /// </summary>
    [Theory]
    [InlineData(0, 100, 100, 100)]
    [InlineData(-50, 100, 50, 0)]
    [InlineData(70, 100, 0, 70)]
    public void Gold_stops_at_the_weeks_cap(int aboveCap, int won, int gained, int above)
    {
        int cap = Root.GetFightGoldWeekMax();
        Login.userData.acccumulateGoldInWeek = aboveCap == 0 ? 0 : cap + aboveCap;
        Root.UpdateRewardGold(won);
        Assert.Equal(gained, Login.userData.curRewardGold);
        Assert.Equal(aboveCap == 0 ? above : cap + above, Login.userData.acccumulateGoldInWeek);
    }

    /// <summary>
    /// The result is seen from the player's side, while winId names the camp: 2 for blue, 1 for
    /// red, 0 for a draw. A loss for blue is therefore reported as 1.
    /// </summary>
    [Theory]
    [InlineData(Camp.Blue, RoundResult.Win, 2)]
    [InlineData(Camp.Blue, RoundResult.Lose, 1)]
    [InlineData(Camp.Red, RoundResult.Win, 1)]
    [InlineData(Camp.Red, RoundResult.Draw, 0)]
    public void The_report_names_the_winner(Camp mine, RoundResult result, int winner)
    {
        var me = battle.AddHero("Hero_Torvin", mine, 300, 300);
        BettleField.StatSetValue((int)StatField.MyScore, 9);
        BettleField.StatSetValue((int)StatField.EnemyScore, 4);
        BettleField.StatSetValue(me.Object, (int)StatField.ThreeKill, true);
        BettleField.StatSetValue(me.Object, (int)StatField.FourKill, true);
        Root.redUseGameInfoList = new List<game.UserGameInfo>();
        Root.blueUseGameInfoList = new List<game.UserGameInfo>();
        (mine == Camp.Red ? Root.redUseGameInfoList : Root.blueUseGameInfoList).Add(new game.UserGameInfo { userId = me.userID, roleName = "me" });

        var report = new game.GameOverReq();
        GameLogicProcess.SetMatchGameOverInfo(report, result);
        Assert.Equal(winner, report.binfo.winId);
        // Team 1 is red and team 2 is blue, so the player's own 9 must change sides with his camp.
        Assert.Equal((9, 4), mine == Camp.Red ? (report.binfo.team1Diamonds, report.binfo.team2Diamonds) : (report.binfo.team2Diamonds, report.binfo.team1Diamonds));
        var member = Assert.Single(mine == Camp.Red ? report.binfo.team1 : report.binfo.team2);
        // The higher honour does not replace the lower one; both icons are listed, three kills
        // first.
        Assert.Equal(new[] { SingleHonor.ThreeKill, SingleHonor.FourKill }.Select(IconOf), member.honors);
    }

    [Fact]
    public void The_dungeons_report_is_sealed()
    {
        battle.AddHero("Hero_Torvin", Camp.Blue, 300, 300);
        // Key and rank must be in place before the report is filled, because the seal is computed
        // from both. A new report for each call keeps earlier contents out of the comparison.
        string Seal(string key, int rank)
        {
            GameLogicProcess.prvCrc = key;
            BettleField.StatSetValue((int)StatField.DungeonRank, rank);
            var report = new game.GameOverReq();
            GameLogicProcess.SetDungeonGameOverInfo(report);
            return report.ginfo.crc;
        }
        Assert.Matches("^[0-9a-f]{32}$", Seal("key", 1));
        Assert.Equal(Seal("key", 1), Seal("key", 1));
        Assert.NotEqual(Seal("key", 1), Seal("key", 2));
        Assert.NotEqual(Seal("key", 1), Seal("other", 1));
    }

    [Fact]
    public void Online_the_round_waits_for_the_servers_notice()
    {
        var source = new Server();
        GameLogicProcess.foker = source;
        GameLogicProcess.isOnline = true;
        ProtoCommandDispatcher.Create();
        ProtoCommandDispatcher.Instance.SetCommandHandle(new CommandHandlerBase());
        battle.AddHero("Hero_Torvin", Camp.Blue, 300, 300);
        Root.redUseGameInfoList = Root.blueUseGameInfoList = new List<game.UserGameInfo>();

        // Online, EndRound sends the report and leaves isRoundEnding unset. The server's notice
        // sets it and also drops the connection.
        Root.EndRound(RoundResult.Win);
        Assert.Equal(new[] { "game.GameOverReq" }, source.Sent);
        Assert.False(Root.isRoundEnding);
        GameLogicProcess.OnGameOverNtf(new game.GameOverNtf());
        Assert.True(Root.isRoundEnding);
        Assert.Null(GameLogicProcess.foker);
    }

    private static int IconOf(SingleHonor honour) => DataManager.GameData.GetSingleHonorConfigBySingleHonor(honour).HonorIconId;

    private static bool Has(Player player, StatField flag) => BettleField.GetBoolValue(player.Object, (int)flag);

    /// <summary>
    /// Spreads the heroes by user number, 50 units apart, so user 1 stands at 350 and user 5 at
    /// 550.
    /// </summary>
    private Player Hero(Camp camp, int userId, int kills)
    {
        var hero = battle.AddHero("Hero_Torvin", camp, 300 + userId * 50, 300, userId);
        BettleField.StatSetValue(hero.Object, (int)StatField.KillCount, kills);
        return hero;
    }

    private sealed class Server : NetFoker
    {
        public List<string> Sent { get; } = new();

        /// <summary>
        /// Keeps the name alone, which is enough to check what was sent and in which order.
        /// </summary>
        public override void SendMsg(IMessage msg) => Sent.Add(msg.FullName);
    }
}
