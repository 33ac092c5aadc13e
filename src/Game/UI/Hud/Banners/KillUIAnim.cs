using ZyQBase;

namespace ZyQ;

/// <summary>The banner: it shows one announcement at a time. Blue parts are the own side's, red ones the enemy's.</summary>
public partial class KillUIAnim : Component
{
    public void Init() { /*shape*/ }

    /// <summary>A count of 0 is the first kill of the battle.</summary>
    public void PlayHeroKillHeroMultiKillAnim(Sprite killerIcon, string killerName, Sprite deadIcon, string deadName, int killCount, bool isSelf) { /*shape*/ }

    public void PlayTerminatorAnim(Sprite killerIcon, string killerName, Sprite deadIcon, string deadName, int killCount, bool isSelf) { /*shape*/ }

    public void PlayACEAnim(Sprite killerIcon, string killerName, Sprite deadIcon, string deadName, int killCount, bool isSelf) { /*shape*/ }

    public void PlayDestroyDefenseAnim(bool isSelf) { /*shape*/ }

    public void PlayAltarOpenUIAnim() { /*shape*/ }

    public void PlayAltarOccupyUIAnim(bool isSelf) { /*shape*/ }

    public void PlayOtherKillHeroAnim(Sprite killerIcon, Sprite deadIcon, bool killerIsSelf, bool deadIsSelf) { /*shape*/ }

    public void Show(SceneObject obj, bool isShow) => obj.SetActive(isShow);
}
