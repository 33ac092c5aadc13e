using ZyQBase;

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

    protected SceneObject playerIndicator;

    public void OnMainPlayerSpawn() { /*shape*/ }

    public void OnMainPlayerDeath() { /*shape*/ }

    public void ShowMainPlayerReliveCDUI(int countDownCount) { /*shape*/ }

    public bool IsResurrectInfoShow() => default /*shape*/;

    public void PlayBehitScreenEffect() { /*shape*/ }

    public void OnClick(Vec2 screenPos) { /*shape*/ }

    public void GoHome() { /*shape*/ }

    public void ShowGoHomeUIHint(bool show) => goHomeBarProcess = 0;

    public void UpdateGoHomeProgress(float t) => goHomeBarProcess = t;

    public void ShowSummonNPCProcessUI(bool show) => summonBarProcess = 0;

    public void UpdateSummonNPCProcessUI(float process) => summonBarProcess = process;
}
