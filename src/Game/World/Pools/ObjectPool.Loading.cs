namespace ZyQ;

public static partial class ObjectPool
{
    /// <summary>The last progress told, 0 to 1.</summary>
    public static float curLoadingProgress;

    /// <summary>In the order of asking, with the id of the spawn pool or template.</summary>
    private static readonly List<(ResAsyncRequest Request, string Id)> asyncLoadResources = new();

    public static void LoadAsyncSpawnPoolByPath(string path, string spawnPoolId, bool poolSuffix)
    {
        curLoadingProgress = 0;
        if (GetPool(spawnPoolId).Alive() is not null || asyncLoadResources.Exists(load => load.Id == spawnPoolId))
            return;
        string name = poolSuffix ? spawnPoolId + "_Pool" : spawnPoolId;
        Queue(ResourceMgr.Instance.GetObjAsync<Template>(path + name, name, false, isSpawnPool: true), spawnPoolId);
    }

    /// <summary>Loads the template at path + name. The callback comes on the main thread, in the order of the requests.</summary>
    public static void LoadResourceAsync(string path, string templateId, bool keep, Action<Template> cb = null)
    {
        curLoadingProgress = 0;
        Queue(ResourceMgr.Instance.GetObjAsync(path + templateId, templateId, cb, keep), templateId);
    }

    public static float GetResourcesLoadProgress()
    {
        float sum = 0;
        foreach (var (request, _) in asyncLoadResources)
            sum += request.progress;
        return curLoadingProgress = asyncLoadResources.Count > 0 ? sum / asyncLoadResources.Count : 1;
    }

    /// <summary>Takes in all that has finished; true when nothing is left to wait for.</summary>
    public static bool TakeFinishedLoads()
    {
        int waiting;
        do
        {
            waiting = asyncLoadResources.Count;
            if (IsAllAsyncResourcesLoadFinished())
                return true;
        }
        while (asyncLoadResources.Count < waiting);
        return false;
    }

    /// <summary>Polled once a drawn frame; takes in at most one finished pool a call.</summary>
    public static bool IsAllAsyncResourcesLoadFinished()
    {
        bool allDone = true;
        for (int i = 0; i < asyncLoadResources.Count; i++)
        {
            var (request, id) = asyncLoadResources[i];
            if (!request.isDone)
            {
                allDone = false;
                continue;
            }
            // First of all: what hears of the end may ask for more, or end the round.
            asyncLoadResources.RemoveAt(i--);
            request.OnDone();
            if (GetPool(id).Alive() is not null)
                continue;
            if (request.asset.Alive() is null)
                Log.Error($"{id} could not be loaded; the round goes on without it");
            else if (request.isSpawnPool && request.asset is Template template)
                AddSpawnPool(id, template);
            return false;
        }
        if (!allDone)
            return false;
        asyncLoadResources.Clear();
        return true;
    }

    public static SpawnPool AddSpawnPool(string spawnPoolId, Template preGo)
    {
        if (preGo.Alive() is null)
            return null;
        var pool = Register(spawnPoolId, preGo);
        if (pool.Alive() is null)
            return null;
        pool.SetActive(false);
        AppendToMainSpawnPool(pool);
        return pool;
    }

    public static SpawnPool LoadSpawnPoolByPath(string path, string spawnPoolId)
    {
        string name = spawnPoolId + "_Pool";
        return AddSpawnPool(spawnPoolId, ResourceMgr.Instance.GetObj<Template>(path + name, name, false));
    }

    public static void AppendToMainSpawnPool(SpawnPool loadPool)
    {
        foreach (var pool in loadPool.prefabPoolList)
        {
            if (mainPool.Alive() is null && !LoadMainPool())
            {
                Log.Error("there is no main pool: nothing of " + loadPool.poolName + " can be spawned");
                return;
            }
            // Another template of the same name can't be told apart later, so the first one stays as well.
            if (mainPool.GetPrefabPool(pool.prefab.Name) is not null)
                Log.Warn("Add Spawn Pool [" + loadPool.poolName + "] Prefab Pool [" + pool.prefab.Name + "] has Exist!!!");
            else
                mainPool.CreatePrefabPool(pool);
        }
    }

    /// <summary>The path is the whole one; the name finds the asset in its pack.</summary>
    public static void AppendToMainSpawnPool(string loadSpawnPoolPath, string loadSpawnPoolName)
    {
        if (string.IsNullOrEmpty(loadSpawnPoolName) || GetPool(loadSpawnPoolName).Alive() is not null)
            return;
        var template = ResourceMgr.Instance.GetObj<Template>(loadSpawnPoolPath, loadSpawnPoolName, false);
        if (template.Alive() is not null && Register(loadSpawnPoolName, template) is { } pool)
            AppendToMainSpawnPool(pool);
    }

    /// <summary>Not by the road of the others, which ends in the main pool.</summary>
    private static bool LoadMainPool()
    {
        const string name = MainPoolId + "_Pool";
        var template = ResourceMgr.Instance.GetObj<Template>("Prefab/" + name, name, false);
        mainPool = template.Alive() is null ? null : Register(MainPoolId, template);
        return mainPool.Alive() is not null;
    }

    private static void Queue(ResAsyncRequest request, string id)
    {
        if (request is null)
            Log.Error($"{id} could not be loaded; the round goes on without it");
        else
            asyncLoadResources.Add((request, id));
    }

    private static SpawnPool Register(string spawnPoolId, Template template)
    {
        var made = Assets.Instantiate(template);
        var pool = made.Get<SpawnPool>();
        if (pool.Alive() is null)
        {
            Log.Error($"{template.Name} holds no spawn pool");
            made.Destroy();
            return null;
        }
        allSpawnPools[spawnPoolId] = pool;
        spawnPoolList.Add(pool);
        return pool;
    }
}
