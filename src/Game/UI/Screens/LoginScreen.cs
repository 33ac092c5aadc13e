using System.Globalization;
using System.Net;

namespace ZyQ;

/// <summary>Waits for the server that the program looks for. When there is none, the player chooses another, or plays alone.</summary>
public class LoginScreen : Component
{
    private const int Wait = 10;

    /// <summary>Seconds in which nobody is asked anything: most servers answer sooner.</summary>
    private const float Patience = 2;

    /// <summary>Seconds between two questions to a server that lets nobody in for now.</summary>
    private const float Interval = 4;

    private const int Invitation = 544, Refusals = 4000;

    private const string LastKey = "Login:Server";

    [Authored] public SceneObject waiting;
    [Authored] public SceneObject choice;
    [Authored] public SceneObject alone;

    /// <summary>What to do here, or why the server lets nobody in.</summary>
    [Authored] public LocalisedLabel word;

    /// <summary>A name or number, with :PORT if it isn't the usual one.</summary>
    [Authored] public TextField address;

    [Authored] public Button connect;

    /// <summary>Leads to what the servers' keeper has to say, where he has given an address.</summary>
    [Authored] public Button notice;

    /// <summary>Servers that were found on the network.</summary>
    [Authored] public List<Button> offers = new();

    /// <summary>The player himself has left a server.</summary>
    private static bool isAnotherWanted;

    private ServerSearch search;
    private double nextQuestion;

    private (string Address, int Port) home = ("", 0);

    /// <summary>Until then the program looks for a server by itself.</summary>
    private double patientUntil = double.MaxValue;

    public static void ChooseAnother()
    {
        isAnotherWanted = true;
        Login.GotoLogin();
    }

    protected override void OnStart()
    {
        connect.Clicked.Add(Connect);
        notice.Clicked.Add(static () => App.OpenLink(GameManager.Ins.Noticeurl));
        address.Submitted.Add(_ => Connect());
        for (int i = 0; i < offers.Count; i++)
        {
            int place = i;
            offers[i].Clicked.Add(() => Take(place));
        }
    }

    protected override void OnActivated()
    {
        // A server that has ended may be carried on by another window of this machine.
        if (patientUntil == double.MaxValue || Login.isLineLost)
            patientUntil = Clock.RealTime + Patience;
        notice.SetActive(!string.IsNullOrEmpty(GameManager.Ins.Noticeurl));
        choice.SetActive(false);
        Show();
    }

    protected override void OnUpdate()
    {
        Show();
        AskAgain();
        if (!choice.SelfActive)
            return;
        search ??= new ServerSearch();
        search.Update();
        for (int i = 0; i < offers.Count; i++)
        {
            bool isThere = i < search.Found.Count;
            offers[i].Object.SetActive(isThere);
            if (isThere)
                offers[i].Object.Child("Label").Get<Text>().Value = search.Found[i].Name;
        }
    }

    protected override void OnDestroyed() => search?.Dispose();

    private void Take(int place)
    {
        address.Value = search.Found[place].Address;
        Connect();
    }

    private void Show()
    {
        bool isPatient = Clock.RealTime < patientUntil;
        bool isClosed = Login.closedFor != game.ErrorCode.ec_none;
        bool isAsking = Login.gameServerNet is not null && !Login.isSentAway && !isClosed;
        string term = (isClosed ? Refusals + (int)Login.closedFor : Invitation).ToString(CultureInfo.InvariantCulture);
        if (word.Term != term)
        {
            word.Term = term;
            word.Refresh();
        }
        // Where nobody says which server is the program's own, it is the first one.
        if (Login.ownServer.Address is not null)
            home = Login.ownServer;
        else if (home.Port == 0 && Login.gameServerPort != 0)
            home = (Login.gameServerIp, Login.gameServerPort);
        waiting.SetActive(isAsking || isPatient);
        if (!isAsking && !isPatient && !choice.SelfActive)
        {
            address.Value = Suggestion();
            isAnotherWanted = false;
            if (Login.isLineLost)
            {
                Login.isLineLost = false;
                Connect(0);
                return;
            }
        }
        choice.SetActive(!isAsking && !isPatient);
        alone.SetActive(!isPatient);
    }

    private void AskAgain()
    {
        if (Login.closedFor == game.ErrorCode.ec_none || Login.gameServerPort == 0 || Clock.RealTime < nextQuestion)
            return;
        nextQuestion = Clock.RealTime + Interval;
        UIEventSystem.DispachEvent(ZyQUIEvent.LoginGameServer, Login.gameServerIp, Login.gameServerPort, 0);
    }

    /// <summary>Behind a lost line the same server again. Who has left his own gets the last one that he named.</summary>
    private string Suggestion()
    {
        var last = (Address: Login.gameServerIp, Port: Login.gameServerPort);
        if (isAnotherWanted || last.Port == 0)
            return Prefs.GetText(LastKey);
        bool isThisComputer = last == home && IPAddress.TryParse(last.Address, out var number) && IPAddress.IsLoopback(number);
        return isThisComputer ? "" : Protocol.ServerAddress.Write(last.Address, last.Port, Protocol.Discovery.UsualPort);
    }

    private void Connect() => Connect(Wait);

    /// <param name="wait">0 where the player hasn't asked for it: nobody tells him then that it came to nothing.</param>
    private void Connect(int wait)
    {
        string wanted = address.Value.Trim();
        Prefs.SetText(LastKey, wanted);
        var (name, port) = home;
        Login.closedFor = game.ErrorCode.ec_none;
        if (wanted.Length == 0 && Login.ownServer is { Address: not null, Port: 0 })
        {
            // It can't be asked yet. Whoever waits for it is let in as soon as it can, and reads what is in its way.
            Login.gameServerPort = 0;
            patientUntil = Clock.RealTime + Patience;
        }
        else if ((wanted.Length == 0 || Protocol.ServerAddress.TryRead(wanted, Protocol.Discovery.UsualPort, out name, out port)) && name.Length > 0)
            UIEventSystem.DispachEvent(ZyQUIEvent.LoginGameServer, name, port, wait);
        else
            UIManager.Ins.Alive()?.ShowHintUI(HintCode.NoNet);
    }
}

/// <summary>Makes a button end the visit to this server and lead back to the choice.</summary>
public class LeavesServer : Component
{
    protected override void OnStart() => Get<Button>().Clicked.Add(LoginScreen.ChooseAnother);
}
