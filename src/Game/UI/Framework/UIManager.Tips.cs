/*
 * Turns hints, error codes and notices into events for the state machines. A box with a value
 * first stores it in a global variable and then sends the event, so that the value is there when
 * the machine reacts. Hints and errors go to TipsMachine, while the ruby exchange and the login
 * screen go to the main machine.
 */
namespace ZyQ;

/// <summary>Hints, errors and other boxes that the tips machine shows.</summary>
public partial class UIManager
{
    /// <summary>
    /// The cast makes it an Int value, and SetGlobal writes only to a variable of the same kind.
    /// </summary>
    public void ShowHintUI(HintCode hc) => ShowTip("ShowHintUIEvent", "HintCode", (int)hc);

    public void ShowHintBoxUI(HintCode hc, bool isShowTime = false) => ShowTip("ShowHintBoxUIEvent", "HintCode", (int)hc);

    public void ShowHintCommonUI(UI screen)
    {
        // Kept as an enum, so UIEnum has to be a variable of kind Enum or the write is skipped.
        SetGlobalVariableValue("UIEnum", screen);
        SendEvent(TipsMachine, "ShowHintCommonUIEvent");
    }

    public void ShowProtoErrorCodeUI(int ec) => ShowTip("ShowProtoErrorCodeUIEvent", "ProtoErrorCode", ec);

    public void ShowProtoExceptionErrorUI(string message)
    {
        Log.Error(message);
        SetGlobalVariableValue("ProtoErrorMsg", message);
        SendEvent(TipsMachine, "ShowProtoExceptionErrorUIEvent");
    }

    public void ShowServerKickReasonUI(game.KickReason kr) => ShowTip("ShowServerKickReasonUIEvent", "ServerKickReasonId", (int)kr);

    public void ShowInviteTimeLimitUI(int remainSeconds) => ShowTip("ShowInviteTimeLimitUIEvent", "InviteRemainSeconds", remainSeconds);

    /// <summary>Offers to exchange diamonds for the rubies that are missing.</summary>
    public void ShowExchangeRubyUI(int requireRuby)
    {
        SetGlobalVariableValue("RequirRubyCount", requireRuby);
        SendEvent("ShowExchangeDiamondUIEvent");
    }

    public void ShowLoginUI() => SendEvent("ShowLoginUIEvent");

    /// <summary>True for code 0; any other code is shown to the player.</summary>
    public static bool ProcessProtoErrorCode(int ec, string description)
    {
        if (ec == 0)
            return true;
        // Without a live UIManager nothing is shown, but the caller still gets false.
        Ins.Alive()?.ShowProtoErrorCodeUI(ec);
        return false;
    }

    public static bool ProcessProtoErrorCode(game.ErrorCode ec, string description) => ProcessProtoErrorCode((int)ec, description);

    private void ShowTip(string eventName, string variable, int value)
    {
        SetGlobalVariableValue(variable, value);
        SendEvent(TipsMachine, eventName);
    }
}
