using ZyQBase;

namespace ZyQ;

public partial class BuffBaseEntity
{
    public virtual void UpdateRender() { /*shape*/ }
    public void DestroyExecuteEffect() { /*shape*/ }
}
