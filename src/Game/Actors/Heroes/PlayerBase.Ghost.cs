namespace ZyQ;

/// <summary>The form that a dead hero takes in the dungeon.</summary>
public partial class PlayerBase
{
    protected string origResId;
    protected SkeletonAnimation origBoneAnim;

    public bool IsGhost() => origBoneAnim.Alive() is not null;

    public void BeginGhostDungeon(Player player, DungeonGhost ghostData)
    {
        FixVector2 place = LogicPos;
        AutoTick.NextFrameExecute(() =>
        {
            if (GameManager.Ins.Alive() is { isRoundProcessing: true })
                BecomeGhost(player, ghostData, place);
        });
    }

    public void EndGhostDungeon(Player player, DungeonGhost ghostData)
    {
        if (!IsGhost())
            return;
        var ghostBody = BoneAnim.Alive()?.Object;
        TakeBody(origBoneAnim, origResId);
        origBoneAnim = null;
        origResId = null;
        if (ghostBody.Alive() is { } body)
            ObjectPool.RecycleObject(body);
        speed = saveSpeed;
        // It lives, so its states don't begin anew, and a walk under way would lead nowhere.
        Idle();
        Respawn(LogicPos.ToVector2);
        CurHP = Scalar.ToInt(curMaxHP * ghostData.Dgbloodratio);
        player.ClearAllSkillCard();
        var hud = UIBattle.Ins.Alive();
        if (player.IsMe())
        {
            if (player.xpBarRoot.Alive() is { } xp)
                xp.Object.SetActive(false);
            hud.Alive()?.isShowUnavailable(false);
        }
        hud.Alive()?.ShowReliveCDIcon(player, 0, 0, "");
    }

    private void BecomeGhost(Player player, DungeonGhost ghostData, FixVector2 place)
    {
        // A ghost launches no passive skill, now or after its revival.
        ClearAllPassiveSkill();
        Respawn(place.ToVector2);
        curMaxHP = ghostData.AnimailBlood;
        CurHP = ghostData.AnimailBlood;
        saveSpeed = speed;
        speed = ghostData.AnimalSpeed;

        var body = ObjectPool.CreateObjectFromPool<SkeletonAnimation>(ghostData.Resource, Transform);
        if (body.Alive() is not null)
        {
            origBoneAnim = BoneAnim;
            origResId = resId;
            if (origBoneAnim.Alive() is { } own)
                own.Visible = false;
            body.Transform.LocalPosition = Vec3.Zero;
            TakeBody(body, ghostData.Resource);
        }
        player.ChangeXP(-player.maxXP);
        var hud = UIBattle.Ins.Alive();
        if (player.IsMe())
            hud.Alive()?.isShowUnavailable(true);
        hud.Alive()?.ShowReliveCDIcon(player, ghostData.AnimalTime, 0, ghostData.Icon);
    }

    private void TakeBody(SkeletonAnimation body, string art)
    {
        BoneAnim = body;
        resId = art;
        mCurAnimName = "";
        animationNames = null;
        if (body.Alive() is { } shown)
            shown.Visible = true;
        ShowStance();
    }

    /// <summary>A body that was just put on shows nothing until its next clip, which may be long in coming.</summary>
    protected void ShowStance()
    {
        PlayAnim(IsWalking() ? ACTION.WALK : ACTION.IDLE, false);
        EnableAnim(isAnimOn);
        EndRecoil();
    }
}
