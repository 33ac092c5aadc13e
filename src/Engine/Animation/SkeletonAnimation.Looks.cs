/*
 * Keeps the materials a character is drawn with and the sprites its slots show for each heading.
 * MakeMaterials copies the clip set's materials on first need, and Replace exchanges entries of
 * that list. RefreshLooks runs for each new pose but reads again only materials whose version has
 * changed; PictureOf and Finish then serve the drawing of the slots from the stored tables. The
 * arrays over materials share one index, the one a slot's Material holds.
 */
namespace Engine;

/// <summary>What the slots show: pictures of the same names, taken from exchangeable materials.</summary>
public sealed partial class SkeletonAnimation
{
    private Material[] baseMaterials = [];
    private Material[] materials = [];
    /// <summary>
    /// The version at which each colour and picture table was last read; -1 stands for not read
    /// yet.
    /// </summary>
    private int[] versions = [];
    private Color[] colors = [];
    private Sprite?[][] pictures = [];

    /// <summary>The materials that the character was drawn with first, by name.</summary>
    public IReadOnlyList<Material> BaseMaterials
    {
        get
        {
            MakeMaterials();
            return baseMaterials;
        }
    }

    public IReadOnlyList<Material> Materials
    {
        get
        {
            MakeMaterials();
            return materials;
        }
    }

    /// <summary>Draws another material in place of a base one; none puts it back.</summary>
    public void Replace(Material baseMaterial, Material? with)
    {
        MakeMaterials();
        // Looked up among the copies that BaseMaterials hands out; a material that isn't one of
        // them changes nothing.
        int at = Array.IndexOf(baseMaterials, baseMaterial);
        if (at < 0)
            return;
        materials[at] = with.Alive() ?? baseMaterial;
        // Forces a new read even if the new material happens to carry the same version number as
        // the old one.
        versions[at] = -1;
        posed = false;
    }

    private void MakeMaterials()
    {
        if (baseMaterials.Length > 0 || clips.Alive() is not { } set)
            return;
        baseMaterials = Array.ConvertAll(set.Materials, static m => m.Copy());
        // A second array over the same copies, so that Replace can change an entry and still find
        // the base one to go back to.
        materials = (Material[])baseMaterials.Clone();
        colors = new Color[materials.Length];
        versions = new int[materials.Length];
        Array.Fill(versions, -1);
        pictures = new Sprite?[set.Rig.Slots.Length][];
    }

    /// <summary>
    /// Empty baseMaterials let MakeMaterials run again for the next set. It renews versions and
    /// colors too, so they needn't be cleared here.
    /// </summary>
    private void ForgetLooks()
    {
        baseMaterials = [];
        materials = [];
        pictures = [];
    }

    private void RefreshLooks()
    {
        MakeMaterials();
        for (int i = 0; i < materials.Length; i++)
        {
            if (versions[i] == materials[i].Version)
                continue;
            versions[i] = materials[i].Version;
            colors[i] = materials[i].GetColor(Material.MainColor);
            for (int slot = 0; slot < pictures.Length; slot++)
            {
                if (rig!.Slots[slot].Material == i)
                    pictures[slot] = FindPictures(rig.Slots[slot].Pictures, materials[i], clips!.Materials[i]);
            }
        }
    }

    /// <summary>
    /// Rows hold Heading.Count entries per name: were that 5, picture 2 in view 3 would stand at
    /// 13.
    /// </summary>
    private Sprite? PictureOf(int slot, int shownPicture, int view) => pictures[slot][shownPicture * Heading.Count + view];

    private void Finish(ref PoseQuad quad, int material, Sprite picture, float alpha, float side)
    {
        quad.Texture = picture.Texture;
        quad.Material = materials[material];
        quad.Color = colors[material] * new Color(1, 1, 1, alpha);
        // A mirrored object flips X once more when the corners are placed, so a corner at 0.3 is
        // stored as -0.3.
        if (side > 0)
            return;
        quad.LowerLeft.X = -quad.LowerLeft.X;
        quad.UpperLeft.X = -quad.UpperLeft.X;
        quad.UpperRight.X = -quad.UpperRight.X;
        quad.LowerRight.X = -quad.LowerRight.X;
    }

    /// <summary>For each name its pictures by heading. What a skin doesn't draw itself stays as the character has it.</summary>
    private static Sprite?[] FindPictures(string[] names, Material material, Material original)
    {
        var skin = material.GetTexture(Material.MainTexture).Alive()?.Parts;
        var first = original.GetTexture(Material.MainTexture)!.Parts;
        var found = new Sprite?[names.Length * Heading.Count];
        for (int i = 0; i < names.Length; i++)
        {
            var into = found.AsSpan(i * Heading.Count, Heading.Count);
            // An empty name keeps its nulls and shows nothing. The fallback is for the whole name:
            // a skin with a single view of it fills all headings itself.
            if (names[i].Length > 0 && (skin is null || !FindViews(skin, names[i], into)))
                FindViews(first, names[i], into);
        }
        return found;
    }

    /// <summary>Each heading takes the picture drawn for the nearest one, or the one drawn for all.</summary>
    private static bool FindViews(IReadOnlyDictionary<string, Sprite> parts, string name, Span<Sprite?> into)
    {
        bool any = false;
        for (int view = 0; view < Heading.Count; view++)
        {
            into[view] = null;
            for (int away = 0; away < Heading.Count && into[view] is null; away++)
            {
                // View 2 tries 2, then 1 and 3, then 0 and 4, so the lower one wins a tie. The
                // plain name counts only if no heading has a picture.
                into[view] = DrawnFor(parts, name, view - away) ?? DrawnFor(parts, name, view + away);
            }
            into[view] ??= parts.GetValueOrDefault(name);
            any |= into[view] is not null;
        }
        return any;
    }

    private static Sprite? DrawnFor(IReadOnlyDictionary<string, Sprite> parts, string name, int view) =>
        view is >= 0 and < Heading.Count ? parts.GetValueOrDefault(name + Heading.Names[view].ToLowerInvariant()) : null;
}
