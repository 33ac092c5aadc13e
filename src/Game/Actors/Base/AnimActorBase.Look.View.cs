using ZyQBase;

namespace ZyQ;

/// <summary>Colour, materials and effects of the drawn body.</summary>
public partial class AnimActorBase
{
    public static readonly Color defaultColor = new(0, 0, 0, 1);

    [Authored] public float hitFlashTime = 0.2f;
    [Authored] public Color hitFlashColor = new(2, 2, 2, 1);

    /// <summary>Shown only while the actor is visible.</summary>
    [Authored] public SceneObject weaponEffect;

    /// <summary>Effects put on at run time that share the fate of <see cref="weaponEffect"/>.</summary>
    protected readonly List<SceneObject> avatarEffects = new();

    protected Color meshColor = defaultColor;
    protected Fix64 hitFlashTickTime;

    public override void UpdateRender() { /*shape*/ }

    public void Flash() { /*shape*/ }

    public void ApplyMeshColor() { /*shape*/ }

    public void SetColor(Color color) { /*shape*/ }

    public void RestoreColor() { /*shape*/ }

    public void EnableTransluncent(bool transluncent) { /*shape*/ }

    public void ChangeMaterialTexture(string origMatName, string newTextureResPath, string newTextureRes, string newMat) { /*shape*/ }

    public Material GetOrigMaterialByName(string matName) => default /*shape*/;

    public void ChangeMaterial(Material matOrig, Material matReplace) { /*shape*/ }

    public Material GetMaterialByName(string matName) => default /*shape*/;

    public void RestoreOriginalAnimMaterials() { /*shape*/ }

    /// <summary>Out of sight while the actor is. A scene object is given by its transform.</summary>
    public void EffectFollowActor(Component effect, Vec3 followPos) { /*shape*/ }

    public void EffectFollowActor(Component effect) { /*shape*/ }
}
