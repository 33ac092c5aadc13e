/*
 * Picks an icon for a whole-number stat from a table of thresholds. It listens to bindObject
 * directly, whatever isMainPlayerData says.
 */
namespace ZyQ;

/// <summary>The icon of the connection's quality.</summary>
public class WifiDataBind : DataBindBase
{
    /// <summary>In ascending order of their conditions.</summary>
    [Authored] public WifiItem[] wifiConfigs;

    protected Image wifiIcon;

    protected override void InitImpl()
    {
        wifiIcon = Get<Image>();
        ExpectType(IntType, "请选择Int32数据类型！");
        BettleField.ListenStatChange(bindObject, (int)bindStatID, IntDataChanged);
    }

    protected override void UnitImpl()
    {
        ExpectType(IntType, "请选择Int32数据类型！");
        BettleField.UnlistenStatChange(bindObject, (int)bindStatID, IntDataChanged);
    }

    public void IntDataChanged(int value)
    {
        if (wifiConfigs.Length == 0)
            return;
        // The first item whose condition exceeds the value wins. With conditions 50, 100 and 200,
        // a value of 100 gives the third item; 250 finds none, so ^1 takes the last.
        int at = Array.FindIndex(wifiConfigs, item => item.condition > value);
        wifiIcon.Sprite = wifiConfigs[at < 0 ? ^1 : at].wifiIcon;
    }
}

public struct WifiItem
{
    [Authored] public Sprite wifiIcon;

    /// <summary>The icon stands for values below this.</summary>
    [Authored] public int condition;
}
