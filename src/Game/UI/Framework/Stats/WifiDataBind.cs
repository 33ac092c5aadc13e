using ZyQBase;

namespace ZyQ;

/// <summary>The icon of the connection's quality.</summary>
public class WifiDataBind : DataBindBase
{
    /// <summary>In ascending order of their conditions.</summary>
    [Authored] public WifiItem[] wifiConfigs;

    protected Image wifiIcon;

    protected override void InitImpl() { /*shape*/ }

    protected override void UnitImpl() { /*shape*/ }

    public void IntDataChanged(int value) { /*shape*/ }
}

public struct WifiItem
{
    [Authored] public Sprite wifiIcon;

    /// <summary>The icon stands for values below this.</summary>
    [Authored] public int condition;
}
