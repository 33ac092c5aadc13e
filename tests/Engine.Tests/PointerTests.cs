/*
 * Sends presses, moves and releases through a headless host to elements laid out from text, and
 * checks which element is hit and which events it hears in what order. The components here write
 * their events into the shared Calls list, and Taken returns and empties it, so each assertion
 * covers only what came since the last one. Input is queued on the host and takes effect in the
 * next Frame; Tap needs no Frame of its own.
 */
namespace Engine.Tests;

public class PointerTests : IDisposable
{
    /// <summary>
    /// Static because the components are created from text by class name and have no way to the
    /// test object. The constructor empties it for each test.
    /// </summary>
    private static readonly List<string> Calls = [];
    private readonly HeadlessHost host = new(1000, 600);

    public PointerTests() => Calls.Clear();

    public void Dispose() => App.Reset();

    private class TouchTaker : Component, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit, IBeginDrag, IDrag, IEndDrag
    {
        public void OnPointerDown(PointerEvent e) => Note("down", e);
        public void OnPointerUp(PointerEvent e) => Note("up", e);
        public void OnPointerClick(PointerEvent e) => Note("click", e);
        public void OnPointerEnter(PointerEvent e) => Note("enter", e);
        public void OnPointerExit(PointerEvent e) => Note("exit", e);
        public void OnBeginDrag(PointerEvent e) => Note("begin", e);
        public void OnDrag(PointerEvent e) => Note($"drag {e.Delta.X:0},{e.Delta.Y:0}", e);
        public void OnEndDrag(PointerEvent e) => Note("end", e);
        protected internal override void OnDeactivated() => Calls.Add($"{Name} reset");
        /// <summary>
        /// Adds the pointer's number only above 0, so "Pad up" is pointer 0 and "Skill up #1" is
        /// pointer 1.
        /// </summary>
        private void Note(string what, PointerEvent e) => Calls.Add($"{Name} {what}" + (e.Id > 0 ? $" #{e.Id}" : ""));
    }

    private sealed class DownTaker : Component, IPointerDown
    {
        public void OnPointerDown(PointerEvent e) => Calls.Add($"{Name} down");
    }

    private sealed class LeftHalf : Graphic
    {
        /// <summary>
        /// Rect.Position is the middle here: for the box at 800 with size 100, a touch at 780 is
        /// taken and one at 820 falls through.
        /// </summary>
        public override bool AcceptsTouch(Vec2 screen) => screen.X < Rect.Position.X;
    }

    private static string[] Taken()
    {
        var taken = Calls.ToArray();
        Calls.Clear();
        return taken;
    }

    /// <summary>
    /// Writes a square element whose middle is at x, y. Text in more goes inside the component
    /// list, so it must begin with a comma.
    /// </summary>
    private static string Box(string name, float x, float y, float size, string more = "") =>
        $"{{ name: {name}, rect: {{ anchor: left bottom, at: [{x}, {y}], size: [{size}, {size}] }}, components: [Image{more}] }}";

    [Fact]
    public void The_topmost_graphic_that_catches_touches_is_hit()
    {
        var low = TestScreen.Show($$"""
            name: Low
            rect: { anchor: fill }
            children:
              - {{Box("A", 100, 100, 100)}}
              - {{Box("B", 140, 100, 100)}}
              - { name: Glass, rect: { anchor: fill }, components: [ { Image: { catchesTouches: false } } ] }
              - name: Window
                rect: { anchor: left bottom, at: [400, 100], size: [100, 100] }
                components: [Mask]
                children: [ { name: Wide, rect: { size: [300, 300] }, components: [Image] } ]
              - { name: Half, rect: { anchor: left bottom, at: [800, 100], size: [100, 100] }, components: [LeftHalf] }
              - { name: Flat, scale: 0, rect: { anchor: fill }, components: [Image] }
            """);
        TestScreen.Show($$"""
            name: High
            rect: { anchor: fill }
            children: [ {{Box("C", 100, 160, 100)}} ]
            """, order: 1);
        string? At(float x, float y) => Pointers.HitTest(new Vec2(x, y)).Alive()?.Name;

        // A covers 50 to 150 and B 90 to 190 across, so both lie under 120 and the later child, B,
        // wins. C wins over both because its screen has the higher order. Glass and the
        // zero-scaled Flat cover everything yet must let touches through.
        Assert.Equal("A", At(60, 60));
        Assert.Equal("B", At(120, 60));
        Assert.Equal("C", At(120, 120));
        // Wide reaches beyond its parent Window, but the mask cuts it off at 450: 440 hits and 460
        // does not.
        Assert.Equal("Wide", At(440, 100));
        Assert.Null(At(460, 100));
        Assert.Equal("Half", At(780, 100));
        Assert.Null(At(820, 100));
        low.Child("A")!.MoveLast();
        Assert.Equal("A", At(120, 60));
        low.Child("A")!.SetActive(false);
        Assert.Equal("B", At(120, 60));
        // A disabled canvas takes everything below it out of the hit test, though the objects stay
        // active.
        low.Child("Window")!.Add<Canvas>(enabled: false);
        Assert.Null(At(440, 100));
    }

    [Fact]
    public void Each_kind_of_event_goes_to_the_nearest_element_that_takes_it()
    {
        TestScreen.Show("""
            name: Panel
            rect: { anchor: left bottom, at: [100, 100], size: [200, 200] }
            components: [Image, TouchTaker]
            children:
              - name: Key
                rect: { size: [50, 50] }
                components: [Image, DownTaker]
            """);
        host.Tap(100, 100);
        // Key is hit but takes only the press, so the other events climb to Panel. Panel could
        // take a press too, yet hears none, because each event stops at the first taker.
        Assert.Equal(["Panel enter", "Key down", "Panel up", "Panel click"], Taken());
    }

    [Fact]
    public void A_press_goes_down_drag_up_click_end()
    {
        TestScreen.Show(Box("Pad", 100, 100, 100, ", TouchTaker"));
        host.Press(0, 100, 100);
        // 6 pixels from the press is too little to begin a drag, 12 is enough. The first drag then
        // reports only the 6 since the last frame, not the whole way.
        host.Move(0, 106, 100);
        host.Frame();
        Assert.Equal(["Pad enter", "Pad down"], Taken());
        host.Move(0, 112, 100);
        host.Frame();
        Assert.Equal(["Pad begin", "Pad drag 6,0"], Taken());
        // A move to the same place has no delta and so raises no drag.
        host.Move(0, 112, 100);
        host.Frame();
        Assert.Empty(Taken());
        host.Move(0, 105, 101);
        host.Release(0, 105, 101);
        host.Frame();
        // The click still comes after a drag because the release is over the pressed element; the
        // end of the drag comes last.
        Assert.Equal(["Pad drag -7,1", "Pad up", "Pad click", "Pad end"], Taken());
    }

    [Fact]
    public void The_pressed_element_keeps_its_pointer()
    {
        TestScreen.Show($$"""
            name: Root
            rect: { anchor: fill }
            children:
              - {{Box("Pad", 100, 100, 100, ", TouchTaker")}}
              - {{Box("Other", 400, 100, 100, ", TouchTaker")}}
            """);
        host.Press(0, 100, 100);
        host.Frame();
        Taken();
        host.Move(0, 400, 100);
        host.Frame();
        host.Release(0, 400, 100);
        host.Frame();
        // Hovering follows the pointer to Other, but the drag and the release stay with Pad. No
        // click comes, since the release is not over Pad.
        Assert.Equal(["Pad exit", "Other enter", "Pad begin", "Pad drag 300,0", "Pad up", "Pad end"], Taken());
    }

    [Fact]
    public void Pointers_are_captured_apart_and_can_be_held_to_one()
    {
        TestScreen.Show($$"""
            name: Root
            rect: { anchor: fill }
            children:
              - {{Box("Stick", 100, 100, 100, ", TouchTaker")}}
              - {{Box("Skill", 400, 100, 100, ", TouchTaker")}}
            """);
        host.Press(0, 100, 100);
        host.Press(1, 400, 100);
        host.Frame();
        Taken();
        host.Move(0, 120, 100);
        host.Move(1, 400, 130);
        host.Release(0, 120, 100);
        host.Frame();
        // Events keep the order of the input, so both drags come before the release of pointer 0.
        Assert.Equal(
            ["Stick begin", "Stick drag 20,0", "Skill begin #1", "Skill drag 0,30 #1", "Stick up", "Stick click", "Stick end"], Taken());

        // Switched while pointer 1 is still down: that press is played to its end, and only later
        // presses of pointer 1 are ignored. Its release also brings an exit, which pointer 0 does
        // not get as it goes on hovering.
        Pointers.Multi = false;
        host.Release(1, 400, 130);
        host.Frame();
        Assert.Equal(["Skill up #1", "Skill click #1", "Skill end #1", "Skill exit #1"], Taken());
        host.Tap(400, 100, pointer: 1);
        Assert.Empty(Taken());
        host.Tap(400, 100);
        Assert.Contains("Skill click", Taken());
    }

    [Theory]
    [InlineData("off")]
    [InlineData("off and on")]
    [InlineData("component off and on")]
    [InlineData("destroyed")]
    public void An_element_that_goes_off_while_held_hears_no_more(string how)
    {
        var pad = TestScreen.Show(Box("Pad", 100, 100, 100, ", TouchTaker"));
        host.Press(0, 100, 100);
        host.Move(0, 120, 100);
        host.Frame();
        Taken();
        if (how == "destroyed")
            pad.DestroyNow();
        else if (how == "component off and on")
            pad.Get<TouchTaker>()!.Enabled = false;
        else
            pad.SetActive(false);
        // Repeats the switch-off for "off" and switches the object back on for "off and on". A
        // destroyed pad has no living TouchTaker, so the next step skips it.
        pad.SetActive(how != "off");
        if (pad.Get<TouchTaker>().Alive() is { } taker)
            taker.Enabled = true;
        host.Move(0, 140, 100);
        host.Release(0, 140, 100);
        host.Frame();
        // The held press is forgotten in all four cases: no drag, up, click or end follows. An
        // element that is back on is simply entered anew, as 140 is still inside its 50 to 150.
        Assert.Equal(how.EndsWith("on", StringComparison.Ordinal) ? ["Pad reset", "Pad enter"] : ["Pad reset"], Taken());
    }

    [Fact]
    public void Pointer_events_leave_no_garbage()
    {
        TestScreen.Show("{ name: Pad, rect: { anchor: left bottom, at: [100, 100], size: [100, 100] }, components: [Image, Quiet] }");
        void Play()
        {
            for (int i = 0; i < 20; i++)
            {
                host.Press(0, 100, 100);
                // 20 pixels are enough to begin a drag, so the measured round covers dragging as
                // well as pressing and clicking.
                host.Move(0, 120, 100 + i);
                host.Release(0, 120, 100);
                host.Frame();
            }
        }

        // A first round warms up buffers and compiled code, so that the second shows only what
        // each event costs.
        Play();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Play();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// Takes events without noting them, because building the notes would itself allocate and spoil
    /// the measurement.
    /// </summary>
    private sealed class Quiet : Component, IPointerDown, IDrag, IPointerClick
    {
        public void OnPointerDown(PointerEvent e)
        {
        }

        public void OnDrag(PointerEvent e)
        {
        }

        public void OnPointerClick(PointerEvent e)
        {
        }
    }
}
