/*
 * Instantiates the widgets template under a fresh canvas and works its button, toggles, slider,
 * dropdown and scroll view with taps and drags. The steps share one screen and build on each
 * other, down to a last run that must allocate nothing on this thread. Dispose resets the scene,
 * so the next test starts without these objects.
 */
using Engine.Tests;
using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.UI;

/// <summary>The screen of widgets that the scene viewer shows: what authors copy from has to work.</summary>
public sealed class KitTests : IDisposable
{
    private readonly HeadlessHost host;

    public KitTests()
    {
        host = FreshGame.Begin();
    }

    public void Dispose() => GameScene.Reset();

    [Fact]
    public void The_kit_works_as_it_is_authored()
    {
        var canvas = SceneObject.NewUi("Canvas");
        canvas.Add<Canvas>();
        var screen = Assets.Instantiate(Assets.Load<Template>("Example/Widgets"), canvas);
        host.Frame();
        // Looks the widget up and converts its centre to world space on each call, so a knob that
        // has moved is found where it lies now.
        Vec2 On(string path) => screen.Child(path).Rect.ToWorld(new Vec3(screen.Child(path).Rect.Rect.Centre.X, screen.Child(path).Rect.Rect.Centre.Y)).XY;

        int plays = 0;
        screen.Child("Play").Get<Button>().Clicked.Add(() => plays++);
        host.Tap(On("Play").X, On("Play").Y);
        Assert.Equal(1, plays);
        host.Tap(On("Hard").X, On("Hard").Y);
        Assert.Equal((false, true), (screen.Child("Easy").Get<Toggle>().IsOn, screen.Child("Hard").Get<Toggle>().IsOn));
        var knob = On("Music/Way/Handle");
        // 500 to the left is far past the end of the way, so the value has to stop at exactly 0;
        // the 30 upwards must not disturb it.
        host.Drag(knob, knob + new Vec2(-500, 30));
        Assert.Equal(0, screen.Child("Music").Get<Slider>().Value);

        var quality = screen.Child("Quality").Get<Dropdown>();
        host.Tap(On("Quality").X, On("Quality").Y);
        // The last child beside the item template is the last option, index 2, which is why the
        // tap has to give "High".
        var last = quality.Item.Parent.Children[^1].Rect.Position;
        host.Tap(last.X, last.Y);
        Assert.Equal((2, "High"), (quality.Value, quality.Caption.Value));

        var heroes = screen.Child("Heroes").Get<ScrollView>();
        var at = On("Heroes");
        host.Drag(at, at + new Vec2(0, 1000));
        host.Run(2);
        Assert.Equal(0, heroes.VerticalPosition, 2);

        // The two-second run above comes first so that the scroll has settled. The counter covers
        // this thread alone.
        long before = GC.GetAllocatedBytesForCurrentThread();
        host.Run(1);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
