/*
 * Swaps one named material of the host and may hang an effect on a bone, then undoes both at the
 * cancel. Several such buffs can lie on one another, each keeping in preMat what it covered.
 */
namespace ZyQ;

/// <summary>Replaces a material of the host.</summary>
public class BuffChangeMaterial : BuffBase
{
    [Authored] public BuffChangeMaterialEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffChangeMaterialEntity : BuffBaseEntity
{
    /// <summary>The material of the host that gives way.</summary>
    [Authored] public string origMatName;
    [Authored] public Material matReplace;
    [Authored] public ParticleSystem sourceEffect;
    /// <summary>Where on the host the effect hangs.</summary>
    [Authored, BoneName] public string boneName;
    public ParticleSystem weaponEffect;
    public Material origMat;
    public Material preMat;
    private Material worn;

    protected override bool ApplyImpl()
    {
        origMat = hostActorBase.GetOrigMaterialByName(origMatName);
        preMat = hostActorBase.GetMaterialByName(origMatName);
        // Without the named material there is nothing to replace, and the buff is refused.
        if (origMat.Alive() is null || preMat.Alive() is null)
            return false;
        worn = InHisDress(matReplace);
        hostActorBase.ChangeMaterial(origMat, worn);
        weaponEffect = BindToBone(sourceEffect, boneName);
        return true;
    }

    protected override void TickImpl() => HideInGrass(weaponEffect);

    /// <summary>A material without a picture only recolours what the host wears.</summary>
    private Material InHisDress(Material material)
    {
        if (material.Alive() is null || material.Has(Material.MainTexture))
            return material;
        // Works on a copy, so that the host's picture isn't written into the configured material.
        var worn = material.Copy();
        worn.Name = preMat.Name;
        worn.SetTexture(Material.MainTexture, preMat.GetTexture(Material.MainTexture));
        return worn;
    }

    protected override void CancelImpl()
    {
        weaponEffect.Alive()?.Object.Destroy();
        if (origMat.Alive() is null || preMat.Alive() is null)
            return;
        // If A covers plain with red and B covers red with blue, B's preMat is A's worn. When A
        // ends first, B inherits plain and the host stays blue; B's end then restores plain, not
        // red.
        if (FindHeir<BuffChangeMaterialEntity>(other => ReferenceEquals(other.preMat, worn)) is { } heir)
            heir.preMat = preMat;
        else
            hostActorBase.ChangeMaterial(origMat, preMat);
    }
}
