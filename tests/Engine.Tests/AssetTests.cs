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
    public void A_pack_is_whole_or_refused()
    {
        string file = Path.GetTempFileName();
        ContentPack.Write(file, new Dictionary<(string, string), byte[]> { [("text", "A")] = [1, 2, 3], [("grid", "B")] = new byte[40] });
        Assert.Equal(new byte[] { 1, 2, 3 }, ContentPack.Open(file)!.Read("text", "A").ToArray());
        byte[] whole = File.ReadAllBytes(file);
        Log.Kept = true;
        Log.Output = null;
        Log.Take();
        for (int at = 0; at < whole.Length; at++)
        {
            byte[] damaged = [.. whole];
            damaged[at] ^= (byte)(1 << (at % 8));
            File.WriteAllBytes(file, damaged);
            Assert.Null(ContentPack.Open(file));
            File.WriteAllBytes(file, whole[..at]);
            Assert.Null(ContentPack.Open(file));
        }
        Assert.Contains("install the game anew", Log.Take(LogLevel.Error)[0]);
        Log.Kept = false;
        File.Delete(file);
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
