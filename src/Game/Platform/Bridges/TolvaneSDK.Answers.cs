/*
 * Takes the publisher's answers and turns them into fields, events and calls of the game. Most
 * methods first keep the raw text in jsonStr, and those that act on an object do nothing further
 * when Parse finds none. A login fills the account fields before it is announced; with eventReport
 * set, it first passes IsSomebodyElse, which may end the session instead.
 */
using System.Globalization;

namespace ZyQ;

/// <summary>What the publisher's side calls, each with one text.</summary>
public partial class TolvaneSDK
{
    public void LoginCallBack(string text)
    {
        jsonStr = text;
        if (Parse(text) is not { } answer)
        {
            Log.Error("the publisher's login gave no answer");
            return;
        }
        status = Text(answer, "status");
        if (status != "1")
        {
            // The event goes out for a refused login as well, so the interface hears of the
            // failure; the old account fields stay as they were.
            Tell("CloseKeepOutInterfaceEvent");
            Log.Error($"the publisher's login failed with status {status}");
            return;
        }
        bind = Text(answer, "bind");
        game = Text(answer, "game");
        userId = Text(answer, "userId");
        channelNo = Text(answer, "channelNo");
        token = Text(answer, "token");
        memo = Text(answer, "memo");
        userName = Text(answer, "userName");
        statusCode = Text(answer, "statusCode");
        nickName = Text(answer, "nickName");
        type = Text(answer, "type");
        Log.Info($"{userId} {game} {channelNo}");
        // Returns before the login is announced, since IsSomebodyElse has already sent the logout
        // event. The account fields above hold the new account by then.
        if (eventReport && IsSomebodyElse())
            return;
        if (!eventReport)
        {
            adult = Text(answer, "adult");
            isGuest = Text(answer, "isGuest");
        }
        // Fetches imei and mac before the event, so that listeners which send reports find them
        // filled.
        TolvaneSDKGetDeviceInfo();
        Tell("TolvaneSDKLoginCallBack");
    }

    public void LogoutCallBack(string text)
    {
        enableBGM = GameManager.Ins.GetCurBGMSettings();
        jsonStr = text;
        if (Parse(text) is null)
            return;
        // Forgets the account, so that whoever logs in next counts as the first and isn't taken
        // for a change of account.
        overseasUserId = "";
        Tell("logOutEvent");
        if (!eventReport)
            TolvaneSDKLogin();
    }

    public void QuitCallBack(string text)
    {
        jsonStr = text;
        if (Parse(text) is not null)
            App.Quit();
    }

    public void BindIdCallBack(string text)
    {
        jsonStr = text;
        Log.Info("an account was bound");
    }

    public void CloseHomeViewCallBack(string text) => Tell("CloseKeepOutInterfaceEvent");

    /// <summary>The window of the customer service has closed.</summary>
    public void DisMisGMContractCallBack(string text) => GameManager.Ins.EnableBGM(enableBGM);

    public void DidLocateUserCallBack(string text) => Log.Info("DidLocateUserCallBack");

    public void ConnectCallable(string text)
    {
        // The text must be a whole number, or int.Parse throws. 0 paints the account as not
        // connected, 1 and 2 as connected; other numbers are kept but leave the picture alone.
        connectFlag = int.Parse(text, CultureInfo.InvariantCulture);
        if (connectFlag is 0 or 1 or 2)
            PaintConnect(connectFlag != 0);
    }

    public void TolvaneADCallBack(string adType)
    {
        if (RewardVideoBridge.Instance.Alive() is not { } adverts)
            return;
        // The publisher sends its moments as digits in text. Only "2" needs the order, which it
        // takes from the login data; unknown digits are ignored.
        switch (adType)
        {
            case "1": adverts.OnVideoAdLoadSuccess(adType); break;
            case "2": adverts.OnVideoAdDismissed(Login.userData.iOrder); break;
            case "3": adverts.OnVideoAdShowSuccess(adType); break;
            case "4": adverts.OnVideoAdClicked(adType); break;
            case "5": adverts.OnVideoAdClose(adType); break;
            case "6": adverts.OnVideoAdShowFailed(adType); break;
        }
    }

    /// <summary>Overseas, another account ends the session; its next login passes.</summary>
    private bool IsSomebodyElse()
    {
        overseasGoogleSwitchFalg = false;
        // With A as the first login, A is remembered and passes. If B follows, B is remembered but
        // the session ends; when B logs in again, the two match and the login passes.
        if (overseasUserId.Length == 0)
            overseasUserId = userId;
        if (overseasUserId == userId)
            return false;
        overseasGoogleSwitchFalg = true;
        overseasUserId = userId;
        PaintConnect(isConnected: false);
        Tell("logOutEvent");
        return true;
    }
}
