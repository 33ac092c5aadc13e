using ZyQBase;

namespace ZyQ;

public abstract partial class AltarBase
{
    [Authored] public string startAnim;

    /// <summary>Queued after each attack.</summary>
    [Authored] public string idleAnim;

    [Authored] public AltarIcon miniMapIcon;

    public override void UpdateRender() { /*shape*/ }
    public override void CreateHPBar() { /*shape*/ }
}
