/*
 * Opens a wait screen by event, reports to GameManager and starts a routine that sends the close
 * event when the seconds are over. The close methods are public, so an answer can end the wait
 * sooner.
 */
using System.Collections;

namespace ZyQ;

/// <summary>The wait screens. Each closes when its answer comes or its time is over.</summary>
public partial class UIManager
{
    protected int waitNetSecond;
    protected int waitReconnectSecond;

    public void ShowWaitNetUI(int waitSecond)
    {
        waitNetSecond = waitSecond;
        SendEvent(WaitNetMachine, "ShowWaitNetUI");
        GameManager.IsNetWorkConnet(true);
        // The routine gets the seconds by value: a later call changes waitNetSecond but not a wait
        // already running.
        Run(CloseAfter(waitNetSecond, CloseWaitNetEvent));
    }

    public void CloseWaitNetEvent() => SendEvent(WaitNetMachine, "CloseWaitNetUI");

    public void ShowWaitReconnectUI(int waitSecond)
    {
        waitReconnectSecond = waitSecond;
        // Opening is broadcast from this object to its children too, whereas closing goes to the
        // main machine alone.
        BroadcastEvent("ShowWaitReconnectUI");
        GameManager.IsNetWorkConnet(true);
        Run(CloseAfter(waitReconnectSecond, CloseWaitReconnectEvent));
    }

    public void CloseWaitReconnectEvent() => SendEvent("CloseWaitReconnectUI");

    private static IEnumerator CloseAfter(int seconds, Action close)
    {
        yield return Wait.Seconds(seconds);
        close();
    }
}
