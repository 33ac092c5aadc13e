using ZyQBase;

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
    protected readonly Dictionary<SceneObject, Color> indicatorOrigColors = new();

    /// <summary>None when there is no such template.</summary>
    public SceneObject GetIndicator(string name) => default /*shape*/;

    public SceneObject InitCastTypeDefaultIndicator(SkillBase.CastType castType) => default /*shape*/;

    public SceneObject GetDefaultIndicator(SkillBase.CastType castType) => default /*shape*/;

    public void ClearSkillIndicators() { /*shape*/ }

    public void HideAllIndicators() { /*shape*/ }

    public void ResetRenderers() { /*shape*/ }
}
