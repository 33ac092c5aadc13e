using ZyQBase;

namespace ZyQ;

public partial class BuffManager
{
    public void UpdateRender() { /*shape*/ }
}
