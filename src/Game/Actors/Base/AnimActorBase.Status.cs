using ZyQBase;

namespace ZyQ;

/// <summary>Flags that buffs, skills and grass switch.</summary>
public partial class AnimActorBase
{
    public bool Visible { get; set; } = true;

    /// <summary>Reads true only for a living actor.</summary>
    public bool CanBeSearched { get => hp > 0 && field; set; } = true;

    public bool CanSearchEnemy { get; set; } = true;
    public bool IsHideInGrass { get; set; }
    public bool IsDisableUseSkill { get; set; }
    public bool HasInvisibleBuff;

    /// <summary>Not drawn, whatever <see cref="Visible"/> says.</summary>
    protected bool forceInvisible;

    public void Hide(bool hide) { /*shape*/ }

    public virtual void OnHide(bool hide) { }

    public void ForceInvisible(bool invisible) => forceInvisible = invisible;

    public void DisableUseSkill() => IsDisableUseSkill = true;
}
