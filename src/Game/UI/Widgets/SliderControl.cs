namespace ZyQ;

/// <summary>A scrolled row of pages: it rests on whole pages only, and leafs on by itself, back and forth.</summary>
public class SliderControl : Component, IBeginDrag, IEndDrag
{
    protected const float SMOOTH_TIME = 0.2f;
    private const float Near = 0.01f;

    [Authored] public Scrollbar m_Scrollbar;

    /// <summary>Its children are the pages.</summary>
    [Authored] public SceneObject container;

    [Authored] public float autoMoveTime = 3;

    protected float autoMoveTimeTick;
    protected int autoMoveDir = 1;
    protected float mTargetValue;
    protected bool mNeedMove;
    protected float mMoveSpeed;

    /// <summary>From one page to the next; 0 while there is nothing to leaf through.</summary>
    private float PageStep => container.Alive() is { ChildCount: > 1 } pages && m_Scrollbar.Alive() is not null ? 1f / (pages.ChildCount - 1) : 0;

    public virtual void OnBeginDrag(PointerEvent e) => mNeedMove = false;

    public virtual void OnEndDrag(PointerEvent e)
    {
        float step = PageStep;
        if (step == 0)
            return;
        float off = m_Scrollbar.Value - mTargetValue;
        autoMoveDir = off < 0 ? -1 : 1;
        TurnTo(MathF.Abs(off) > step / 2 ? mTargetValue + step * autoMoveDir : mTargetValue);
    }

    protected override void OnUpdate()
    {
        float step = PageStep;
        if (step == 0)
            return;
        if (autoMoveTimeTick >= autoMoveTime)
        {
            // Sums of steps miss the ends by a little.
            if (mTargetValue >= 1 - step / 2)
                autoMoveDir = -1;
            else if (mTargetValue <= step / 2)
                autoMoveDir = 1;
            TurnTo(mTargetValue + autoMoveDir * step);
        }
        autoMoveTimeTick += Clock.FrameTime;
        if (mNeedMove)
            Approach();
    }

    private void TurnTo(float value)
    {
        mTargetValue = Scalar.Clamp01(value);
        mMoveSpeed = 0;
        autoMoveTimeTick = 0;
        mNeedMove = true;
    }

    private void Approach()
    {
        mNeedMove = MathF.Abs(m_Scrollbar.Value - mTargetValue) > Near;
        m_Scrollbar.Value = mNeedMove ? Scalar.SmoothDamp(m_Scrollbar.Value, mTargetValue, ref mMoveSpeed, SMOOTH_TIME, Clock.FrameTime) : mTargetValue;
    }
}
