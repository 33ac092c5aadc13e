/*
 * Checks how long the three kinds of singleton live and how a SwitchQueue hands over its items.
 * The nested classes only count their beginnings or ends, which shows whether Create made a new
 * instance or gave back the old one. The host runs the frames in which a scene change takes
 * effect.
 */
using ZyQ;

namespace Game.Tests.Net;

public sealed class SingletonTests : IDisposable
{
    private sealed class Plain : Singleton<Plain>
    {
        public int Begun;
        public override void OnInit() => Begun++;
    }

    private sealed class Everywhere : AllSceneSingleton<Everywhere>
    {
        public int Begun;
        public override void OnInit() => Begun++;
    }

    private sealed class OfScene : SceneSingleton<OfScene>
    {
        public static int Ended;
        public override void OnTerminate() => Ended++;
    }

    private readonly HeadlessHost host = new();

    public void Dispose() => App.Reset();

    [Fact]
    public void There_is_one_instance_and_it_begins_once()
    {
        Assert.Null(Plain.Instance);
        var plain = Plain.Create();
        Assert.Same(plain, Plain.Create());
        Assert.Equal(1, plain.Begun);
        plain.Terminate();
        Assert.Null(Plain.Instance);
    }

    [Fact]
    public void In_the_scene_one_is_found_or_made_and_only_some_outlive_the_scene()
    {
        Scene.Define("next", () => { });
        var everywhere = Everywhere.Create();
        // Added by hand, so Create has to find this one, while Everywhere had none and got an
        // object named after its type.
        var ofScene = new SceneObject("holder").Add<OfScene>();
        Assert.Same(ofScene, OfScene.Create());
        Assert.Equal(typeof(Everywhere).FullName, everywhere.Object.Name);

        Scene.Load("next");
        host.Run(0.1);
        Assert.Same(everywhere, Everywhere.Create());
        Assert.Equal(1, everywhere.Begun);
        Assert.Null(OfScene.Instance);
        Assert.Equal(1, OfScene.Ended);
    }

    [Fact]
    public void A_switch_queue_shows_what_was_there_at_the_switch()
    {
        var queue = new SwitchQueue<string>();
        queue.Push("a");
        // Pushed items stay hidden until Switch, and Pop gives null when nothing visible is left.
        Assert.True(queue.Empty());
        queue.Switch();
        queue.Push("b");
        Assert.Equal("a", queue.Pop());
        Assert.Null(queue.Pop());
        queue.Switch();
        Assert.Equal("b", queue.Pop());
    }
}
