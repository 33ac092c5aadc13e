using System.Diagnostics;
using System.Globalization;
using Engine;
using ZyQ;
using ZyQBase;

namespace Bench;

/// <summary>
/// Many matches of bots, several processes side by side, and what became of them:
/// <code>league --mode arena --seeds 1-50 [--novices] [--me Novice|none] [--swap] [--jobs 4] [--players 3] [--list]</code>
/// `--novices` gives the enemies of the local player the weak trees, `--me` gives the local player another tree or none,
/// `--swap` plays each seed twice with the sides exchanged. The local player's hero is drawn by the seed, too.
/// </summary>
public static class League
{
    private const float Frame = 1f / 15;
    private const int LongestSteps = 25 * 60 * 15;
    private const double SettlementSeconds = 30;

    /// <summary>Seeds that lie close together draw much the same heroes.</summary>
    private const int Apart = 1_000_003;
    private const string Line = "league|";

    private const double EarlyMinutes = 5;

    private static readonly Dictionary<string, double[]> Sums = new(StringComparer.Ordinal);

    public static void Run(Report report, string[] words)
    {
        string[] seeds = Matches.Word(words, "--seeds", "1-20").Split('-');
        int first = int.Parse(seeds[0]), last = int.Parse(seeds[^1]);
        if (words.Contains("--child"))
        {
            for (int seed = first; seed <= last; seed++)
            {
                Play(words, seed, false);
                if (words.Contains("--swap"))
                    Play(words, seed, true);
            }
            Flush();
            return;
        }

        int jobs = Math.Min(int.Parse(Matches.Word(words, "--jobs", "4")), last - first + 1);
        var next = first;
        var results = new List<string>();
        System.Threading.Tasks.Parallel.For(0, jobs, new ParallelOptions { MaxDegreeOfParallelism = jobs }, _ =>
        {
            // A few seeds at a time: matches differ in length, programs take a while to start.
            int batch = Math.Clamp((last - first + 1) / jobs / 2, 1, 10);
            while (Interlocked.Add(ref next, batch) - batch is var from && from <= last)
            {
                var lines = PlayElsewhere(words, from, Math.Min(from + batch - 1, last));
                lock (results)
                    results.AddRange(lines);
            }
        });
        Tell(report, words, results);
    }

    private static List<string> PlayElsewhere(string[] words, int from, int to)
    {
        var start = Again.With(["league", .. words.Where((w, i) => w != "--seeds" && (i == 0 || words[i - 1] != "--seeds")), "--child", "--seeds", $"{from}-{to}"]);
        using var process = Process.Start(start)!;
        var lines = process.StandardOutput.ReadToEnd().Split('\n').Where(static line => line.StartsWith(Line, StringComparison.Ordinal)).ToList();
        process.WaitForExit();
        if (process.ExitCode != 0)
            lines.Add($"{Line}error|seeds {from}-{to} ended with code {process.ExitCode}|1");
        return lines;
    }

    private static void Play(string[] words, int seed, bool isRed)
    {
        var mode = Matches.Modes[Matches.Word(words, "--mode", "arena")];
        Log.Least = LogLevel.Error;
        Log.Output = null;
        Log.Kept = true;
        Log.Take();
        var heroes = DataHeroes;
        var host = Matches.Begin(mode, seed * Apart, int.Parse(Matches.Word(words, "--players", "3")), false,
            heroes[seed % heroes.Length], words.Contains("--novices") ? AIDifficultyLevel.Novice : AIDifficultyLevel.Master, isRed);
        var root = GameManager.Ins;
        var me = root.mainPlayer;
        if (Matches.Word(words, "--me", "") is { Length: > 0 } tree)
            GiveTree(me, tree, mode);

        var players = ActorManager.GetPlayers().ToArray();
        (ownHarm, sidesHarm) = (0, 0);
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_BEHIT, OnHit);
        var lives = new Dictionary<SkillBase, int>();
        var downs = new int[players.Length];
        var walks = players.Select(static _ => new Walk()).ToArray();
        int steps = 0, trace = int.Parse(Matches.Word(words, "--trace", "0"));
        while (steps < LongestSteps && root.isRoundProcessing)
        {
            GameLogicProcess.RecvFrame(new game.GameFrameNtf { frameCount = GameLogicProcess.ServerFrameCount + 1 });
            GameLogicProcess.ProcessGameFrame(GameLogicProcess.PopFrame());
            steps++;
            CountSkills(lives);
            for (int i = 0; i < players.Length; i++)
            {
                downs[i] += players[i].IsDead ? 1 : 0;
                if (steps % Walk.Steps == 0)
                    walks[i].Look(players[i], players);
            }
            if (trace > 0 && steps % (trace * 15) == 0)
                Trace(steps / 15, players);
        }
        bool isOpen = root.isRoundProcessing;
        var result = root.roundResult;
        string winner = isOpen ? "none"
            : root.gameMode is AbysmDungeonGameMode abyss ? ((Camp)(abyss.teamForceDicStart[0].team + 1)).ToString()
            : Winner(result, root.mainPlayerCamp);
        if (mode == GameModeType.Dungeon)
            Add($"place|{BettleField.GetIntValue((int)StatField.DungeonRank)}", 1);
        var settled = root.gameMode as BattleGameMode;
        for (double waited = 0; !isOpen && waited < SettlementSeconds && settled is { hasShowBattleSettle: false }; waited += Frame)
            host.Frame(Frame);
        if (settled is { hasShowBattleSettle: false })
            Add("error|no settlement", 1);

        double seconds = steps / 15.0;
        if (sidesHarm > 0)
            Add("share", 1, ownHarm / sidesHarm, players.Where(p => p.camp == me.camp).Sum(Kills) is > 0 and var kills ? (double)Kills(me) / kills : 0);
        string teams = string.Join(' ', players.GroupBy(static p => p.camp).Select(
            g => $"{g.Key}:{string.Join(',', g.Select(p => p.resId.Replace("Hero_", "") + (p == me ? "*" : "")))}"));
        Console.WriteLine(Invariant($"{Line}match|{seed * Apart}|{root.mainPlayerCamp}|{winner}|{result}|{seconds:0}|{players.Sum(Kills)}|{teams}"));
        for (int i = 0; i < players.Length; i++)
        {
            var player = players[i];
            double won = winner == "none" || winner == "Draw" ? 0.5 : winner == player.camp.ToString() ? 1 : 0;
            Add($"hero|{player.resId}", 1, won, Kills(player), Stat(player, StatField.DeadCount),
                Stat(player, StatField.AmountAttackHurt), Stat(player, StatField.AddHPCount), seconds - downs[i] / 15.0, walks[i].Turns, walks[i].Crowded);
        }
        foreach (string line in Log.Take(LogLevel.Error).Concat(StepFaults.First is { } fault ? [fault.ToString()] : []))
            Add("error|" + line.Split('\n')[0].Replace('|', ' '), 1);
        Matches.End();
    }

    /// <summary>Where everybody is and how strong; only seen with `--child`.</summary>
    private static void Trace(int second, Player[] players)
    {
        var towers = ActorManager.GetDefenseTowers(Camp.Blue, false).Concat(ActorManager.GetDefenseTowers(Camp.Blue, true)).Cast<AnimActorBase>()
            .Append(GameManager.Ins.GetTower(Camp.Blue, true)).Append(GameManager.Ins.GetTower(Camp.Blue, false)).Where(static tower => tower.Alive() is not null);
        var mode = GameManager.Ins.gameMode;
        Console.WriteLine(Invariant($"{second,5} ") + string.Join("  ", players.Select(
            p => Invariant($"{p.resId[5..8]}{p.camp.ToString()[0]} {p.LogicPos.ToVector2.X:0},{p.LogicPos.ToVector2.Y:0} {(float)p.CurHPPercent * 100:0}%"))) + "  | " + string.Join(' ', towers.Select(static t => t.hp))
            + " # " + string.Join(' ', ActorManager.GetWildMonsters().Where(static m => m.Alive() is not null && m.resId is not null).Select(m => Invariant($"{m.resId} {m.LogicPos.ToVector2.X:0},{m.LogicPos.ToVector2.Y:0} {m.hp}")))
            + " $ " + string.Join(' ', mode.forces.Concat(mode.skillCardItems).Concat(mode.battleItems).Where(static p => p.Alive() is { IsSkillAttackValid: true })
                .Select(p => Invariant($"{p.skillResId} {p.LogicPos.ToVector2.X:0},{p.LogicPos.ToVector2.Y:0}")))
            + " @ " + string.Join(' ', players.Select(static p => p.CurAttackTarget.Alive()?.resId + ":" + p.fsm.CurState?.GetType().Name)));
    }

    private static string[] DataHeroes { get; } = ["Hero_Torvin", "Hero_Wrenna", "Hero_Cindra", "Hero_Maelis", "Hero_Vesk", "Hero_Oduro"];

    private static void GiveTree(Player me, string level, GameModeType mode)
    {
        GameManager.Ins.RemoveAIComponent(me);
        if (level == "none")
            return;
        string place = mode switch
        {
            GameModeType.MOBA => "Arena",
            GameModeType.AbysmDungeon => "Abyss",
            _ => mode.ToString(),
        };
        GameManager.Ins.AddAIComponent(me, $"AI_{place}_{level}");
    }

    private static string Winner(RoundResult result, Camp own) => result switch
    {
        RoundResult.Draw => "Draw",
        RoundResult.Win => own.ToString(),
        _ => own == Camp.Blue ? "Red" : "Blue",
    };

    /// <summary>What the local player and his whole side did to heroes and buildings in this match, helpers included.</summary>
    private static double ownHarm, sidesHarm;

    private static void OnHit(object[] args)
    {
        if (args[2] is not AnimActorBase attacker || args[0] is not AnimActorBase hit)
            return;
        var me = GameManager.Ins.mainPlayer;
        if (attacker.camp == me.camp && (hit is Player || hit.actorType == ActorType.Building))
        {
            sidesHarm += (int)args[1];
            ownHarm += attacker == me || attacker is NPC helper && helper.MasterPlayer == me ? (int)args[1] : 0;
        }
        string skill = hit.CurAttackActor.Alive()?.skillResId ?? "(buffs)";
        string target = hit is Player ? "heroes" : hit.actorType == ActorType.Building ? "buildings" : "others";
        Add($"damage|{skill}|{target}", (int)args[1]);
        Add($"dealt|{(attacker as Player)?.resId ?? attacker.resId}|{target}", (int)args[1]);
    }

    private static void CountSkills(Dictionary<SkillBase, int> lives)
    {
        var skills = SkillManager.skills;
        for (int i = 0; i < skills.Count; i++)
        {
            if (skills[i].Alive() is not { } skill || lives.TryGetValue(skill, out int life) && life == skill.lifeNumber)
                continue;
            lives[skill] = skill.lifeNumber;
            if (skill.holder is Player)
                Add("use|" + skill.skillResId, 1);
        }
    }

    private static void Add(string key, params double[] values)
    {
        if (!Sums.TryGetValue(key, out var sums))
            Sums.Add(key, sums = new double[values.Length]);
        for (int i = 0; i < values.Length; i++)
            sums[i] += values[i];
    }

    private static void Flush()
    {
        foreach (var (key, sums) in Sums)
            Console.WriteLine(Line + key + "|" + string.Join('|', sums.Select(static sum => sum.ToString(CultureInfo.InvariantCulture))));
    }

    private static void Tell(Report report, string[] words, List<string> lines)
    {
        var rows = lines.Select(static line => line.Trim().Split('|')[1..]).ToList();
        var matches = rows.Where(static row => row[0] == "match").OrderBy(static row => int.Parse(row[1])).ToList();
        if (words.Contains("--list"))
        {
            foreach (var match in matches)
                Console.WriteLine(string.Join("  ", match[1..]));
        }
        report.Value("matches", matches.Count);
        foreach (var side in matches.GroupBy(static match => match[3]).OrderBy(static side => side.Key, StringComparer.Ordinal))
            report.Value($"won by {side.Key}", side.Count());
        report.Value("won by the local player's side", matches.Count(static match => match[3] == match[2]));
        foreach (var end in matches.GroupBy(static match => match[4]).OrderBy(static end => end.Key, StringComparer.Ordinal))
            report.Value($"result {end.Key}", end.Count());
        foreach (var row in Summed(rows, "place", 1))
            report.Value($"local player's place {row.Key}", row.Sums[0]);
        var minutes = matches.Select(static match => Number(match[5]) / 60).Order().ToList();
        if (minutes.Count > 0)
            report.Value("minutes (least, quarter, half, three quarters, most)", string.Join(' ', new[] { 0, 0.25, 0.5, 0.75, 1 }.Select(
                share => Invariant($"{minutes[(int)((minutes.Count - 1) * share)]:0.0}"))));
        report.Value("over before five minutes, of 100", Invariant($"{100.0 * minutes.Count(static length => length < EarlyMinutes) / Math.Max(1, minutes.Count):0}"));
        foreach (var row in Summed(rows, "share", 0))
            report.Value("local player's share of his side's harm and kills, of 100", Invariant($"{100 * row.Sums[1] / row.Sums[0]:0} {100 * row.Sums[2] / row.Sums[0]:0}"));
        report.Value("kills a match", Invariant($"{matches.Average(static match => Number(match[6])):0.0}"));

        Console.WriteLine("\nhero           played   won %   kills  deaths  dealt/min healed/min turns/min crowded %");
        foreach (var row in Summed(rows, "hero", 1))
        {
            double minutesAlive = row.Sums[6] / 60;
            Console.WriteLine(Invariant($"{row.Key,-14} {row.Sums[0],6:0} {row.Sums[1] * 100 / row.Sums[0],7:0.0} {row.Sums[2] / row.Sums[0],7:0.0} {row.Sums[3] / row.Sums[0],7:0.0} {row.Sums[4] / minutesAlive,10:0} {row.Sums[5] / minutesAlive,10:0} {row.Sums[7] / minutesAlive,9:0.0} {row.Sums[8] * Walk.Steps / 15 / row.Sums[6] * 100,9:0.0}"));
        }
        Console.WriteLine("\nskill                       uses/match  damage/match: heroes buildings others");
        var damage = Summed(rows, "damage", 2).ToDictionary(static row => row.Key, static row => row.Sums[0]);
        var uses = Summed(rows, "use", 1).ToDictionary(static row => row.Key, static row => row.Sums[0]);
        foreach (string skill in uses.Keys.Union(damage.Keys.Select(static key => key.Split('|')[0])).Order(StringComparer.Ordinal))
        {
            double Of(string target) => damage.GetValueOrDefault($"{skill}|{target}") / matches.Count;
            Console.WriteLine(Invariant($"{skill,-28} {uses.GetValueOrDefault(skill) / matches.Count,9:0.0} {Of("heroes"),21:0} {Of("buildings"),9:0} {Of("others"),6:0}"));
        }
        var errors = Summed(rows, "error", 1).ToList();
        report.Value("\nerror lines", errors.Sum(static row => row.Sums[0]));
        foreach (var row in errors)
            Console.WriteLine(Invariant($"  {row.Sums[0]} × {row.Key}"));
    }

    private static IEnumerable<(string Key, double[] Sums)> Summed(List<string[]> rows, string kind, int names) =>
        rows.Where(row => row[0] == kind).GroupBy(row => string.Join('|', row[1..(1 + names)])).OrderBy(static group => group.Key, StringComparer.Ordinal)
            .Select(group => (group.Key, Enumerable.Range(1 + names, group.First().Length - 1 - names).Select(i => group.Sum(row => Number(row[i]))).ToArray()));

    /// <summary>How nervously a hero walks, and how often he stands inside a friend.</summary>
    private sealed class Walk
    {
        public const int Steps = 5;
        private const float Inside = 12;
        private Vec2 place, way;

        public int Turns { get; private set; }
        public int Crowded { get; private set; }

        public void Look(Player hero, Player[] all)
        {
            var now = hero.LogicPos.ToVector2;
            var next = now - place;
            place = now;
            // What is longer than a stride is a leap or a new life.
            if (hero.IsDead || next.Length is < 10 or > 80)
            {
                way = hero.IsDead ? default : way;
                next = default;
            }
            else
            {
                if (next.X * way.X + next.Y * way.Y < 0)
                    Turns++;
                way = next;
            }
            if (!hero.IsDead && all.Any(other => other != hero && other.IsAlive && other.camp == hero.camp && (other.LogicPos.ToVector2 - now).Length < Inside))
                Crowded++;
        }
    }

    private static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
    private static string Invariant(FormattableString text) => FormattableString.Invariant(text);
    private static int Kills(Player player) => Stat(player, StatField.KillCount);
    private static int Stat(Player player, StatField field) => BettleField.GetIntValue(player.Object, (int)field);
}
