namespace ZyQ;

/// <summary>The way into a battle without a room, and the way back out of the queue.</summary>
public static partial class Login
{
    [ScreenEvent(ZyQUIEvent.SingleMatch)]
    public static void OnSingleMatchReq(int heroId, game.GameMode mode, int wait = 10)
    {
        if (Match.IsCalled)
            return;
        AskFor<game.SingleMatchAck>(new game.SingleMatchReq { heroId = heroId, gameMode = mode }, wait, answer =>
        {
            if (!IsGood(answer))
            {
                // The menu offers the heroes that are still there.
                if (answer.ec == game.ErrorCode.ec_hero_expiretime)
                    GotoMainUI();
                return;
            }
            // He asked once more while his battle was found.
            if (Match.IsCalled)
                return;
            RemoveMatchRoomInfo(null);
            roomType = game.RoomType.rt_match;
            curHeroId = heroId;
            PlayIn(mode);
            AddMeMatchRoomInfo(heroId);
            UIEventSystem.DispachEvent(ZyQUIEvent.SingleMatchSuccess);
        });
    }

    /// <summary>While the server is busy, each of its answers brings the next request.</summary>
    [ScreenEvent(ZyQUIEvent.MatchCancel)]
    public static void OnMatchCancelReq() => AskFor<game.MatchCancelAck>(new game.MatchCancelReq(), 0, static answer =>
    {
        if (answer.ec == game.ErrorCode.ec_systembusy)
        {
            OnMatchCancelReq();
            return;
        }
        if (!IsGood(answer))
            return;
        ResetRoomAllMemberReadyState();
        UIEventSystem.DispachEvent(ZyQUIEvent.MatchCancelSuccess);
    });
}
