using Engine;
using ZyQ;

namespace Desktop.Scenes;

/// <summary>The game as a player starts it: first picture, menu, battle, settlement, and again.</summary>
public sealed class Play : TestScene
{
    public override void Build() => StartUp.Show(static () =>
    {
        UIManager.Ins.ShowLoginUI();
        new SceneObject("JoinsServer").Add<JoinsServer>();
    });
}

/// <summary>The practice menu without the first picture.</summary>
public sealed class Menu : TestScene
{
    public override void Build()
    {
        GameScene.Build();
        GameScene.BuildScreens().Object.Add<OpensMenu>();
    }
}

/// <summary>Once the root has read its tables.</summary>
public sealed class OpensMenu : Component
{
    protected override void OnStart() => Open();

    public static void Open()
    {
        UIManager.Ins.ShowLoginUI();
        UIManager.Ins.SendEvent("PlayAloneEvent");
    }
}

/// <summary>What comes over every screen: a notice in passing and the sign of waiting.</summary>
public sealed class Notices : TestScene
{
    public override void Build()
    {
        GameScene.Build();
        GameScene.BuildScreens().Object.Add<ShowsNotices>();
    }
}

public sealed class ShowsNotices : Component
{
    protected override void OnStart()
    {
        var screens = UIManager.Ins;
        OpensMenu.Open();
        Repeat(0.5f, 3, () => screens.ShowHintUI(HintCode.NetUnstable));
        Repeat(0.5f, 6, () => screens.ShowWaitNetUI(3));
    }
}
