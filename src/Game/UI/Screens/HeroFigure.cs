namespace ZyQ;

/// <summary>A hero who stands alive on a screen, dressed as the player wants him.</summary>
public class HeroFigure : Component
{
    private const string Rest = "idle";

    [Authored] public SkeletonAnimation body;

    /// <summary>Interface units for a unit of the world.</summary>
    [Authored] public float size = 2;

    /// <summary>Seen half from the front, to the left or to the right.</summary>
    [Authored] public bool looksLeft;

    private readonly List<SceneObject> effects = new();
    private ForceInfo shownForce;

    private string Side => looksLeft ? "_BS_M" : "_BS";

    public void Show(HeroInfo hero, SkinInfo skin, WeaponInfo weapon)
    {
        body.Transform.LocalScale = new Vec3(size, size, 1);
        if (hero is null || Assets.Load<ClipSet>("Anim/" + hero.ResId) is not { } clips)
            return;
        if (body.Clips != clips)
        {
            body.Clips = clips;
            body.Play(Rest + Side);
            // Nobody breathes in step with his neighbour.
            if (body.Current is { } breath)
                breath.NormalisedTime = hero.Id * 0.37f % 1;
        }
        Dress(hero.SkinMatName, "Char_Avatar/Skin/" + skin?.ResId);
        Dress(hero.WeaponMatName, "Char_Avatar/Weapon/" + weapon?.Texture);
    }

    /// <summary>As he went into the match. What the player hasn't chosen is what the hero brings.</summary>
    public void Show(HeroInfo hero, MatchInfo player)
    {
        var data = DataManager.GameData;
        Show(
            hero,
            data.GetSkinInfoById(player.skinId != 0 ? player.skinId : hero.SkinId),
            data.GetWeaponInfoById(player.weaponId != 0 ? player.weaponId : hero.WeaponID));
    }

    public void Wear(HeroInfo hero, HeadWearInfo headWear, ForceInfo force)
    {
        Dress(hero.HeadWearMatName, "Char_Avatar/Head/" + headWear?.ResId);
        if (force == shownForce)
            return;
        shownForce = force;
        foreach (var old in effects)
            old.Destroy();
        effects.Clear();
        foreach (var effect in force?.SskeletonFx ?? [])
        {
            if (body.Bone(effect.SskeletonFxDot).Alive() is not { } bone || Assets.Load<Template>("Prefab/Force_FX/" + effect.SskeletonFxSpecial) is not { } template)
                continue;
            effects.Add(Assets.Instantiate(template, bone));
            effects[^1].Get<ParticleSystem>().Alive()?.Play();
        }
    }

    /// <summary>Once, then back to rest.</summary>
    public void Act(string clip)
    {
        if (body.State(clip + Side) is null)
            return;
        body.Play(clip + Side);
        body.PlayQueued(Rest + Side);
    }

    /// <summary>Ends in its last pose.</summary>
    public void Stay(string clip) => body.Play(clip + Side);

    private void Dress(string material, string texture)
    {
        if (!Assets.Exists("sprite", texture))
            return;
        foreach (var own in body.BaseMaterials)
        {
            if (own.Name == material)
                own.SetTexture(Material.MainTexture, Assets.Load<Texture>(texture));
        }
    }
}
