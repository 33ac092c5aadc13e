using ZyQBase;

namespace ZyQ;

public partial class AbysmDungeonGameMode
{
    public readonly RoundEndCamera endCamera = new();
    public bool hasShowBattleSettle;

    /// <summary>The end-of-round animation has been asked for.</summary>
    public bool Show;

    /// <summary>The tips of the time left, in the table's order.</summary>
    public List<TimeTip> ad_TipsTime = new();

    public override void End() { /*shape*/ }

    /// <summary>Shows the seconds left in the middle of the screen.</summary>
    public void StartCountDown() { /*shape*/ }

    /// <summary>Marks on the minimap the hero who carries the most force.</summary>
    public void ShowForcesMaxPlayIcon() { /*shape*/ }

    public void CorrectCameraPos() => RoundEndCamera.CorrectCameraPos();

    protected override void UpdateImpl() { /*shape*/ }
    protected override void TickBattleUI() { /*shape*/ }
    protected virtual void OnShowSettle() { /*shape*/ }

    public struct TimeTip
    {
        public int secondsLeft;
        public bool isUnshown;
    }
}
