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

    /// <summary>Lower actors are drawn in front.</summary>
    public override void UpdateRender()
    {
        _buffMgr?.UpdateRender();
        Recoil();
        var place = Transform.Position;
        Transform.Position = new Vec3(place.X, place.Y, place.Y * GameLogicProcess.zOffset);
    }

    public void Flash()
    {
        if (BoneAnim.Alive() is null)
            return;
        meshColor = new Color(hitFlashColor.R * 2, hitFlashColor.G * 2, hitFlashColor.B * 2, meshColor.A);
        hitFlashTickTime = (Fix64)hitFlashTime;
        BeginRecoil();
    }

    public void ApplyMeshColor()
    {
        if (BoneAnim.Alive() is { } body)
            body.Tint = meshColor;
    }

    public void SetColor(Color color) => meshColor = new Color(color.R, color.G, color.B, meshColor.A);

    public void RestoreColor() => SetColor(defaultColor);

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

    public Material GetOrigMaterialByName(string matName) => BoneAnim.Alive()?.BaseMaterials.FirstOrDefault(material => material.Name == matName);

    public void ChangeMaterial(Material matOrig, Material matReplace)
    {
        if (matOrig.Alive() is not null)
            BoneAnim.Alive()?.Replace(matOrig, matReplace);
    }

    public Material GetMaterialByName(string matName) => BoneAnim.Alive()?.Materials.FirstOrDefault(material => material.Name == matName);

    public void RestoreOriginalAnimMaterials()
    {
        if (BoneAnim.Alive() is not { } body)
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
        body.Tint = meshColor;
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
