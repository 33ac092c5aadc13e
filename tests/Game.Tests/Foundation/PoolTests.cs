using System.IO;
using ZyQ;

namespace Game.Tests.Foundation;

public sealed class PoolTests : IDisposable
{
    private static readonly Dictionary<string, string> Templates = new()
    {
        ["Prefab/Main_Pool"] = "{ components: [ { SpawnPool: { _perPrefabPoolOptions: [ { prefab: FX/Leaf } ] } } ] }",
        ["Prefab/Common_Pool"] = """
            components:
              - SpawnPool:
                  _perPrefabPoolOptions:
                    - { prefab: FX/Spark, preloadAmount: 3 }
                    - { prefab: FX/Stone }
            """,
        ["Prefab/UI/UI_Pool"] = "{ components: [ { SpawnPool: { _perPrefabPoolOptions: [ { prefab: FX/Stone } ] } } ] }",
        ["FX/Spark"] = "{ components: [ParticleSystem, { PoolConfig: { cullAbove: 1, cullDelay: 5 } } ] }",
        ["FX/Leaf"] = "{ components: [BoxCollider] }",
        ["FX/Stone"] = "{ components: [BoxCollider] }",
    };

    private readonly string file = Path.GetTempFileName();
    private readonly HeadlessHost host = new();
    private readonly ContentPack pack;

    public PoolTests()
    {
        Types.Register(typeof(SpawnPool).Assembly);
        var content = Templates.ToDictionary(t => ("template", t.Key), t => ContentNode.ParseYaml(t.Value, t.Key).ToBytes());
        ContentPack.Write(file, content);
        pack = ContentPack.Open(file);
        Assets.Mount(pack);
        ObjectPool.Init();
        Log.Kept = true;
        Log.Take();
    }

    public void Dispose()
    {
        ObjectPool.CleanSpawnPool();
        Assets.Unmount(pack);
        App.Reset();
        Log.Kept = false;
        File.Delete(file);
    }

    private void LoadCommon()
    {
        ObjectPool.PreloadCommonUIPools();
        for (int i = 0; i < 9 && !ObjectPool.IsAllAsyncResourcesLoadFinished(); i++)
            host.Frame();
    }

    [Fact]
    public void Loaded_pools_are_taken_in_one_a_poll_and_end_up_in_the_main_one()
    {
        Assert.True(ObjectPool.IsAllAsyncResourcesLoadFinished());
        ObjectPool.PreloadCommonUIPools();
        ObjectPool.PreloadCommonUIPools();
        Assert.Equal(0, ObjectPool.GetResourcesLoadProgress());
        host.Frame();
        host.Frame();
        Assert.Equal([false, false, true], Enumerable.Range(0, 3).Select(_ => ObjectPool.IsAllAsyncResourcesLoadFinished()));
        Assert.Equal(["Leaf", "Spark", "Stone"], ObjectPool.mainPool.prefabPoolList.Select(p => p.prefab.Name));
        Assert.EndsWith("Prefab Pool [Stone] has Exist!!!", Assert.Single(Log.Take(LogLevel.Warn)));
    }

    [Fact]
    public void Instances_come_back_oldest_first_and_wake_where_they_are_wanted()
    {
        LoadCommon();
        var pool = ObjectPool.mainPool.GetPrefabPool("Spark");
        Assert.Equal((0, 3), (pool._spawned.Count, pool._despawned.Count));
        var oldest = pool._despawned[0];
        var spark = ObjectPool.CreateParticleEffect("Spark", new Vec2(4, 5));
        Assert.Same(oldest, spark.Transform);
        Assert.True(spark.Active);
        Assert.True(spark.Transform.Position.XY.Near(new Vec2(4, 5)));
        ObjectPool.RecycleObject(spark.Object);
        ObjectPool.RecycleObject(spark.Object);
        Assert.False(spark.Active);
        Assert.Equal(3, pool._despawned.Count);
        Assert.NotSame(oldest, ObjectPool.CreateParticleEffect("Spark").Transform);
        Assert.Equal((1, 5), (pool.cullAbove, pool.cullDelay));
    }

    [Fact]
    public void Culling_keeps_the_youngest_and_runs_on_logic_time()
    {
        LoadCommon();
        ObjectPool.RecycleObject(ObjectPool.CreateParticleEffect("Spark").Object);
        var pool = ObjectPool.mainPool.GetPrefabPool("Spark");
        var youngest = pool._despawned[^1];
        for (int i = 0; i < 9; i++)
            ObjectPool.mainPool.Tick(0.5f);
        Assert.Equal(3, pool.totalCount);
        ObjectPool.mainPool.Tick(0.5f);
        Assert.Same(youngest, Assert.Single(pool._despawned));
    }

    [Fact]
    public void An_instance_that_went_with_its_parent_is_replaced()
    {
        LoadCommon();
        var hero = new SceneObject("Hero");
        var stone = ObjectPool.CreateObjectFromPool<BoxCollider>("Stone", hero.Transform);
        Assert.Same(hero, stone.Object.Parent);
        ObjectPool.RecycleObject(stone.Object);
        hero.DestroyNow();
        Assert.NotNull(ObjectPool.CreateGameObject("Stone", default).Alive());
        Assert.Equal("Make sure you didn't delete a despawned instance directly.", Assert.Single(Log.Take(LogLevel.Error)));
    }

    [Fact]
    public void Missing_pools_and_effects_are_told_and_nothing_waits_for_them()
    {
        ObjectPool.LoadAsyncSpawnPoolByPath("Prefab/", "Nowhere", true);
        LoadCommon();
        Assert.True(ObjectPool.IsAllAsyncResourcesLoadFinished());
        Assert.Null(ObjectPool.CreateParticleEffect("Nothing"));
        Assert.Equal(3, Log.Take(LogLevel.Error).Count);
        Assert.Throws<KeyNotFoundException>(() => ObjectPool.CreateUIFromPool("Nothing", null));
    }

    /// <summary>Who asks for an effect takes an object where there is none, and would leave a second one lying there.</summary>
    [Fact]
    public void What_has_no_particles_is_no_effect()
    {
        LoadCommon();
        var stones = ObjectPool.mainPool.GetPrefabPool("Stone");
        Assert.Null(ObjectPool.CreateParticleEffect("Stone"));
        Assert.NotNull(ObjectPool.CreateGameObject("Stone", default));
        Assert.Null(ObjectPool.CreateParticleEffect("Stone"));
        Assert.Single(stones._spawned);
    }

    [Fact]
    public void After_the_round_all_is_gone_and_loads_again()
    {
        LoadCommon();
        var stone = ObjectPool.CreateGameObject("Stone", default);
        ObjectPool.CleanSpawnPool();
        Assert.Null(stone.Alive());
        Assert.Null(ObjectPool.GetPool("Common"));
        host.Frame();
        LoadCommon();
        Assert.NotNull(ObjectPool.CreateGameObject("Stone", default).Alive());
        Assert.Empty(Log.Take(LogLevel.Error));
    }

    [Fact]
    public void Spawning_and_recycling_allocates_nothing()
    {
        LoadCommon();
        void Cycle() => ObjectPool.RecycleObject(ObjectPool.CreateGameObject("Stone", new Vec2(3, 4)));
        for (int i = 0; i < 50; i++)
            Cycle();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 200; i++)
            Cycle();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
