using System.IO;
using Game.Tests.Account;
using ZyQ;

namespace Game.Tests.Online;

/// <summary>
/// Two in one battle, and the lines of one of them break at every moment: behind each message, while the battle runs, while it loads anew
/// and while he catches up with it, and behind each message of the login that leads back there. He finds the same battle as the one who stayed.
/// </summary>
public sealed class CutAnywhereTests : IDisposable
{
    private const int Torvin = 11000001;
    private const float Step = 0.01f;

    private static readonly ClientProcess process = new("who stays");

    private readonly OwnServer own = new(hasScreens: true, hasLine: true);
    private readonly HashSet<string> told = [];
    private readonly CutLine battle;
    private readonly dynamic other;

    public CutAnywhereTests()
    {
        own.Root.isBattleUseKcp = false;
        own.Lines.Add(battle = new CutLine(own.Server.World.Battles.Port));
        own.Line.Passing = message =>
        {
            if (message is game.MatchOkNtf match)
                match.battlePort = battle.Port;
            else if (message is game.LoginEndNtf { battleRun: true } end)
                end.battlePort = battle.Port;
        };
        other = process.Start(typeof(EveningClient), Guid.NewGuid().ToString(), own.Server.Server.Port);
        own.Beside = () =>
        {
            other.Frame(Step);
            own.Server.Run(Step);
            // Catching up takes many drawn frames.
            own.Host.SecondsPerLook = own.Root.isRoundProcessing && own.Root.IsLoading() ? 0.001 : 0;
        };
        own.Until(() => other.IsUnknown);
        other.Raise("CreateRole", new object[] { "Bert", 10 });
        own.Until(() => other.IsHome);
        UIEventSystem.DispachEvent(ZyQUIEvent.SingleMatch, Torvin, game.GameMode.MOBA, 10);
        other.Raise("SingleMatch", new object[] { Torvin, (int)game.GameMode.MOBA, 10 });
        own.Until(() => IsThere() && other.IsPlaying && other.FrameCount > 60);
    }

    public void Dispose()
    {
        other.Close();
        own.Dispose();
    }

    [Fact]
    public void The_battles_line()
    {
        var mode = own.Root.gameMode;
        // Behind the way back frames come without end.
        for (int cut = 0; cut < 10; cut++)
        {
            Lose(battle);
            battle.CutBehind(cut);
            own.Until(() => battle.IsCut);
            own.Until(static () => !IsThere());
            Return();
            // It was at hand all the time.
            Assert.Same(mode, own.Root.gameMode);
        }
    }

    /// <summary>What breaks next is the login that leads back, or the battle's line on which he asks for all frames, loads, and computes them.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_accounts_line_and_then_another(bool isLogin)
    {
        var next = isLogin ? own.Line : battle;
        int cut = 0;
        do
        {
            Lose(own.Line);
            // Several times in a row: a battle isn't long enough for a whole way back behind each message.
            for (int i = 0; i < 3 && (i == 0 || next.IsCut); i++)
            {
                next.CutBehind(cut++);
                // The battle's line brings frames without end, so it always breaks.
                own.Until(() => WayOn.Take(told) && isLogin && IsThere() || next.IsCut);
            }
            Return();
        }
        while (next.IsCut && (isLogin || cut < 12));
        Assert.InRange(cut, 12, 60);
    }

    private static bool IsThere() => WayOn.State == "Battle" && LocalBattle.IsRunning && GameLogicProcess.IsConnected() && Login.IsConnectedGameServer();

    private void Lose(CutLine line)
    {
        line.CutBehind(0);
        own.Until(static () => !IsThere());
    }

    private void Return()
    {
        int away = GameLogicProcess.FrameCount;
        own.Until(() =>
        {
            if (!WayOn.Take(told) || !IsThere() || own.Lines.Exists(static line => line.IsIdle) || Math.Abs(GameLogicProcess.FrameCount - (int)other.FrameCount) >= 4)
                away = GameLogicProcess.FrameCount;
            // A line that has just ended may still seem whole, but it brings no frames.
            return GameLogicProcess.FrameCount > away + 8;
        }, Describe);
        // From here on nobody reads what stands before him.
        own.Lines.ForEach(static line => line.Spare());
        var me = own.Root.mainPlayer;
        var place = me.LogicPos;
        GameLogicProcess.AutoMoveStart(new Vec2(place.x > (Fix64)500 ? -1 : 1, 0));
        own.Until(() => me.IsDead || me.LogicPos != place, Describe);
        GameLogicProcess.AutoMoveStop();
        Assert.Null(DigestTrace.FindFirst(Steps(Trace()), Steps(other.Trace()), out int compared));
        Assert.True(compared > 30, $"{compared} steps compared");
        Assert.Empty(Ledger.Differences(own.Account));
    }

    private string Describe() =>
        $"he stands at {WayOn.State}, at frame {GameLogicProcess.FrameCount} of {other.FrameCount}, behind {own.Line.Last} and {battle.Last}";

    private static IEnumerable<StepDigest> Steps(byte[] trace) => DigestTrace.Read(new MemoryStream(trace));

    private static byte[] Trace()
    {
        var stream = new MemoryStream();
        BattleDigests.Save(stream);
        return stream.ToArray();
    }
}
