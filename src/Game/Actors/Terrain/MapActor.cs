using ZyQBase;

namespace ZyQ;

/// <summary>The map's own actor: holds every skill that the map puts into the battle. One per map.</summary>
public class MapActor : AnimActorBase
{
    public class LaunchSkill
    {
        [Authored] public string launchSkill;
        [Authored] public Vec2 skillPos;
        [Authored] public Camp camp;
    }

    [Authored] public LaunchSkill[] launchSkills = [];

    protected bool firstTick = true;

    protected override void OnCreated() { /*shape*/ }

    public override void Tick() { /*shape*/ }
}
