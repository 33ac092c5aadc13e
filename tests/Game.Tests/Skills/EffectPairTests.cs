using Game.Tests.Modes;
using ZyQ;

namespace Game.Tests.Skills;

public sealed class EffectPairTests
{
    private const int Tried = 1500;

    /// <summary>A part of all pairs; `bench pairs` walks through them all.</summary>
    [Fact]
    public void Whatever_meets_leaves_everybody_as_he_was()
    {
        using var match = new TestMatch(GameModeType.MOBA, bots: false).Load();
        var pairs = new EffectPairs();
        var cases = pairs.Cases.ToArray();
        var random = new Random(1);
        var faults = new List<string>();
        for (int i = 0; i < Tried; i++)
        {
            var pair = cases[random.Next(cases.Length)];
            faults.AddRange(pairs.Try(pair).Select(fault => $"{pair}: {fault}"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Take(20)));
    }
}
