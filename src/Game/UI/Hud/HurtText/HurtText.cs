namespace ZyQ;

/// <summary>A floating number or tip: it flies a short arc, fades and shrinks, all in the time of drawn frames.</summary>
public class HurtText : Component
{
    /// <summary>In the units of the battlefield, like all places here.</summary>
    public const float LineHeight = 26;

    private const float LeastScale = 0.5f;
    private const float FreshTime = 0.35f, Width = 45;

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

    /// <summary>A text that started there now would hide this one.</summary>
    public bool Covers(Vec2 pos)
    {
        var way = pos + pointStart - initPos;
        return dTime < FreshTime * speedTimes && Math.Abs(way.X) < Width && Math.Abs(way.Y) < LineHeight * 0.9f;
    }

    /// <summary>Type 1 lands on the right, any other on the left.</summary>
    public void Init(Vec2 pos, int showBloodType)
    {
        float jitter = DataManager.HurtTextRandomRange;
        pos += new Vec2(EngineRandom.Range(-jitter, jitter), EngineRandom.Range(-jitter, jitter));
        initPos = worldPos = pos + pointStart;
        speed = Launch((showBloodType == 1 ? rightPointEnd : leftPointEnd) - pointStart);
        gravity = Vec2.Zero;
        dTime = 0;
        alpha = 1;
        text.Color = text.Color.WithAlpha(1);
        Transform.LocalScale = scaleSize;
        SetPosition();
    }

    public void SetPosition()
    {
        if (GameManager.Ins.Alive()?.MainCamera.Alive() is { } camera)
            Transform.Position = (Vec3)camera.WorldToScreen((Vec3)worldPos).XY;
    }

    /// <summary>The speed that brings the text there under gravity. Without a way to go, or a speed to go at, it just falls.</summary>
    private Vec2 Launch(Vec2 way)
    {
        float length = way.Length;
        if (length == 0 || shotSpeed.X <= 0 || shotSpeed.Y <= 0)
            return Vec2.Zero;
        float time = length / shotSpeed.Y;
        return new Vec2(way.X / length * shotSpeed.X, way.Y / time - time * g * 0.5f);
    }

    protected override void OnLateUpdate()
    {
        float time = Clock.SmoothFrameTime;
        dTime += time * speedTimes;
        gravity.Y = g * dTime;
        worldPos += (speed + gravity) * (time * speedTimes);
        SetPosition();
        alpha -= alphaSpeed * time;
        text.Color = text.Color.WithAlpha(Scalar.Clamp01(alpha));
        float scale = Transform.LocalScale.X - scaleSpeed * time;
        if (scale >= LeastScale)
            Transform.LocalScale = new Vec3(scale, scale, 0);
    }
}
