using ZyQBase;

namespace ZyQ;

public partial class DungeonBattleGameMode
{
    public readonly RoundEndCamera endCamera = new();
    public bool hasShowBattleSettle;

    /// <summary>The winner's animation has been asked for.</summary>
    public bool Show;

    public override void End() { /*shape*/ }
    public void CorrectCameraPos() => RoundEndCamera.CorrectCameraPos();

    protected override void UpdateImpl() { /*shape*/ }
    protected virtual void OnShowSettle() { /*shape*/ }
}
