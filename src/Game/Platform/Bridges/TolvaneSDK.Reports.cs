/*
 * Builds reports on activation, roles, logins and accounts, signs them and posts them as one form
 * field. Each takes the time once and uses it both in the signature and as createDate, so the two
 * agree. Send starts the request through Run and returns at once; Post and Wait carry it out, and
 * the answer is handled later. The account fields come from LoginCallBack, so a report that names
 * an account belongs after a login.
 */
using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace ZyQ;

/// <summary>Signed reports to the publisher's log service. Without an address for it none is sent.</summary>
public partial class TolvaneSDK
{
    /// <summary>
    /// Set to 1 once the service has accepted an activity report; SendLoginLogOutLog reads it to
    /// choose newAccount.
    /// </summary>
    private const string ActivityFlag = "TolvaneSDKActivityLogFlag";
    private const string RegisterFlag = "SendAccountRegisterLogFlag";
    /// <summary>
    /// Compared with the answer's "message" letter for letter; any other text leaves the flags
    /// unset.
    /// </summary>
    private const string Accepted = "成功";

    public const string activityLogURL = "/api/mg_log!addMgActivateLog.action";
    public const string roleCreateLogURL = "/api/mg_log!addMgCreateRoleLog.action";
    public const string loginlogoutURL = "/api/mg_log!addMgLoginLog.action";
    public const string accountRegisterURL = "/api/mg_log!addMgRegisterLog.action";

    private static readonly JsonSerializerOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public int loginTime;
    public int onlineTime;

    /// <summary>
    /// Channel and user joined without a separator: channel "7" and user "42" give "742". The
    /// signature uses the same text.
    /// </summary>
    private string AccountName => channelNo + userId;

    public void SendGameActivityLog()
    {
        string now = Now();
        // This report names no account, so the game code is signed in its place.
        Send(activityLogURL, new JsonObject
        {
            ["gameType"] = 1, ["gameCode"] = game, ["sign"] = Sign(game, now), ["createDate"] = now, ["channel"] = channelNo, ["osVer"] = osver,
            ["terminInfo"] = terminInfo, ["mac"] = mac, ["imei"] = imei, ["media"] = media, ["clientVer"] = version,
        });
    }

    public void SendIphoneGameRoleCreateLog()
    {
        string now = Now();
        Send(roleCreateLogURL, new JsonObject
        {
            ["gameType"] = 1, ["gameCode"] = game, ["accountName"] = AccountName, ["sign"] = Sign(AccountName, now), ["createDate"] = now,
            ["serverName"] = serverName, ["serverId"] = ServerText, ["channel"] = channelNo, ["osVer"] = osver, ["terminInfo"] = terminInfo,
            ["mac"] = mac, ["imei"] = imei, ["roleName"] = Login.roleName, ["roleId"] = GameManager.Ins.loginServerID,
        });
    }

    /// <param name="loginType">1 for a login; anything else is a logout.</param>
    public void SendLoginLogOutLog(int loginType)
    {
        int second = Common.GetTimeStamp(LocalTime.Now);
        if (loginType == 1)
            loginTime = second;
        // A login sets loginTime to this same second, so it reports 0. A logout 600 seconds later
        // reports 600, and loginTime stays as it was.
        onlineTime = second - loginTime;
        string now = Now();
        Send(loginlogoutURL, new JsonObject
        {
            ["gameType"] = 1, ["gameCode"] = game, ["accountName"] = AccountName, ["loginMode"] = loginType, ["loginType"] = loginType,
            ["newAccount"] = Prefs.GetInt(ActivityFlag) < 1 ? 1 : 2, ["sign"] = Sign(AccountName, now), ["createDate"] = now,
            ["serverName"] = serverName, ["serverId"] = ServerText, ["channel"] = channelNo, ["osVer"] = osver, ["terminInfo"] = terminInfo,
            ["mac"] = mac, ["imei"] = imei, ["roleName"] = Login.roleName, ["roleId"] = GameManager.Ins.loginServerID, ["roleLevel"] = Login.level,
            ["timeUsed"] = onlineTime.ToString(CultureInfo.InvariantCulture), ["diamondAmount"] = Login.diamond, ["goldAmount"] = Login.gold,
        });
    }

    public void SendAccountRegisterLog()
    {
        string now = Now();
        Send(accountRegisterURL, new JsonObject
        {
            ["gameType"] = 1, ["gameCode"] = game, ["accountName"] = AccountName, ["sign"] = Sign(AccountName, now), ["createDate"] = now,
            ["channel"] = channelNo, ["osVer"] = osver, ["terminInfo"] = terminInfo, ["mac"] = mac, ["imei"] = imei,
        });
    }

    /// <summary>Asks whether the player has shown his name. What comes back is about a person, so only its coming is logged.</summary>
    public void GetPhoneRealNameAuthentication()
    {
        if (PublisherSettings.Current.AccountService.Length > 0)
            Run(Post(PublisherSettings.Current.AccountService + "/terrace/game_api/getPhoneAndIdCardBindInfo.htm", [new("sid", userId), new("gameCode", "zyq")], static _ => { }));
    }

    public void VerificationPhoneNmuber(TextField phone) => KeepIf(phone, @"^[1]+[3,5]+\d{9}");

    /// <summary>
    /// Accepts exactly 15 or 18 digits, so an entry of 16 digits empties the field.
    /// </summary>
    public void VerificationIdentityCard(TextField identityCard) => KeepIf(identityCard, @"(^\d{18}$)|(^\d{15}$)");

    public void SendGet(string url) => Run(Wait(WebRequest.Get(url), static _ => { }));

    public static string UserMd5(string text) => AssetBundleUtility.GetMd5(Encoding.UTF8.GetBytes(text));

    private string ServerText => serverId.ToString(CultureInfo.InvariantCulture);

    private static string Now() => LocalTime.Now.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>
    /// The order of who, key and date is part of the signature; changing it gives another hash for
    /// the same report.
    /// </summary>
    private static string Sign(string who, string date) => UserMd5(who + logKey + date);

    private void Send(string path, JsonObject report)
    {
        // Comes before the log line and the request, so without an address a report leaves no
        // trace at all.
        if (PublisherSettings.Current.LogMonitor.Length == 0)
            return;
        string text = report.ToJsonString(plain);
        Log.Info($"{path} {text}");
        Run(Post(PublisherSettings.Current.LogMonitor + path, [new("params", text)], answer =>
        {
            // An answer that is no object, or one with another message, sets no flag. Role and
            // login reports set none even when accepted.
            if (Parse(answer) is not { } told || Text(told, "message") != Accepted)
                return;
            if (path == activityLogURL)
                Prefs.SetInt(ActivityFlag, 1);
            else if (path == accountRegisterURL)
                Prefs.SetInt(RegisterFlag + RoleId, 1);
        }));
    }

    private static IEnumerator Post(string url, KeyValuePair<string, string>[] fields, Action<string> answered) => Wait(WebRequest.Post(url, fields), answered);

    /// <summary>
    /// Yielding the request lets the game go on until it has finished. A failed request is logged
    /// and never reaches answered, so callers get only texts of successful ones.
    /// </summary>
    private static IEnumerator Wait(WebRequest request, Action<string> answered)
    {
        yield return request;
        if (request.Error is null)
            answered(request.Text);
        Log.Info(request.Error ?? "the publisher's service has answered");
    }

    private static void KeepIf(TextField field, string pattern)
    {
        // Empties the field on a mismatch and leaves it alone otherwise. The NonBacktracking
        // option keeps the matching time in proportion to the length of what was typed.
        if (!Regex.IsMatch(field.Value, pattern, RegexOptions.NonBacktracking))
            field.Value = "";
    }
}
