namespace ZyQ;

/// <summary>Makes the host invisible until towers or enemies come near.</summary>
public class BuffVisible : BuffBase
{
    [Authored] public BuffVisibleEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffVisibleEntity : BuffBaseEntity
{
    /// <summary>An enemy hero so near ends it; 0 for none.</summary>
    [Authored] public float brokenEnemyRange;
    /// <summary>His summoned creatures do, too.</summary>
    [Authored] public bool isBrokenByNPC;

    protected override void TickImpl()
    {
        if (IsSeenByBuilding())
        {
            Reveal();
            hostActorBase.EnableTransluncent(true);
        }
        else
        {
            Vanish();
        }
        if (IsBroken())
            RemoveSelf();
    }

    protected override void CancelImpl()
    {
        if (hostActorBase.IsAlive)
            Reveal();
    }

    private bool IsSeenByBuilding()
    {
        if (host.Alive() is null)
            return false;
        var buildings = ActorManager.GetTowers(host.camp, true);
        for (int i = 0; i < buildings.Count; i++)
        {
            if (buildings[i].Alive() is not { IsAlive: true } building)
                continue;
            float sight = building switch
            {
                TowerBase tower => tower.alertDistanse,
                Defender guard => guard.alertDistanse,
                _ => -1,
            };
            if (sight >= 0 && (building.LogicPos - host.LogicPos).sqrMagnitude <= (Fix64)(sight * sight))
                return true;
        }
        return false;
    }

    private bool IsBroken()
    {
        if (brokenEnemyRange <= 0)
            return false;
        var range = (Fix64)brokenEnemyRange;
        return hostActorBase.HasAnyActorInRange(range, AttackTarget.AT_Player, true)
            || (isBrokenByNPC && hostActorBase.HasAnyActorInRange(range, AttackTarget.AT_NPC, true));
    }

    /// <summary>Nobody may target the host. How it looks depends on whose eyes see it.</summary>
    private void Vanish()
    {
        hostActorBase.HasInvisibleBuff = true;
        hostActorBase.CanBeSearched = false;
        if (GameManager.Ins.Alive()?.IsMainPlayerCamp(hostActorBase.camp) == true)
            hostActorBase.EnableTransluncent(true);
        else
            hostActorBase.HideLook(true);
    }

    /// <summary>Grass goes on hiding the host.</summary>
    private void Reveal()
    {
        hostActorBase.HasInvisibleBuff = false;
        if (hostActorBase.IsHideInGrass)
            return;
        hostActorBase.CanBeSearched = true;
        hostActorBase.HideLook(false);
    }
}
