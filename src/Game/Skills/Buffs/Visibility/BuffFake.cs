namespace ZyQ;

/// <summary>Disguises the host as an effect.</summary>
public class BuffFake : BuffBase
{
    [Authored] public BuffFakeEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffFakeEntity : BuffBaseEntity
{
    /// <summary>Enemies don't see him on the minimap either.</summary>
    [Authored] public bool isMinxiMapHide;
    /// <summary>What stands in his place; empty for nothing.</summary>
    [Authored, TemplateName] public string fakeEffectName;
    public ParticleSystem fakeEffect;
    public Player curPlayer;
    /// <summary>Enemies don't see his halos either.</summary>
    [Authored] public bool isHideHalo;

    public override void UpdateRender()
    {
        if (!isPendingDelete)
            hostActorBase.EffectFollowActor(fakeEffect, hostActorBase.Transform.Position);
        base.UpdateRender();
    }

    protected override bool ApplyImpl()
    {
        if (fakeEffectName is null)
            return false;
        if (fakeEffectName.Length > 0)
            fakeEffect = ObjectPool.CreateParticleEffect(fakeEffectName, hostActorBase.LogicPos.ToVector2);
        curPlayer = hostActorBase as Player;
        return true;
    }

    protected override void TickImpl()
    {
        if (curPlayer.Alive() is not { } player)
            return;
        if (player.BoneAnim.Alive() is { } body)
            body.Transform.Position = Common.InvisiblePos.ToVector3;
        if (GameManager.Ins.Alive()?.IsMainPlayerCamp(player.camp) == true)
            return;
        if (isHideHalo)
            player.HideHalo(true);
        player.ShowHPBar(false);
        if (player.playerEffect.Alive() is { } mark)
            mark.Transform.Position = Common.InvisiblePos.ToVector3;
        if (isMinxiMapHide)
            player.VisibleMinimapIcon(false);
    }

    protected override void CancelImpl()
    {
        Recycle(ref fakeEffect);
        if (curPlayer.Alive() is not { } player)
            return;
        if (player.BoneAnim.Alive() is { } body)
            body.Transform.LocalPosition = Vec3.Zero;
        if (player.playerEffect.Alive() is { } mark)
            mark.Transform.LocalPosition = Vec3.Zero;
        if (player.IsAlive && !player.IsHideInGrass && !player.HasInvisibleBuff)
            player.HideLook(false);
    }
}
