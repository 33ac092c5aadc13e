namespace Engine.Actions;

/// <summary>Whether a number lies between two others. These belong to the range only when told so.</summary>
public abstract class InRange<T> : RepeatedAction where T : struct, IComparable<T>
{
    public Param<T> value = default(T);
    public Param<T> minValue = default(T);
    public Param<T> maxValue = default(T);
    public MachineEvent? inRangeEvent;
    public MachineEvent? outRangeEvent;
    public Param<bool> inRangeResult = new();
    public Param<bool> outRangeResult = new();
    public bool includeMinValue;
    public bool includeMaxValue;

    public override string? ErrorCheck() =>
        inRangeEvent is null && outRangeEvent is null && inRangeResult.IsNone && outRangeResult.IsNone ? "Action sends no events!" : null;

    protected override void Do()
    {
        int overMin = value.Value.CompareTo(minValue.Value);
        int overMax = value.Value.CompareTo(maxValue.Value);
        bool isInside = (overMin > 0 || includeMinValue && overMin == 0) && (overMax < 0 || includeMaxValue && overMax == 0);
        inRangeResult.Value = isInside;
        outRangeResult.Value = !isInside;
        Send(isInside ? inRangeEvent : outRangeEvent);
    }
}

public sealed class FloatInRange : InRange<float>;

public sealed class IntInRange : InRange<int>;

/// <summary>One step towards a number. A state that leads back to itself by <see cref="lerpingEvent"/> takes one each frame until it is nearly there.</summary>
public sealed class FloatLerp : MachineAction
{
    private const float Near = 0.01f;

    public Param<float> fromFloat = new();
    public Param<float> toFloat = new();

    /// <summary>The share of the way.</summary>
    public Param<float> amount = 0.5f;

    /// <summary>The amount is a share for each second.</summary>
    public bool lerpAgainstDeltaTime;

    public Param<float> storeResult = new();
    public MachineEvent? lerpingEvent;
    public MachineEvent? finishEvent;

    public override void Enter()
    {
        float to = toFloat.Value;
        float result = Scalar.Lerp(fromFloat.Value, to, lerpAgainstDeltaTime ? amount.Value * Clock.FrameTime : amount.Value);
        storeResult.Value = result;
        Send(MathF.Abs(1 - result / to) <= Near ? finishEvent : lerpingEvent);
        Finish();
    }
}

/// <summary>A whole number between two others, each frame unless told otherwise.</summary>
public sealed class IntLerp : RepeatedAction
{
    public Param<int> fromInt = new();
    public Param<int> toInt = new();

    /// <summary>The share of the way.</summary>
    public Param<float> amount = 0.5f;

    /// <summary>The amount is a share for each second.</summary>
    public bool lerpAgainstDeltaTime;

    public Param<int> storeResult = new();

    public override void Reset() => everyFrame = true;

    protected override void Do() =>
        storeResult.Value = Scalar.ToInt(Scalar.Lerp(fromInt.Value, toInt.Value, lerpAgainstDeltaTime ? amount.Value * Clock.FrameTime : amount.Value));
}

/// <summary>The nearest whole number; halves go to the even one.</summary>
public sealed class FloatRound : RepeatedAction
{
    public Param<float> float1 = new();
    public Param<float> storeResult = new();

    protected override void Do() => storeResult.Value = MathF.Round(float1.Value);
}

/// <summary>Fills a text up from the left: 7 becomes 007.</summary>
public sealed class PadLeft : RepeatedAction
{
    public Variable? origStr;
    public Param<int> width = new();

    /// <summary>Its first letter; a blank without one.</summary>
    public Param<string> paddingChar = "";

    public Param<string> resultStr = new();

    protected override void Do()
    {
        string filler = paddingChar.Value;
        resultStr.Value = (origStr?.Text ?? "").PadLeft(Math.Max(0, width.Value), filler.Length > 0 ? filler[0] : ' ');
    }
}
