/*
 * Tests single pointer widgets on a bare canvas, built in code instead of from templates. The
 * constructor resets the scene, makes a host and a canvas and registers the game's types; Add then
 * puts a widget of a given size on the canvas, and the tests press, drag or wait and read the
 * widget's state after some frames. Events are gathered in lists so that their order can be
 * checked. Dispose resets the scene again.
 */
using Engine.Tests;
using ZyQ;

namespace Game.Tests.UI;

/// <summary>Carousel, leafing pages, held buttons and pointers on bars, under a finger.</summary>
public sealed class PointerWidgetTests : IDisposable
{
    /// <summary>
    /// Add sets no position, so its widgets lie around this point, and the tests measure their
    /// offsets from here.
    /// </summary>
    private static readonly Vec2 Middle = new(667, 375);

    private readonly HeadlessHost host;
    private readonly SceneObject canvas;

    public PointerWidgetTests()
    {
        GameScene.Reset();
        host = new HeadlessHost();
        Types.Register(typeof(GameManager).Assembly);
        canvas = SceneObject.NewUi("Canvas");
        canvas.Add<Canvas>();
        host.Frame();
    }

    public void Dispose() => GameScene.Reset();

    private T Add<T>(float width, float height) where T : Component
    {
        var made = SceneObject.NewUi(typeof(T).Name, canvas);
        made.Rect.SizeDelta = new Vec2(width, height);
        // The image goes on before the widget, which can then find it on its own object; the bar
        // test sets its fill through it.
        made.Add<Image>();
        return made.Add<T>();
    }

    private CircleSelector AddCarousel(int items, List<string> chosen)
    {
        var carousel = Add<CircleSelector>(800, 400);
        carousel.OnSelect.Add(item => chosen.Add(item.Name));
        for (int i = 0; i < items; i++)
        {
            // Items are named by letter from A on, so the fourth is the "D" that a test selects by
            // name. Each gets a frame of its own before the next is added.
            carousel.AddItem(SceneObject.NewUi($"{(char)('A' + i)}", canvas));
            host.Frame();
        }
        return carousel;
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    [InlineData(7)]
    public void A_carousel_comes_to_rest_on_an_item_whichever_way_it_is_thrown(int count)
    {
        var chosen = new List<string>();
        var carousel = AddCarousel(count, chosen);
        // The throws follow one another on the same carousel, long and short, left and right, so
        // each starts from where the last came to rest.
        foreach (float way in new[] { -300f, 200, -40, 60 })
        {
            host.Drag(Middle, Middle + new Vec2(way, 0));
            host.Run(6);
            // The item in the middle is kept last in selectItems. Its place is compared exactly,
            // so a glide that merely comes close to 0 fails.
            Assert.Equal(0, carousel.selectItems[^1].Anchored.X);
            Assert.Equal(chosen[^1], carousel.selectItems[^1].Name);
            // Nobody lies on top of another.
            Assert.Equal(count, carousel.selectItems.Select(static i => MathF.Round(i.Anchored.X)).Distinct().Count());
        }
    }

    [Theory]
    [InlineData(-120, -1)]
    [InlineData(120, 1)]
    public void It_goes_on_the_way_it_was_thrown(float way, int side)
    {
        var carousel = AddCarousel(5, []);
        host.Drag(Middle, Middle + new Vec2(way, 0));
        // The drag has already let go here, so what the next frame adds is the carousel's own
        // movement. It must go on in the direction of the throw.
        var item = carousel.selectItems[^1];
        float before = item.Anchored.X;
        host.Frame();
        Assert.Equal(side, MathF.Sign(item.Anchored.X - before));
    }

    [Fact]
    public void A_touched_item_and_a_named_one_glide_to_the_middle()
    {
        var chosen = new List<string>();
        var carousel = AddCarousel(5, chosen);
        var right = carousel.selectItems.Find(static i => i.Anchored.X == 200);
        // The item's centre lies 200 to the right; the finger comes down 50 beyond that, still on
        // the item.
        host.Tap(Middle.X + 250, Middle.Y);
        host.Run(1);
        Assert.Equal(right.Name, chosen[^1]);
        carousel.Select("D");
        host.Run(1);
        Assert.Equal("D", chosen[^1]);
        carousel.Clear();
        Assert.Empty(carousel.selectItems);
        Assert.Equal(0, carousel.Object.ChildCount);
    }

    /// <summary>
    /// The limit for a click lies between the two times: 0.1 seconds still counts, 0.4 does not.
    /// Down and up are told in both cases.
    /// </summary>
    [Theory]
    [InlineData(0.1f, "down up click")]
    [InlineData(0.4f, "down up")]
    public void A_button_tells_how_it_was_held(float seconds, string expected)
    {
        var button = Add<OnButtonPressed>(100, 100);
        var told = new List<string>();
        button.OnDownEvent.Add(() => told.Add("down"));
        button.OnUpEvent.Add(() => told.Add("up"));
        button.OnExitEvent.Add(() => told.Add("exit"));
        button.onClickEvent.Add(_ => told.Add("click"));
        host.Press(0, Middle.X, Middle.Y);
        host.Run(seconds);
        host.Release(0, Middle.X, Middle.Y);
        host.Frame();
        Assert.Equal(expected, string.Join(' ', told));

        told.Clear();
        host.Press(0, Middle.X, Middle.Y);
        host.Frame();
        // The button is 100 wide and ends 50 from the middle, so 300 is well outside. The release
        // out there must still be told as up, after exit, but not as a click.
        host.Move(0, Middle.X + 300, Middle.Y);
        host.Run(0.5f);
        host.Release(0, Middle.X + 300, Middle.Y);
        host.Frame();
        Assert.Equal("down exit up", string.Join(' ', told));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(8)]
    public void Pages_turn_by_themselves_from_end_to_end(int pages)
    {
        var slider = Add<SliderControl>(200, 100);
        slider.container = SceneObject.NewUi("Pages", slider.Object);
        for (int i = 0; i < pages; i++)
            SceneObject.NewUi("Page", slider.container);
        slider.m_Scrollbar = SceneObject.NewUi("Bar", slider.Object).Add<Scrollbar>();
        // Turns the bar's 0 to 1 into a page index: with 8 pages, 3/7 times 7 is page 3. For a
        // single page the factor is kept at 1 instead of 0.
        int last = Math.Max(1, pages - 1);
        var seen = new List<int>();
        for (int turn = 0; turn < 3 * pages; turn++)
        {
            // A little more than the waiting time, so that one turn falls into each round.
            host.Run(slider.autoMoveTime + 0.02f);
            seen.Add((int)MathF.Round(slider.m_Scrollbar.Value * last));
        }
        // The list begins after the first turn, so the starting page 0 is added by hand.
        Assert.Equal(pages, seen.Append(0).Distinct().Count());
        // Neighbouring readings must differ by exactly one page, so at the end the slider has to
        // walk back and may not jump to the start. A single page stays where it is.
        for (int i = 1; i < seen.Count; i++)
            Assert.Equal(pages > 1 ? 1 : 0, Math.Abs(seen[i] - seen[i - 1]));
    }

    /// <summary>
    /// The pointer's place is measured from the bar's centre. At 200 wide, a quarter filled from
    /// the left ends at -100 + 50 = -50, and from the right at 50. At 40 high, a full bar ends at
    /// 20 from below and at -20 from above.
    /// </summary>
    [Theory]
    [InlineData(FillMethod.Horizontal, 0, 0.25f, -50, 0)]
    [InlineData(FillMethod.Horizontal, 1, 0.25f, 50, 0)]
    [InlineData(FillMethod.Vertical, 0, 1, 0, 20)]
    [InlineData(FillMethod.Vertical, 1, 1, 0, -20)]
    public void A_pointer_stays_on_the_edge_of_a_bar(FillMethod method, int origin, float fill, float x, float y)
    {
        var follower = Add<PointerFollowFillAmount>(200, 40);
        follower.pointer = SceneObject.NewUi("Pointer", canvas);
        (follower.Get<Image>().FillMethod, follower.Get<Image>().FillOrigin, follower.Get<Image>().Fill) = (method, origin, fill);
        host.Frame();
        Assert.True(follower.pointer.Transform.LocalPosition.Near(new Vec3(x, y)));
        follower.isHidePointer = true;
        host.Frame();
        // With hiding on, the pointer goes away at a full bar and stays at a quarter.
        Assert.Equal(fill < 1, follower.pointer.Active);
    }

    [Fact]
    public void Screens_hear_a_carousel_and_fill_it()
    {
        var carousel = Add<CircleSelector>(800, 400);
        var machine = carousel.Add<Machine>();
        // Fill adds the object Extra and finishes, Wait listens until an item is selected, and
        // Empty clears the carousel. No finger touches it: adding the item has to lead to the
        // selection by itself.
        machine.Def = MachineDef.Build(MachineText.Parse("""
            machine Screen
              var item : sceneObject
              state Fill
                AddCircleSelectorItem circleSelectorItem=@Extra
                on FINISHED -> Wait
              state Wait
                OnCircleSelectEvent storeObject=$item sendEvent=Chosen
                on Chosen -> Empty
              state Empty
                ClearCircleSelectorItems
            """, "Screen"));
        SceneObject.NewUi("Extra", carousel.Object);
        host.Frame();
        host.Frame();
        Assert.Equal("Empty", machine.ActiveState);
        Assert.Empty(carousel.selectItems);
    }
}

/// <summary>
/// Lets a component take another onto its own object, as the carousel does with the machine. The
/// file modifier keeps the helper out of the other tests.
/// </summary>
file static class Additions
{
    public static T Add<T>(this Component component) where T : Component => component.Object.Add<T>();
}
