using System.Linq;

namespace ZyQ;

/// <summary>Colour, materials and effects of the drawn body.</summary>
public partial class AnimActorBase
{
    public static readonly Color defaultColor = new(0, 0, 0, 1);

    [Authored] public float hitFlashTime = 0.2f;

    /// <summary>Twice of it is added to the body.</summary>
    [Authored] public Color hitFlashColor = new(2, 2, 2, 1);

    /// <summary>Shown only while the actor is visible.</summary>
    [Authored] public SceneObject weaponEffect;

    /// <summary>Effects put on at run time that share the fate of <see cref="weaponEffect"/>.</summary>
    protected readonly List<SceneObject> avatarEffects = new();

    protected Color meshColor = defaultColor;
    protected Fix64 hitFlashTickTime;

    private Color BuffTint => _buffMgr?.Tint ?? defaultColor;

    /// <summary>Lower actors are drawn in front.</summary>
    public override void UpdateRender()
    {
        _buffMgr?.UpdateRender();
        Recoil();
        var place = Transform.Position;
        Transform.Position = new Vec3(place.X, place.Y, place.Y * GameLogicProcess.zOffset);
    }

    /// <summary>The body that is his own, also while he wears another one. Materials and sizes hold for it alone.</summary>
    public virtual SkeletonAnimation OwnBody => BoneAnim;

    public void Flash()
    {
        if (BoneAnim.Alive() is null)
            return;
        hitFlashTickTime = (Fix64)hitFlashTime;
        BeginRecoil();
    }

    /// <summary>Worked out anew from all that colours the body: a hit outshines the buffs, and of these the latest counts.</summary>
    public void ApplyMeshColor()
    {
        var flash = new Color(hitFlashColor.R * 2, hitFlashColor.G * 2, hitFlashColor.B * 2, 1);
        var tint = hitFlashTickTime > 0 ? flash : BuffTint;
        meshColor = new Color(tint.R, tint.G, tint.B, meshColor.A);
        if (BoneAnim.Alive() is { } body)
            body.Tint = meshColor;
    }

    public void EnableTransluncent(bool transluncent) => meshColor.A = transluncent ? 0.7f : 1;

    /// <summary>Exchanges the picture of a part of the body: skins, weapons, head wear. Without a new one the old one stays.</summary>
    public void ChangeMaterialTexture(string origMatName, string newTextureResPath, string newTextureRes, string newMat)
    {
        if (string.IsNullOrEmpty(newTextureRes) || GetOrigMaterialByName(origMatName).Alive() is not { } original)
            return;
        var material = string.IsNullOrEmpty(newMat)
            ? original.Copy()
            : ResourceMgr.Instance.GetObj<Material>(newTextureResPath + newMat, newMat, false).Alive()?.Copy();
        if (material.Alive() is null)
            return;
        material.Name = origMatName;
        material.SetTexture(Material.MainTexture, ResourceMgr.Instance.GetObj<Texture>(newTextureResPath + newTextureRes, newTextureRes, false));
        ChangeMaterial(original, material);
    }

    public Material GetOrigMaterialByName(string matName) => OwnBody.Alive()?.BaseMaterials.FirstOrDefault(material => material.Name == matName);

    public void ChangeMaterial(Material matOrig, Material matReplace)
    {
        if (matOrig.Alive() is not null)
            OwnBody.Alive()?.Replace(matOrig, matReplace);
    }

    public Material GetMaterialByName(string matName) => OwnBody.Alive()?.Materials.FirstOrDefault(material => material.Name == matName);

    public void RestoreOriginalAnimMaterials()
    {
        if (OwnBody.Alive() is not { } body)
            return;
        foreach (var material in body.BaseMaterials)
            body.Replace(material, null);
    }

    /// <summary>Out of sight while the actor is. A scene object is given by its transform.</summary>
    public void EffectFollowActor(Component effect, Vec3 followPos)
    {
        if (effect.Alive() is { } shown)
            shown.Transform.Position = Visible ? new Vec3(followPos.X, followPos.Y) : Common.InvisiblePos.ToVector3;
    }

    public void EffectFollowActor(Component effect) => EffectFollowActor(effect, (BoneAnim.Alive() ?? (Component)this).Transform.Position);

    /// <summary>The body is drawn while the actor is visible and nothing suppresses it.</summary>
    protected void ShowBody()
    {
        if (BoneAnim.Alive() is not { } body)
            return;
        body.Visible = Visible && !forceInvisible;
        ApplyMeshColor();
    }

    private void ShowCriticalEffect(AnimActorBase attacker)
    {
        if (string.IsNullOrEmpty(criticalEffect) || !Visible)
            return;
        var effect = ObjectPool.CreateParticleEffectInMainPlayerView(criticalEffect, LogicPos.ToVector2);
        if (effect.Alive() is { } shown && attacker is MoveableAnimActor walker)
            shown.Transform.Rotation = Rot.AboutZ(-(walker.GetAngleByCurDir() + 90));
    }
}
