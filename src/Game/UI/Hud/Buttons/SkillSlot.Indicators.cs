/*
 * Loads the marks by name, keeps them for reuse and changes their colours. GetIndicator is the way
 * in for both named marks and the defaults of the cast types, so two cast types can share one
 * object. Hiding leaves the marks loaded, and ResetRenderers gives back the colours that were
 * recorded when they were made.
 */
namespace ZyQ;

/// <summary>The marks: made when first needed, then only moved, scaled and coloured.</summary>
public partial class SkillSlot
{
    public SceneObject curSkillIndicator;

    /// <summary>Set by a button before each press.</summary>
    public SceneObject curCircleRange;

    public SceneObject skillCircleRange, attackCircleRange;

    /// <summary>Follows the main player.</summary>
    protected SceneObject indicatorParent;

    protected readonly Dictionary<string, SceneObject> indicators = new();
    protected readonly List<SceneObject> indicatorList = new();
    protected readonly Dictionary<SkillBase.CastType, SceneObject> castTypeDefaultIndicators = new();
    /// <summary>
    /// Create adds the touch ring here as well, beside the marks that GetIndicator makes.
    /// </summary>
    protected readonly Dictionary<SceneObject, Color> indicatorOrigColors = new();

    private readonly List<SpriteRenderer> painted = new();

    /// <summary>None when there is no such template.</summary>
    public SceneObject GetIndicator(string name)
    {
        if (indicators.TryGetValue(name, out var known))
            return known;
        var made = ResourceMgr.Instance.Instantiate(UIBattle.indicatorPath + name, name, true);
        if (made.Alive() is null)
            return null;
        // Only a mark that was made is stored, so a name that failed is tried again next time.
        indicators[name] = made;
        indicatorList.Add(made);
        // The first renderer's colour stands for the whole mark: Paint later gives it to all
        // renderers in it.
        indicatorOrigColors[made] = made.GetInChildren<SpriteRenderer>(inactive: true).Alive()?.Color ?? Color.White;
        return made;
    }

    public SceneObject InitCastTypeDefaultIndicator(SkillBase.CastType castType) => castTypeDefaultIndicators[castType] = GetIndicator(castType switch
    {
        SkillBase.CastType.SelectDirection => "SI_Direction",
        SkillBase.CastType.SelectDirectionRange => "SI_Line",
        SkillBase.CastType.SelectDirectionFan => "SI_Fan_90",
        SkillBase.CastType.HolderSelf => "SI_Self",
        _ => "SI_Circle",
    });

    /// <summary>
    /// A cast type that Create didn't prepare throws here.
    /// </summary>
    public SceneObject GetDefaultIndicator(SkillBase.CastType castType) => castTypeDefaultIndicators[castType];

    public void ClearSkillIndicators()
    {
        foreach (var mark in indicatorList)
        {
            // The list keeps marks that may have been destroyed elsewhere, so each one is checked.
            if (mark.Alive() is not null)
                Common.ShowUI(mark.Transform, false);
        }
    }

    public void HideAllIndicators()
    {
        ClearSkillIndicators();
        Common.ShowUI(Skill_Touch_BG, false);
        Common.ShowUI(Skill_Touch_Arrow, false);
    }

    public void ResetRenderers()
    {
        // This lookup has no fallback, so Create must have recorded the ring's colour before.
        Skill_Touch_BG_Image.Color = indicatorOrigColors[Skill_Touch_BG.Object];
        Paint(curSkillIndicator, OwnColor(curSkillIndicator));
        Paint(curCircleRange, OwnColor(curCircleRange));
        colorFlag = true;
    }

    private Color OwnColor(SceneObject mark) =>
        mark.Alive() is not null && indicatorOrigColors.TryGetValue(mark, out var own) ? own : Color.White;

    private void Paint(SceneObject mark, Color color)
    {
        if (mark.Alive() is null)
            return;
        // One list serves all calls; clearing it keeps the last mark's renderers from being
        // painted too.
        painted.Clear();
        mark.GetAllInChildren(painted, inactive: true);
        foreach (var renderer in painted)
            renderer.Color = color;
    }
}
