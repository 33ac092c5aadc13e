using System.Globalization;

namespace ZyQ;

public partial class AbysmDungeonGameMode
{
    public readonly RoundEndCamera endCamera = new();

    /// <summary>The end-of-round animation has been asked for.</summary>
    public bool Show;

    /// <summary>The tips of the time left, in the table's order.</summary>
    public List<TimeTip> ad_TipsTime = new();

    public override void End() => endCamera.Restore();

    /// <summary>Shows the seconds left in the middle of the screen.</summary>
    public void StartCountDown()
    {
        if (UIBattle.Ins.Alive()?.abysm_CountdownText.Alive() is not { } text)
            return;
        text.Object.Parent.Alive()?.SetActive(true);
        text.Value = Math.Max(0, curAbysmDungeonBattleTime).ToString(CultureInfo.InvariantCulture);
        text.Get<Animator>().Alive()?.Restart();
    }

    /// <summary>Marks on the minimap the hero who carries the most force.</summary>
    public void ShowForcesMaxPlayIcon()
    {
        if (UIBattle.Ins.Alive() is null)
            return;
        Player leader = null;
        foreach (var player in battlePlayers)
        {
            player.VisibleForcesMaxIcon(false);
            if (!GameManager.Ins.IsMainPlayerCamp(player.camp))
                player.VisibleMinimapIconAbysm(false);
            if (player.Force > (leader.Alive()?.Force ?? 0))
                leader = player;
        }
        if (leader.Alive() is null)
            return;
        leader.VisibleForcesMaxIconIsNull(true);
        leader.VisibleForcesMaxIcon(true);
    }

    /// <summary>Camps with equal force share a place.</summary>
    public int PlaceOf(Camp camp)
    {
        int position = teamForceDicStart.FindIndex(team => team.team + 1 == (int)camp);
        return position < 0 ? 0 : Rank(position) - RoundResult.First + 1;
    }

    public void CorrectCameraPos() => RoundEndCamera.CorrectCameraPos();

    /// <summary>The boss, while there is one to fight.</summary>
    protected override Vec2? FindGoal(Player me) => IsAltarOpen() ? altarActor.LogicPos.ToVector2 : null;

    protected override void UpdateImpl()
    {
        base.UpdateImpl();
        if (IsLoading())
            return;
        ShowTimeTip();
    }

    protected override void TickBattleUI() => SetBattleFieldStatForceAmount();

    protected override void ShowEnding(float frameTime)
    {
        if (endCamera.ZoomOut(frameTime) == 0)
            return;
        if (!Show)
            UIManager.Ins.Alive()?.BroadcastEvent("ShowDungeonAniEvent");
        Show = true;
        SetBattleSettleInfoFromServer();
    }

    protected override void OnShowSettle()
    {
        SetBattleSettleInfoFromServer();
        ShowDungeonSettle();
    }

    /// <summary>At most one a drawn frame.</summary>
    private void ShowTimeTip()
    {
        for (int i = 0; i < ad_TipsTime.Count; i++)
        {
            var tip = ad_TipsTime[i];
            if (!tip.isUnshown || tip.secondsLeft < curAbysmDungeonBattleTime)
                continue;
            ad_TipsTime[i] = tip with { isUnshown = false };
            UIBattle.Ins.Alive()?.SetAbysmGameTimeTips(tip.secondsLeft);
            return;
        }
    }

    private void ShowRanks()
    {
        if (UIBattle.Ins.Alive() is not { } hud)
            return;
        for (int place = 0; place < teamForceDicSort.Count; place++)
        {
            var team = teamForceDicSort[place];
            int former = teamForceDicStart.FindIndex(other => other.team == team.team);
            hud.OnChangeAbysmDungeonTeamRank(team.team, place, team.force, place < former);
        }
    }

    private static void ShowOwnCamp()
    {
        if (UIBattle.Ins.Alive() is not { } hud)
            return;
        for (int team = 0; team < Teams; team++)
            hud.SetCurCampFlag(team, team + 1 == (int)GameManager.Ins.MainPlayCamp);
        hud.SetPlayerCameUIFlag();
    }

    public struct TimeTip
    {
        public int secondsLeft;
        public bool isUnshown;
    }
}
