/*
 * Pins the order in which the engine calls components, resumes routines and destroys objects, and
 * checks transforms and the camera as well. The nested components write what happens to them into
 * the static list Calls, and the tests compare that list with the expected order. Because the list
 * is shared, the constructor empties it before each test, and some tests clear it again after
 * their setup. Objects are made first, then the host runs frames, and Dispose resets App.
 */
using System.Collections;

namespace Engine.Tests;

public class FrameTests : IDisposable
{
    private static readonly List<string> Calls = [];
    private readonly HeadlessHost host = new();

    public FrameTests()
    {
        Calls.Clear();
        Log.Kept = true;
        Log.Output = null;
        // Takes the kept lines and drops them, so that a test which counts errors sees only its
        // own.
        Log.Take();
    }

    public void Dispose() => App.Reset();

    private class Recorder : Component
    {
        /// <summary>
        /// Set after Add has returned, so calls made during Add are recorded without the tag.
        /// </summary>
        public string Tag = "";

        protected internal override void OnCreated() => Calls.Add(Tag + "created");
        protected internal override void OnActivated() => Calls.Add(Tag + "activated");
        protected internal override void OnDeactivated() => Calls.Add(Tag + "deactivated");
        protected internal override void OnStart() => Calls.Add(Tag + "start");
        protected internal override void OnUpdate() => Calls.Add(Tag + "update");
        protected internal override void OnLateUpdate() => Calls.Add(Tag + "late");
        protected internal override void OnPhysicsStep() => Calls.Add(Tag + "physics");
        protected internal override void OnDestroyed() => Calls.Add(Tag + "destroyed");

        public IEnumerator Steps()
        {
            Calls.Add(Tag + "routine begins");
            yield return Wait.NextFrame;
            Calls.Add(Tag + "routine after frame");
            yield return Wait.NextPhysicsStep;
            Calls.Add(Tag + "routine after physics");
        }
    }

    /// <summary>
    /// Puts this recorder before those with the default order in physics, update and late update,
    /// even when it was added later.
    /// </summary>
    [UpdateOrder(-100)]
    private sealed class EarlyRecorder : Recorder;

    [Fact]
    public void A_frame_runs_its_steps_in_one_order()
    {
        var late = new SceneObject("b").Add<Recorder>();
        late.Tag = "b:";
        new SceneObject("a").Add<EarlyRecorder>().Tag = "a:";
        // The routine runs to its first yield inside Run, so "routine begins" is recorded here and
        // wiped by the Clear below.
        late.Run(late.Steps());
        Main.Post(() => Calls.Add("posted"));
        Calls.Clear();
        // Destroy only marks the object: b still gets its start, physics, update and late calls,
        // and goes at the end of the frame. DestroyNow would take it away at once.
        late.Object.Destroy();

        host.Frame(0.03f);

        // Starts come in the order of creation, b before a, while the later steps follow
        // UpdateOrder, a before b. The routine goes on between update and late update. Its wait
        // for the next physics step never ends, since b is destroyed first.
        Assert.Equal(
        [
            "posted", "b:start", "a:start", "a:physics", "b:physics", "a:update", "b:update",
            "b:routine after frame", "a:late", "b:late", "b:deactivated", "b:destroyed",
        ], Calls);
    }

    private sealed class Waiter : Component
    {
        protected internal override void OnUpdate()
        {
            Run(Steps());
            // Stops further updates, so only one routine is started. The routine itself goes on
            // while the component is disabled, as frames 2 and 3 show.
            Enabled = false;
        }

        private static IEnumerator Steps()
        {
            Calls.Add($"frame {Clock.FrameCount}");
            yield return Wait.NextFrame;
            Calls.Add($"frame {Clock.FrameCount}");
            // A wait of zero seconds still costs a frame: it begins in frame 2 and ends in frame
            // 3.
            yield return Wait.Seconds(0);
            Calls.Add($"frame {Clock.FrameCount}");
        }
    }

    [Fact]
    public void A_wait_never_ends_in_the_frame_in_which_it_began()
    {
        new SceneObject("waiter").Add<Waiter>();
        host.Run(0.1);
        Assert.Equal(["frame 1", "frame 2", "frame 3"], Calls);
    }

    private sealed class Opener : Component
    {
        protected internal override void OnUpdate()
        {
            Calls.Add("opener");
            // The new component sorts before the opener while updates are being handed out. If the
            // engine walked a live list by index, the insertion would shift the opener and call it
            // a second time.
            Object.Add<EarlyRecorder>();
        }
    }

    [Fact]
    public void A_component_is_called_once_a_frame_when_it_adds_one_that_comes_earlier()
    {
        new SceneObject("opener").Add<Opener>();
        host.Frame();
        Assert.Single(Calls, "opener");
    }

    [Fact]
    public void Objects_wake_parents_first_and_created_before_activated()
    {
        var parent = new SceneObject("parent");
        parent.SetActive(false);
        parent.Add<Recorder>().Tag = "p:";
        var child = new SceneObject("child");
        child.SetParent(parent);
        child.Add<Recorder>().Tag = "c:";
        // Under an inactive parent not even OnCreated is called; it waits until the tree is first
        // activated.
        Assert.Empty(Calls);

        parent.SetActive(true);
        Assert.Equal(["p:created", "c:created", "p:activated", "c:activated"], Calls);

        Calls.Clear();
        parent.SetActive(false);
        parent.DestroyNow();
        // Deactivation goes from parent to child, destruction from child to parent, so a child can
        // still reach its parent in OnDestroyed.
        Assert.Equal(["p:deactivated", "c:deactivated", "c:destroyed", "p:destroyed"], Calls);
        // A destroyed object counts as gone through Alive, yet the C# object remains and its name
        // can still be read.
        Assert.Null(child.Alive());
        Assert.Equal("child", child.Name);
    }

    private sealed class Faulty : Component
    {
        protected internal override void OnUpdate() => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void An_error_ends_only_its_own_callback()
    {
        new SceneObject("bad").Add<Faulty>();
        new SceneObject("good").Add<Recorder>();
        host.Frame();
        Assert.Contains("update", Calls);
        // One throwing update must give exactly one error line, which names both the callback and
        // the object.
        var line = Assert.Single(Log.Take(LogLevel.Error));
        Assert.Contains("Faulty.OnUpdate", line);
        Assert.Contains("bad", line);
    }

    [Fact]
    public void Destroying_the_first_child_until_none_is_left_ends()
    {
        var parent = new SceneObject("parent");
        for (int i = 0; i < 5; i++)
            new SceneObject("child").SetParent(parent);
        // Ends only because DestroyNow takes the child out of Children before it returns; a
        // delayed removal would loop for ever.
        while (parent.ChildCount > 0)
            parent.Children[0].DestroyNow();
        Assert.Null(parent.Child("child"));
    }

    [Fact]
    public void Transforms_give_back_the_bits_that_were_written()
    {
        var parent = new SceneObject("parent");
        parent.Transform.Position = new Vec3(3.3f, -7.1f, 0.7f);
        parent.Transform.Euler = new Vec3(0, 180, 0);
        parent.Transform.LocalScale = new Vec3(1.7f, 1.7f, 1);
        var child = new SceneObject("child");
        child.SetParent(parent);
        var place = new Vec3(12.345f, 6.789f, -0.1f);
        child.Transform.Position = place;
        // The parent's turn and its scale of 1.7 would cost bits if the position were worked out
        // from local values, so the comparison is by bits and not by distance.
        Assert.True(place.SameBits(child.Transform.Position));
        var turn = new Vec3(0, 0, 33.3f);
        child.Transform.Euler = turn;
        Assert.True(turn.SameBits(child.Transform.Euler));
        child.Transform.LocalScale = new Vec3(2, 2, 1);
        Assert.True(place.SameBits(child.Transform.Position));
        child.Transform.Position = place;
        Assert.True(turn.SameBits(child.Transform.Euler));

        parent.Transform.Position = new Vec3(4.3f, -7.1f, 0.7f);
        // Once the parent has moved, the child's place must be worked out anew, so rounding is
        // allowed from here on. The parent went from 3.3 to 4.3 in X, and the child follows by 1.
        Assert.True((child.Transform.Position - place - new Vec3(1, 0, 0)).Length < 1e-4f);
        // Leaving the parent keeps the place in the world.
        child.SetParent(null);
        Assert.True((child.Transform.Position - place - new Vec3(1, 0, 0)).Length < 1e-4f);
    }

    [Theory]
    [InlineData(1000, 500, 20, 10)]
    [InlineData(500, 1000, 10, 20)]
    public void A_camera_shows_its_size_on_the_shorter_side_of_the_window(int width, int height, float right, float top)
    {
        (host.Width, host.Height) = (width, height);
        // Size is half the shorter side in world units. At 1000 by 500 the top is 10 and the right
        // is 10 * 1000 / 500 = 20.
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Size = 10;
        var corner = camera.ViewportToWorld(new Vec3(1, 1, 0));
        Assert.Equal((right, top), (corner.X, corner.Y));
        Assert.Equal(new Vec3(width, height), camera.WorldToScreen(corner));
    }
}
