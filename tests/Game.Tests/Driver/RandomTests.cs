/*
 * Checks the random draws and the clock that battle logic depends on. Draws go through
 * GameLogicProcess, which counts them, or straight to a BattleRandom with a given seed; the clock
 * is moved by logic steps from the TestBattle.
 */
using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.Driver;

public sealed class RandomTests : IDisposable
{
    private readonly TestBattle battle = new(7, []);

    public void Dispose() => battle.Dispose();

    [Fact]
    public void Every_draw_counts_and_stays_in_its_range()
    {
        for (int i = 0; i < 500; i++)
        {
            var drawn = GameLogicProcess.RandomRange((Fix64)0.5f, (Fix64)1.5f);
            Assert.True(drawn >= Fix64.Zero && drawn <= (Fix64)0.99f);
            Assert.InRange(GameLogicProcess.RandomRange(-3, 4), -3, 3);
        }
        Assert.Equal(5, GameLogicProcess.RandomRange(5, 5));
        // Two draws in each of 500 rounds and the one with equal ends make 1001, so a draw without
        // a choice counts too.
        Assert.Equal(1001, GameLogicProcess.randomCount);
        Assert.Equal("1001", GameLogicProcess.GetLogicCrc());
    }

    [Theory]
    [InlineData(100, true, false, 1000, 1000)]
    [InlineData(0, true, false, 0, 0)]
    [InlineData(30, true, false, 240, 360)]
    [InlineData(30, false, true, 640, 760)]
    public void Probabilities_are_in_percent(int percent, bool lessThan, bool equal, int least, int most)
    {
        int hits = 0;
        for (int i = 0; i < 1000; i++)
            hits += GameLogicProcess.RandomProbability(percent, lessThan, equal) ? 1 : 0;
        // Of 1000 draws at 30 percent about 300 hit with lessThan. With equal alone it is about
        // 700, the other side of the same limit.
        Assert.InRange(hits, least, most);
    }

    // These numbers are part of the format of records: they may never change.
    [Fact]
    public void One_seed_gives_one_sequence_forever()
    {
        var random = new BattleRandom(12345);
        Assert.Equal(Expected, Enumerable.Range(0, 6).Select(_ => random.Next(0, 1000)).ToArray());
    }

    private static readonly int[] Expected = [133, 204, 119, 176, 506, 337];

    [Fact]
    public void The_clock_follows_the_frames_alone()
    {
        battle.Step(30);
        Assert.Equal(274, GameTime.deltaTime.RawValue);
        // Thirty deltas of 274 would give only 8220, so time isn't a sum of rounded steps. It
        // follows the 30 times 67 = 2010 ms of curTick.
        Assert.Equal(8232, GameTime.time.RawValue);
        Assert.Equal((Fix64)2010, GameTime.curTick);
        battle.Draw(3);
        Assert.Equal(8232, GameTime.time.RawValue);
    }
}
