using Engine;
using Server;
using ZyQ;
using ZyQBase;

namespace Desktop.Scenes;

/// <summary>Logs in once there is somebody to ask: this machine's own server, or the one of a friend.</summary>
public sealed class JoinsServer : Component
{
    private const int Wait = 10;
    private const int ShortLived = 546;

    private static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(2);
    private static readonly System.Threading.ManualResetEventSlim hasHungUp = new();

    private static HomeServer home;
    private static ServerSettings settings;
    private static bool isShortLived;
    private static (string Address, System.Threading.Tasks.Task<int> Port) place;

    private bool hasAsked;

    public static void PrepareAway(string address, int port) => place = (address, System.Threading.Tasks.Task.FromResult(port));

    /// <summary>Starts this machine's server beside everything else, or joins the one that runs already.</summary>
    /// <param name="isShortLived">Its accounts end with the program.</param>
    public static void PrepareHome(string folder, bool isOpen, bool isShortLived)
    {
        JoinsServer.isShortLived = isShortLived;
        settings = new ServerSettings { Folder = folder, IsOpen = isOpen, Log = Log.Error };
        // Patches bring new tables, and both have to play by the same ones.
        if (!LoadSystem.IsWanted)
            Start();
    }

    /// <summary>Hangs up before the server goes: a line that the other side cuts is an error to tell of.</summary>
    public static void End()
    {
        Login.gameServerNet?.Stop();
        (GameLogicProcess.foker as OnlineNetFoker)?.Stop();
        hasHungUp.Set();
        home?.Dispose();
    }

    /// <summary>Called on another thread. A window that doesn't close keeps nobody's accounts from being stored.</summary>
    private static void CloseWindow()
    {
        App.Quit();
        hasHungUp.Wait(LongestFarewell);
    }

    protected override void OnCreated()
    {
        if (settings is null || home is not null)
            return;
        settings = settings with { PatchedTables = DataManager.ReadFile(nameof(GameData)) };
        Start();
    }

    protected override void OnUpdate()
    {
        if (!hasAsked)
            Ask();
        else if (!isShortLived)
            Object.Destroy();
        else if (Login.createRoleTime != 0)
            Warn();
    }

    /// <summary>Not before the player is in: a login begins without lines to read.</summary>
    private void Warn()
    {
        Login.AddSystemMessage(Lang.Text(ShortLived));
        Object.Destroy();
    }

    private void Ask()
    {
        // He may play on a friend's server meanwhile.
        bool isAwaited = Login.gameServerPort == 0;
        Login.ownServer = (place.Address ?? "", place.Port is { IsCompletedSuccessfully: true } port ? port.Result : 0);
        if (Login.ownServer.Port == 0)
        {
            if (home is not null && isAwaited)
                Login.closedFor = home.Trouble;
            return;
        }
        if (settings is { IsOpen: true } && !home.IsHost)
            Log.Error("another window runs this machine's server: others can join if that one was started with --open, too");
        hasAsked = true;
        if (!isAwaited)
            return;
        Login.closedFor = game.ErrorCode.ec_none;
        UIEventSystem.DispachEvent(ZyQUIEvent.LoginGameServer, place.Address, Login.ownServer.Port, Wait);
    }

    private static void Start()
    {
        home = new HomeServer(settings, CloseWindow);
        place = ("127.0.0.1", home.Port);
        AskToQuit.HasGuests = HasGuests;
        App.MayClose = AskToQuit.MayClose;
    }

    /// <summary>He himself may play on a friend's server meanwhile.</summary>
    private static bool HasGuests()
    {
        bool isHere = Login.IsConnectedGameServer() && (Login.gameServerIp, Login.gameServerPort) == Login.ownServer;
        return home.PlayersOnline > (isHere ? 1 : 0);
    }
}
