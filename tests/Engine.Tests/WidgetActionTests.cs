/*
 * Runs small state machines, written as text, against the widgets of one panel and checks what the
 * actions do to both. Run and the screen come from the base class, which gets the panel text
 * through the constructor. A test enters a state, looks at the widget or a variable, then sends an
 * event or clicks to leave the state. Many tests look again after leaving, because resetOnExit
 * decides whether a value or a listener outlives its state.
 */
namespace Engine.Tests;

/// <summary>Actions that listen to widgets and set them, worked through machines as authors write them.</summary>
public class WidgetActionTests : ActionTests
{
    /// <summary>
    /// The tests rely on these names and sizes. View is a window of 100 by 100 onto rows of 300 by
    /// 600, so it can scroll both ways, and it starts at horizontal 0 and vertical 1, the upper
    /// left corner.
    /// </summary>
    private const string Panel = """
        rect: { size: [400, 400] }
        children:
          - { name: Ok, rect: { at: [0, 150], size: [100, 40] }, components: [Image, Button] }
          - { name: Fuel, rect: { at: [0, 100], size: [100, 40] }, components: [ Image: { fillMethod: Horizontal } ] }
          - { name: Line, rect: { at: [0, 0], size: [200, 30] }, components: [ Text: { value: before } ] }
          - { name: Kinds, components: [ Image, Dropdown: { options: [ { text: Ham }, { text: Egg } ] } ] }
          - name: View
            rect: { at: [0, -100], size: [100, 100] }
            components: [ ScrollView: { content: !ref View/Rows, horizontal: true } ]
            children: [ { name: Rows, rect: { anchor: top left, pivot: [0, 1], size: [300, 600] } } ]
        """;

    public WidgetActionTests() : base(Panel)
    {
    }

    [Theory]
    [InlineData("SetChildText childName=\"Line\" text=1234567", "1,234,567")]
    [InlineData("SetChildText childName=\"Line\" text=0.1", "0.1")]
    [InlineData("SetChildText childName=\"Line\" text=$sum", "0.3")]
    [InlineData("TextSetTextEllipsis actingObject=@Line text=\"short\"", "short")]
    public void A_value_is_shown_as_long_as_its_state_lasts(string action, string shown)
    {
        // AddNumber stands before the action so that $sum is already 0.1 + 0.2 when it is shown as
        // 0.3.
        var machine = Run($"""
              var sum : float = 0.1
              state A
                AddNumber variable=$sum add=0.2
                {action} resetOnExit=true
                on Go -> B
              state B
            """);
        Assert.Equal(shown, screen.Child("Line")!.Get<Text>()!.Value);
        machine.Send("Go");
        // Leaving A puts back the text that the panel gave the line.
        Assert.Equal("before", screen.Child("Line")!.Get<Text>()!.Value);
    }

    [Fact]
    public void A_long_text_ends_in_dots_that_are_seen()
    {
        var text = screen.Child("Line")!.Get<Text>()!;
        text.SetTextWithEllipsis("The quick brown fox jumps over the lazy dog");
        Assert.EndsWith("...", text.Value);
        // The sentence has 43 characters, so at most 30 means that it was cut, and at least 10
        // that more than the dots is left.
        Assert.InRange(text.Value.Length, 10, 30);
        // The dots must fit into the line too; otherwise fewer characters would be visible than
        // the value has.
        Assert.Equal(text.Value.Length, text.VisibleCount(text.Value));
    }

    [Theory]
    [InlineData("color=#ff0000", 1, 0, 0, 1)]
    [InlineData("alpha=0.5", 1, 1, 1, 0.5f)]
    [InlineData("color=#000000 green=0.25", 0, 0.25f, 0, 1)]
    public void Parts_of_a_colour_can_be_set_alone(string fields, float red, float green, float blue, float alpha)
    {
        // A part that is not named keeps the white that the image had. With color and green
        // together the single part wins: black with green 0.25 gives (0, 0.25, 0, 1).
        var machine = Run($"  state A\n    GraphicSetChildColor childName=\"Fuel\" {fields} resetOnExit=true\n    on Go -> B\n  state B");
        var fuel = screen.Child("Fuel")!.Get<Image>()!;
        Assert.True(fuel.Color.SameAs(new Color(red, green, blue, alpha)));
        machine.Send("Go");
        Assert.True(fuel.Color.SameAs(Color.White));
    }

    [Theory]
    [InlineData("itemIndex=3 itemCount=10 isVertical=true", 0, 0.7f)]
    [InlineData("itemIndex=6 itemCount=10", 0.7f, 1)]
    [InlineData("itemIndex=7 itemCount=20 itemLineNumber=2", 0.3f, 1)]
    [InlineData("itemIndex=0 itemCount=0 isVertical=true", 0, 1)]
    [InlineData("itemIndex=1 itemCount=1 itemLineNumber=2", 0, 1)]
    public void A_list_is_moved_to_an_item(string fields, float x, float y)
    {
        Run($"  state A\n    ScrollRectSetNormalizedPositionByIndex actingObject=@View {fields}");
        var view = screen.Child("View")!.Get<ScrollView>()!;
        Assert.Equal(x, view.HorizontalPosition, 0.001f);
        Assert.Equal(y, view.VerticalPosition, 0.001f);
    }

    [Fact]
    public void A_list_is_moved_by_steps_and_back()
    {
        var machine = Run("""
              state A
                ScrollRectSetNormalizedPositionStep actingObject=@View normalizedPositionSteps=(0.25, -0.5) horizontalPositionStep=0.25 resetOnExit=true
                on Go -> B
              state B
            """);
        var view = screen.Child("View")!.Get<ScrollView>()!;
        // Both horizontal steps add up: 0 + 0.25 + 0.25 = 0.5, and vertically 1 - 0.5 = 0.5.
        Assert.Equal((0.5f, 0.5f), (MathF.Round(view.HorizontalPosition, 3), MathF.Round(view.VerticalPosition, 3)));
        machine.Send("Go");
        Assert.Equal((0f, 1f), (view.HorizontalPosition, view.VerticalPosition));
    }

    [Fact]
    public void A_drop_down_gets_choices_and_tells_the_chosen_one()
    {
        // The two added texts follow Ham and Egg. A waits for no event of its own: its actions
        // finish, and Open begins to listen only after the selection has been set.
        var machine = Run("""
              var more : text[] = ["Jam", "Tea"]
              var name : text
              var at : int
              state A
                DropDownAddArrayOptions actingObject=@Kinds optionText=$more
                DropDownGetOption actingObject=@Kinds index=3 text=$name
                DropDownSetSelect actingObject=@Kinds index=1
                on FINISHED -> Open
              state Open
                DropdownOnChangedEvent actingObject=@Kinds sendEvent=Chosen index=$at text=$name
                on Chosen -> B
              state B
            """);
        // DropDownGetOption counts from one, so index 3 is Jam, the third of Ham, Egg, Jam and
        // Tea.
        Assert.Equal("Jam", machine.Variable("name")!.Text);
        // DropDownSetSelect counts from zero, so index 1 is Egg.
        Assert.Equal("Egg", screen.Child("Kinds")!.Get<Dropdown>()!.Options[screen.Child("Kinds")!.Get<Dropdown>()!.Value].Text);
        // Setting the value from code raises the change as a finger would. Index and text are
        // stored counting from zero, so 3 is Tea, and the index also travels in the event data.
        screen.Child("Kinds")!.Get<Dropdown>()!.Value = 3;
        Assert.Equal(("B", 3, "Tea"), (machine.ActiveState, machine.Variable("at")!.Int, machine.Variable("name")!.Text));
        Assert.Equal(3, Machine.EventData.Int);
    }

    [Theory]
    [InlineData("@Ok", "@Line", false)]
    [InlineData("@View", "@View", true)]
    [InlineData("owner", "@Ok", true)]
    public void Elements_are_asked_whether_they_overlap(string one, string other, bool expected)
    {
        // Ok lies 150 above Line and they are 40 and 30 high, so they cannot meet. An element
        // overlaps itself.
        var machine = Run($"""
              var both : bool
              state A
                UIOverlaps actingObject={one} otherObject={other} storeResult=$both trueEvent=Yes falseEvent=No
                on Yes -> Over
                on No -> Apart
              state Over
              state Apart
            """);
        Assert.Equal(expected, machine.Variable("both")!.Bool);
        Assert.Equal(expected ? "Over" : "Apart", machine.ActiveState);
    }

    [Fact]
    public void A_button_that_comes_late_is_heard_at_the_next_visit()
    {
        var machine = Run("""
              state A
                ButtonOnClickChildEvent childName="Late/Ok" sendEvent=Go
                on Go -> B
              state B
            """);
        // The first visit finds no such child and logs one error; taking it empties the log for
        // the next check.
        Assert.Single(Log.Take(LogLevel.Error));
        // A second visit with the child still missing must not log the error again.
        machine.SwitchState("A");
        Assert.Empty(Log.Take(LogLevel.Error));
        var late = SceneObject.NewUi("Late", screen);
        var button = SceneObject.NewUi("Ok", late).Add<Button>();
        // The child is looked up on entering the state, so the button is heard only after another
        // visit.
        machine.SwitchState("A");
        button.Click();
        Assert.Equal("B", machine.ActiveState);
        // Leaving A has removed the listener, since resetOnExit was not set to false.
        Assert.Equal(0, button.Clicked.Count);
    }

    [Fact]
    public void A_listener_that_stays_brings_the_machine_back_until_its_button_is_gone()
    {
        var machine = Run("""
              state A
                ButtonOnClickChildEvent childName="Ok" sendEvent=Go resetOnExit=false
                on Go -> B
              state B
                on Further -> C
              state C
                on Back -> A
            """);
        var button = screen.Child("Ok")!.Get<Button>()!;
        button.Click();
        machine.Send("Further");
        // The machine is in C, which has no transition for Go. The listener left behind by A still
        // acts with A's transition and leads to B.
        button.Click();
        Assert.Equal("B", machine.ActiveState);
        // The listener is still there, and the second click has not added another.
        Assert.Equal(1, button.Clicked.Count);

        button.DestroyNow();
        // The new button sits on the same element, so the path still matches. A listener that held
        // on to the destroyed button would not hear this click.
        var next = screen.Child("Ok")!.Add<Button>();
        machine.SwitchState("A");
        next.Click();
        Assert.Equal("B", machine.ActiveState);
    }

    [Fact]
    public void Two_quick_taps_are_one_double_tap()
    {
        var machine = Run("""
              var times : int
              state A
                ButtonOnDBClickEvent actingObject=@Ok sendEvent=Twice
                on Twice -> B
              state B
                AddNumber variable=$times
                on FINISHED -> A
            """);
        var button = screen.Child("Ok")!.Get<Button>()!;
        // Taps 1 and 2 are 0.15 seconds apart and make a pair. Tap 3 comes 0.05 later but starts
        // anew, because tap 2 is used up; tap 4 completes the second pair. Tap 5 starts again, and
        // tap 6 is too late after 0.3 seconds. AddNumber without an amount adds one, and B returns
        // to A at once.
        int[] expected = [0, 1, 1, 2, 2, 2];
        float[] pauses = [0, 0.15f, 0.05f, 0.1f, 0.1f, 0.3f];
        for (int i = 0; i < pauses.Length; i++)
        {
            host.Run(pauses[i]);
            button.Click();
            Assert.Equal(expected[i], machine.Variable("times")!.Int);
        }
    }

    [Theory]
    [InlineData("SetIsInteractableChild childName=\"Ok\" isInteractable=true isReverse=true", "B")]
    [InlineData("SetIsInteractableChild childName=\"None\"", "A")]
    public void A_widget_can_be_switched_off_and_a_missing_one_holds_the_state(string action, string then)
    {
        var machine = Run($"  state A\n    {action}\n    on FINISHED -> B\n  state B");
        Assert.Equal(then, machine.ActiveState);
        // isReverse turns true into false, so Ok is switched off and the state finishes. With a
        // missing child the action does not finish, A stays active and Ok stays on.
        Assert.Equal(then == "A", screen.Child("Ok")!.Get<Button>()!.Interactable);
    }
}
