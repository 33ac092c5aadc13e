namespace Engine.Tests;

public class AnimatorTests : IDisposable
{
    private const string Text = """
        states:
          rest: { length: 1, loop: true, tracks: { .scale: { 0: 1, 0.5: 3 } } }
          pop: { length: 0.5, tracks: { Icon.at: { 0: [0, 0], 1: [10, 20] }, Icon.active: { 0: true, 0.5: false } } }
          glow: { length: 2, layer: 1, loop: true, tracks: { Icon.turn: { 0: 0, 1: 360 } } }
        """;

    private readonly HeadlessHost host = new();
    private readonly SceneObject root = new("root");
    private readonly SceneObject icon = new("Icon");
    private readonly Animator animator;

    public AnimatorTests()
    {
        icon.SetParent(root);
        animator = root.Add<Animator>();
        animator.Def = AnimatorDef.Read(ContentNode.ParseYaml(Text, "Pop.yaml"));
    }

    public void Dispose() => App.Reset();

    [Fact]
    public void Layers_run_side_by_side_and_loops_count_on()
    {
        host.Run(1.5, 0.05f);
        Assert.Equal(1.5f, animator.NormalisedTime(), 0.001f);
        Assert.Equal(0.75f, animator.NormalisedTime(1), 0.001f);
        Assert.Equal(3, root.Transform.LocalScale.X, 0.01f);
        Assert.Equal(270, icon.Transform.LocalEuler.Z, 1f);
    }

    [Fact]
    public void Who_puts_others_to_sleep_lets_nobody_run_twice()
    {
        var all = Enumerable.Range(0, 6).Select(static _ => new Counter()).ToArray();
        foreach (var counter in all)
            AnimationClock.Wake(counter);
        all[5].Deed = () => Array.ForEach([5, 1, 0], i => AnimationClock.Sleep(all[i]));
        all[3].Deed = () => AnimationClock.Sleep(all[4]);
        host.Frame();
        host.Frame();
        Assert.Equal([0, 0, 2, 2, 1, 1], all.Select(static counter => counter.Count));
    }

    [Fact]
    public void A_state_that_ends_stays_at_its_end()
    {
        animator.Play("pop");
        host.Frame(0.2f);
        Assert.True(icon.Active && animator.IsPlaying("pop"));
        animator.Play("pop");
        host.Run(1, 0.1f);
        Assert.Equal(1, animator.NormalisedTime());
        Assert.Equal((10f, 20f), (icon.Transform.LocalPosition.X, icon.Transform.LocalPosition.Y));
        Assert.False(icon.Active || animator.IsPlaying("pop"));
    }

    [Fact]
    public void Off_it_keeps_its_time_and_with_its_object_it_starts_anew()
    {
        animator.Play("pop");
        host.Frame(0.2f);
        animator.Enabled = false;
        host.Frame(0.2f);
        animator.Enabled = true;
        Assert.Equal(0.4f, animator.NormalisedTime(), 0.001f);
        root.SetActive(false);
        animator.Restart();
        Assert.Equal(0.4f, animator.NormalisedTime(), 0.001f);
        root.SetActive(true);
        Assert.True(animator.IsPlaying("rest"));
        Assert.Equal(0, animator.NormalisedTime());
    }

    private sealed class Counter : IAnimated
    {
        public int Count { get; private set; }
        public Action Deed { get; set; } = static () => { };
        public int AwakePlace { get; set; } = -1;

        public void Advance(float dt)
        {
            Count++;
            Deed();
        }
    }
}
