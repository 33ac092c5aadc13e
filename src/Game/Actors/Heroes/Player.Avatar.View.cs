using ZyQBase;

namespace ZyQ;

/// <summary>Weapon, skin, head wear and force look.</summary>
public partial class Player
{
    public void ChangeWeapon(string origWeaponMaterialName, string weaponTextureRes, string origWeaponFxMaterialName, string weaponFxTextureRes, string newMat, string effectRes) { /*shape*/ }

    public void ChangeSkin(string origSkinMaterialName, string skinTextureRes, List<SskeletonFx> boneEffects) { /*shape*/ }

    public void ChangeHeadWear(string origHeadWearMaterialName, string HeadWearTextureRes) { /*shape*/ }

    public void ShowForceEffect(List<SskeletonFx> boneEffects) { /*shape*/ }
}
