/*
 * Opens one screen of the menus with a made-up player, friends and a mail in place of what a
 * server would send. Each scene gives only a path to RoadScene, which hands it to a ShowsScreen;
 * that one fills in the data and then opens the screen.
 */
using Engine;
using ZyQ;

namespace Desktop.Scenes;

/// <summary>A screen of the road by itself, as it is with a server that isn't there.</summary>
public abstract class RoadScene(string path) : TestScene
{
    public override void Build()
    {
        GameScene.Build();
        // Path is set after Add has returned, and OnStart reads it later; without it there would
        // be no screen to open.
        GameScene.BuildScreens().Object.Add<ShowsScreen>().Path = path;
    }
}

public sealed class LoginRoad() : RoadScene("Prefab/UI/Screens/Login");

public sealed class NewPlayer() : RoadScene("Prefab/UI/Screens/CreateRole");

public sealed class AtHome() : RoadScene("Prefab/UI/Screens/Home");

public sealed class SettingsBox() : RoadScene("Prefab/UI/Screens/Settings");

public sealed class NewsBox() : RoadScene("Prefab/UI/Screens/News");

/// <summary>Once the root has read its tables.</summary>
public sealed class ShowsScreen : Component
{
    public string Path = "";

    protected override void OnStart()
    {
        Login.roleName = "Pip";
        Login.level = 7;
        Login.curExp = 130;
        (Login.gold, Login.diamond, Login.ruby) = (12450, 240, 36);
        // Friends 1, 3 and 5 are online, 2 and 4 in battle, so a list shows both states.
        for (int i = 1; i <= 5; i++)
            DataManager.GameData.Add(new Friend { UserId = i, RoleName = "Friend", RoleIcon = 100 + i, FriendStatus = i % 2 == 1 ? FriendStatus.online : FriendStatus.battle });
        DataManager.GameData.Add(new Mail { ClientID = 1 });
        ScreenShelf.Of(Object).Open(Path);
    }
}
