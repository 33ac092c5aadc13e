/*
 * Puts the attack ring around the main player while the button is held, and sends an attack from
 * OnClick, which works apart from the press state. The player and the ring are looked up anew at
 * each use, since either may be missing; the call then does without it.
 */
namespace ZyQ;

/// <summary>A plain attack button: it shows the range while held and attacks on a click.</summary>
public class AttackButton : Component, IPointerDown, IPointerUp
{
    [Authored] public SceneObject Unavailable;

    public bool pressed;

    private static Player Me => GameManager.Ins.Alive()?.mainPlayer.Alive();

    private static SceneObject Circle => UIBattle.Ins.Alive()?.skillSlot.Alive()?.attackCircleRange;

    public virtual void OnPointerDown(PointerEvent e)
    {
        pressed = true;
        if (Me.Alive() is not { } me || Circle.Alive() is not { } circle)
            return;
        // The ring covers MarkRadius at scale 1, so an attack range of 250 gives 2.5.
        float scale = me.attackRange / SkillSlot.MarkRadius;
        circle.Transform.LocalPosition = me.Transform.Position;
        circle.Transform.LocalScale = new Vec3(scale, scale, scale);
        circle.SetActive(true);
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        // A release that no press came before must not hide the ring.
        if (!pressed)
            return;
        pressed = false;
        Circle.Alive()?.SetActive(false);
    }

    /// <summary>At the current target, else straight ahead.</summary>
    public void OnClick()
    {
        if (Me.Alive() is not { } me)
            return;
        var direction = me.CurAttackTarget.Alive() is { } target ? (target.LogicPos - me.LogicPos).normalized : me.GetDirVector();
        GameLogicProcess.Attack(Vec2.Zero, direction.ToVector2);
    }

    protected override void OnLateUpdate()
    {
        if (Me.Alive() is not { } me)
            return;
        // The ring isn't a child of the player, so it has to be moved after him while held.
        if (pressed && Circle.Alive() is { } circle)
            circle.Transform.LocalPosition = me.Transform.Position;
        Unavailable.Alive()?.SetActive(me.skillLaser.Alive() is not null);
    }
}
