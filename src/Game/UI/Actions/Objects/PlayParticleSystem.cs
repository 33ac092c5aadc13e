namespace ZyQ;

/// <summary>An effect or an object out of the battle's pools, at an actor or at a place.</summary>
public class PlayParticleSystem : MachineAction
{
    [Authored] public Param<string> templateName = "";
    [Authored] public Param<EngineObject> target = new();
    [Authored] public Param<Vec2> pos = Vec2.Zero;
    [Authored] public Param<SceneObject> storeObject = new();

    public override void Enter()
    {
        var place = target.Value is AnimActorBase actor ? actor.LogicPos : new FixVector2(pos.Value.X, pos.Value.Y);
        var effect = ObjectPool.CreateParticleEffect(templateName.Value, place.ToVector2);
        storeObject.Value = effect.Alive() is null ? ObjectPool.CreateGameObject(templateName.Value, place.ToVector2) : effect.Object;
        Finish();
    }
}
