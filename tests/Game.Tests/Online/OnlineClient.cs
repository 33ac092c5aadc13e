using System.IO;
using System.Reflection;
using System.Runtime.Loader;
using Game.Tests.Battle;
using Protocol;
using ZyQ;
using ZyQBase;

namespace Game.Tests.Online;

/// <summary>
/// A whole client, headless. The game has one application in a process, so each client lives in a load context of its
/// own; only plain values and bytes cross over.
/// </summary>
public sealed class OnlineClient
{
    private readonly HeadlessHost host;
    private readonly GameManager root;

    public OnlineClient(int userId, bool kcp)
    {
        TestBattle.ResetAll();
        Log.Output = null;
        Log.Kept = true;
        Log.Take();
        host = new HeadlessHost();
        GameContent.Register();
        Content.MountDefault();
        root = GameScene.Build();
        GameScene.BuildScreens();
        host.Frame();
        root.loginServerID = userId;
        root.isBattleUseKcp = kcp;
    }

    public bool IsPlaying => root.isRoundProcessing && !root.IsLoading();
    public bool IsConnected => GameLogicProcess.IsConnected();
    public bool HasSettlement => root.isRoundEnding;
    public bool HasBattle => root.gameMode is not null;
    public int FrameCount => GameLogicProcess.FrameCount;
    public string Fault => StepFaults.First?.ToString();

    public int UserId => root.loginServerID;
    public bool IsInMenu => Login.connectedGameServer && Login.GameServerSeconds > 0;
    public string RoomId => Login.roomId;
    public int RoomMembers => DataManager.GameData.MatchRoom.Count;
    public int Gold => Login.gold;

    /// <summary>Of the hero that he has chosen.</summary>
    public int Stars => DataManager.GameData.GetHeroByHeroId(Login.curHeroId).Stars;

    /// <summary>From the login screen to the menu, with an account that exists.</summary>
    public void LogIn(int port, string token)
    {
        Login.token = token;
        Raise(ZyQUIEvent.LoginGameServer, "127.0.0.1", port, 10);
    }

    /// <summary>What a screen would ask for. Another client's enumerations are other types, so only their numbers come over.</summary>
    public void Raise(int key, params object[] args) => UIEventSystem.DispachEvent((ZyQUIEvent)key, args);

    private static void Raise(ZyQUIEvent key, params object[] args) => UIEventSystem.DispachEvent(key, args);

    public void Frame(float seconds) => host.Frame(seconds);

    public void OnMatch(byte[] notice) => ZyQ.Match.OnMatchOkNtf(Messages.Decode<game.MatchOkNtf>(notice));

    /// <summary>A battle on this machine, left in the middle of it or going on.</summary>
    public void Practise(bool leaves)
    {
        LocalBattle.Start(GameModeType.AbysmDungeon, DataManager.GameData.HeroInfo[0].Id, AIDifficultyLevel.Novice);
        while (!LocalBattle.IsRunning)
            host.Frame();
        host.Run(3);
        if (leaves)
            Leave();
        host.Run(1);
    }

    public void Leave() => LocalBattle.Leave();

    public void Walk(float x, float y) => GameLogicProcess.AutoMoveStart(new Vec2(x, y));

    /// <summary>Where the main road of the screens has led him.</summary>
    public string Screen => UIManager.Ins.Get<Machine>().ActiveState;

    public void LetGo() => GameLogicProcess.AutoMoveStop();

    public bool HasBot => root.mainPlayer.hasAIComp;

    /// <summary>Seconds until a bot plays for who does nothing.</summary>
    public int IdleTime { set => DataManager.Constant.AI_ManagerTriggerTime = value; }

    public bool IsWalking => root.mainPlayer.IsWalking();

    public void Attack() => GameLogicProcess.Attack(Vec2.Zero, new Vec2(1, 0));

    /// <summary>The trace of every step that is still known.</summary>
    public byte[] Trace()
    {
        var stream = new MemoryStream();
        BattleDigests.Save(stream);
        return stream.ToArray();
    }

    /// <summary>Whether a text that the player can see says this.</summary>
    public bool Shows(string text) => Scene.TopLevel.Any(top => Shows(top, text));

    /// <summary>Answers the box on the screen.</summary>
    public void Confirm() => Common_Tips.Tips.ButtonOK.Clicked.Send();

    public string[] TakeLog() => Log.Take().ToArray();

    public void Close() => TestBattle.ResetAll();

    private static bool Shows(SceneObject at, string text) =>
        at.SelfActive && (at.Get<Text>()?.Value == text || at.Children.Any(child => Shows(child, text)));
}

/// <summary>Loads the game anew, with static state of its own.</summary>
internal sealed class ClientProcess : AssemblyLoadContext
{
    private readonly Assembly game;

    public ClientProcess(string name) : base(name) => game = LoadFromAssemblyPath(typeof(OnlineClient).Assembly.Location);

    public dynamic Start(int userId, bool kcp) => Start(typeof(OnlineClient), userId, kcp);

    public dynamic Start(Type client, params object[] args) => Activator.CreateInstance(game.GetType(client.FullName), args);

    protected override Assembly Load(AssemblyName name)
    {
        string path = Path.Combine(AppContext.BaseDirectory, name.Name + ".dll");
        // What calls back from native code has to be there once only.
        return !name.Name.EndsWith("Sharp", StringComparison.Ordinal) && File.Exists(path) ? LoadFromAssemblyPath(path) : null;
    }
}
