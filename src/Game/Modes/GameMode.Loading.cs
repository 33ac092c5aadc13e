namespace ZyQ;

public partial class GameMode
{
    [NoState] public float curLoadingProcess;

    /// <summary>Held until it reports all done.</summary>
    [NoState] public GameLoading gLoading;

    /// <summary>Drives the loading; true once there is nothing left to load.</summary>
    public bool TickLoading()
    {
        if (gLoading is null)
            return true;
        if (!gLoading.IsAllDone)
        {
            gLoading.UpdateLoading();
            return false;
        }
        gLoading = null;
        return true;
    }

    public bool IsLoading() => gLoading != null;
    public bool IsAllLoadingDone() => gLoading == null || gLoading.IsAllDone;

    /// <summary>0 to 1; the last value read once the loading object is gone.</summary>
    public float GetLoadingProcess()
    {
        if (gLoading is not null)
            curLoadingProcess = gLoading.GetProcess();
        return curLoadingProcess;
    }
}
