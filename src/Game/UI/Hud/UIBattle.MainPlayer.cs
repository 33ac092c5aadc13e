using System.Globalization;

namespace ZyQ;

/// <summary>The main player: his arrow, taps on the ground, hits, death and return.</summary>
public partial class UIBattle
{
    [Authored] public float mainPlayerDirIndicatorRotationSpeed = 15;

    /// <summary>The panel shown until the main player is back.</summary>
    public SceneObject UI_Resurrect_Info;

    public Text countDown;
    public Animator playerResurrectAni;
    public int curReliveCD;

    public Animator Screen_Overlay_Info;

    /// <summary>The latest progress of going home and of opening a treasure, from 0 to 1.</summary>
    public float goHomeBarProcess, summonBarProcess;

    /// <summary>Shown while the main player waits to be taken home.</summary>
    [Authored] public SceneObject homeWay;

    [Authored] public Image homeFill;

    protected SceneObject playerIndicator;

    public void OnMainPlayerSpawn()
    {
        range.CatchesTouches = true;
        skillLimit = null;
        ShowDeadMasks(false);
        CloseSkillInfo();
    }

    public void OnMainPlayerDeath()
    {
        killerText.Value = Killer = SayKiller();
        playerIndicator.Alive()?.SetActive(false);
        ShowDeadMasks(true);
        range.CatchesTouches = false;
        LetGoOfButtons();
        skillSlot.Alive()?.OnResetSkillButton();
        CloseSkillInfo();
    }

    public void ShowMainPlayerReliveCDUI(int countDownCount)
    {
        if (IsResurrectInfoShow())
            return;
        ShowReliveCount(countDownCount);
        UI_Resurrect_Info.SetActive(true);
        DisplayTimers.CountSeconds(countDownCount, _ =>
        {
            ShowReliveCount(curReliveCD - 1);
            playerResurrectAni.Restart();
        }, () => UI_Resurrect_Info.SetActive(false));
    }

    public bool IsResurrectInfoShow() => UI_Resurrect_Info.Alive() is { Active: true };

    public void PlayBehitScreenEffect() => Replay(Screen_Overlay_Info);

    public void OnClick(Vec2 screenPos)
    {
        if (Me.Alive() is not { IsAlive: true } || GameManager.Ins.MainCamera.Alive() is not { } camera)
            return;
        var place = camera.ScreenToWorld(screenPos).XY;
        if (GameManager.Ins.clickMove)
            GameLogicProcess.MoveTo(place);
        GameLogicProcess.SelectTarget(place);
    }

    public void GoHome() => GameLogicProcess.GoHome();

    public void ShowGoHomeUIHint(bool show)
    {
        UpdateGoHomeProgress(0);
        homeWay.SetActive(show);
    }

    public void UpdateGoHomeProgress(float t) => homeFill.Fill = goHomeBarProcess = t;

    public void ShowSummonNPCProcessUI(bool show) => summonBarProcess = 0;

    public void UpdateSummonNPCProcessUI(float process) => summonBarProcess = process;

    private void ShowReliveCount(int seconds)
    {
        curReliveCD = seconds;
        countDown.Value = seconds.ToString(CultureInfo.InvariantCulture);
    }

    private void ShowDeadMasks(bool isDead)
    {
        faceChoice.SetActive(false);
        Common.ShowUI(emojiUnavailable.Rect, isDead);
        Common.ShowUI(unavailableSignal.Rect, isDead);
    }

    private static void CloseSkillInfo() => UIManager.Ins.Alive()?.SendEvent(UIManager.SkillInfoMachine, "CloseSkillInfoEvent");
}
