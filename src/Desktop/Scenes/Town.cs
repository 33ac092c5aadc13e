/*
 * Stands in for the server of a town lobby, so that the scene runs without a connection. Build
 * sets up the game and its screens, then adds the component that does the serving. On start it
 * hands over the visitors' places and the room; after that each update sends as many frames as
 * time has passed for, once loading is over. Now and then a frame carries encoded commands that
 * make visitors walk or stop.
 */
using Engine;
using Protocol;
using ZyQ;

namespace Desktop.Scenes;

/// <summary>The town with some visitors who can't stand still. What the game server would send is made here.</summary>
public sealed class Town : TestScene
{
    public override void Build()
    {
        var root = GameScene.Build();
        GameScene.BuildScreens();
        root.Object.Add<TownVisitors>();
    }
}

/// <summary>Plays the game server: a room full of people, and a frame every 67 milliseconds.</summary>
public sealed class TownVisitors : Component
{
    private const int Me = 100001;
    private const float FrameTime = 0.067f;
    private const int FramesBetweenTurns = 22;

    private static readonly string[] Names = ["You", "Wren", "Marlow", "Tamsin", "Odo", "Fern", "Pike", "Juniper"];

    /// <summary>
    /// The fixed seed makes places and turns repeat from run to run, as long as the order of the
    /// draws stays the same.
    /// </summary>
    private readonly Random chance = new(5);
    private float sinceFrame;
    private int frames;

    protected override void OnStart()
    {
        GameManager.Ins.loginServerID = Me;
        GameLogicProcess.StartLobby();
        var room = new game.StartRoomNtf { frameTime = 67, mapId = 600001, gameMode = game.GameMode.LOBBY };
        var places = new game.LobbyPlayerPosNtf();
        var heroes = DataManager.GameData.HeroInfo;
        for (int i = 0; i < Names.Length; i++)
        {
            // Heroes repeat when there are fewer than names, so the list needs at least one. Index
            // 0 is the player, who gets no place below.
            room.rcRed.Add(new game.UserGameInfo { userId = Me + i, roleName = Names[i], heroId = heroes[i % heroes.Count].Id, heroQuality = 1 });
            if (i > 0)
                places.poses.Add(new game.LobbyPlayerPos { userId = Me + i, pos = new game.Vector2 { x = 600 + chance.Next(420), y = 430 + chance.Next(280) } });
        }
        // Set before the room is announced, so that the places are there when the room's start is
        // handled.
        Lobby.lobbyPlayerPosNtf = places;
        GameManager.Ins.OnStartRoomNtf(room);
    }

    protected override void OnUpdate()
    {
        if (GameManager.Ins.IsLoading())
            return;
        // The remainder is carried over: a step of 0.2 seconds sends two frames and keeps 0.066
        // for the next update.
        for (sinceFrame += Clock.FrameTime; sinceFrame >= FrameTime; sinceFrame -= FrameTime)
        {
            var frame = new game.GameFrameNtf { frameCount = 1 };
            // True for frames 0, 22, 44 and so on, about every 1.5 seconds; the frames between go
            // out without commands.
            if (frames++ % FramesBetweenTurns == 0)
                Turn(frame);
            GameLogicProcess.RecvFrame(frame);
        }
    }

    private void Turn(game.GameFrameNtf frame)
    {
        for (int i = 1; i < Names.Length; i++)
        {
            // Drawn even for a visitor who will stop, so each one takes two numbers from the
            // sequence whatever is chosen.
            float angle = (float)chance.NextDouble() * MathF.Tau;
            bool walks = chance.Next(2) == 0;
            var command = new game.GameCmd
            {
                userId = Me + i,
                ct = walks ? game.CmdType.ct_automovestart : game.CmdType.ct_automovestop,
            };
            if (walks)
                command.asmCmd = new game.AutoMoveStartCmd { dir = new game.Vector2 { x = MathF.Cos(angle), y = MathF.Sin(angle) } };
            else
                command.astCmd = new game.AutoMoveStopCmd();
            frame.gCmds.Add(new game.GameCmdReq { data = Messages.Encode(command) });
        }
    }
}
