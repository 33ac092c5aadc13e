using ZyQBase;

namespace ZyQ;

/// <summary>Hints, errors and other boxes that the tips machine shows.</summary>
public partial class UIManager
{
    public void ShowHintUI(HintCode hc) { /*shape*/ }

    public void ShowHintBoxUI(HintCode hc, bool isShowTime = false) { /*shape*/ }

    public void ShowHintCommonUI(UI screen) { /*shape*/ }

    public void ShowProtoErrorCodeUI(int ec) { /*shape*/ }

    public void ShowProtoExceptionErrorUI(string message) { /*shape*/ }

    public void ShowServerKickReasonUI(game.KickReason kr) { /*shape*/ }

    public void ShowInviteTimeLimitUI(int remainSeconds) { /*shape*/ }

    /// <summary>Offers to exchange diamonds for the rubies that are missing.</summary>
    public void ShowExchangeRubyUI(int requireRuby) { /*shape*/ }

    public void ShowLoginUI() => SendEvent("ShowLoginUIEvent");

    /// <summary>True for code 0; any other code is shown to the player.</summary>
    public static bool ProcessProtoErrorCode(int ec, string description) => default /*shape*/;

    public static bool ProcessProtoErrorCode(game.ErrorCode ec, string description) => ProcessProtoErrorCode((int)ec, description);
}
