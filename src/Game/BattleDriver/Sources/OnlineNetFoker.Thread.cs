using System.Threading;

namespace ZyQ;

/// <summary>The one thread that receives for every online source. It never ends, and sleeps while there is no source.</summary>
public partial class OnlineNetFoker
{
    /// <summary>The network thread's own.</summary>
    private static readonly List<OnlineNetFoker> netFokers = new();

    // What changed since the thread's last pass. Each is locked for single operations only.
    private static readonly List<OnlineNetFoker> addNetFokers = new();
    private static readonly List<OnlineNetFoker> removeNetFokers = new();

    /// <summary>Milliseconds until connections are asked whether something came: those that tell it by themselves, only to be sure.</summary>
    private const int Rest = 100, PumpedRest = 1;

    private static bool isNetThreadHasStart;
    private static Thread th;

    private volatile bool isReceiving;

    private static void Serve(OnlineNetFoker source)
    {
        lock (addNetFokers)
        {
            addNetFokers.Add(source);
            Monitor.Pulse(addNetFokers);
        }
        NetConnector.News.Set();
        if (isNetThreadHasStart)
            return;
        isNetThreadHasStart = true;
        th = new Thread(ServeAll) { Name = "network", IsBackground = true, Priority = ThreadPriority.Highest };
        th.Start();
    }

    private static void Release(OnlineNetFoker source)
    {
        lock (removeNetFokers)
            removeNetFokers.Add(source);
    }

    private static void ServeAll()
    {
        while (true)
        {
            TakeChanges();
            bool worked = false;
            foreach (var source in netFokers)
                worked |= TryRun(source);
            if (!worked)
                NetConnector.News.WaitOne(netFokers.Exists(static source => source._NetConnetor is { IsPumped: true }) ? PumpedRest : Rest);
        }
    }

    private static void TakeChanges()
    {
        lock (addNetFokers)
        {
            while (netFokers.Count == 0 && addNetFokers.Count == 0)
                Monitor.Wait(addNetFokers);
            foreach (var source in addNetFokers)
            {
                if (!netFokers.Contains(source))
                    netFokers.Add(source);
            }
            addNetFokers.Clear();
        }
        lock (removeNetFokers)
        {
            foreach (var source in removeNetFokers)
                netFokers.Remove(source);
            removeNetFokers.Clear();
        }
    }

    private static bool TryRun(OnlineNetFoker source)
    {
        try
        {
            return source.Run();
        }
        catch (Exception e)
        {
            // The other connections live on.
            Log.Error(e.ToString());
            return false;
        }
    }
}
