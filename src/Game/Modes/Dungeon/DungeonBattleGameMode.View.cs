namespace ZyQ;

public partial class DungeonBattleGameMode
{
    public readonly RoundEndCamera endCamera = new();

    /// <summary>The winner's animation has been asked for.</summary>
    public bool Show;

    /// <summary>By user, of those who have fallen for good.</summary>
    private readonly Dictionary<int, (int place, string clock)> ends = new();

    /// <summary>0 while it is open.</summary>
    public int PlaceOf(int userId) => ends.TryGetValue(userId, out var end) ? end.place : battlePlayers.Count == 1 ? 1 : 0;

    /// <summary>What the clock showed; null for whoever still stands.</summary>
    public string EndOf(int userId) => ends.GetValueOrDefault(userId).clock;

    private void NoteEnd(Player player) => ends[player.userID] = (battlePlayers.Count + 1, BettleField.GetStrValue((int)StatField.BettleCD));

    public override void End() => endCamera.Restore();
    public void CorrectCameraPos() => RoundEndCamera.CorrectCameraPos();

    /// <summary>Out of the poison.</summary>
    protected override Vec2? FindGoal(Player me) => InSafeArea((float)me.LogicPos.x, (float)me.LogicPos.y) ? null : safeAreaRange.Centre;

    protected override void ShowEnding(float frameTime)
    {
        if (endCamera.ZoomOut(frameTime) == 0 || Show || BettleField.GetIntValue((int)StatField.DungeonRank) != 1)
            return;
        UIManager.Ins.Alive()?.BroadcastEvent("ShowDungeonAniEvent");
        Show = true;
    }

    protected override void OnShowSettle()
    {
        if (GameLogicProcess.gameOverNtf?.battleResult?.ginfo is { } ginfo)
            SetDungeonBattleInfo(ginfo);
        ShowDungeonSettle();
    }

    private void ShowGhostTime(PlayerGhost ghost)
    {
        var player = ghost.player;
        if (!ReferenceEquals(player, GameManager.Ins.mainPlayer) || player.xpBarRoot.Alive()?.Object is not { } bar)
            return;
        if (!bar.SelfActive)
            bar.SetActive(true);
        player.xpBar.SetFillAmount((float)(ghost.curCDTime / ghostData.AnimalTime));
    }
}
