/*
 * Starts a local match and waits until it runs, so that derived tests find host, root and hud
 * ready. The order counts: fresh game, scene, screens, battle, and last the display. Dispose
 * resets the scene after each test.
 */
using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.UI;

/// <summary>A real arena match with its display, and a finger for it.</summary>
public abstract class HudMatch : IDisposable
{
    protected readonly HeadlessHost host;
    protected readonly GameManager root;
    protected readonly UIBattle hud;

    protected HudMatch()
    {
        host = FreshGame.Begin();
        root = GameScene.Build();
        GameScene.BuildScreens();
        host.Frame();
        root.enablePlayerAI = false;
        Assert.True(LocalBattle.Start(GameModeType.MOBA, DataManager.GameData.GetHeroInfoByResId("Hero_Cindra").Id, AIDifficultyLevel.Novice, 7));
        // Ends after 3600 frames at the latest, so a match that doesn't start can't hang the
        // tests.
        for (int i = 0; i < 3600 && !LocalBattle.IsRunning; i++)
            host.Frame();
        host.Run(1);
        hud = UIBattle.Ins;
    }

    protected Player Me => root.mainPlayer;

    public void Dispose() => GameScene.Reset();

    /// <summary>In steps, as a finger goes.</summary>
    protected void Drag(int pointer, Vec2 from, Vec2 to)
    {
        for (int i = 1; i <= 4; i++)
        {
            var at = Vec2.Lerp(from, to, i / 4f);
            host.Move(pointer, at.X, at.Y);
            host.Frame();
        }
    }

    protected static Vec2 Middle(UiRect rect)
    {
        Span<Vec3> corners = stackalloc Vec3[4];
        // Corners 0 and 2 lie opposite each other, so half their sum is the middle.
        rect.Corners(corners);
        return ((corners[0] + corners[2]) * 0.5f).XY;
    }
}
