using ZyQ;

namespace Game.Tests.Online;

/// <summary>A client of somebody who logs in at the real server and uses its screens.</summary>
public sealed class EveningClient : WholeClient
{
    private readonly int port;

    public EveningClient(string key, int port)
    {
        this.port = port;
        UIManager.Ins.ShowLoginUI();
        OwnAccount.Key = Protocol.AccountKey.Read(key);
        LogIn();
    }

    public int Id => root.loginServerID;
    public bool IsHome => Login.IsConnectedGameServer() && Login.createRoleTime != 0 && root.gameMode is null;

    /// <summary>The server has asked for a name.</summary>
    public bool IsUnknown => Login.IsConnectedGameServer() && Login.createRoleTime == 0 && Login.intercept.GetValueOrDefault("game.RoleReq", 1) == 0;

    /// <summary>Nothing that he asked for is still under way.</summary>
    public bool IsAnswered => Login.intercept.Values.All(static sent => sent == 0);

    public string Account => OwnAccount.Key.Write();
    public int Friends => DataManager.GameData.Friend.Count;
    public int Found => DataManager.GameData.SearchFriend.Count;
    public int Requests => DataManager.GameData.AddFriend.Count;
    public string Guild => Login.guildData.curUserGuildName;
    public string LastWords => DataManager.GameData.AllTalk is [.., var last] ? last.Content : "";

    /// <summary>The last room that somebody offered to all.</summary>
    public string OfferedRoom => DataManager.GameData.AllTalk.FindLast(static line => line.IsInvite)?.RoomId ?? "";

    /// <summary>Who sits where, like "100001@0 100002@1".</summary>
    public string Room => string.Join(' ', DataManager.GameData.MatchRoom.OrderBy(static member => member.Pos).Select(static member => $"{member.UserId}@{member.Pos}"));

    public bool IsInBattle => root.gameMode is not null;
    public bool IsInTown => root.gameMode is LobbyGameMode && IsPlaying;
    public int Neighbours => ActorManager.GetPlayers().Count;
    public bool IsFighting => GameLogicProcess.IsConnected();
    public bool IsSettled => root.isRoundEnding;
    public int Battles => DataManager.GameData.PlayerFightData.Count;

    public void LogIn() => UIEventSystem.DispachEvent(ZyQUIEvent.LoginGameServer, "127.0.0.1", port, 10);

    public void Raise(string key, object[] args) => UIEventSystem.DispachEvent(Enum.Parse<ZyQUIEvent>(key), args);

    public void PlayWith(int user) => Login.PlayWith(user, game.GameMode.FORCERITE);

    /// <summary>How somebody stands in the roster of the battle.</summary>
    public string Appearance(int user) => ZyQ.Match.GetMatchInfo(user) is { } seen
        ? $"quality {seen.heroQuality}, weapon {seen.weaponId}, skin {seen.skinId}, head {seen.headWearId}"
        : "not there";

    /// <summary>Ends the battle in his favour.</summary>
    public void Win() => root.EndRound(RoundResult.Win);

    /// <summary>Lets datagrams keep pace with a clock that runs faster.</summary>
    public void Hurry(double speed) => Protocol.KcpClock.Speed = speed;

    /// <summary>Breaks the line to the battle.</summary>
    public void LoseLine() => GameLogicProcess.foker.FireSocketError();

    public bool Sees(string text) => Buttons.Sees(text);

    /// <inheritdoc cref="Buttons.Press"/>
    public bool Press(string text) => Buttons.Press(text);

    /// <summary>Presses one key after the other, as a hand would.</summary>
    public void Keys(string names)
    {
        foreach (string name in names.Split(' '))
        {
            var key = Enum.Parse<Key>(name);
            host.Key(key);
            host.Frame(1 / 30f);
            host.Frame(1 / 30f);
        }
    }

    public void Write(string text) => host.Input.Enqueue(new InputEvent(InputKind.Text, 0, 0, 0, Key.None, text));
}
