using ZyQ;

namespace Game.Tests.Battle;

/// <summary>A process that has done nothing yet, without a window, with the game's own content at hand.</summary>
internal static class FreshGame
{
    public static HeadlessHost Begin()
    {
        GameScene.Reset();
        var host = new HeadlessHost();
        GameContent.Register();
        Assert.True(Content.MountDefault());
        return host;
    }
}
