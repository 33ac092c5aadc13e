namespace Engine.Tests;

public class AssetTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public void Dispose() => App.Reset();

    /// <summary>Takes longer than a frame can spare.</summary>
    private sealed class SlowAsset : EngineObject
    {
        public static SlowAsset Load(AssetSource source)
        {
            Thread.Sleep(10);
            return source.Path == "Broken" ? throw new InvalidOperationException("broken") : new SlowAsset();
        }
    }

    [Fact]
    public void Loads_are_done_in_the_order_of_their_requests_failed_ones_included()
    {
        Assets.Register("text", SlowAsset.Load);
        using var pack = new TestPack(("text", "A", []), ("text", "B", []), ("text", "Broken", []));
        Log.Kept = true;
        Log.Output = null;
        Log.Take();
        var jobs = Array.ConvertAll(["B", "Broken", "Missing", "A"], Assets.LoadAsync<SlowAsset>);
        int DoneOnes()
        {
            host.Frame();
            Assert.True(jobs.SkipWhile(static j => j.Done).All(static j => !j.Done));
            return jobs.Count(static j => j.Done);
        }

        Assert.Equal([1, 2, 4], [DoneOnes(), DoneOnes(), DoneOnes()]);
        Assert.Equal([true, false, false, true], jobs.Select(static j => j.Result.Alive() is not null));
        Assert.Contains("Broken", Assert.Single(Log.Take(LogLevel.Error)));
    }

    [Fact]
    public void A_change_of_the_scene_leaves_only_what_is_kept()
    {
        var kept = new SceneObject("kept");
        Scene.Keep(kept);
        var gone = new SceneObject("gone");
        Scene.Define("Next", static () => new SceneObject("new"));
        Scene.Load("Next");
        Assert.NotNull(gone.Alive());
        host.Frame();
        Assert.Equal(["kept", "new"], Scene.TopLevel.Select(static o => o.Name));
    }
}
