using Game.Tests.Data;
using Game.Tests.Foundation;
using ZyQ;

namespace Game.Tests.Battle;

/// <summary>
/// A battle from code alone, headless: the real root, lockstep loop, registry and tables, on a map drawn in text.
/// <code>
/// using var battle = new TestBattle();                        // open ground of 900 × 900; or draw one: new TestBattle("#####", "#...#", "#####")
/// Player me = battle.AddHero("Hero_Torvin", Camp.Blue, 300, 300);   // the first human is the main player
/// Player bot = battle.AddHero("Hero_Wrenna", Camp.Red, 400, 300, userId: 7);
/// battle.Walk(me, 1, 0);                                      // joins the next step's frame, as a server would send it
/// battle.Step(15);                                            // 15 logic steps, one second
/// battle.Draw(0.5);                                           // half a second of drawn frames: only the view moves
/// battle.Use(new OfflineNetFoker()); battle.Play(10, 60);     // or let a source make the frames: 10 seconds at 60 drawn frames a second
/// </code>
/// A step that logs a fault fails the test. Disposing leaves a fresh process.
/// </summary>
internal sealed class TestBattle : IDisposable
{
    public const int MainUser = 100001;
    private const int Cell = 3;

    private readonly List<game.GameCmdReq> pending = new();
    private int nextUser = MainUser;

    public TestBattle(params string[] map)
        : this(1, map)
    {
    }

    public TestBattle(int seed, string[] map)
    {
        GameScene.Reset();
        Host = new HeadlessHost();
        GameContent.Register();
        TestTables.Use();
        Root = new SceneObject(GameManager.ObjectName).Add<GameManager>();
        Root.loginServerID = MainUser;
        Host.Frame();

        GameLogicProcess.foker = new NetFoker();
        GameLogicProcess.randomSeed = seed;
        GameLogicProcess.InitStartRound(new game.StartRoomNtf { frameTime = 67, seed = seed });
        TextMap.Load(Cell, map.Length > 0 ? map : TextMap.Open(300, 300));
        Root.isBattleRunning = true;
        Root.isRoundProcessing = true;
    }

    public HeadlessHost Host { get; }
    public GameManager Root { get; }

    /// <summary>The digest behind the last step.</summary>
    public ulong Digest => BattleDigests.TryGet(GameLogicProcess.FrameCount, out var step) ? step.value : 0;

    public Player AddHero(string heroResId, Camp camp, float x, float y, int userId = 0)
    {
        if (userId == 0)
            userId = nextUser++;
        ActorManager.playerMap[userId] = NewPlayer(heroResId);
        var player = ActorManager.SpawnPlayer(
            userId, heroResId, camp, 1, 0, 1, 0, new Vec3(x, y), 0, 0, false, 0, AchievementLevel.AL_NONE, 0, $"user {userId}", false);
        player.serverID = Root.GetGlobalServerId();
        if (Root.IsMe(userId))
            Root.mainPlayer = player;
        return player;
    }

    /// <summary>Enters a command for the next step.</summary>
    public void Send(game.GameCmd cmd) => SendRaw(GameCmdSerializer.Serialize(cmd));

    /// <summary>Enters whatever another client could send.</summary>
    public void SendRaw(byte[] data) => pending.Add(new game.GameCmdReq { data = data });

    public void Walk(Player player, float x, float y) => Send(new game.GameCmd
    {
        userId = player.userID,
        ct = game.CmdType.ct_automovestart,
        asmCmd = new game.AutoMoveStartCmd { dir = new game.Vector2 { x = x, y = y } },
    });

    public void Stop(Player player) => Send(new game.GameCmd
    {
        userId = player.userID,
        ct = game.CmdType.ct_automovestop,
        astCmd = new game.AutoMoveStopCmd(),
    });

    public void UseSkill(Player player, string skillResId, float x = 0, float y = 0, float dirX = 1, float dirY = 0) => Send(new game.GameCmd
    {
        userId = player.userID,
        ct = game.CmdType.ct_useskill,
        ukCmd = new game.UserSkillCmd
        {
            skillId = DataManager.GameData.GetSkillInfoByResId(skillResId).Id,
            pos = new game.Vector2 { x = x, y = y },
            dir = new game.Vector2 { x = dirX, y = dirY },
        },
    });

    /// <summary>Runs logic steps; the first takes the commands that were sent.</summary>
    public void Step(int count = 1)
    {
        for (int i = 0; i < count; i++)
        {
            var frame = new game.GameFrameNtf { frameCount = GameLogicProcess.ServerFrameCount + 1 };
            frame.gCmds.AddRange(pending);
            pending.Clear();
            GameLogicProcess.RecvFrame(frame);
            GameLogicProcess.TickSingleFrame(GameLogicProcess.PopFrame());
            ThrowFault();
        }
    }

    /// <summary>Runs drawn frames without logic steps.</summary>
    public void Draw(double seconds = 1.0 / 60, float frame = 1f / 60) => Host.Run(seconds, frame);

    /// <summary>From now on frames come from this source, and only <see cref="Play"/> runs them.</summary>
    public void Use(NetFoker source)
    {
        GameLogicProcess.foker = source;
        if (source is ReplayNetFoker)
            GameLogicProcess.IsReplaying = true;
        else
            source.Start(null, "", 0, null, true);
    }

    /// <summary>Draws frames as the program does; the battle runs at its own pace. The action comes before each drawn frame.</summary>
    public void Play(double seconds, int fps, Action beforeFrame = null)
    {
        for (int i = 0; i < seconds * fps; i++)
        {
            beforeFrame?.Invoke();
            Host.Frame(1f / fps);
            GameLogicProcess.Tick();
            ThrowFault();
        }
    }

    public void Dispose() => GameScene.Reset();

    private static void ThrowFault()
    {
        if (StepFaults.First is { } fault)
            throw new InvalidOperationException($"step {GameLogicProcess.FrameCount} failed", fault);
    }

    /// <summary>What a hero's template holds at the least.</summary>
    private static Player NewPlayer(string resId)
    {
        var body = new SceneObject(resId) { Layer = LayerManager.LayerActors };
        body.Add<CircleCollider>().Radius = 15;
        body.Add<MapNavAgent>();
        var player = body.Add<Player>();
        player.resId = resId;
        return player;
    }
}
