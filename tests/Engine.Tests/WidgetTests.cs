/*
 * Shows widgets from a text description on a screen of 1000 by 600 without a window and works them
 * with simulated touches. Touch positions are counted from the lower left corner, so the expected
 * values follow from the rects in the descriptions. Each test calls TestScreen.Show, moves fingers
 * through the host, and lets time pass with Frame or Run before it checks values, tints and the
 * changes heard. Dispose resets the App, whose state is static, after each test.
 */
namespace Engine.Tests;

/// <summary>Works each widget with fingers, as a person would.</summary>
public class WidgetTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so each one gets its own host.
    /// </summary>
    private readonly HeadlessHost host = new(1000, 600);

    public void Dispose() => App.Reset();

    [Fact]
    public void A_button_answers_taps_while_it_is_on_and_shows_it()
    {
        var button = TestScreen.Show("{ name: Ok, rect: { anchor: left bottom, at: [100, 100], size: [100, 50] }, components: [Image, Button] }").Get<Button>()!;
        int clicks = 0;
        button.Clicked.Add(() => clicks++);
        host.Press(0, 100, 100);
        host.Frame();
        // One frame is enough for the pressed tint; the later tints are given 0.2 seconds to
        // settle.
        Assert.True(button.Target!.Tint.SameAs(button.PressedTint));
        host.Release(0, 100, 100);
        host.Run(0.2);
        // The pointer still rests on the button after the release, so it shows the hover tint
        // until the move away.
        Assert.True(button.Target.Tint.SameAs(button.HoverTint));
        host.Move(0, 300, 300);
        host.Run(0.2);
        Assert.True(button.Target.Tint.SameAs(Color.White));
        Assert.Equal(1, clicks);

        button.Interactable = false;
        host.Tap(100, 100);
        host.Run(0.2);
        Assert.True(button.Target.Tint.SameAs(button.DisabledTint));
        Assert.Equal(1, clicks);
        // A click from code reaches the listeners even while the button is off; only touches are
        // held back.
        button.Click();
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void A_group_keeps_one_toggle_on()
    {
        var panel = TestScreen.Show("""
            name: Tabs
            rect: { anchor: fill }
            components: [ToggleGroup]
            children:
              - name: A
                rect: { anchor: left bottom, at: [100, 100] }
                components: [Image, Toggle: { isOn: true, group: !ref ., mark: !ref A/Mark }]
                children: [ { name: Mark, rect: { size: [10, 10] }, components: [Image] } ]
              - { name: B, rect: { anchor: left bottom, at: [300, 100] }, components: [Image, Toggle: { group: !ref . }] }
            """);
        var (a, b) = (panel.Child("A")!.Get<Toggle>()!, panel.Child("B")!.Get<Toggle>()!);
        var heard = new List<string>();
        a.Changed.Add(on => heard.Add($"A {on}"));
        b.Changed.Add(on => heard.Add($"B {on}"));
        Assert.True(a.Mark!.Enabled);
        // Tapping the toggle that is on changes nothing while the group does not allow none, so
        // nothing is heard.
        host.Tap(100, 100);
        Assert.Empty(heard);
        host.Tap(300, 100);
        // The old toggle goes off before the new one comes on, and listeners hear it in that
        // order.
        Assert.Equal(["A False", "B True"], heard);
        Assert.False(a.Mark.Enabled);

        // A toggle set while its panel is inactive must still be the group's current one once the
        // panel is back.
        panel.SetActive(false);
        a.IsOn = true;
        panel.SetActive(true);
        Assert.Same(a, panel.Get<ToggleGroup>()!.Current);
        // With AllowNone the same tap that did nothing before switches the toggle off.
        panel.Get<ToggleGroup>()!.AllowNone = true;
        host.Tap(100, 100);
        Assert.False(a.IsOn);
    }

    /// <summary>
    /// A slider from x 100 to 500, so a value is (x - 100) / 400 of its range. Doubled braces
    /// insert a value and single ones stay in the text. The extra fields land inside the Slider's
    /// braces and must begin with a comma.
    /// </summary>
    private static string SliderText(string name, float y, string fields = "") => $$"""
          - name: {{name}}
            rect: { anchor: left bottom, pivot: [0, 0], at: [100, {{y}}], size: [400, 20] }
            components: [Image, Slider: { fillRect: !ref {{name}}/Fill, handleRect: !ref {{name}}/Handle{{fields}} }]
            children:
              - { name: Fill, rect: { anchor: fill }, components: [Image] }
              - { name: Handle, rect: { size: [40, 40] }, components: [Image] }
        """;

    [Fact]
    public void Two_fingers_push_two_sliders()
    {
        var panel = TestScreen.Show($"name: P\nrect: {{ anchor: fill }}\nchildren:\n{SliderText("Music", 100)}\n{SliderText("Count", 300, ", low: 10, high: 20, wholeNumbers: true, value: 12")}");
        var (music, count) = (panel.Child("Music")!.Get<Slider>()!, panel.Child("Count")!.Get<Slider>()!);
        var heard = new List<float>();
        count.Changed.Add(heard.Add);
        Assert.Equal(12, count.Value);

        // The press is far from the handle, so the value jumps there: (300 - 100) / 400 = 0.5.
        host.Press(0, 300, 110);
        // Value 12 puts the handle's centre at 180, and it reaches from 160 to 200. A press at 185
        // takes hold of it without moving it, and the offset of 5 is kept.
        host.Press(1, 185, 310);
        host.Frame();
        Assert.Equal(0.5f, music.Value, 3);
        Assert.Equal(12, count.Value);
        // The finger has left the slider's height but still holds it: 201 / 400 = 0.5025.
        host.Move(0, 301, 150);
        // Less the offset of 5 this is 260, and 160 / 400 of the range from 10 to 20 gives 14.
        host.Move(1, 265, 310);
        host.Frame();
        Assert.Equal(0.5025f, music.Value, 3);
        Assert.Equal(14, count.Value);
        // Far beyond the end the value stops at high, with the handle at 500 and the fill 400
        // wide.
        host.Move(1, 2000, 310);
        host.Release(0, 301, 150);
        host.Frame();
        // This finger was released, so its move must leave the slider alone.
        host.Move(0, 400, 110);
        host.Frame();
        Assert.Equal(0.5025f, music.Value, 3);
        Assert.Equal(20, count.Value);
        Assert.Equal(400, count.FillRect!.Rect.Width, 2);
        Assert.Equal(500, count.HandleRect!.Position.X, 2);
        count.Value = 11;
        // The press that kept 12 was not heard, while the value set from code was.
        Assert.Equal([14, 20, 11], heard);
    }

    /// <summary>
    /// The rows take 5 * 90 + 100 and five gaps of 10, 600 in all, twice the 300 of the window.
    /// That leaves 300 to scroll and a bar handle of half the length. The content has no height of
    /// its own and gets it from fit.
    /// </summary>
    private const string List = """
        name: Shop
        rect: { anchor: left bottom, pivot: [0, 0], at: [100, 100], size: [200, 300] }
        components: [Image, Mask, ScrollView: { content: !ref Rows, bar: !ref Bar }]
        children:
          - name: Rows
            rect: { anchor: top wide, pivot: [0.5, 1], at: [0, 0], size: [0, 0] }
            components: [ListLayout: { spacing: [0, 10], fit: true }]
            children:
              - { name: R0, rect: { size: [200, 90] }, components: [Image, Button] }
              - { name: R1, rect: { size: [200, 90] }, components: [Image, Button] }
              - { name: R2, rect: { size: [200, 90] }, components: [Image, Button] }
              - { name: R3, rect: { size: [200, 90] }, components: [Image, Button] }
              - { name: R4, rect: { size: [200, 90] }, components: [Image, Button] }
              - { name: R5, rect: { size: [200, 100] }, components: [Image, Button] }
          - name: Bar
            rect: { anchor: right high, pivot: [1, 0.5], size: [10, 0] }
            components: [Image, Scrollbar: { vertical: true, handleRect: !ref Bar/Handle }]
            children: [ { name: Handle, rect: { anchor: fill }, components: [Image] } ]
        """;

    [Fact]
    public void A_list_follows_the_finger_glides_on_and_springs_back()
    {
        var shop = TestScreen.Show(List);
        var view = shop.Get<ScrollView>()!;
        var bar = view.Bar!;
        host.Frame();
        // The host has to run a frame before the layout, and with it the bar, can be checked.
        Assert.Equal((1f, 0.5f, 1f), (view.VerticalPosition, bar.Size, bar.Value));

        host.Press(0, 200, 150);
        host.Frame();
        // These first 20 units only begin the drag; the content moves with what follows, 230 - 170
        // = 60, which makes the position 1 - 60 / 300 = 0.8.
        host.Move(0, 200, 170);
        host.Frame();
        host.Move(0, 200, 230);
        host.Frame();
        Assert.Equal(60, view.Content!.Anchored.Y, 2);
        Assert.Equal(0.8f, view.VerticalPosition, 3);
        Assert.Equal(0.8f, bar.Value, 3);
        host.Release(0, 200, 230);
        // The list glides on after the release, past the 60 it was dragged.
        host.Run(0.1);
        Assert.True(view.Content.Anchored.Y > 61);
        host.Run(5);
        float rest = view.Content.Anchored.Y;
        host.Run(0.5);
        // Exact equality shows that the glide has really ended and is not just slow.
        Assert.Equal(rest, view.Content.Anchored.Y);

        view.VerticalPosition = 1;
        host.Press(0, 200, 350);
        host.Frame();
        host.Move(0, 200, 330);
        host.Move(0, 200, 130);
        host.Frame();
        // The finger pulls 200 downwards from 330 with the list already at its top. The list
        // follows only in part and springs back to 0 when released.
        Assert.InRange(view.Content.Anchored.Y, -150, -30);
        host.Release(0, 200, 130);
        host.Run(2);
        Assert.Equal(0, view.Content.Anchored.Y, 1);
    }

    [Fact]
    public void A_bar_and_a_wheel_move_the_list_and_a_shrinking_list_comes_back_into_view()
    {
        var shop = TestScreen.Show(List);
        var view = shop.Get<ScrollView>()!;
        host.Frame();
        // The bar is 300 high and its handle 150, so the handle can travel 150. Pulling it down by
        // 75 is half of that, and the content moves half of its 300.
        host.Drag(new Vec2(295, 380), new Vec2(295, 305));
        Assert.Equal(0.5f, view.VerticalPosition, 2);
        Assert.Equal(150, view.Content!.Anchored.Y, 0);
        // The pointer has to be over the list for the wheel to reach it; one notch takes the
        // content back by 60, from 150 to 90.
        host.Move(0, 200, 200);
        host.Wheel(1);
        host.Frame();
        Assert.Equal(90, view.Content.Anchored.Y, 0);
        view.VerticalPosition = 0;
        Assert.Equal(300, view.Content.Anchored.Y, 1);

        // Three rows are left, 3 * 90 + 2 * 10 = 290 high. They fit into 300, so the list must
        // return to 0 and the handle fill the bar.
        for (int i = 3; i < 6; i++)
            shop.Child($"Rows/R{i}")!.SetActive(false);
        host.Run(2);
        Assert.Equal((0f, 1f), (MathF.Round(view.Content.Anchored.Y), view.Bar!.Size));
    }

    [Theory]
    [InlineData("vertical: true, spacing: [5, 10]", "0,0 0,60 0,90")]
    [InlineData("vertical: false, spacing: [5, 10]", "0,0 35,0 85,0")]
    [InlineData("vertical: false, perLine: 2, spacing: [5, 10]", "0,0 35,0 0,60")]
    [InlineData("vertical: true, perLine: 2, cell: [40, 40]", "0,0 0,40 40,0")]
    [InlineData("vertical: false, align: BottomRight, padding: [0, 7, 3, 0]", "77,143 107,143 152,143")]
    public void A_layout_puts_its_active_children_in_lines(string fields, string corners)
    {
        // The inactive child takes no place. Two to a line, C starts the next line at 60, the
        // tallest height of 50 plus the gap of 10. At the lower right, the widths of 120 and a
        // padding of 3 put A at 200 - 3 - 120 = 77, and 200 - 7 - 50 = 143 is the top of the line,
        // where the lower B starts as well.
        var list = TestScreen.Show($$"""
            name: L
            rect: { size: [200, 200] }
            components: [ListLayout: { {{fields}} }]
            children:
              - { name: A, rect: { size: [30, 50] } }
              - { name: Off, active: false, rect: { size: [30, 50] } }
              - { name: B, rect: { size: [45, 20], pivot: [0, 0] } }
              - { name: C, rect: { size: [45, 50] } }
            """);
        var found = new List<string>();
        foreach (var child in list.Children)
        {
            if (!child.Active)
                continue;
            var (place, rect) = (child.Transform.LocalPosition, child.Rect!.Rect);
            // Positions count upwards from the middle of the list; this turns them into distances
            // from its upper left corner. Adding the rect's edges takes out the pivot, which
            // differs for B.
            found.Add(FormattableString.Invariant($"{place.X + rect.XMin + 100:0},{100 - place.Y - rect.YMax:0}"));
        }
        Assert.Equal(corners, string.Join(' ', found));
    }

    [Fact]
    public void A_dropdown_opens_chooses_and_closes()
    {
        var box = TestScreen.Show("""
            name: Choice
            rect: { anchor: left bottom, at: [200, 500], size: [200, 40] }
            components: [Image, Dropdown: { caption: !ref Caption, list: !ref List, item: !ref List/Item, options: [ { text: Low }, { text: Middle }, { text: High } ], value: 1 }]
            children:
              - { name: Caption, rect: { anchor: fill }, components: [ { Text: { catchesTouches: false } } ] }
              - name: List
                rect: { anchor: bottom wide, pivot: [0.5, 1], size: [0, 120] }
                children:
                  - name: Item
                    rect: { size: [200, 40] }
                    components: [Image, Button]
                    children: [ { name: Label, rect: { anchor: fill }, components: [ { Text: { catchesTouches: false } } ] } ]
            """);
        var choice = box.Get<Dropdown>()!;
        var heard = new List<int>();
        choice.Changed.Add(heard.Add);
        Assert.Equal("Middle", choice.Caption!.Value);
        // Low would lie here if the list were open. While it is closed the tap must choose
        // nothing.
        host.Tap(200, 460);
        Assert.Empty(heard);

        host.Tap(200, 500);
        Assert.True(choice.IsOpen);
        // The box ends at 480 and the list hangs below it in rows of 40, so High covers 360 to
        // 400.
        host.Tap(200, 380);
        Assert.False(choice.IsOpen);
        Assert.Equal([2], heard);
        Assert.Equal("High", choice.Caption.Value);

        host.Tap(200, 500);
        // A tap elsewhere closes the list without a choice, so nothing is added to what was heard.
        host.Tap(800, 100);
        Assert.False(choice.IsOpen);
        choice.Value = 0;
        Assert.Equal([2, 0], heard);

        // Near the lower edge the list opens upwards.
        box.Rect!.Anchored = new Vec2(200, 60);
        // The box now covers 40 to 80, and a list of 120 below it would leave the screen. Above
        // it, the list covers 80 to 200 with High at the bottom, from 80 to 120, where the next
        // tap lands.
        host.Tap(200, 60);
        host.Tap(200, 100);
        Assert.Equal([2, 0, 2], heard);
    }

    [Fact]
    public void Labels_follow_the_language_and_keep_unknown_terms()
    {
        Localisation.Lookup = term => term == "hello" ? Localisation.Language == "Thai" ? "สวัสดี" : "Hello" : null;
        var label = TestScreen.Show("{ name: L, rect: {}, components: [Text: { value: x }, LocalisedLabel: { term: hello }] }");
        var text = label.Get<Text>()!;
        Assert.Equal("Hello", text.Value);
        // Changing the language updates the label without a call to Refresh.
        Localisation.Language = "Thai";
        Assert.Equal("สวัสดี", text.Value);
        label.Get<LocalisedLabel>()!.Term = "no such term";
        label.Get<LocalisedLabel>()!.Refresh();
        // The lookup gives null for this term, and the label then keeps the text it showed last.
        Assert.Equal("สวัสดี", text.Value);
    }
}
