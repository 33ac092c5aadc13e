namespace ZyQ;

/// <summary>How the circle runs, slows down and finds the item that it stops at.</summary>
public partial class CircleSelector
{
    /// <summary>What is left of the way to the item that it stops at.</summary>
    protected float lerpMoveDistance;

    /// <summary>To the right, in units a second.</summary>
    protected float curSpeed;

    /// <summary>Between neighbours.</summary>
    protected float distance;

    /// <summary>Items came in since the last frame.</summary>
    protected bool dirty;

    protected override void OnUpdate()
    {
        UpdateDirty();
        float speed = curSpeed;
        if (speed != 0 && MathF.Abs(speed) < stopSpeed)
            FindStop(speed > 0);
        float left = lerpMoveDistance;
        if (left != 0 && curSpeed == 0)
            Settle(left);
        if (curSpeed > 0)
            Right();
        else if (curSpeed < 0)
            Left();
        if (speed == 0 && left == 0)
            return;
        Scale();
        // It ran out of speed in a gap too wide to find anybody.
        if (left == 0 && curSpeed == 0 && selectItems.Count > 0)
            Approach(selectItems[^1]);
    }

    private void UpdateDirty()
    {
        if (!dirty)
            return;
        dirty = false;
        distance = MeasureGap();
        // All that don't fit on the right stand on the left from the beginning.
        for (int i = 0; i < selectItems.Count; i++)
            Wrap(-1);
        CircleRight();
        Scale();
        CheckCurrentSelect();
    }

    /// <summary>Between the two leftmost.</summary>
    private float MeasureGap()
    {
        float first = float.MaxValue, second = float.MaxValue;
        foreach (var item in selectItems)
        {
            float x = item.Anchored.X;
            second = MathF.Min(second, MathF.Max(first, x));
            first = MathF.Min(first, x);
        }
        return selectItems.Count > 1 ? second - first : 0;
    }

    private void FindStop(bool toRight)
    {
        foreach (var item in selectItems)
        {
            float x = item.Anchored.X;
            if (x < stopMin || x >= stopMax || (toRight ? x > 0 : x < 0))
                continue;
            Approach(item);
            return;
        }
    }

    private void Approach(UiRect item)
    {
        lerpMoveDistance = item.Anchored.X;
        curSpeed = 0;
    }

    private void Settle(float left)
    {
        float step = left * MathF.Min(1, Clock.FrameTime * lerpSpeed);
        if (MathF.Abs(step) < 1)
            step = left;
        MoveAll(-step);
        lerpMoveDistance = left - step;
        if (lerpMoveDistance > 0)
        {
            CircleLeft();
        }
        else if (lerpMoveDistance < 0)
        {
            CircleRight();
        }
        else
        {
            Scale();
            CheckCurrentSelect();
        }
    }

    private void Right()
    {
        curSpeed = MathF.Max(curSpeed - speedAtten * Clock.FrameTime, 0);
        CircleRight();
    }

    private void Left()
    {
        curSpeed = MathF.Min(curSpeed + speedAtten * Clock.FrameTime, 0);
        CircleLeft();
    }

    private void MoveAll(float dis)
    {
        foreach (var item in selectItems)
            item.Anchored += new Vec2(dis, 0);
    }

    /// <summary>Who has gone out on the left comes in behind the last one on the right.</summary>
    private void CircleLeft()
    {
        MoveAll(curSpeed * Clock.FrameTime);
        Wrap(1);
    }

    private void CircleRight()
    {
        MoveAll(curSpeed * Clock.FrameTime);
        Wrap(-1);
    }

    /// <summary>Seen from the side where items come in: 1 is the right, -1 the left.</summary>
    private void Wrap(int side)
    {
        UiRect farthest = null;
        float last = float.MinValue;
        float edge = side > 0 ? showMin : -showMax;
        foreach (var item in selectItems)
        {
            float x = item.Anchored.X * side;
            last = MathF.Max(last, x);
            if (x + imgWidth / 2 < edge && (farthest.Alive() is null || x < farthest.Anchored.X * side))
                farthest = item;
        }
        if (farthest.Alive() is not null)
            farthest.Anchored = new Vec2((last + distance) * side, farthest.Anchored.Y);
    }

    /// <summary>The nearer to the middle, the larger, and drawn above the others.</summary>
    private void Scale()
    {
        foreach (var item in selectItems)
        {
            float scale = ScaleAt(item.Anchored.X);
            item.LocalScale = new Vec3(scale, scale, scale);
        }
        StableSort.Sort(selectItems, FullCompareFunc);
        foreach (var item in selectItems)
            item.Object.MoveLast();
    }

    private float ScaleAt(float x) => Scalar.Lerp(scaleMin, scaleMax, 1 - MathF.Abs(x) / ((showMax - showMin) / 2));

    private static int FullCompareFunc(UiRect a, UiRect b) => a.LocalScale.X.CompareTo(b.LocalScale.X);

    private void CheckCurrentSelect()
    {
        // Rounding may keep the middle from the very largest scale.
        float full = ScaleAt(0);
        if (selectItems.Find(item => item.LocalScale.X == full) is { } chosen)
            onSelect.Send(chosen.Object);
    }
}
