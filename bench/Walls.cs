using System.Diagnostics;
using ZyQ;
using ZyQBase;

namespace Bench;

/// <summary>
/// What a step of walking costs in the open and against something: `walls`. A stick that is held against a wall may cost twice as
/// much as one that leads on. The last figures tell how often somebody who holds a key ends up standing.
/// </summary>
public static class Walls
{
    private const int Walks = 3000;
    private const int Steps = 45;

    public static void Run(Report report, string[] words)
    {
        Battles.Begin().Run(1, 1f / 60);
        var me = GameManager.Ins.mainPlayer;
        Fix64 full = (Fix64)me.speed * GameTime.deltaTime;
        var free = new List<double>();
        var held = new List<double>();
        long sum = 0;
        int stuck = Walk(me, isSteered: false, (moved, micros) =>
        {
            sum = sum * 31 + me.LogicPos.x.RawValue * 7 + me.LogicPos.y.RawValue;
            if (moved * 2 < full)
                held.Add(micros);
            else
                free.Add(micros);
        });
        int standing = Walk(me, isSteered: true, static (_, _) => { });
        report.Value("places", sum.ToString("x16"));
        report.Value("free step µs", Math.Round(Usual(free), 3));
        report.Value("held up step µs", Math.Round(Usual(held), 3));
        report.Value("held up, 999 of 1000 below µs", Math.Round(held[held.Count * 999 / 1000], 1));
        report.Limit("held up to free", Usual(held) / Usual(free), 2);
        report.Value("end up standing, of 100", Math.Round(100.0 * stuck / Walks, 1));
        report.Value("steered by keys, of 100", Math.Round(100.0 * standing / Walks, 1));
        GameScene.Reset();
    }

    /// <summary>The mean without the one in a thousand that another program has held up. Sorts.</summary>
    private static double Usual(List<double> times)
    {
        times.Sort();
        return times.Take(times.Count * 999 / 1000).Average();
    }

    /// <summary>Straight walks from anywhere on the map; returns how many end at a standstill.</summary>
    private static int Walk(Player me, bool isSteered, Action<Fix64, double> afterStep)
    {
        var random = new Random(5);
        int standing = 0;
        for (int i = 0; i < Walks; i++)
        {
            FixVector2 begin;
            do
                begin = new FixVector2(random.Next(Map.MapAvailminX, Map.MapAvailmaxX), random.Next(Map.MapAvailminY, Map.MapAvailmaxY));
            while (!Map.CurrentMap.IsValid(begin));
            me.LogicPos = begin;
            me.LogicActorStaticCollisionDetection();
            FixVector2 way = CommonHelper.RotateToDir(random.Next(8) * 45f);
            var moved = Fix64.Zero;
            for (int step = 0; step < Steps; step++)
            {
                var before = me.LogicPos;
                var dir = isSteered ? me.WayPast(way) : way;
                long start = Stopwatch.GetTimestamp();
                me.MoveLogicObject(dir, me.speed);
                double micros = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
                moved = FixVector2.Distance(before, me.LogicPos);
                afterStep(moved, micros);
            }
            standing += moved < 1 ? 1 : 0;
        }
        return standing;
    }
}
