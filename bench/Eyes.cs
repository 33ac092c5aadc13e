using Engine;
using ZyQ;

namespace Bench;

/// <summary>
/// One battle seen by several of its players: `eyes --mode arena --seed 7 --steps 3000`. All of them push all buttons, and some
/// send nonsense. Who looks on, and whether anything is drawn, must not show in the battle.
/// </summary>
public static class Eyes
{
    private const int Players = 3;

    public static void Run(Report report, string[] words)
    {
        Log.Least = LogLevel.Error;
        Log.Output = null;
        var mode = Matches.ModeOf(words);
        int seed = int.Parse(Matches.Word(words, "--seed", "7"));
        int steps = int.Parse(Matches.Word(words, "--steps", "3000"));
        int different = 0, faults = 0, end = 0;
        byte[] first = Traced(() => Steer(mode, seed, steps), ref faults, out var record);
        int me = record.mainPlayerId;
        void Compare(string way, Func<Replay> play)
        {
            byte[] trace = Traced(play, ref faults, out _);
            var seen = DigestTrace.Read(new MemoryStream(trace)).ToList();
            // The dungeon ends for each of its heroes by himself, in the middle of a step. Who comes back behind it computes on.
            end = Math.Min(end, seen[^1].frameCount);
            var difference = DigestTrace.FindFirst(DigestTrace.Read(new MemoryStream(first)), seen.TakeWhile(step => step.frameCount < end), out int compared);
            different += difference is null ? 0 : 1;
            report.Value(way, difference is null ? $"{compared} steps alike" : $"step {difference.FrameCount}: {difference.What}");
        }

        // The red side, the blue one, and the recorder himself once more.
        foreach (int userId in new[] { record.roomData.rcRed[0].userId, record.roomData.rcRed[^1].userId, record.roomData.rcBlue.FirstOrDefault()?.userId ?? me, me }.Distinct())
        {
            record.mainPlayerId = userId;
            end = int.MaxValue;
            Compare($"user {userId}", () => Watch(record, display: false));
            Compare($"user {userId} with the display", () => Watch(record, display: true));
            Compare($"user {userId} coming back to it", () => Return(record));
        }
        report.Limit("faults", faults, 0);
        report.Limit("ways to see another battle", different, 0);
    }

    private static byte[] Traced(Func<Replay> play, ref int faults, out Replay record)
    {
        var stream = new MemoryStream();
        using (var trace = new DigestTrace(stream))
        {
            BattleDigests.Trace = trace;
            record = play();
            BattleDigests.Trace = null;
        }
        faults += StepFaults.Count;
        if (StepFaults.First is { } fault)
            Console.Error.WriteLine(fault);
        GameScene.Reset();
        return stream.ToArray();
    }

    private static Replay Steer(GameModeType mode, int seed, int steps)
    {
        var host = Open(display: false);
        LocalBattle.Start(mode, DataManager.GameData.HeroInfo[0].Id, AIDifficultyLevel.Master, seed);
        while (!LocalBattle.IsRunning)
            host.Frame();
        var record = GameLogicProcess.battleRecord;
        var random = new Random(seed);
        for (int i = GameLogicProcess.FrameCount; i < steps && GameManager.Ins.isRoundProcessing; i++)
        {
            var frame = new game.GameFrameNtf { frameCount = GameLogicProcess.ServerFrameCount + 1 };
            while (random.Next(3) == 0)
                frame.gCmds.Add(new game.GameCmdReq { data = Command(random) });
            GameLogicProcess.RecvFrame(frame);
            GameLogicProcess.TickSingleFrame(GameLogicProcess.PopFrame());
        }
        return record;
    }

    private static Replay Watch(Replay record, bool display)
    {
        var host = Open(display);
        // One step for each drawn frame.
        GameManager.Ins.replaySpeed = 4;
        GameLogicProcess.Start(null, false, "", 0, false, record, true, null);
        bool hasBegun = false;
        while ((GameManager.Ins.isRoundProcessing || !hasBegun) && GameLogicProcess.FrameCount < record.replayData.Count)
        {
            host.Frame();
            hasBegun |= GameManager.Ins.isRoundProcessing;
        }
        return record;
    }

    private static Replay Return(Replay record)
    {
        var host = Open(display: true);
        Battles.Rejoin(record, record.replayData.Count);
        while (GameManager.Ins.IsLoading())
            host.Frame();
        return record;
    }

    private static HeadlessHost Open(bool display)
    {
        var host = new HeadlessHost();
        GameContent.Register();
        Content.MountDefault();
        GameScene.Build().playerCount = Players;
        if (display)
            GameScene.BuildScreens();
        host.Frame();
        return host;
    }

    /// <summary>Mostly what a player would do near others, now and then what only a broken or hostile client sends.</summary>
    private static byte[] Command(Random random)
    {
        var heroes = ActorManager.GetPlayers();
        // Whom somebody commands loses his bot, so every second hero is left to his.
        var hero = heroes[random.Next((heroes.Count + 1) / 2) * 2];
        var usable = DataManager.GameData.GetHeroInfoById(hero.heroId).ValidSkillNames.Concat(hero.skillCards.Where(static card => !string.IsNullOrEmpty(card))).ToList();
        var kinds = Enum.GetValues<game.CmdType>();
        var pos = Vector(random, heroes[random.Next(heroes.Count)].LogicPos.ToVector2, 40);
        var dir = Vector(random, Vec2.Zero, 1);
        int skill = random.Next(10) == 0 ? random.Next(-5, 20_000) : DataManager.GameData.GetSkillInfoByResId(usable[random.Next(usable.Count)])?.Id ?? 0;
        byte[] data = GameCmdSerializer.Serialize(new game.GameCmd
        {
            userId = hero.userID,
            ct = kinds[random.Next(kinds.Length)],
            id = random.Next(100),
            mvCmd = new game.MoveCmd { pos = pos },
            asmCmd = new game.AutoMoveStartCmd { dir = dir },
            ukCmd = new game.UserSkillCmd { skillId = skill, pos = pos, dir = dir },
            uscCmd = new game.UserSkillCmd { skillId = skill, pos = pos, dir = dir },
            chCmd = new game.UseEmojiCmd { emojiId = random.Next(2) == 0 ? "../x" : "1" },
            ltCmd = new game.LockTargetCmd { targetId = heroes[random.Next(heroes.Count)].userID },
            atkCmd = new game.AttackCmd { pos = pos, dir = dir },
            stCmd = new game.SelectTargetCmd { pos = pos },
            asmLobbyCmd = new game.AutoMoveLobbyCmd { pos = pos, dir = dir },
            signal = new game.UserSignal { signalId = random.Next(-2, 12) },
        });
        if (random.Next(30) == 0)
            data[random.Next(data.Length)] ^= (byte)random.Next(256);
        return data;
    }

    private static game.Vector2 Vector(Random random, Vec2 around, float range)
    {
        float Number(float middle) => random.Next(60) switch
        {
            0 => float.NaN,
            1 => float.PositiveInfinity,
            2 => float.MinValue,
            3 => 1e9f,
            4 => 0,
            _ => middle + (random.NextSingle() * 2 - 1) * range,
        };
        return new game.Vector2 { x = Number(around.X), y = Number(around.Y) };
    }
}
