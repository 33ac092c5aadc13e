namespace ZyQ;

public abstract partial class ActorBase
{
    /// <summary>Adds what the simulation knows of this object, and nothing that only the view uses.</summary>
    public virtual void AddTo(ref Digest digest)
    {
        digest.Add((int)camp);
        digest.Add(IsAttackValid);
        if (!HasLogicObject())
            return;
        digest.Add(LogicObject.RawX);
        digest.Add(LogicObject.RawY);
        digest.Add(LogicRotation);
        digest.Add(IsLogicObjectActive());
        digest.Add(IsLogicCollisionEnable());
    }
}
