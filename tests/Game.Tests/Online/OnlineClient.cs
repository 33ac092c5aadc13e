using Protocol;
using ZyQ;

namespace Game.Tests.Online;

/// <summary>A client that is sent straight into battles.</summary>
public sealed class OnlineClient : WholeClient
{
    public OnlineClient(int userId, bool kcp)
    {
        root.loginServerID = userId;
        root.isBattleUseKcp = kcp;
    }

    public bool IsConnected => GameLogicProcess.IsConnected();
    public bool UsesDatagrams => GameLogicProcess.foker is OnlineNetFoker { UsesDatagrams: true };
    public bool HasSettlement => root.isRoundEnding;
    public bool HasBattle => root.gameMode is not null;
    public int UserId => root.loginServerID;
    public bool IsInMenu => Login.connectedGameServer && Login.GameServerSeconds > 0;
    public string RoomId => Login.roomId;
    public int RoomMembers => DataManager.GameData.MatchRoom.Count;

    /// <summary>Of the hero that he has chosen.</summary>
    public int Stars => DataManager.GameData.GetHeroByHeroId(Login.curHeroId).Stars;

    /// <summary>From the login screen to the menu, with an account that exists.</summary>
    public void LogIn(int port, string key)
    {
        OwnAccount.Key = Protocol.AccountKey.Read(key);
        Raise(ZyQUIEvent.LoginGameServer, "127.0.0.1", port, 10);
    }

    /// <summary>What a screen would ask for. Another client's enumerations are other types, so only their numbers come over.</summary>
    public void Raise(int key, params object[] args) => UIEventSystem.DispachEvent((ZyQUIEvent)key, args);

    private static void Raise(ZyQUIEvent key, params object[] args) => UIEventSystem.DispachEvent(key, args);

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

    /// <summary>Lets a drawn frame hold no more than a few of the steps that have to be caught up.</summary>
    public bool IsSlow { set => host.SecondsPerLook = value ? 0.005 : 0; }

    public void Win() => root.EndRound(RoundResult.Win);

    public void LetGo() => GameLogicProcess.AutoMoveStop();

    public bool HasBot => root.mainPlayer.hasAIComp;

    /// <summary>Seconds until a bot plays for who does nothing.</summary>
    public int IdleTime { set => DataManager.Constant.AI_ManagerTriggerTime = value; }

    public bool IsWalking => root.mainPlayer.IsWalking();

    public void Attack() => GameLogicProcess.Attack(Vec2.Zero, new Vec2(1, 0));

    /// <summary>Whether a text that the player can see says this.</summary>
    public bool Shows(string text) => Scene.TopLevel.Any(top => Shows(top, text));

    /// <summary>Answers the box on the screen.</summary>
    public void Confirm() => Common_Tips.Tips.ButtonOK.Clicked.Send();

    private static bool Shows(SceneObject at, string text) =>
        at.SelfActive && (at.Get<Text>()?.Value == text || at.Children.Any(child => Shows(child, text)));
}
