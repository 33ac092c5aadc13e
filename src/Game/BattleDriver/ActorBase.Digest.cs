namespace ZyQ;

public abstract partial class ActorBase
{
    /// <summary>Adds what the simulation knows of this object, and nothing that only the view uses.</summary>
    public virtual void AddTo(ref Digest digest) { /*shape*/ }
}
