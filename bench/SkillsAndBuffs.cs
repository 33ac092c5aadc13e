using System.Diagnostics;
using Engine;
using ZyQ;
using ZyQBase;

namespace Bench;

/// <summary>What a crowded fight costs: two hundred live skills of the content among ten heroes who carry thirty buffs each.</summary>
internal static class SkillsAndBuffs
{
    private const int Skills = 200;
    private const int BuffsOfHero = 30;
    private const int Steps = 2000;

    /// <summary>Fields that hit again and again, traps, halos, shields, fences and shots on their way.</summary>
    private static readonly string[] Kinds =
        ["Card_IceCrystal", "Trap_Frost", "Halo_Might", "Item_Rush", "Fountain_Heal", "Tower_Protect", "Trap_Spikes", "Item_StunHammer"];

    private static readonly string[] Buffs = ["Card_Rush", "Card_ThornBlade", "Buff_Might", "Buff_Haste"];

    public static void Run(Report report, string[] words)
    {
        Log.Least = LogLevel.Error;
        Matches.Begin(GameModeType.MOBA, 7, 5);
        var heroes = ActorManager.GetPlayers();
        foreach (var hero in heroes)
        {
            hero.enableAI = false;
            hero.LockBlood = true;
        }
        int live = 0;
        for (int i = 0; live < Skills; i++)
        {
            // In rows through the place where the heroes stand, so that some of them are always touched.
            var hero = heroes[i % heroes.Count];
            hero.Pos = new FixVector2(600 + i % heroes.Count * 30, 750);
            var at = new FixVector2(500 + i * 37 % 500, 600 + i * 53 % 300);
            if (SkillManager.SpawnSkill(Kinds[i % Kinds.Length], Camp.Yellow, at, FixVector2.zero, ActorManager.mapActor) is not { } skill)
                continue;
            skill.duration = skill.attackDuration = 100000;
            skill.isAttackDestroy = false;
            live++;
        }
        int carried = 0;
        for (int n = 0; n < BuffsOfHero * heroes.Count; n++)
        {
            var template = SkillManager.SpawnSkill(Buffs[n % Buffs.Length], Camp.Yellow, FixVector2.zero, FixVector2.zero, ActorManager.mapActor);
            foreach (var meta in template?.selfBuffs ?? [])
            {
                meta.maxOverlapCount = 0;
                meta.duration = 100000;
                if (heroes[n % heroes.Count].ApplyBuff(meta, template) is not null)
                    carried++;
            }
        }

        int joined = 0;
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_ADD_BUFF, _ => joined++);
        var times = new List<double>(Steps);
        for (int i = 0; i < 500; i++)
            Step(heroes);
        joined = 0;
        long held = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Steps; i++)
        {
            long begun = Stopwatch.GetTimestamp();
            Step(heroes);
            times.Add(Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
        }
        long made = GC.GetAllocatedBytesForCurrentThread() - held;
        times.Sort();
        report.Value("live skills", SkillManager.skills.Count);
        report.Value("buffs", carried);
        report.Value("buffs applied", joined);
        report.Value("bytes for each of them", joined == 0 ? made : made / joined);
        report.Limit("step ms", times[Steps / 2], 0.5);
        report.Value("slowest of a hundred ms", Math.Round(times[Steps * 99 / 100], 3));
        GameScene.Reset();
    }

    private static void Step(List<Player> heroes)
    {
        for (int i = 0; i < heroes.Count; i++)
            heroes[i].buffMgr.Tick();
        SkillManager.Tick();
    }
}
