using ZyQBase;

namespace ZyQ;

/// <summary>A floating number or tip: it flies a short arc, fades and shrinks, all in the time of drawn frames.</summary>
public class HurtText : Component
{
    [Authored] public Text text;

    /// <summary>Damage dealt by the main player: normal and critical.</summary>
    [Authored] public Color playerAttack0_right, playerAttack1_right;

    /// <summary>Damage taken by the main player: normal and critical.</summary>
    [Authored] public Color attackPlayer0_right, attackPalyer1_right;

    [Authored] public Vec2 initPos;
    [Authored] public Vec2 shotSpeed;

    /// <summary>Lost in a second.</summary>
    [Authored] public float alphaSpeed = 1, scaleSpeed = 1;

    [Authored] public Vec3 scaleSize;
    [Authored] public Vec2 pointStart, leftPointEnd, rightPointEnd;
    [Authored] public float g = -10;
    [Authored] public float speedTimes = 10;

    protected float dTime;
    protected Vec2 speed, gravity, worldPos;
    protected float alpha;

    public string Text { set => text.Value = value; }

    public string CriticalText { set => text.Value = value; }

    public bool IsPlaying => alpha > 0;

    /// <summary>Type 1 lands on the right, any other on the left.</summary>
    public void Init(Vec2 pos, int showBloodType) { /*shape*/ }

    public void SetPosition() { /*shape*/ }

    protected override void OnLateUpdate() { /*shape*/ }
}
