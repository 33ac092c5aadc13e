using ZyQBase;

namespace ZyQ;

/// <summary>An altar on the minimap. Its marks are hidden by moving them away, never by deactivation.</summary>
public class AltarIcon : Component
{
    [Authored] public SceneObject openIcon;
    [Authored] public SceneObject selfIcon;
    [Authored] public SceneObject enemyIcon;
    [Authored] public Text text;

    public void Show(Vec3 worldPos) { /*shape*/ }
    public void SetPos(Vec3 worldPos) { /*shape*/ }
    public void ShowCD(int seconds) { /*shape*/ }
    public void HideCDText() { /*shape*/ }
    public void PlayOpenAnim() { /*shape*/ }
    public void PlayOccupyAnim(bool isSelf) { /*shape*/ }
    public void ResetAll() { /*shape*/ }
    public void DestroyTimeIcon() { /*shape*/ }

    protected override void OnCreated() { /*shape*/ }
}
