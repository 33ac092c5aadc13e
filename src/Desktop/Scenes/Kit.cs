/*
 * Puts the page Example/Page on the screens over a game scene, with gold, diamonds and a crowd of
 * friends made up for it. The values go in before the page opens, so it can read them from the
 * start.
 */
using Engine;
using ZyQ;

namespace Desktop.Scenes;

/// <summary>A page with every piece that pages are made of, and five hundred made-up friends.</summary>
public sealed class Kit : TestScene
{
    public override void Build()
    {
        GameScene.Build();
        GameScene.BuildScreens().Object.Add<ShowsKit>();
    }
}

public sealed class ShowsKit : Component
{
    private const int Crowd = 500;

    protected override void OnStart()
    {
        Login.gold = 1150;
        Login.diamond = 240;
        var names = new RandomPlayerName();
        for (int i = 1; i <= Crowd; i++)
        {
            // Remainders vary the friends without chance: friend 5 gets icon 105, level 1 + 35 %
            // 30 = 6 and, as a multiple of 5, a force pass.
            DataManager.GameData.Add(new Friend
            {
                UserId = i,
                RoleName = names.Name(),
                RoleIcon = 100 + i % 7,
                Level = 1 + i * 7 % 30,
                StatusText = Lang.Text(10001 + i % 6),
                IsHaveForcePass = i % 5 == 0,
            });
        }
        ScreenShelf.Of(Object).Open("Example/Page");
    }
}
