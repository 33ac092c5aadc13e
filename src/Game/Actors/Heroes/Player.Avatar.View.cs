namespace ZyQ;

/// <summary>Weapon, skin, head wear and force look.</summary>
public partial class Player
{
    public void ChangeWeapon(string origWeaponMaterialName, string weaponTextureRes, string origWeaponFxMaterialName, string weaponFxTextureRes, string newMat, string effectRes)
    {
        ChangeMaterialTexture(origWeaponMaterialName, "Char_Avatar/Weapon/", weaponTextureRes, newMat);
        ChangeMaterialTexture(origWeaponFxMaterialName, "Char_Avatar/FX_Weapon/", weaponFxTextureRes, "");
        if (AttachToBone("Char_Avatar/Weapon/", effectRes, "Weapon").Alive() is { } effect)
            weaponEffect = effect;
    }

    public void ChangeSkin(string origSkinMaterialName, string skinTextureRes, List<SskeletonFx> boneEffects)
    {
        ChangeMaterialTexture(origSkinMaterialName, "Char_Avatar/Skin/", skinTextureRes, "");
        foreach (var entry in boneEffects)
        {
            if (AttachToBone("Char_Avatar/Skin/Skin_FX/", entry.SskeletonFxSpecial, entry.SskeletonFxDot).Alive() is { } effect)
                weaponEffect = effect;
        }
    }

    public void ChangeHeadWear(string origHeadWearMaterialName, string HeadWearTextureRes) =>
        ChangeMaterialTexture(origHeadWearMaterialName, "Char_Avatar/Head/", HeadWearTextureRes, "");

    public void ShowForceEffect(List<SskeletonFx> boneEffects)
    {
        foreach (var entry in boneEffects)
        {
            if (AttachToBone("Prefab/Force_FX/", entry.SskeletonFxSpecial, entry.SskeletonFxDot).Alive() is { } effect)
                forceEffect = effect;
        }
    }

    private SceneObject AttachToBone(string folder, string effectRes, string boneName)
    {
        if (string.IsNullOrEmpty(effectRes) || BoneAnim.Alive()?.Bone(boneName).Alive() is not { } bone)
            return null;
        if (ResourceMgr.Instance.GetObj<Template>(folder + effectRes, effectRes, false).Alive() is not { } template)
            return null;
        var effect = Assets.Instantiate(template, bone);
        effect.Get<ParticleSystem>().Alive()?.Play();
        avatarEffects.Add(effect);
        return effect;
    }
}
