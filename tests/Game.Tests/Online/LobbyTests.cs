using System.Threading;
using Game.Tests.Battle;
using Protocol;
using ZyQ;
using Game.Tests.Net;
using ZyQBase;

namespace Game.Tests.Online;

/// <summary>A visit to the lobby town, with the game server's side played by the test.</summary>
public sealed class LobbyTests : IDisposable
{
    private const int Me = 100001;
    private const int Friend = 100002;
    private const int Latecomer = 100003;
    private const int Passer = 100004;

    private readonly HeadlessHost host;
    private readonly GameManager root;
    private readonly LoopbackPeer peer = new();
    private readonly PeerLink server;

    public LobbyTests()
    {
        TestBattle.ResetAll();
        host = new HeadlessHost();
        GameContent.Register();
        Assert.True(Content.MountDefault());
        root = GameScene.Build();
        root.loginServerID = Me;
        Login.gameServerNet = new OnlineNetFoker();
        Login.gameServerNet.Start(null, "127.0.0.1", peer.Port, null, false);
        server = peer.Accept();
        Until(Login.IsConnectedGameServer);
    }

    public void Dispose()
    {
        TestBattle.ResetAll();
        server.Dispose();
        peer.Dispose();
    }

    [Fact]
    public void Avatars_come_walk_and_go()
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.EnterLobby, 10);
        Read<game.LobbyEnterReq>();
        var room = new game.StartRoomNtf { frameTime = 67, mapId = 900001, gameMode = game.GameMode.LOBBY };
        room.rcRed.Add(User(Me));
        room.rcRed.Add(User(Friend));
        server.Send(new game.LobbyPlayerPosNtf { poses = { new game.LobbyPlayerPos { userId = Friend, pos = new game.Vector2 { x = 700, y = 600 } } } });
        server.Send(new game.LobbyEnterAck());
        server.Send(room);
        Until(() => root.isRoundProcessing && !root.IsLoading());
        Assert.Equal(new FixVector2(700, 600), ActorManager.GetUser(Friend).LogicPos);
        Assert.Equal(ActorManager.mapActor.LogicPos, root.mainPlayer.LogicPos);

        server.Send(new game.LobbyUserEnterNtf { userInfo = User(Latecomer) });
        Until(() => ActorManager.GetUser(Latecomer).Alive() is not null);
        // Who leaves while his hero still loads doesn't appear afterwards.
        server.Send(new game.LobbyUserEnterNtf { userInfo = User(Passer) });
        server.Send(new game.LobbyUserLeaveNtf { userId = Passer });
        server.Send(new game.LobbyUserLeaveNtf { userId = Friend });
        Until(() => ActorManager.GetUser(Friend).Alive() is null);

        // The town has no numbers: each command comes back in a first frame of its own.
        var start = root.mainPlayer.LogicPos;
        GameLogicProcess.AutoMoveStart(new Vec2(1, 0));
        var command = Read<game.GameCmd>();
        for (int i = 0; i < 10; i++)
        {
            var frame = new game.GameFrameNtf { frameCount = 1 };
            if (i == 0)
                frame.gCmds.Add(new game.GameCmdReq { data = Messages.Encode(command) });
            server.Send(frame);
            host.Run(0.07);
            Thread.Sleep(5);
        }
        Until(() => root.mainPlayer.LogicPos.x > start.x + 10);
        Assert.False(ActorManager.playerMap.ContainsKey(Passer));
        Assert.Null(StepFaults.First);
        Assert.True(Read<game.LobbyPosReq>().pos.x > 0);

        UIEventSystem.DispachEvent(ZyQUIEvent.LeaveLobby, 10);
        Read<game.LobbyLeaveReq>();
        server.Send(new game.LobbyLeaveAck());
        Until(() => root.gameMode is null);
        Assert.Null(GameLogicProcess.foker);
        Assert.Empty(ActorManager.GetPlayers());
    }

    private static game.UserGameInfo User(int id) => new() { userId = id, heroId = 11000001, heroQuality = 1, roleName = $"user {id}" };

    /// <summary>The next message of this kind; others are passed over.</summary>
    private T Read<T>() where T : class, IMessage
    {
        for (int i = 0; i < 200; i++)
        {
            host.Frame();
            if (server.Read() is T found)
                return found;
        }
        throw new InvalidOperationException($"no {typeof(T).Name} came");
    }

    private void Until(Func<bool> condition)
    {
        for (int i = 0; i < 2000 && !condition(); i++)
        {
            host.Frame();
            Thread.Sleep(1);
        }
        Assert.True(condition(), "waited too long");
    }
}
