using System.Globalization;

namespace ZyQ;

public partial class ForceRiteGameMode
{
    public readonly RoundEndCamera endCamera = new();

    protected override float SettleDelay => GameManager.Ins.delayShowSettleDurationFR;

    /// <summary>The spring.</summary>
    protected override Vec2? FindGoal(Player me) => Common.Position2Vector(DataManager.Constant.Fr__OutputMineral).ToVector2;

    public override void End()
    {
        endCamera.Restore();
        GameLogicProcess.MirrorRestore();
    }

    public void CorrectCameraPos() => RoundEndCamera.CorrectCameraPos();

    protected override void TickBattleUI() => SetBattleFieldStatForceAmount();

    protected override void ShowEnding(float frameTime)
    {
        float scale = endCamera.ZoomOut(frameTime);
        if (scale > 0)
            ShowResultEffect(GameManager.Ins.delayShowBattleResultDurationFR, frameTime, scale);
    }

    /// <summary>On the side of the camp that counts down.</summary>
    private void ShowCountDown(bool isShown)
    {
        if (UIBattle.Ins.Alive() is not { } hud)
            return;
        bool isOurs = GameManager.Ins.IsMainPlayerCamp(curCountDownCamp);
        ShowText(hud.Our_CountdownText, isShown && isOurs);
        ShowText(hud.Enemy_CountdownText, isShown && !isOurs);
    }

    private void ShowText(Text text, bool isShown)
    {
        if (text.Alive() is null)
            return;
        text.Object.Parent.Alive()?.SetActive(isShown);
        if (!isShown)
            return;
        text.Value = curCountDown.ToString(CultureInfo.InvariantCulture);
        text.Get<Animator>().Alive()?.Restart();
    }
}
