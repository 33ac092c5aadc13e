using System.Threading;
using Game.Tests.Account;
using Protocol;
using ZyQ;

namespace Game.Tests.Online;

/// <summary>A visit to the lobby town, with the game server's side played by the test.</summary>
public sealed class LobbyTests : IDisposable
{
    private const int Me = GameServerSide.Me;
    private const int Friend = 100002;
    private const int Latecomer = 100003;
    private const int Passer = 100004;

    private readonly GameServerSide server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void Avatars_come_walk_and_go()
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.EnterLobby, 10);
        server.Read<game.LobbyEnterReq>();
        var room = new game.StartRoomNtf { frameTime = 67, mapId = 600001, gameMode = game.GameMode.LOBBY };
        room.rcRed.Add(User(Me));
        room.rcRed.Add(User(Friend));
        server.Send(new game.LobbyPlayerPosNtf { poses = { new game.LobbyPlayerPos { userId = Friend, pos = new game.Vector2 { x = 700, y = 600 } } } });
        server.Send(new game.LobbyEnterAck());
        server.Send(room);
        server.Until(() => server.Root.isRoundProcessing && !server.Root.IsLoading());
        Assert.Equal(new FixVector2(700, 600), ActorManager.GetUser(Friend).LogicPos);
        Assert.Equal(ActorManager.mapActor.LogicPos, server.Root.mainPlayer.LogicPos);

        server.Send(new game.LobbyUserEnterNtf { userInfo = User(Latecomer) });
        server.Until(() => ActorManager.GetUser(Latecomer).Alive() is not null);
        // Who leaves while his hero still loads doesn't appear afterwards.
        server.Send(new game.LobbyUserEnterNtf { userInfo = User(Passer) });
        server.Send(new game.LobbyUserLeaveNtf { userId = Passer });
        server.Send(new game.LobbyUserLeaveNtf { userId = Friend });
        server.Until(() => ActorManager.GetUser(Friend).Alive() is null);

        // The town has no numbers: each command comes back in a first frame of its own.
        var start = server.Root.mainPlayer.LogicPos;
        GameLogicProcess.AutoMoveStart(new Vec2(1, 0));
        var command = server.Read<game.GameCmd>();
        for (int i = 0; i < 10; i++)
        {
            var frame = new game.GameFrameNtf { frameCount = 1 };
            if (i == 0)
                frame.gCmds.Add(new game.GameCmdReq { data = Messages.Encode(command) });
            server.Send(frame);
            server.Host.Run(0.07);
            Thread.Sleep(5);
        }
        server.Until(() => server.Root.mainPlayer.LogicPos.x > start.x + 10);
        Assert.False(ActorManager.playerMap.ContainsKey(Passer));
        Assert.Null(StepFaults.First);
        Assert.True(server.Read<game.LobbyPosReq>().pos.x > 0);

        UIEventSystem.DispachEvent(ZyQUIEvent.LeaveLobby, 10);
        server.Read<game.LobbyLeaveReq>();
        server.Send(new game.LobbyLeaveAck());
        server.Until(() => server.Root.gameMode is null);
        Assert.Null(GameLogicProcess.foker);
        Assert.Empty(ActorManager.GetPlayers());
    }

    [Fact]
    public void Two_who_arrive_together_both_stay()
    {
        Enter(Me);
        server.Send(new game.LobbyUserEnterNtf { userInfo = User(Latecomer) });
        // His hero has to be loaded first, that of the other is there already.
        server.Send(new game.LobbyUserEnterNtf { userInfo = new game.UserGameInfo { userId = Passer, heroId = 11000002, heroQuality = 1, roleName = "other" } });
        server.Until(() => ActorManager.GetUser(Passer).Alive() is not null);
        server.Host.Run(1);
        Assert.Equal([Me, Latecomer, Passer], ActorManager.GetPlayers().Select(static player => player.Alive()?.userID).Order());
    }

    [Fact]
    public void A_match_leads_out_of_the_town()
    {
        Enter(Me);
        Assert.Equal(BattleStage.Town, server.Root.Stage);

        server.Send(new game.MatchOkNtf { battleIP = "127.0.0.1", battlePort = 1, token = "t" });
        server.Until(() => GameLogicProcess.foker is OnlineNetFoker);
        Assert.Equal(BattleStage.None, server.Root.Stage);
        // The town's frames are all number 1, as the first of the battle will be.
        server.Send(new game.GameFrameNtf { frameCount = 1 });
        for (int i = 0; i < 30; i++)
        {
            server.Host.Run(0.1);
            Thread.Sleep(5);
        }
        Assert.Equal(0, GameLogicProcess.ServerFrameCount);
        // Nobody is there yet: he goes on knocking instead of landing on the login screen.
        Assert.True(GameLogicProcess.foker is OnlineNetFoker && Match.IsReconnectBattleServerInConnectTimeout());
    }

    [Fact]
    public void Whom_a_room_does_not_let_in_is_still_in_the_town()
    {
        Enter(Me);

        server.Tell(new game.RoomInviteNtf { userId = Friend, roomId = 41, gameMode = game.GameMode.MOBA });
        Login.GetCurInviteInfo(0);
        UIEventSystem.DispachEvent(ZyQUIEvent.RoomAgree, Friend, true, 0);
        UIEventSystem.DispachEvent(ZyQUIEvent.RoomJoin, "41", 10);
        server.Tell(new game.RoomJoinAck { ec = game.ErrorCode.ec_roomnotexist });
        Assert.True(server.Root.IsLobbyMode);
    }

    private void Enter(int user)
    {
        GameLogicProcess.StartLobby();
        var room = new game.StartRoomNtf { frameTime = 67, mapId = 600001, gameMode = game.GameMode.LOBBY };
        room.rcRed.Add(User(user));
        server.Send(room);
        server.Until(() => server.Root.isRoundProcessing && !server.Root.IsLoading());
    }

    private static game.UserGameInfo User(int id) => new() { userId = id, heroId = 11000001, heroQuality = 1, roleName = $"user {id}" };
}
