/*
 * Swaps the hero's skeleton for a clone of an enemy's and back again. BeginFake parks his own body
 * in a SpyComponent, whose presence is what marks him as disguised; EndFake reads the body back
 * from there and removes the component. Name, bar colour, minimap icon and foot mark change only
 * for viewers of the other camp.
 */
namespace ZyQ;

/// <summary>Wears the body of another hero. The clips that the logic plays change with it.</summary>
public partial class Player
{
    private static readonly Color friendlyBar = new(0, 149 / 255f, 1);
    private static readonly Color friendlyTrail = new(1, 27 / 255f, 0);

    protected SpyComponent spyComp;

    public override SkeletonAnimation OwnBody => spyComp.Alive() is { } spy ? spy.origBoneAnim : BoneAnim;

    public bool IsDisguised => spyComp.Alive() is not null;

    /// <summary>
    /// True when the person at this screen is in the other camp. His allies see the new body too,
    /// but keep his real name, bar and mark.
    /// </summary>
    private bool IsSeenAsEnemy => !GameManager.Ins.IsMainPlayerCamp(camp);

    public void BeginFake(Player enemyPlayer)
    {
        // Without this, a second disguise would store the first clone as his original body, and
        // his own would never come back.
        if (spyComp.Alive() is not null)
            EndFake();
        var template = ObjectPool.CreateObjectFromPool<Player>(enemyPlayer.resId, null);
        if (template.Alive()?.Object.GetInChildren<SkeletonAnimation>(inactive: true).Alive() is not { } pattern)
            return;
        spyComp = Object.Add<SpyComponent>();
        spyComp.origBoneAnim = BoneAnim;
        // With all that glows on it.
        BoneAnim.Alive()?.Object.SetActive(false);
        // Clip names belong to a body, so they are built anew from the enemy's resource before
        // ShowStance picks a clip.
        animationNames = null;
        InitAnimationNames(enemyPlayer.resId);
        var body = Scene.Clone(pattern.Object, Object);
        body.Transform.LocalPosition = Vec3.Zero;
        BoneAnim = body.Get<SkeletonAnimation>();
        mCurAnimName = "";
        ShowStance();
        // The pooled hero served only as a pattern for the clone, so it goes back once the copy is
        // made.
        ObjectPool.RecycleObject(template.Object);
        if (IsSeenAsEnemy)
        {
            hpBar?.ChangeColor(friendlyBar, friendlyTrail);
            SetMiniMapIconSprite(enemyPlayer.GetCampMiniMapIcon(GameManager.Ins.mainPlayerCamp));
            ShowName(enemyPlayer);
            WearMark(enemyPlayer.MarkName(asOther: true));
        }
        Visible = false;
    }

    public void EndFake()
    {
        if (spyComp.Alive() is not { } spy)
            return;
        if (IsSeenAsEnemy)
        {
            hpBar?.RestoreColor();
            SetMiniMapIconSprite(GetCampMiniMapIcon(camp));
            ShowName(this);
            WearMark(MarkName());
        }
        // BoneAnim is still the clone here; it must be destroyed before the field is pointed back
        // at his own body.
        BoneAnim.Alive()?.Object.DestroyNow();
        BoneAnim = spy.origBoneAnim;
        if (BoneAnim.Alive() is { } own)
        {
            own.Object.SetActive(true);
            own.Visible = true;
        }
        animationNames = null;
        mCurAnimName = "";
        InitAnimationNames(resId);
        ShowStance();
        spy.DestroyNow();
        spyComp = null;
    }
}
