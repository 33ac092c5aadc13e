/*
 * Warns the main player by his distance to the building and by whether it aims at him. The owner
 * calls Refresh in its logic step; this creates the objects once, picks one of four states and
 * switches the objects only when the state changes. An owner that moves also calls Follow when
 * rendering, to keep the rings on itself. Recycle gives the objects back and resets the state, so
 * that a later Refresh starts anew.
 */
namespace ZyQ;

/// <summary>What a building that shoots shows to an enemy main player who comes near: three rings and a beam.</summary>
public sealed class AttackWarning(string alertEffectId, string safeEffectId, string attackEffectId, string chainLineId, float firePointHeight)
{
    private enum Shown
    {
        Nothing,
        Alert,
        Safe,
        Attack,
    }

    private Shown shown;
    private bool created;
    private SceneObject firePoint;

    /// <summary>Pooled ids, and the height of the beam's origin above the building.</summary>
    public readonly string AlertEffectId = alertEffectId, SafeEffectId = safeEffectId, AttackEffectId = attackEffectId, ChainLineId = chainLineId;
    public readonly float FirePointHeight = firePointHeight;

    public SceneObject AlertEffect { get; private set; }
    public SceneObject SafeEffect { get; private set; }
    public SceneObject AttackEffect { get; private set; }
    public ChainSprite ChainLine { get; private set; }

    /// <summary>Creates the effects on first need and switches those whose state must change.</summary>
    public void Refresh(AnimActorBase building, float alertDistanse)
    {
        if (GameManager.Ins.Alive()?.mainPlayer.Alive() is not { } main)
            return;
        Create(building);
        Fix64 distance = FixVector2.Distance(main.LogicPos, building.LogicPos);
        // Tested from the outside in, with strict comparisons. With alertDistanse 900 and
        // attackRange 600, a living player at 1000 gets Nothing, at 700 Alert, and at exactly 600
        // Attack if he is the target, otherwise Safe.
        Shown wanted = main.IsDead || distance > alertDistanse ? Shown.Nothing
            : distance > building.attackRange ? Shown.Alert
            : building.CurAttackTarget == main ? Shown.Attack
            : Shown.Safe;
        // New objects are made inactive to match the initial Nothing, which is why the first
        // Nothing can return here without switching anything off.
        if (wanted == shown)
            return;
        shown = wanted;
        AlertEffect.Alive()?.SetActive(wanted == Shown.Alert);
        SafeEffect.Alive()?.SetActive(wanted == Shown.Safe);
        AttackEffect.Alive()?.SetActive(wanted == Shown.Attack);
        if (ChainLine.Alive() is not { } beam)
            return;
        beam.Target = main.Transform;
        beam.SetActive(wanted == Shown.Attack);
    }

    public void Follow(AnimActorBase building)
    {
        building.EffectFollowActor(AlertEffect.Alive()?.Transform, building.Transform.Position);
        building.EffectFollowActor(SafeEffect.Alive()?.Transform, building.Transform.Position);
        building.EffectFollowActor(AttackEffect.Alive()?.Transform, building.Transform.Position);
    }

    /// <summary>
    /// The owners call this on death and again on recycling. All references are cleared after their
    /// return, so a second call gives nothing back twice.
    /// </summary>
    public void Recycle()
    {
        Return(AlertEffect);
        Return(SafeEffect);
        Return(AttackEffect);
        Return(ChainLine.Alive()?.Object);
        // The fire point is made with new and does not come from the pool, so it is destroyed, and
        // only after the beam that starts from it has been returned.
        firePoint.Alive()?.DestroyNow();
        AlertEffect = SafeEffect = AttackEffect = firePoint = null;
        ChainLine = null;
        created = false;
        shown = Shown.Nothing;
    }

    private void Create(AnimActorBase building)
    {
        if (created)
            return;
        // Set before the effects are made, so an id that yields nothing is not tried again in
        // every step, only after Recycle.
        created = true;
        AlertEffect = Ring(AlertEffectId, building);
        SafeEffect = Ring(SafeEffectId, building);
        AttackEffect = Ring(AttackEffectId, building);
        if (string.IsNullOrEmpty(ChainLineId))
            return;
        ChainLine = ObjectPool.CreateObjectFromPool<ChainSprite>(ChainLineId, null);
        if (ChainLine.Alive() is not { } beam)
            return;
        firePoint = new SceneObject("FirePoint");
        // As a child of the building it moves along with it, and the local position below is an
        // offset from the building.
        firePoint.SetParent(building.Object, keepWorld: false);
        firePoint.Transform.LocalPosition = new Vec3(0, FirePointHeight);
        beam.Origin = firePoint.Transform;
        beam.SetActive(false);
    }

    private static SceneObject Ring(string id, AnimActorBase building)
    {
        var ring = string.IsNullOrEmpty(id) ? null : ObjectPool.CreateGameObject(id, building.LogicPos.ToVector2);
        if (ring.Alive() is null)
            return null;
        // A range of 100 keeps the scale at 1 and a range of 600 gives 6. The range is read only
        // at creation, so a later change does not resize the ring.
        float scale = building.attackRange / 100;
        ring.Transform.LocalScale = new Vec3(scale, scale, 1);
        ring.SetActive(false);
        return ring;
    }

    private static void Return(SceneObject effect)
    {
        if (effect.Alive() is not null)
            ObjectPool.RecycleObject(effect);
    }
}
