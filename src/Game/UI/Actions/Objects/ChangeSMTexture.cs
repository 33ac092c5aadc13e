using System.Linq;

namespace ZyQ;

/// <summary>Base of actions that dress a character: the picture of a part of the body, its material, and the glow of the weapon.</summary>
public abstract class DressAction : MachineAction
{
    private const string Weapon = "Weapon";
    private const string EffectHolder = "EffectDummy";

    [Authored] public Target actingObject = new();

    /// <summary>The material's property that takes the picture.</summary>
    [Authored] public Param<string> namedTexture = Material.MainTexture;

    protected SkeletonAnimation Body => actingObject.Value.Alive()?.GetInChildren<SkeletonAnimation>(inactive: true);

    /// <summary>Without a picture the part looks again as it was drawn first.</summary>
    protected void Dress(SkeletonAnimation body, string materialName, string path, string picture, string material, string effect)
    {
        if (materialName.Length == 0 || body.BaseMaterials.FirstOrDefault(own => own.Name == materialName).Alive() is not { } original)
            return;
        if (picture.Length == 0)
        {
            body.Replace(original, null);
            return;
        }
        // A loaded material is everybody's.
        var worn = material.Length == 0 ? original.Copy() : ResourceMgr.Instance.GetObj<Material>(path + material, material, false).Alive()?.Copy();
        if (worn.Alive() is null)
        {
            LogError($"there is no material '{path}{material}'");
            return;
        }
        worn.Name = materialName;
        string property = namedTexture.Value.Length > 0 ? namedTexture.Value : Material.MainTexture;
        worn.SetTexture(property, ResourceMgr.Instance.GetObj<Texture>(path + picture, picture, false));
        body.Replace(original, worn);
        GlowWeapon(body, path, effect);
    }

    private static void GlowWeapon(SkeletonAnimation body, string path, string effect)
    {
        if (body.Bone(Weapon).Alive() is not { } weapon)
            return;
        weapon.Child(EffectHolder).Alive()?.DestroyNow();
        if (effect.Length == 0 || ResourceMgr.Instance.Instantiate(path + effect, effect, false).Alive() is not { } glow)
            return;
        var holder = new SceneObject(EffectHolder);
        holder.SetParent(weapon, keepWorld: false);
        glow.SetParent(holder, keepWorld: false);
    }
}

public class ChangeSMTexture : DressAction
{
    [Authored] public Param<string> materialName = "";
    [Authored] public Param<string> textureResPath = "";
    [Authored] public Param<string> textureResName = "";

    /// <summary>A material in place of the part's own.</summary>
    [Authored] public Param<string> AmbiLight = "";

    [Authored] public Param<string> ParticleEffect = "";

    public override void Enter()
    {
        if (Body.Alive() is { } body)
            Dress(body, materialName.Value, textureResPath.Value, textureResName.Value, AmbiLight.Value, ParticleEffect.Value);
        Finish();
    }
}

/// <summary>Several parts at once, each from the same place of every list.</summary>
public class ChangeSMTextures : DressAction
{
    [Authored, ListOf(VariableKind.Text)] public Variable materialNames;
    [Authored, ListOf(VariableKind.Text)] public Variable textureResPaths;
    [Authored, ListOf(VariableKind.Text)] public Variable textureresnames;

    /// <summary>Too short a list goes on with its last entry; so does that of the effects.</summary>
    [Authored, ListOf(VariableKind.Text)] public Variable AmbiLights;

    [Authored, ListOf(VariableKind.Text)] public Variable ParticleEffects;

    public override void Enter()
    {
        if (Body.Alive() is { } body)
            DressAll(body, materialNames?.Texts() ?? [], textureResPaths?.Texts() ?? [], textureresnames?.Texts() ?? []);
        Finish();
    }

    private void DressAll(SkeletonAnimation body, string[] names, string[] paths, string[] pictures)
    {
        if (paths.Length < names.Length || pictures.Length < names.Length)
        {
            LogError($"{names.Length} materials want as many paths and pictures");
            return;
        }
        string[] lights = AmbiLights?.Texts() ?? [];
        string[] effects = ParticleEffects?.Texts() ?? [];
        for (int i = 0; i < names.Length; i++)
            Dress(body, names[i], paths[i], pictures[i], UpTo(lights, i), UpTo(effects, i));
    }

    private static string UpTo(string[] list, int index) => list.Length == 0 ? "" : list[Math.Min(index, list.Length - 1)];
}
