namespace ZyQ;

/// <summary>What the server says when it sends the player away, or forbids him something.</summary>
public static partial class Login
{
    private const int BarredText = 87061;
    private const int MutedText = 87062;

    /// <summary>But for a game master's kick, the server closes the line by itself.</summary>
    [ServerNotice]
    public static void OnGameServerKick(game.GameServerKickNtf ntf)
    {
        connectedGameServer = false;
        isSentAway = ntf.kr is game.KickReason.kr_maintance or game.KickReason.kr_gm or game.KickReason.kr_relogin;
        // Another window may carry a closed server on.
        isLineLost = ntf.kr == game.KickReason.kr_maintance;
        var screens = UIManager.Ins.Alive();
        if (ntf.kr is game.KickReason.kr_maintance or game.KickReason.kr_gm)
            screens?.ShowServerKickReasonUI(ntf.kr);
        else if (ntf.kr == game.KickReason.kr_relogin)
            screens?.ShowHintBoxUI(HintCode.OffsiteLogin);
        if (ntf.kr != game.KickReason.kr_gm)
        {
            Log.Info($"获取 ServerKick 消息！ KickReason: {ntf.kr}");
            return;
        }
        isNormalLogin = false;
        GameManager.Ins.StopBattle();
        GotoLogin();
    }

    [ServerNotice]
    public static void OnCheckAdultNtf(game.CheckAdultNtf ntf)
    {
        if (ntf.adultId is not (game.Adult.juveniles or game.Adult.unrealname))
            return;
        connectedGameServer = false;
        isSentAway = true;
        UIManager.Ins.Alive()?.ShowHintBoxUI(ntf.adultId == game.Adult.juveniles ? HintCode.OnlineLimit : HintCode.VerifiedLimit);
    }

    [ServerNotice]
    public static void OnBlackUserNtf(game.BlackUserNtf ntf) => TellBan(BarredText, ntf.content, ntf.endTime, "ShowBlackUserUIEvent");

    [ServerNotice]
    public static void OnNosayUserNtf(game.NosayUserNtf ntf) => TellBan(MutedText, ntf.content, ntf.endTime, "ShowNosayUserUIEvent");

    private static void TellBan(int textId, string reason, int end, string eventName)
    {
        endTime = end;
        content = Lang.Text(textId).Replace("{0}", reason, StringComparison.Ordinal);
        UIManager.Ins.Alive()?.SendEvent(UIManager.TipsMachine, eventName);
    }
}
