namespace ZyQ;

public partial class BuffBaseEntity
{
    /// <summary>Adds what the simulation knows of this buff, and nothing that only the view uses.</summary>
    public virtual void AddTo(ref Digest digest) { /*shape*/ }
}
