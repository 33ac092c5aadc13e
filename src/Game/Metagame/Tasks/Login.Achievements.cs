namespace ZyQ;

/// <summary>Achievements, the ones worn as a title, and those on the player's card. Only the notice changes them.</summary>
public static partial class Login
{
    /// <summary>Places on the card, and the achievement for each; null until a screen sets them.</summary>
    public static int[] AchGrids;

    /// <inheritdoc cref="AchGrids"/>
    public static int[] AchIDs;

    [ScreenEvent(ZyQUIEvent.AchievementChangeGridReq)]
    public static void OnAchievementChangeGridReq(int wait = 10)
    {
        if (AchGrids is null || AchIDs is null)
            return;
        var request = new game.AchievementChangeGridReq();
        request.grid.AddRange(AchGrids);
        request.id.AddRange(AchIDs);
        Ask<game.AchievementChangeGridAck>(request, wait,
            static _ => UIEventSystem.DispachEvent(ZyQUIEvent.AchievementChangeGridReqSuccess));
    }

    [ScreenEvent(ZyQUIEvent.ChangeAchievementReq)]
    public static void OnChangeAchievementReq(int achievementId, int wait = 10) =>
        Ask<game.ChangeAchievementAck>(new game.ChangeAchievementReq { AchievementId = achievementId }, wait,
            static _ => UIEventSystem.DispachEvent(ZyQUIEvent.ChangeAchievementReqSuccess));

    [ScreenEvent(ZyQUIEvent.ReceiveAchievementReq)]
    public static void OnReceiveAchievementReq(int achievementId, AchievementLevel level, int wait = 10) =>
        Ask<game.ReceiveAchievementAck>(new game.ReceiveAchievementReq { AchievementId = achievementId, receiveLevel = (game.AchievementLevel)level }, wait,
            static _ => UIEventSystem.DispachEvent(ZyQUIEvent.ReceiveAchievementReqSuccess));

    [ServerNotice]
    public static void OnAchievementInfoNtf(game.AchievementInfoNtf ntf)
    {
        AchievementID = ntf.AchievementId;
        if (AchievementID == 0)
            achievementLevel = AchievementLevel.AL_NONE;
        foreach (var info in ntf.info)
        {
            if (DataManager.GameData.GetAchievementInfoById(info.id) is not { } row)
                continue;
            TakeOver(row, info);
            if (info.id == AchievementID)
                achievementLevel = row.AchievementLevel;
        }
        UIManager.Ins.Alive()?.BroadcastEvent("RefreshAchievementPointEvent");
    }

    /// <param name="type">0: any.</param>
    public static bool UnreceivedAchievement(int type) => DataManager.GameData.AchievementInfo.Exists(row =>
        (type == 0 || row.AchievementType == type) && row.AlreadyReceiveLevel < row.AchievementLevel);

    private static void TakeOver(AchievementInfo row, game.AchievementData info)
    {
        row.CompleteNumber = info.CompleteNumber;
        row.AchievementLevel = (AchievementLevel)info.Level;
        row.param1 = info.param1;
        row.param1_desc = info.param1_desc;
        row.param2 = info.param2;
        row.param2_desc = info.param2_desc;
        row.AlreadyReceiveLevel = (AchievementLevel)info.alreadyReceiveLevel;
        // The list for the player's card drops what he hasn't earned; what he earns later belongs back into it.
        var shown = DataManager.GameData.AchievementInfo;
        if (row.AchievementLevel > AchievementLevel.AL_NONE && !shown.Contains(row))
            shown.Add(row);
    }
}
