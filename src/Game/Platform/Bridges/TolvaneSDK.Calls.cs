/*
 * Sends the game's requests to the publisher's side by method name through HostActivity. Call only
 * passes a request on, and its outcome comes back through the callbacks of this class, while Query
 * hands back a value at once. Numbers inside the role and event texts are written in the invariant
 * culture, so the device's language can't change them.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace ZyQ;

/// <summary>What the game asks of the publisher's side.</summary>
public partial class TolvaneSDK
{
    private static string RoleId => GameManager.Ins.loginServerID.ToString(CultureInfo.InvariantCulture);

    public void CallTolvaneSDK(string methodName, params object[] param) => HostActivity.Call(methodName, param);

    public void TolvaneSDKLogin() => CallTolvaneSDK("Login");
    public void TolvaneSDKAccountCenter() => CallTolvaneSDK("AccountCenter");
    public void TolvaneSDKSwitchAccount() => CallTolvaneSDK("SwitchAccount");
    public void TolvaneSDKShowHelpPage() => CallTolvaneSDK("ShowHelpPage");
    public void TolvaneSDKQuit() => CallTolvaneSDK("Quit");

    // Kept for the publisher's other builds, whose pages do this by themselves.
    public void ChangeScreen() { }
    public void TolvaneExitApplication() { }
    public void TolvaneShowStoreReview() { }

    public void TolvaneSDKLogout()
    {
        // Set before the call, so that it already holds when the logout is answered.
        Login.CanCreateRole = true;
        CallTolvaneSDK("Logout");
    }

    public void TolvaneSDKHelper()
    {
        // Remembers the music setting before the help window opens; DisMisGMContractCallBack hands
        // it back to the game when the window closes.
        enableBGM = GameManager.Ins.GetBGMSettings();
        CallTolvaneSDK("Helper", Login.level.ToString(CultureInfo.InvariantCulture), Login.roleName, serverName);
    }

    public void TolvaneSDKHelperUnLogin()
    {
        enableBGM = GameManager.Ins.GetBGMSettings();
        CallTolvaneSDK("HelperUnLogin");
    }

    public void TolvaneSDKLoginReport() => CallTolvaneSDK("LoginReport", Role(withTime: true));
    public void TolvaneSDKCreatRole() => CallTolvaneSDK("CreatRole", Role(withTime: false));
    public void TolvaneSDKlevelUpReport() => CallTolvaneSDK("levelUpReport", Role(withTime: true));

    public void SendConnect(string channelName)
    {
        // Asks for the opposite of the present state: 0 sends "Connect", 1 and 2 send
        // "DisConnect". Any other flag sends nothing.
        if (eventReport && connectFlag is 0 or 1 or 2)
            CallTolvaneSDK(connectFlag == 0 ? "Connect" : "DisConnect", channelName);
    }

    /// <summary>Each event once for each role.</summary>
    public void SendEventReport(EventNameEnum eventNameEnum)
    {
        // The key joins the event's name and the role, so Launch for role 42 is kept as
        // "Launch42". Another role on the same device starts afresh.
        string key = eventNameEnum + RoleId;
        if (!eventReport || Prefs.GetInt(key) != 0)
            return;
        string details = new JsonObject { ["terminInfo"] = terminInfo, ["roleId"] = RoleId }.ToJsonString();
        Log.Info(details);
        CallTolvaneSDK("EventReport", plugName, eventNameEnum.ToString(), details);
        // Marked only after the call has returned, so a call that throws can be tried again. It
        // doesn't wait for the publisher to confirm.
        Prefs.SetInt(key, 1);
    }

    public void TolvaneAD(string adPos, string iOrder) => CallTolvaneSDK("ShowAd", PublisherSettings.Current.AdvertKey,
        new JsonObject { ["positionId"] = adPos, ["extInfo"] = iOrder, ["userId"] = adPos }.ToJsonString());

    public string GetAndroidDefValue() => HostActivity.Current.Query<string>("GetDefValue");
    public string TolvaneSDKGetPhoneBindMessage() => HostActivity.Current.Query<string>("GetPhoneBindMessage");
    public bool HasScreenNotch() => HostActivity.Current.Query<bool>("hasNotch");
    public bool joinQQGroup() => HostActivity.Current.Query<bool>("joinQQGroup", QQGroupKey);

    public void TolvaneSDKGetDeviceInfo()
    {
        // LoginCallBack calls this just before it announces the login, so whatever goes wrong here
        // is only logged. imei and mac then keep their earlier values.
        try
        {
            if (Parse(HostActivity.Current.Query<string>("GetDeviceInfo")) is not { } values)
                return;
            imei = Text(values, "imei");
            mac = Text(values, "mac");
        }
        catch (Exception e)
        {
            Log.Error(e.Message);
        }
    }

    /// <summary>
    /// Numbers go in as text, roleId too. Creating a role leaves out roleCTime; the login and level
    /// reports carry it.
    /// </summary>
    private string Role(bool withTime)
    {
        var role = new JsonObject
        {
            ["zoneId"] = serverId.ToString(CultureInfo.InvariantCulture),
            ["roleId"] = RoleId,
            ["roleName"] = Login.roleName,
            ["roleLevel"] = Login.level.ToString(CultureInfo.InvariantCulture),
            ["zoneName"] = serverName,
        };
        if (withTime)
            role["roleCTime"] = Login.createRoleTime;
        return role.ToJsonString();
    }
}

/// <summary>Names under which the publisher counts events.</summary>
public enum EventNameEnum
{
    /// <summary>
    /// The member's name, not its number, is sent and becomes part of the key in Prefs. Renaming
    /// one changes what the publisher receives and lets the event be sent again.
    /// </summary>
    Install = 0,
    Event1 = 1,
    Event2 = 2,
    Event3 = 3,
    Event4 = 4,
    Event5 = 5,
    Event6 = 6,
    Event7 = 7,
    Event8 = 8,
    Event9 = 9,
    Event10 = 100,
    Event11 = 101,
    Event12 = 102,
    Event13 = 103,
    Event14 = 104,
    Event15 = 105,
    Event16 = 106,
    Event17 = 107,
    Event18 = 108,
    Event19 = 109,
    Event20 = 110,
    Event21 = 111,
    Launch = 112,
    Unistall = 113,
}
