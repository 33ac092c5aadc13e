/*
 * Gives the manager a render update separate from Tick and LateTick.
 */
using ZyQBase;

namespace ZyQ;

public partial class GrassManager
{
    public void UpdateRender() { /*shape*/ }
}
