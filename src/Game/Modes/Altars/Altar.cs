using ZyQBase;

namespace ZyQ;

/// <summary>The altar of the arena: hits back once it has been hit, and opens again some time after its fall.</summary>
public class Altar : AltarBase
{
    /// <summary>Played when the Red camp has destroyed it.</summary>
    [Authored] public string redHoldAnim;

    /// <summary>Played when any other camp has.</summary>
    [Authored] public string blueHoldAnim;

    [Authored] public string commonFireballID;
    [Authored] public string fireballID;
    [Authored] public string attackHoldAnim;

    public override void FirstStartAltar() { /*shape*/ }
    public override void Tick() { /*shape*/ }
    public override void DeathImpl() { /*shape*/ }

    protected override void Behit_EventCallback(object[] args) { /*shape*/ }
}
