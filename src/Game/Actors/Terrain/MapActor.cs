namespace ZyQ;

/// <summary>The map's own actor: holds every skill that the map puts into the battle. One per map.</summary>
public class MapActor : AnimActorBase
{
    public class LaunchSkill
    {
        [Authored, TemplateName] public string launchSkill;
        [Authored] public Vec2 skillPos;
        [Authored] public Camp camp;
    }

    /// <summary>What the map itself begins with.</summary>
    [Authored] public LaunchSkill[] launchSkills = [];

    protected bool firstTick = true;

    protected override void OnCreated()
    {
        curMaxHP = maxHP;
        IncreaseHP(maxHP, false);
        // Thorns answer a trap as well, and all pickups would go with the map.
        LockBlood = true;
        ActorManager.mapActor = this;
        Init();
        LogicPos = (FixVector2)Transform.Position;
    }

    public override void Tick()
    {
        base.Tick();
        if (!firstTick)
            return;
        firstTick = false;
        foreach (var launch in launchSkills)
            SkillManager.SpawnSkill(launch.launchSkill, launch.camp, (FixVector2)launch.skillPos, FixVector2.zero, this);
    }
}
