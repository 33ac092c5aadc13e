namespace ZyQ;

/// <summary>Whether the device is online.</summary>
public partial class GameManager
{
    /// <summary>0 none, 1 through the carrier, 2 through a local network, -2 through another; can tell the player.</summary>
    [Scripted]
    public static int IsNetWorkConnet(bool isShow)
    {
        int network = Device.Network;
        if (network == 0 && isShow)
            UIManager.Ins.Alive()?.ShowHintUI(HintCode.NoNet);
        return network;
    }
}
