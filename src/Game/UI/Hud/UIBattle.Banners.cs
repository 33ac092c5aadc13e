using ZyQBase;

namespace ZyQ;

/// <summary>The banners of kills, towers and altars. They wait in a queue and are dropped while the battle loads.</summary>
public partial class UIBattle
{
    [Authored] public KillUIAnim killUIAnim;
    [Authored] public SceneObject altarEnableHint;

    /// <summary>Seconds of real time between two banners.</summary>
    [Authored] public float killAnimDelay = 0.5f;

    protected float lastKillAnimDelayTick;
    protected readonly List<KillInfo> killAnimList = new();

    public void PlayHeroKillHeroUIAnim(Sprite killer, string killerName, Sprite dead, string deadName, int multiKillCount, bool isSelfKiller, bool terminator, bool allDead) { /*shape*/ }

    /// <summary>A defence tower fell; of the own side or of the enemy.</summary>
    public void PlayDestroyDefenseUIAnim(bool isSelf) { /*shape*/ }

    public void PlayAltarOpenUIAnim() { /*shape*/ }

    public void PlayAltarOccupyUIAnim(bool isSelf) { /*shape*/ }

    public void PlayKillAnim(KillInfo info) { /*shape*/ }

    public void ShowAltarEnableColdDown(bool show, int coldDownTime) { /*shape*/ }
}
