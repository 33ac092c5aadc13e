/*
 * Fills a pool with idle copies ahead of use, at most once per pool. CreatePrefabPool calls it
 * after setting spawnPool, which SpawnNew and the log titles read. With preloadTime off, the loop
 * parks new copies in _despawned, where Reuse finds them later.
 */
namespace ZyQ;

public partial class PrefabPool
{
    public void PreloadInstances()
    {
        if (_preloaded)
        {
            Log.Info($"{Title}: Already preloaded! You cannot preload twice. If you are running this through code, make sure it isn't also defined in the Inspector.");
            return;
        }
        _preloaded = true;
        if (prefab.Alive() is null)
        {
            Log.Error($"{Title}: Prefab cannot be null.");
            return;
        }
        if (limitInstances && preloadAmount > limitAmount)
        {
            Log.Warn($"{Title}: You turned ON 'Limit Instances' and entered a 'Limit Amount' greater than the 'Preload Amount'! Setting preload amount to limit amount.");
            // SpawnNew returns null once totalCount reaches limitAmount, and DespawnInstance needs
            // an instance. With 150 wanted and a limit of 100, the loop now ends at 100.
            preloadAmount = limitAmount;
        }
        if (cullDespawned && preloadAmount > cullAbove)
            Log.Warn($"{Title}: You turned ON Culling and entered a 'Cull Above' threshold greater than the 'Preload Amount'! This will cause the culling feature to trigger immediatly, which is wrong conceptually. Only use culling for extreme situations. See the docs.");
        if (preloadTime)
        {
            if (preloadFrames > preloadAmount)
            {
                Log.Warn($"{Title}: Preloading over-time is on but the frame duration is greater than the number of instances to preload. The minimum spawned per frame is 1, so the maximum time is the same as the number of instances. Changing the preloadFrames value...");
                preloadFrames = preloadAmount;
            }
            Log.Error("PreloadInstances  is null");
            return;
        }
        forceLoggingSilent = true;
        // Calls SpawnNew directly, because SpawnInstance would take back the copy just parked and
        // totalCount would stop growing.
        while (totalCount < preloadAmount)
            DespawnInstance(SpawnNew(Vec3.Zero, Rot.Identity));
        forceLoggingSilent = false;
    }
}
