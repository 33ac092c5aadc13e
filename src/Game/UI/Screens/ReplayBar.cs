/*
 * Shows the progress of a replay on each update and lets the player pause it or change its speed.
 * The buttons change state that lives in GameManager and GameLogicProcess; ShowState then reads it
 * back, so sign and label follow the real state.
 */
namespace ZyQ;

/// <summary>Over a battle that is played again: how far it is, a pause, and other speeds.</summary>
public class ReplayBar : Component
{
    private const int MostSpeed = 4;

    /// <summary>In view only during a replay.</summary>
    [Authored] public SceneObject panel;

    [Authored] public Image progress;
    [Authored] public Text time;
    [Authored] public Button pause;
    [Authored] public Image pauseSign;
    [Authored] public Sprite running;
    [Authored] public Sprite paused;
    [Authored] public Button speed;
    [Authored] public Text speedLabel;

    private int shownSecond;

    protected override void OnStart()
    {
        pause.Clicked.Add(() =>
        {
            if (GameLogicProcess.isBattleRun)
                GameManager.Ins.PauseBattleFrame();
            else
                GameManager.Ins.ResumeBattleFrame();
            ShowState();
        });
        speed.Clicked.Add(() =>
        {
            var root = GameManager.Ins;
            // Doubles from 1 to 2 to 4, then starts again at 1.
            root.replaySpeed = root.replaySpeed < MostSpeed ? root.replaySpeed * 2 : 1;
            ShowState();
        });
    }

    protected override void OnActivated()
    {
        // No second of a battle equals -1, so the first update writes the clock even at second 0.
        shownSecond = -1;
        panel.SetActive(GameLogicProcess.IsReplaying);
        ShowState();
    }

    protected override void OnUpdate()
    {
        if (!GameLogicProcess.IsReplaying)
            return;
        progress.Fill = GameManager.Ins.CurFrameFillAmount;
        int second = GameLogicProcess.NowTime / 1000;
        if (second == shownSecond)
            return;
        shownSecond = second;
        // Frames are multiplied by their length before the division by 1000, so the total loses
        // less than one second to rounding.
        time.Value = $"{Common.ClockText(second)} / {Common.ClockText(GameLogicProcess.battleRecordframeCount * GameLogicProcess.FRAME_TIME / 1000)}";
    }

    private void ShowState()
    {
        // The sign shows the present state, not what a tap would do.
        pauseSign.Sprite = GameLogicProcess.isBattleRun ? running : paused;
        speedLabel.Value = $"×{GameManager.Ins.replaySpeed:0}";
    }
}
