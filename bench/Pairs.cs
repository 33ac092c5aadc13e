using Engine;
using Game.Tests.Skills;
using ZyQ;

namespace Bench;

/// <summary>All skills of the content two by two, and each with a fall: what must hold whatever meets. `pairs --first Wrenna_` begins with some.</summary>
internal static class Pairs
{
    public static void Run(Report report, string[] words)
    {
        Log.Least = LogLevel.Error;
        Matches.Begin(GameModeType.MOBA, 7, 1);
        var pairs = new EffectPairs();
        string first = Matches.Word(words, "--first", "");
        int tried = 0;
        int wrong = 0;
        foreach (var pair in pairs.Cases)
        {
            if (!pair.First.StartsWith(first, StringComparison.Ordinal))
                continue;
            tried++;
            foreach (string fault in pairs.Try(pair))
            {
                wrong++;
                Console.WriteLine($"{pair}: {fault}");
            }
        }
        report.Value("pairs", tried);
        report.Limit("faults", wrong, 0);
        GameScene.Reset();
    }
}
