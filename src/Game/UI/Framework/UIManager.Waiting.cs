using ZyQBase;

namespace ZyQ;

/// <summary>The wait screens. Each closes when its answer comes or its time is over.</summary>
public partial class UIManager
{
    protected int waitNetSecond;
    protected int waitReconnectSecond;

    public void ShowWaitNetUI(int waitSecond) { /*shape*/ }

    public void CloseWaitNetEvent() => SendEvent(WaitNetMachine, "CloseWaitNetUI");

    public void ShowWaitReconnectUI(int waitSecond) { /*shape*/ }

    public void CloseWaitReconnectEvent() => SendEvent("CloseWaitReconnectUI");
}
