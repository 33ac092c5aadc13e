/*
 * Creates and switches the visuals attached to the hero: the camp mark under his feet, walking
 * dust, the appear effect and the arrow to a target. Most are made on first use, kept in a field
 * and reused, and a missing template simply leaves the field empty. TakeView and LoseView hand the
 * main camera over at the local player's spawn and death.
 */
namespace ZyQ;

/// <summary>Marks, dust and arrows around the hero.</summary>
public partial class Player
{
    [Authored, TemplateName] public string goHomeEffectResId;
    [Authored] public Template walkEffect, walkStopEffect;

    /// <summary>Real seconds of walking before the stop dust plays.</summary>
    [Authored] public float walkStopEffectTime = 1;

    protected double walkStartTime;
    protected ParticleSystem walkEffectIns, walkStopEffectIns;
    protected ParticleSystem appearHeroEffect;

    /// <summary>The camp's mark under the hero's feet.</summary>
    public SceneObject playerEffect;

    protected SceneObject forceEffect;
    protected RotateToTarget rotateToTarget;

    public override void OnHide(bool hide)
    {
        // A dead hero's marks stay off even when he is no longer hidden; halos follow the hide
        // flag alone.
        bool shown = !hide && IsAlive;
        playerEffect.Alive()?.SetActive(shown);
        forceEffect.Alive()?.SetActive(shown);
        HideHalo(hide);
    }

    public void HideHalo(bool isHide)
    {
        for (int i = 0; i < haloList.Count; i++)
            haloList[i].Alive()?.Hide(isHide);
    }

    public void InitEffect()
    {
        if (playerEffect.Alive() is not null)
            return;
        playerEffect = Indicator(MarkName(), Object);
        // Attached to the mark and not to the hero, so the light is shown and hidden together with
        // it.
        if (IsMe() && playerEffect.Alive() is not null)
            Indicator("SI_Own_Light", playerEffect);
    }

    private void WearMark(string name)
    {
        if (playerEffect.Alive() is not { } worn)
            return;
        playerEffect = Indicator(name, Object);
        // The new mark takes over the old one's visibility, so changing it on a hidden hero does
        // not reveal him. The old one is destroyed only after its state has been read.
        playerEffect.Alive()?.SetActive(worn.SelfActive);
        worn.Destroy();
    }

    private static SceneObject Indicator(string name, SceneObject parent) =>
        ResourceMgr.Instance.GetObj<Template>(UIBattle.indicatorPath + name, name, false).Alive() is { } template ? Assets.Instantiate(template, parent) : null;

    public void PlayAppearEffect()
    {
        // Once it has gone back to its pool, it may shine on another hero.
        if (appearHeroEffect.Alive() is { } old && old.Object.Parent == Object)
            ObjectPool.RecycleParticleSystem(old);
        // Whoever comes back into the battle would see all of them at once.
        if (GameLogicProcess.IsFillUpFrame)
            return;
        appearHeroEffect = ObjectPool.CreateParticleEffect("Gen_Hero_Appear", LogicPos.ToVector2);
        if (appearHeroEffect.Alive() is not { } effect)
            return;
        effect.Object.SetParent(Object, keepWorld: false);
        effect.Transform.LocalPosition = Vec3.Zero;
    }

    /// <summary>
    /// Can be called repeatedly during a walk: dust that is already playing is left alone, so
    /// walkStartTime keeps the moment the dust began.
    /// </summary>
    public void PlayWalkEffect()
    {
        walkEffectIns = Dust(walkEffectIns, walkEffect);
        if (walkEffectIns.Alive() is not { IsPlaying: false } dust)
            return;
        dust.Play();
        walkStartTime = Clock.RealTime;
    }

    public void PlayWalkStopEffect()
    {
        walkStopEffectIns = Dust(walkStopEffectIns, walkStopEffect);
        // The walking dust ends here in any case, even when the walk was too short for stop dust.
        walkEffectIns.Alive()?.Stop();
        // With the default of 1, a walk of 0.6 seconds leaves no stop dust and one of 1.4 seconds
        // does.
        if (walkStopEffectIns.Alive() is not { } dust || Clock.RealTime - walkStartTime <= walkStopEffectTime)
            return;
        dust.Transform.Rotation = CommonHelper.RotateToDir(GetDirVector().ToVector2);
        dust.Play();
    }

    public void CreateRotateToTarget()
    {
        const string name = "Arrow_Follow";
        // One arrow is made per hero and then only shown, hidden or aimed anew.
        if (rotateToTarget.Alive() is not null || ResourceMgr.Instance.GetObj<Template>("Prefab/Gen/" + name, name, false).Alive() is not { } template)
            return;
        rotateToTarget = Assets.Instantiate(template, Object).Get<RotateToTarget>();
        rotateToTarget.Transform.LocalPosition = new Vec3(0, 0, 1);
        rotateToTarget.Transform.LocalScale = Vec3.One;
    }

    public void SetRotateToTarget(Vec2 pos)
    {
        ShowRotateToTarget(true);
        rotateToTarget.Alive()?.SetTargetPos(pos);
    }

    public void SetRotateToTarget(AnimActorBase actor)
    {
        // Passing no actor hides the arrow, and its last target stays set.
        ShowRotateToTarget(actor.Alive() is not null);
        if (actor.Alive() is not null)
            rotateToTarget.Alive()?.SetTargetPos(actor);
    }

    public void ShowRotateToTarget(bool show) => rotateToTarget.Alive()?.SetActive(show);

    /// <param name="asOther">As somebody else wears it.</param>
    private string MarkName(bool asOther = false)
    {
        // In the abyss the mark depends on the camp alone and looks the same to every viewer;
        // elsewhere it depends on whose screen it is.
        if (IsAbyss)
        {
            return camp switch
            {
                Camp.Red => "SI_Mark_Enemy",
                Camp.Pink => "SI_Mark_Pink",
                Camp.Green => "SI_Mark_Self",
                _ => "SI_Mark_Ally",
            };
        }
        // When an enemy copies the local player, asOther turns the result from SI_Mark_Self into
        // SI_Mark_Ally, so the copy passes for a teammate and not for the viewer himself.
        return IsMe() && !asOther ? "SI_Mark_Self" : GameManager.Ins.IsMainPlayerCamp(camp) ? "SI_Mark_Ally" : "SI_Mark_Enemy";
    }

    /// <summary>
    /// Returns the existing system, or makes one if there is a template. A new one is stopped at
    /// once, so that it plays only when its caller decides.
    /// </summary>
    private ParticleSystem Dust(ParticleSystem made, Template template)
    {
        if (made.Alive() is not null || template.Alive() is null)
            return made;
        var dust = Assets.Instantiate(template, Object).Get<ParticleSystem>();
        dust.Alive()?.Stop();
        return dust;
    }

    /// <summary>The main player's spawn takes the camera and the HUD.</summary>
    private void TakeView()
    {
        UIBattle.Ins.Alive()?.OnMainPlayerSpawn();
        // Unless the camera is set to hang on the hero, it is given no parent.
        GameManager.Ins.MainCameraSetParent(GameManager.Ins.isMainCameraHang ? Transform : null);
    }

    /// <summary>The camera stays where the hero fell.</summary>
    private void LoseView()
    {
        UIBattle.Ins.Alive()?.OnMainPlayerDeath();
        if (GameManager.Ins.ghost.Alive() is not { } ghost)
            return;
        // The ghost object is moved to the hero first and then takes the camera, so the view does
        // not jump to wherever the ghost was before.
        ghost.Transform.Position = Transform.Position;
        GameManager.Ins.MainCameraSetParent(ghost.Transform);
    }
}
