namespace ZyQ;

/// <summary>Flags that buffs, skills and grass switch.</summary>
public partial class AnimActorBase
{
    private bool canBeSearched = true;

    public bool Visible { get; set; } = true;

    /// <summary>Reads true only for a living actor.</summary>
    public bool CanBeSearched
    {
        get => hp > 0 && canBeSearched;
        set => canBeSearched = value;
    }

    public bool CanSearchEnemy { get; set; } = true;
    public bool IsHideInGrass { get; set; }
    public bool IsDisableUseSkill { get; set; }
    public bool HasInvisibleBuff;

    /// <summary>Not drawn, whatever <see cref="Visible"/> says.</summary>
    [NoState] protected bool forceInvisible;

    /// <summary>Nobody can target whoever is hidden. Their own side goes on seeing them.</summary>
    public void Hide(bool hide, bool isOurs = false)
    {
        HideLook(hide && !isOurs);
        IsHideInGrass = hide;
        CanBeSearched = !hide;
    }

    /// <summary>Out of what covered the actor. A veil goes on hiding him.</summary>
    public void ComeOut(bool isOurs)
    {
        Hide(false);
        if (!HasInvisibleBuff)
            return;
        CanBeSearched = false;
        HideLook(!isOurs);
    }

    /// <summary>Only what is drawn, which may differ between clients.</summary>
    public void HideLook(bool hide)
    {
        Visible = !hide;
        ShowHPBar(!hide);
        VisibleMinimapIcon(!hide && IsAlive);
        weaponEffect.Alive()?.SetActive(!hide);
        for (int i = 0; i < avatarEffects.Count; i++)
            avatarEffects[i].Alive()?.SetActive(!hide);
        GameLogicProcess.HideActorLockEffect(this, hide);
        OnHide(hide);
    }

    public virtual void OnHide(bool hide)
    {
    }

    public void ForceInvisible(bool invisible) => forceInvisible = invisible;

    public void DisableUseSkill() => IsDisableUseSkill = true;
}
