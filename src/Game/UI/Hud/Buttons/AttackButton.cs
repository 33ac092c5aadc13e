using ZyQBase;

namespace ZyQ;

/// <summary>A plain attack button: it shows the range while held and attacks on a click.</summary>
public class AttackButton : Component, IPointerDown, IPointerUp
{
    [Authored] public SceneObject Unavailable;

    public bool pressed;

    public virtual void OnPointerDown(PointerEvent e) { /*shape*/ }

    public virtual void OnPointerUp(PointerEvent e) { /*shape*/ }

    /// <summary>At the current target, else straight ahead.</summary>
    public void OnClick() { /*shape*/ }

    protected override void OnLateUpdate() { /*shape*/ }
}
