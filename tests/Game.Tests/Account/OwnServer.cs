using System.Threading;
using Game.Tests.Battle;
using Game.Tests.Servers;
using Protocol;
using ZyQ;

namespace Game.Tests.Account;

/// <summary>The whole client, logged in at the real server. Both run in this thread, each by its own clock.</summary>
internal sealed class OwnServer : IDisposable
{
    private readonly bool hasScreens;

    public OwnServer(bool hasScreens = false, bool hasLine = false)
    {
        this.hasScreens = hasScreens;
        StartProgram();
        // The account is made by a bare client, whose place the real one takes.
        var anna = Server.Join("Anna");
        Id = anna.Id;
        if (hasLine)
            Lines.Add(Line = new CutLine(Server.Server.Port));
        OwnAccount.Key = anna.Key;
        LogIn();
    }

    public TestServer Server { get; } = new();
    public HeadlessHost Host { get; private set; }
    public GameManager Root { get; private set; }
    public int Id { get; private set; }

    /// <summary>Where the client's line runs, if it doesn't lead straight to the server.</summary>
    public CutLine Line { get; }

    /// <summary>All that have to be kept running, those to its battles too.</summary>
    public List<CutLine> Lines { get; } = [];

    /// <summary>What else has to be kept running, such as another player.</summary>
    public Action Beside { get; set; } = static () => { };

    /// <summary>What the server knows of the player. Ask anew each time.</summary>
    public Server.Player Account => Server.World.Players.Find(Id);

    /// <summary>The same player in a program that was started just now: all he knows is what the server says.</summary>
    public void Restart()
    {
        var key = OwnAccount.Key;
        StartProgram();
        OwnAccount.Key = key;
        LogIn();
    }

    /// <summary>Forgets who plays here, as a program that somebody else starts for the first time.</summary>
    public void BeginAnew()
    {
        Login.Reset();
        Root.loginServerID = 0;
        OwnAccount.Key = AccountKey.Make();
    }

    /// <summary>Whoever is logged in now is the one that is asked about.</summary>
    public void TakeOver() => Id = Root.loginServerID;

    public void LogIn()
    {
        // The end of a login sets it.
        Login.CanCreateRole = false;
        UIEventSystem.DispachEvent(ZyQUIEvent.LoginGameServer, "127.0.0.1", Line?.Port ?? Server.Server.Port, 10);
        Until(static () => Login.CanCreateRole);
        // How far the battles are is measured meanwhile, and its report would come in the middle of a test.
        Until(static () => Login.intercept.ContainsKey("game.ReportBattlePingReq"));
        Settle();
    }

    /// <summary>Raises a screen's event and waits until all that follows has come.</summary>
    public void Do(ZyQUIEvent key, params object[] args)
    {
        UIEventSystem.DispachEvent(key, args);
        Settle();
    }

    /// <summary>Something that happens on the server alone.</summary>
    public void Happen(Action<Server.Player> what)
    {
        Server.World.DoAndTell(() => what(Account), "test");
        Settle();
    }

    /// <summary>No request is under way, and what the server said has been heard.</summary>
    public void Settle()
    {
        Until(static () => Login.intercept.Values.All(static sent => sent == 0), static () => string.Join(", ", Login.intercept.Where(static asked => asked.Value != 0).Select(static asked => asked.Key)));
        // Answers come in line: behind this one everything before it has been handled.
        bool isHeard = false;
        Login.AskFor<game.TaskAck>(new game.TaskReq { taskType = game.TaskType.tnone }, 0, _ => isHeard = true);
        Until(() => isHeard);
        // The wait screen goes with the next one.
        Host.Frame();
    }

    public void Until(Func<bool> condition, Func<string> describe = null)
    {
        for (int i = 0; i < 4000; i++)
        {
            // Asked once only: lines break and come back beside this thread.
            if (condition())
                return;
            Host.Frame();
            Server.Run();
            foreach (var line in Lines)
                line.Run();
            Beside();
            if (i > 20)
                Thread.Sleep(1);
        }
        Assert.Fail($"waited too long; {describe?.Invoke()}; the server says: {string.Join("\n", Server.Log)}");
    }

    private void StartProgram()
    {
        Host = FreshGame.Begin();
        Root = GameScene.Build();
        if (hasScreens)
            GameScene.BuildScreens();
        Host.Frame();
    }

    public void Dispose()
    {
        GameScene.Reset();
        Line?.Dispose();
        Server.Dispose();
    }
}
