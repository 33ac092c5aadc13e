/*
 * Sets up a headless battle, drives it step by step without waiting for real time, and reduces it
 * to rows that LeagueTable reads. The constructor begins the match and decides which AI steers
 * each player; Play then feeds frames until the round ends, while Watch samples the heroes after
 * each step and OnHit collects harm as events arrive. Afterwards the settlement, heroes and errors
 * are booked before the scene is reset. The game lives in static state such as GameManager.Ins, so
 * matches in one process must follow one another, and an instance is played once.
 */
using Engine;
using ZyQ;
using ZyQBase;
using static System.FormattableString;

namespace Bench;

/// <summary>One match of a league, played to its settlement, and what it adds to the sums.</summary>
internal sealed class LeagueMatch
{
    private const float Frame = 1f / 15;
    private const int StepsOfSecond = 15;
    /// <summary>
    /// 25 minutes of match time, 22,500 steps; a round still going on then is cut off.
    /// </summary>
    private const int LongestSteps = 25 * 60 * StepsOfSecond;
    private const double SettlementSeconds = 30;

    /// <summary>Seeds that lie close together draw much the same heroes.</summary>
    private const int Apart = 1_000_003;

    /// <summary>At how heroes walk.</summary>
    public const double SecondsBetweenLooks = (double)Walk.Steps / StepsOfSecond;

    private readonly Sums sums;
    private readonly int seed;
    private readonly int secondsBetweenTraces;
    private readonly bool isAway;
    private readonly HeadlessHost host;
    private readonly GameManager root;
    private readonly Player me;
    private readonly Player[] players;
    private readonly Walk[] walks;
    private readonly int[] downs;
    /// <summary>
    /// The lifeNumber at which each skill object was last seen, so that CountSkills notices when
    /// the same object starts another life.
    /// </summary>
    private readonly Dictionary<SkillBase, int> lives = [];
    private int steps;

    // What the local player and his whole side did to heroes and buildings, helpers included.
    private double ownHarm, sidesHarm;

    /// <param name="skill">Of him whom the bots are to suit, or none.</param>
    public LeagueMatch(string[] words, int seed, bool isRed, Sums sums, double? skill)
    {
        this.sums = sums;
        // From here on the field holds the spread seed, which the match row also prints, while the
        // bare name in this constructor still means the parameter. Seed 3 becomes 3,000,009.
        this.seed = seed * Apart;
        secondsBetweenTraces = int.Parse(Matches.Word(words, "--trace", "0"));
        Log.Least = LogLevel.Error;
        Log.Output = null;
        Log.Kept = true;
        Log.Take();
        var mode = Matches.ModeOf(words);
        var others = words.Contains("--novices") ? AIDifficultyLevel.Novice : AIDifficultyLevel.Master;
        host = Matches.Begin(mode, this.seed, int.Parse(Matches.Word(words, "--players", "3")), false, seed, others, isRed);
        root = GameManager.Ins;
        me = root.mainPlayer;
        players = [.. ActorManager.GetPlayers()];
        isAway = words.Contains("--away");
        // Both options leave the local player without an AI, but only with `--away` does TakeOver
        // give him one later.
        if (isAway || Matches.Word(words, "--me", "") == "none")
            root.RemoveAIComponent(me);
        else if (Matches.Word(words, "--me", "") is { Length: > 0 } level)
            GiveTree(me, "_" + level, mode);
        if (skill is { } known)
            SuitBots(known, mode);
        // Walks and downs share the index of players, so that array must keep its order for the
        // whole match.
        walks = Array.ConvertAll(players, static player => new Walk(player));
        downs = new int[players.Length];
    }

    /// <summary>To the settlement. Whether the local player's side has won, or nobody.</summary>
    public Server.BattleVerdict Play()
    {
        BattleEventSystem.AddEventListen(ZyQEvent.EVENT_BEHIT, OnHit);
        while (steps < LongestSteps && root.isRoundProcessing)
        {
            // An empty frame with the next number is queued and taken out at once, so each pass
            // computes exactly one step.
            GameLogicProcess.RecvFrame(new game.GameFrameNtf { frameCount = GameLogicProcess.ServerFrameCount + 1 });
            GameLogicProcess.ProcessGameFrame(GameLogicProcess.PopFrame());
            steps++;
            if (isAway)
                TakeOver();
            Watch();
        }
        // An abyss round that has ended takes its winner from the first entry of
        // teamForceDicStart, whose team is one less than its Camp value. One cut off by the step
        // limit goes through Matches.Result like the other modes.
        string winner = root.gameMode is AbysmDungeonGameMode abyss && !root.isRoundProcessing
            ? ((Camp)(abyss.teamForceDicStart[0].team + 1)).ToString()
            : Matches.Result();
        // Errors are collected after the settlement so that its own are among them, and the scene
        // is reset last because the heroes' figures are still read from it.
        Settle();
        AddHeroes(winner);
        AddErrors();
        var verdict = winner == me.camp.ToString() ? Server.BattleVerdict.Win : winner is "none" or "draw" ? Server.BattleVerdict.Draw : Server.BattleVerdict.Defeat;
        GameScene.Reset();
        return verdict;
    }

    /// <summary>As the server chooses them.</summary>
    private void SuitBots(double skill, GameModeType mode)
    {
        // In the dungeon everybody plays for himself, and all are one list.
        foreach (var team in players.GroupBy(player => root.IsDungeonBattleGameMode ? me.camp : player.camp))
        {
            // GradesFor is asked for the whole team, the local player included. In his team the
            // first grade is passed over as his: with three players, the two bots get grades 1 and
            // 2, and in the other team they get 0 to 2.
            bool isMine = team.Contains(me);
            string[] grades = Server.Lineup.GradesFor(team.Count(), skill, isMine && !root.IsDungeonBattleGameMode);
            int place = isMine ? 1 : 0;
            foreach (var bot in team.Where(player => player != me))
                GiveTree(bot, grades[place++], mode);
        }
    }

    private void GiveTree(Player player, string level, GameModeType mode)
    {
        // The old AI goes first, so that the new tree replaces it. Level is joined to the name
        // without a separator, which is why the constructor puts the underscore before it.
        root.RemoveAIComponent(player);
        string place = mode switch
        {
            GameModeType.MOBA => "Arena",
            GameModeType.AbysmDungeon => "Abyss",
            _ => mode.ToString(),
        };
        root.AddAIComponent(player, $"AI_{place}{level}");
    }

    /// <summary>As in a match through a server; practice waits for who is away.</summary>
    private void TakeOver()
    {
        // Only a living player without an AI is taken over, once his last operation lies further
        // back than the configured time.
        if (!me.hasAIComp && me.IsAlive && GameTime.time - me.lastOperationTime > (Fix64)DataManager.Constant.AI_ManagerTriggerTime)
            root.AddAIComponent(me, GameManager.managedAIAsset).Enabled = true;
    }

    private void Watch()
    {
        CountSkills();
        for (int i = 0; i < players.Length; i++)
        {
            // Counted at every step, so that downs divided by 15 gives the seconds a hero lay
            // dead: 45 steps are 3 seconds.
            downs[i] += players[i].IsDead ? 1 : 0;
            if (steps % Walk.Steps == 0)
                walks[i].Look(players);
        }
        // Zero turns tracing off and must be tested first, since the remainder would otherwise
        // divide by zero. With `--trace 10` a line comes every 150 steps.
        if (secondsBetweenTraces > 0 && steps % (secondsBetweenTraces * StepsOfSecond) == 0)
            Trace();
    }

    private void OnHit(object[] args)
    {
        // The event carries the one who was hit, the harm and the attacker, in this order; hits
        // between other kinds of objects aren't counted.
        if (args[2] is not AnimActorBase attacker || args[0] is not AnimActorBase hit)
            return;
        int harm = (int)args[1];
        if (attacker.camp == me.camp && (hit is Player || hit.actorType == ActorType.Building))
        {
            sidesHarm += harm;
            // Harm by an NPC whose master is the local player counts as his own. It is always part
            // of sidesHarm too, so the share can be divided safely by that sum.
            ownHarm += attacker == me || attacker is NPC helper && helper.MasterPlayer == me ? harm : 0;
        }
        // The skill is looked up on the one who was hit; where no living attack object is found
        // there, the harm goes to "(buffs)".
        string skill = hit.CurAttackActor.Alive()?.skillResId ?? "(buffs)";
        string target = hit is Player ? "heroes" : hit.actorType == ActorType.Building ? "buildings" : "others";
        sums.Add($"damage|{skill}|{target}", harm);
        sums.Add($"dealt|{attacker.resId}|{target}", harm);
    }

    private void CountSkills()
    {
        foreach (var skill in SkillManager.skills)
        {
            // A skill object is skipped while its lifeNumber stays the same, so one that lasts 40
            // steps is one use, and the same object with a new number is another.
            if (skill.Alive() is null || lives.TryGetValue(skill, out int life) && life == skill.lifeNumber)
                continue;
            lives[skill] = skill.lifeNumber;
            if (skill.holder is Player)
                sums.Add("use|" + skill.skillResId, 1);
        }
    }

    private void Settle()
    {
        if (root.IsDungeonBattleGameMode)
            sums.Add($"place|{BettleField.GetIntValue((int)StatField.DungeonRank)}", 1);
        if (root.gameMode is not BattleGameMode mode)
            return;
        // The settlement appears only as frames are drawn, so the host goes on for up to 30
        // seconds of game time, about 450 frames. A match cut off by the step limit skips the wait
        // but is still booked as having no settlement.
        for (double waited = 0; waited < SettlementSeconds && !root.isRoundProcessing && !mode.hasShowBattleSettle; waited += Frame)
            host.Frame(Frame);
        if (!mode.hasShowBattleSettle)
            sums.Add("error|no settlement", 1);
    }

    private void AddHeroes(string winner)
    {
        double seconds = (double)steps / StepsOfSecond;
        int sidesKills = players.Where(player => player.camp == me.camp).Sum(Kills);
        // Without harm there is no share to speak of, and the division would fail to give a
        // number. The leading 1 counts the matches, so that the table can form means: 300 of 1200
        // harm and 2 of 8 kills add 1, 0.25 and 0.25.
        if (sidesHarm > 0)
            sums.Add("share", 1, ownHarm / sidesHarm, (double)Kills(me) / Math.Max(1, sidesKills));
        string teams = string.Join(' ', players.GroupBy(static player => player.camp).Select(team => $"{team.Key}:{string.Join(',', team.Select(NameOf))}"));
        // LeagueTable reads these fields by position: seed, local camp, winner, result, seconds,
        // kills. A new field belongs at the end.
        Sums.Print(Invariant($"match|{seed}|{root.mainPlayerCamp}|{winner}|{root.roundResult}|{seconds:0}|{players.Sum(Kills)}|{teams}"));
        for (int i = 0; i < players.Length; i++)
        {
            var player = players[i];
            double won = winner is "none" or "draw" ? 0.5 : winner == player.camp.ToString() ? 1 : 0;
            double alive = seconds - (double)downs[i] / StepsOfSecond;
            // The order is what TellHeroes expects by index, from the matches at 0 to the crowded
            // looks at 8. Players with the same hero add to one row.
            sums.Add($"hero|{player.resId}", 1, won, Kills(player), Matches.Stat(player, StatField.DeadCount),
                Matches.Stat(player, StatField.AmountAttackHurt), Matches.Stat(player, StatField.AddHPCount), alive, walks[i].Turns, walks[i].Crowded);
        }
    }

    private void AddErrors()
    {
        var errors = Log.Take(LogLevel.Error);
        if (StepFaults.First is { } fault)
            errors.Add(fault.ToString());
        // Only the first line is kept, so that equal errors with different details below add up,
        // and the bar is replaced because it separates the fields.
        foreach (string error in errors)
            sums.Add("error|" + error.Split('\n')[0].Replace('|', ' '), 1);
    }

    /// <summary>Where everybody is and how strong; only seen with `--child`.</summary>
    private void Trace()
    {
        var towers = ActorManager.GetDefenseTowers(Camp.Blue, false).Concat(ActorManager.GetDefenseTowers(Camp.Blue, true)).Cast<AnimActorBase>()
            .Append(root.GetTower(Camp.Blue, true)).Append(root.GetTower(Camp.Blue, false)).Where(static tower => tower.Alive() is not null);
        var monsters = ActorManager.GetWildMonsters().Where(static monster => monster.Alive() is { resId: not null });
        var mode = root.gameMode;
        var goods = mode.forces.Concat(mode.skillCardItems).Concat(mode.battleItems).Where(static good => good.Alive() is { IsSkillAttackValid: true });
        // The slice takes three letters after "Hero_", so a resId needs at least eight characters.
        // Signs part the groups: towers, monsters, goods, and each player's target with his state.
        Console.WriteLine(string.Join("  ",
            $"{steps / StepsOfSecond,5}",
            string.Join("  ", players.Select(static p => Invariant($"{p.resId[5..8]}{p.camp.ToString()[0]} {At(p.LogicPos)} {(float)p.CurHPPercent * 100:0}%"))),
            "| " + string.Join(' ', towers.Select(static tower => tower.hp)),
            "# " + string.Join(' ', monsters.Select(static monster => $"{monster.resId} {At(monster.LogicPos)} {monster.hp}")),
            "$ " + string.Join(' ', goods.Select(static good => $"{good.skillResId} {At(good.LogicPos)}")),
            "@ " + string.Join(' ', players.Select(static p => $"{p.CurAttackTarget.Alive()?.resId}:{p.fsm.CurState?.GetType().Name}"))));
    }

    private static string At(FixVector2 place) => Invariant($"{place.ToVector2.X:0},{place.ToVector2.Y:0}");

    private string NameOf(Player player) => player.resId.Replace("Hero_", "") + (player == me ? "*" : "");

    private static int Kills(Player player) => Matches.Stat(player, StatField.KillCount);

    /// <summary>How nervously a hero walks, and how often he stands inside a friend.</summary>
    private sealed class Walk(Player hero)
    {
        /// <summary>Between two looks.</summary>
        public const int Steps = 5;

        private const float Inside = 12;

        /// <summary>
        /// Where he stood at the last look, and his last stride of walking length. Way is zero at
        /// first and after death, so the next stride can't count as a turn.
        /// </summary>
        private Vec2 place, way;

        public int Turns { get; private set; }
        public int Crowded { get; private set; }

        public void Look(Player[] all)
        {
            var now = hero.LogicPos.ToVector2;
            var stride = now - place;
            place = now;
            if (hero.IsDead)
            {
                way = default;
                return;
            }
            // What is longer is a leap or a new life.
            if (stride.Length is >= 10 and <= 80)
            {
                // A negative product means that he turned by more than a right angle: after (30,
                // 0), a stride of (-20, 5) gives -600 and counts, while (0, 30) gives 0 and
                // doesn't. Shorter strides leave way alone, so pausing before going back doesn't
                // hide a turn.
                if (stride.X * way.X + stride.Y * way.Y < 0)
                    Turns++;
                way = stride;
            }
            // One look adds at most 1, however many friends stand within the distance.
            if (all.Any(other => other != hero && other.IsAlive && other.camp == hero.camp && (other.LogicPos.ToVector2 - now).Length < Inside))
                Crowded++;
        }
    }
}
