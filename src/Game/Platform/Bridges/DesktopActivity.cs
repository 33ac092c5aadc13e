/*
 * Answers the game's requests to a publisher by calling the same callbacks on TolvaneSDK that a
 * publisher would. Post notes the method and leaves Answer to run later on the main thread, while
 * Query replies at once from the settings and the device. Where a decision is needed, Ask shows a
 * tip with OK and cancel, and the player's choice goes on through a callback.
 */
using System.Text.Json.Nodes;

namespace ZyQ;

/// <summary>Stands in for a phone: asks the player what the publisher's pages would, and keeps what was posted.</summary>
public class DesktopActivity : HostActivity
{
    /// <summary>What the bridges asked for, the last one at the end.</summary>
    public List<string> Posted { get; } = new();

    /// <summary>
    /// The name is noted at once but answered later, so Posted can be ahead of the callbacks. The
    /// arguments play no part in the answer.
    /// </summary>
    public override void Post(string method, params object[] args)
    {
        Posted.Add(method);
        Main.Post(() => Answer(method));
    }

    /// <summary>
    /// The arms give strings and bools, hence the way through object. T has to match the arm:
    /// Query&lt;bool&gt; works for "hasNotch", but for an unlisted method it throws an
    /// InvalidCastException, because the answer there is a string.
    /// </summary>
    public override T Query<T>(string method, params object[] args) => (T)(object)(method switch
    {
        "GetDefValue" => new JsonObject
        {
            ["channelNo"] = PublisherSettings.Current.Channel,
            ["tolvaneGame"] = PublisherSettings.Current.Game,
            ["version_sdk"] = Device.OsText,
            ["terminInfo"] = "desktop",
            ["exitGame"] = "",
            ["media"] = PublisherSettings.Current.Media,
        }.ToJsonString(),
        "GetDeviceInfo" => new JsonObject { ["imei"] = Device.Id, ["mac"] = Device.Id }.ToJsonString(),
        "hasNotch" or "joinQQGroup" => false,
        _ => "",
    });

    private static void Answer(string method)
    {
        // This runs after the request, and the publisher object may be gone by then; the request
        // then stays unanswered.
        if (TolvaneSDK.Instance.Alive() is not { } publisher)
            return;
        switch (method)
        {
            case "Login":
                // A refusal is reported too, with status "0", so the login doesn't wait forever.
                AskToSignIn(yes => publisher.LoginCallBack(Account(yes)));
                break;
            // Switching accounts is answered as a logout; the new sign-in needs a Login request of
            // its own.
            case "Logout" or "SwitchAccount":
                publisher.LogoutCallBack("{}");
                break;
            case "Quit":
                publisher.QuitCallBack("{}");
                break;
            case "Helper" or "HelperUnLogin" or "ShowHelpPage":
                publisher.DisMisGMContractCallBack("");
                break;
            case "Connect" or "DisConnect":
                publisher.ConnectCallable(method == "Connect" ? "1" : "0");
                break;
            case "AccountCenter":
                publisher.CloseHomeViewCallBack("");
                break;
            case "ShowAd":
                // "1" is told before the question. A yes then gives "2" and "5", a no only "5", so
                // the last code comes in both cases.
                publisher.TolvaneADCallBack("1");
                AskToWatch(isWatched =>
                {
                    if (isWatched)
                        publisher.TolvaneADCallBack("2");
                    publisher.TolvaneADCallBack("5");
                });
                break;
        }
    }

    /// <summary>
    /// Only the status depends on the answer: a refusal carries the same user id and other fields,
    /// so a reader must check the status first.
    /// </summary>
    private static string Account(bool isSignedIn) => new JsonObject
    {
        ["status"] = isSignedIn ? "1" : "0",
        ["game"] = PublisherSettings.Current.Game,
        ["userId"] = Device.Id,
        ["channelNo"] = PublisherSettings.Current.Channel,
        // The account proves itself to each server anew.
        ["token"] = "",
        ["adult"] = "1",
        ["isGuest"] = "0",
    }.ToJsonString();

    internal static void AskToSignIn(Action<bool> answered) => Ask(396, answered);

    /// <summary>
    /// Shared with AskedAdverts, so both ways to an advert put the same question. The number is the
    /// id of its text for Lang.Text.
    /// </summary>
    internal static void AskToWatch(Action<bool> answered) => Ask(397, answered);

    private static void Ask(int text, Action<bool> answered) =>
        Common_Tips.ShowTips(CommonTipsType.Common_CancelOK, CommonContentType.Common_Normal, 0, Lang.Text(text), 0, answered);
}
