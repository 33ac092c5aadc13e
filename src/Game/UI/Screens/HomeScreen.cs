using System.Globalization;

namespace ZyQ;

/// <summary>Home with a server: who the player is, which friends are there, and against whom he wants to play.</summary>
public class HomeScreen : Component
{
    private const int MostFriends = 3;
    private const float FriendsInterval = 1;

    /// <summary>In the order of <see cref="Opponent"/>.</summary>
    [Authored] public Toggle[] opponents;

    /// <summary>Says that bots alone bring nothing, nor do friends.</summary>
    [Authored] public SceneObject practiceHint;

    [Authored] public Text playerName;
    [Authored] public Text level;
    [Authored] public Image experience;

    /// <summary>Copied for each friend who could come along.</summary>
    [Authored] public SceneObject friend;

    private readonly List<SceneObject> friends = new();
    private readonly List<Friend> there = new();
    private double friendsDue;
    private bool isNewsTold;

    /// <summary>The hero that the server knows of: others see him in rooms.</summary>
    private int told;

    protected override void OnCreated()
    {
        UIEventSystem.AddEventListen(ZyQUIEvent.SelectHeroSuccess, OnHeroChosen);
        for (int i = 0; i < opponents.Length; i++)
        {
            var kind = (Opponent)i;
            opponents[i].Changed.Add(isOn => { if (isOn) Choose(kind); });
        }
        for (int i = 0; i < MostFriends; i++)
        {
            int place = i;
            friends.Add(Scene.Clone(friend, friend.Parent));
            friends[i].Get<Button>().Clicked.Add(() => Login.PlayWith(there[place].UserId, Choices.ServerMode));
            friends[i].Get<PressedByKey>().key = Key.D1 + place;
        }
    }

    protected override void OnDestroyed() => UIEventSystem.RemoveEventListen(ZyQUIEvent.SelectHeroSuccess, OnHeroChosen);

    protected override void OnActivated()
    {
        opponents[(int)Choices.Opponent].IsOn = true;
        Choose(Choices.Opponent);
        told = Login.curHeroId;
        if (Login.IsConnectedGameServer() && !Match.IsCalled)
            UIEventSystem.DispachEvent(ZyQUIEvent.FriendStatusChangeReq, FriendStatus.online, 0);
        ShowMe();
        ShowFriends();
    }

    protected override void OnUpdate()
    {
        // Newcomers learn to walk first.
        if (!isNewsTold && GuideHint.IsOver)
        {
            isNewsTold = true;
            if (NewsScreen.TakeDaily())
                UIManager.Ins.OpenPage(UI.UI_Notice);
        }
        TellHero();
        if (Clock.RealTime < friendsDue)
            return;
        ShowMe();
        ShowFriends();
    }

    private void Choose(Opponent kind)
    {
        Choices.Opponent = kind;
        practiceHint.SetActive(kind != Opponent.Players);
    }

    private void TellHero()
    {
        if (!Login.IsConnectedGameServer() || Choices.Hero is not { } hero || hero.Id == told || !Choices.CanPlay(hero))
            return;
        told = hero.Id;
        UIEventSystem.DispachEvent(ZyQUIEvent.SelectHero, hero.Id, 0);
    }

    /// <summary>In a room he may take another. Here he has done so already, and perhaps once more while this answer was under way.</summary>
    private void OnHeroChosen(object[] args)
    {
        told = Login.curHeroId;
        if (!Object.Active && DataManager.GameData.GetHeroInfoById(Login.curHeroId) is { } hero)
            Choices.Hero = hero;
    }

    private void ShowMe()
    {
        playerName.Value = Login.roleName;
        level.Value = Login.level.ToString(CultureInfo.InvariantCulture);
        int needed = DataManager.GameData.GetPlayerExpInfoByLevel(Login.level)?.LevelUpExp ?? 0;
        experience.Fill = needed > 0 ? (float)Login.curExp / needed : 1;
    }

    /// <summary>Who is online and idle, as far as there is room.</summary>
    private void ShowFriends()
    {
        friendsDue = Clock.RealTime + FriendsInterval;
        there.Clear();
        foreach (var known in DataManager.GameData.Friend)
        {
            if (there.Count < MostFriends && known.FriendStatus == FriendStatus.online)
                there.Add(known);
        }
        for (int i = 0; i < MostFriends; i++)
        {
            friends[i].SetActive(i < there.Count);
            if (i < there.Count)
                friends[i].Child("Face").Get<Face>().Show(there[i].UserId, there[i].RoleIcon, there[i].RoleFrame);
        }
    }
}

/// <summary>Makes a button lead into the town.</summary>
public class EntersTown : Component
{
    private const int Wait = 10;

    protected override void OnStart() => Get<Button>().Clicked.Add(static () => UIEventSystem.DispachEvent(ZyQUIEvent.EnterLobby, Wait));
}
