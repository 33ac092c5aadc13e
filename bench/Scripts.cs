/*
 * Reports the price of calling a Lua function from C#, once for an empty one with a limit and once
 * for a small sum without.
 */
using System.Diagnostics;
using ZyQ;

namespace Bench;

/// <summary>What it costs when screens and the server leave something to a script.</summary>
public static class Scripts
{
    private const int Calls = 1_000_000;

    public static void Run(Report report, string[] args)
    {
        using var lua = new LuaEnvironment();
        using var nothing = lua.RunAlone("function f() end", "bench", "f");
        using var sum = lua.RunAlone("function f(a, b) return a + b end", "bench", "f");
        report.Limit("call of a function, ns", Time(() => nothing.Call()), 1000);
        report.Value("call with two numbers and a result, ns", Time(() => sum.Call(1, 2)));
    }

    private static double Time(Action call)
    {
        double best = double.MaxValue;
        // Five rounds of 200,000 calls; the quickest round counts, and its time per call includes
        // the loop and the delegate around the script.
        for (int round = 0; round < 5; round++)
        {
            long began = Stopwatch.GetTimestamp();
            for (int i = 0; i < Calls / 5; i++)
                call();
            best = Math.Min(best, Stopwatch.GetElapsedTime(began).TotalNanoseconds / (Calls / 5));
        }
        return Math.Round(best);
    }
}
